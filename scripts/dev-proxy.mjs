// Passes requests for the local airline on to it, since `ng serve` only serves the app.
import { airlineAddresses, assetAddress, demoAddress } from '../backend/frame/addresses.ts';

const target = `http://localhost:${process.env.AIRLINE_PORT}`;

export default Object.fromEntries(
  [...airlineAddresses, assetAddress, demoAddress].map((address) => [address, { target }]),
);
