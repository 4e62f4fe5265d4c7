/**
 * Whether an address leads to a web page, be it our own by its path. Others do more than show something: "javascript:"
 * runs inside the app, and "file:" opens what the device keeps.
 */
export function isWebPage(address: string): boolean {
  const ownPage = 'https://app';
  return URL.canParse(address, ownPage) && /^https?:$/.test(new URL(address, ownPage).protocol);
}

/** The address itself; fails unless a web page is there. */
export function webPage(address: string): string {
  if (!isWebPage(address)) throw new Error(`No web page: ${address}`);
  return address;
}
