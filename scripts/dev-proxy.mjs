// `ng serve` serves the app alone: what belongs to the local airline is passed on to it.
import { airlineAddresses, assetAddress, demoAddress } from '../backend/frame/addresses.ts';

const target = `http://localhost:${process.env.AIRLINE_PORT}`;

export default Object.fromEntries(
  [...airlineAddresses, assetAddress, demoAddress].map((address) => [address, { target }]),
);
