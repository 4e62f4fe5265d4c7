/** What the airline answers; every other address is the app's. `ng serve` needs to know too. */
export const airlineAddresses = [
  '/api',
  '/oauth',
  '/corporate',
  '/weather',
  '/functions',
  '/outside',
  '/gateway',
  '/check-version.json',
  '/demo/bookings',
];
export const assetAddress = '/public/assets';
/** Tells what there is to try. */
export const demoAddress = '/demo';

/** A drawing in the airline's asset store, as its answers name it. */
export function picture(name: string): string {
  return `${assetAddress}/${name.toLowerCase()}.png`;
}
