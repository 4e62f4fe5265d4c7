import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { type BrowserContext, chromium } from '@playwright/test';
import lighthouse from 'lighthouse';
import { Airline } from '../e2e/support/airline.ts';
import { findBrowser } from '../scripts/browser.ts';
import { buildWhenStale } from '../scripts/fresh-build.ts';
import { run } from '../scripts/shell.ts';
import { median } from './median.ts';

/** What a visit costs a phone: bytes over the network, milliseconds, and how far the page jumps. */
interface Visit {
  bytes: number;
  paint: number;
  blocking: number;
  shift: number;
}

const rounds = 3;

/** Navira may cost at most so many times what an empty page of the same framework and kit costs. */
const goals = { bytes: 1.8, paint: 1.5 };
const mostShift = 0.02;

const pages = [
  { name: 'first visit', path: '/', returning: false },
  { name: 'guest returns', path: '/public/bookcustomer', returning: true },
];

/** Measures the first page that travellers see; answers with the goals that it misses. */
export async function measureFirstVisit(): Promise<string[]> {
  await buildWhenStale();
  if (!(await run('ng build empty'))) throw new Error('The empty page does not build');

  const empty = await measure('dist/empty', '/', false);
  console.log(`\nOn a phone (Lighthouse's mobile profile, median of ${rounds} visits)\n`);
  console.log(row('', 'bytes', 'largest paint', 'blocking time', 'layout shift'));
  console.log(rowOf('empty page', empty));

  const missed: string[] = [];
  for (const { name, path, returning } of pages) {
    const visit = await measure('dist/app', path, returning);
    console.log(rowOf(name, visit, empty));
    for (const [figure, most] of Object.entries(goals) as [keyof typeof goals, number][])
      if (visit[figure] > most * empty[figure])
        missed.push(`${name}: ${figure} over ${most} × the empty page`);
    if (visit.shift > mostShift) missed.push(`${name}: layout shift over ${mostShift}`);
  }
  return missed;
}

async function measure(app: string, path: string, returning: boolean): Promise<Visit> {
  const airline = await Airline.start({ NAVIRA_APP: app });
  try {
    const address = new URL(path, airline.address).href;
    const visits: Omit<Visit, 'bytes'>[] = [];
    for (let round = 0; round < rounds; round++)
      visits.push(await inNewBrowser(airline.address, returning, (_, port) => timeVisit(address, port)));
    const bytes = await inNewBrowser(airline.address, returning, (browser) => weighVisit(address, browser));
    const middle = (figure: keyof Omit<Visit, 'bytes'>) => median(visits.map((visit) => visit[figure]));
    return { bytes, paint: middle('paint'), blocking: middle('blocking'), shift: middle('shift') };
  } finally {
    await airline.end();
  }
}

/** A browser without a past, except that a returning guest's holds what an earlier visit has left there. */
async function inNewBrowser<Result>(
  address: string,
  returning: boolean,
  visit: (browser: BrowserContext, port: number) => Promise<Result>,
): Promise<Result> {
  const profile = await mkdtemp(join(tmpdir(), 'navira-bench-'));
  const browser = await chromium.launchPersistentContext(profile, {
    executablePath: findBrowser(),
    args: ['--remote-debugging-port=0'],
  });
  try {
    if (returning) {
      const page = await browser.newPage();
      await page.goto(address);
      await page.getByRole('button', { name: 'Prepare for TAKE-OFF' }).click();
      await page.waitForURL('**/bookcustomer');
      // The other pages come in the background.
      await page.waitForLoadState('networkidle');
      await page.waitForTimeout(10_000);
      await page.close();
    }
    const port = await readFile(join(profile, 'DevToolsActivePort'), 'utf8');
    return await visit(browser, Number(port.split('\n')[0]));
  } finally {
    await browser.close();
    await rm(profile, { recursive: true, force: true });
  }
}

async function timeVisit(address: string, port: number): Promise<Omit<Visit, 'bytes'>> {
  const audits = ['largest-contentful-paint', 'total-blocking-time', 'cumulative-layout-shift'];
  const result = await lighthouse(address, {
    port,
    onlyAudits: audits,
    disableStorageReset: true,
    // The usual simulation would leave out the scripts, which draw all there is to see.
    throttlingMethod: 'devtools',
  });
  const [paint, blocking, shift] = audits.map((audit) => {
    const { numericValue, errorMessage } = result!.lhr.audits[audit]!;
    if (numericValue === undefined) throw new Error(`${address}: ${errorMessage ?? audit}`);
    return numericValue;
  });
  return { paint: paint!, blocking: blocking!, shift: shift! };
}

/** All that crosses the network until the first page is complete. */
async function weighVisit(address: string, browser: BrowserContext): Promise<number> {
  const page = await browser.newPage();
  // The other pages are fetched in the background when the browser is idle; this one never is.
  await page.addInitScript(() => {
    window.requestIdleCallback = () => 0;
  });
  const network = await browser.newCDPSession(page);
  await network.send('Network.enable');
  let bytes = 0;
  let latest = 0;
  network.on('Network.loadingFinished', ({ encodedDataLength }) => {
    bytes += encodedDataLength;
    latest = performance.now();
  });
  await page.goto(address);
  // A busy machine may take its time between a script and what that script asks for.
  while (performance.now() - latest < 2_000) await page.waitForTimeout(100);
  return bytes;
}

function rowOf(name: string, { bytes, paint, blocking, shift }: Visit, empty?: Visit): string {
  const times = (figure: number, other?: number) => (other ? ` ${(figure / other).toFixed(2)}×` : '      ');
  return row(
    name,
    `${(bytes / 1000).toFixed(0)} kB${times(bytes, empty?.bytes)}`,
    `${(paint / 1000).toFixed(2)} s${times(paint, empty?.paint)}`,
    // The empty page blocks for next to nothing: "so many times" would tell nothing either.
    `${blocking.toFixed(0)} ms`,
    shift.toFixed(3),
  );
}

function row(name: string, ...figures: string[]): string {
  return name.padEnd(14) + figures.map((figure) => figure.padStart(16)).join('');
}
