/** Reads an address. Undefined if it is none, as from `URL.parse`, which Safari lacks before version 18. */
export function urlOf(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}

/**
 * Whether an address is that of a web page, or a path within the app. Other kinds are dangerous:
 * "javascript:" runs inside the app, and "file:" opens files of the device.
 */
export function isWebPage(address: string): boolean {
  return /^https?:$/.test(urlOf(address, 'https://app')?.protocol ?? '');
}

/** Returns the address, or throws if it isn't that of a web page. */
export function webPage(address: string): string {
  if (!isWebPage(address)) throw new Error(`No web page: ${address}`);
  return address;
}
