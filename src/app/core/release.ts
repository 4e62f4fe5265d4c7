/** Milliseconds in which the server should have answered. */
const patience = 5000;

/**
 * Whether a part of the app, such as a sheet, couldn't be fetched. Each browser says so in its own words, and Angular by
 * a number if it was the contents of a `@defer` block.
 */
export const isUnfetched = (failure: unknown) =>
  failure instanceof Error && /import(ed|ing a) module|NG0750/i.test(failure.message);

/** Whether the server has another release than the one that runs: its page then names another main file. */
export async function isReplaced(): Promise<boolean> {
  const main = document.querySelector('script[type=module]')?.getAttribute('src') ?? '';
  try {
    const signal = AbortSignal.timeout(patience);
    // The parameter lets the request pass the service worker, which may have kept the page of this release.
    const page = await fetch('index.html?ngsw-bypass', { cache: 'no-store', signal });
    return page.ok && !(await page.text()).includes(main);
  } catch {
    return false;
  }
}
