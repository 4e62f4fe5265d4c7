/** The paths of the airline's calls. `ng serve` passes them on to it, as well as the two below. */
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
/** The page that lists what there is to try. */
export const demoAddress = '/demo';

/** Returns the path of a drawing in the airline's asset store. */
export function picture(name: string): string {
  return `${assetAddress}/${name.toLowerCase()}.png`;
}
