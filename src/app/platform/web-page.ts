/**
 * Whether an address is that of a web page, or a path within the app. Other kinds are dangerous:
 * "javascript:" runs inside the app, and "file:" opens files of the device.
 */
export function isWebPage(address: string): boolean {
  const ownPage = 'https://app';
  return URL.canParse(address, ownPage) && /^https?:$/.test(new URL(address, ownPage).protocol);
}

/** Returns the address, or throws if it isn't that of a web page. */
export function webPage(address: string): string {
  if (!isWebPage(address)) throw new Error(`No web page: ${address}`);
  return address;
}
