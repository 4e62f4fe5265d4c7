/*
 * Checks that only two-digit numbers get a leading zero, and that a blank is required.
 */
import { radarAddress } from './radar';

it.each([
  ['ZV 80', 'radar/080'],
  ['ZV 5', 'radar/5'],
  ['ZV 680', 'radar/680'],
  ['ZV680', undefined],
])('finds %s on the radar', (flightNo, address) => {
  expect(radarAddress('radar/', flightNo)).toBe(address);
});
