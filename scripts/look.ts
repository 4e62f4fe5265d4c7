// Opens an address of a running app as a traveller would see it, and keeps pictures of it in looks/.
import { mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { type Browser, type Locator, type Page, chromium } from '@playwright/test';
import { readConfig } from '../config/read.ts';
import { type StoredSession, readStored, signIn, store } from '../e2e/support/session.ts';
import { transitionsEnd } from '../e2e/support/transitions.ts';
import { findBrowser } from './browser.ts';

/**
 * This text and the options passed to parseArgs below are kept apart by hand: a new option needs
 * an entry in both, and the defaults quoted here are set there.
 */
const usage = `npm run look -- ADDRESS [options]

Opens ADDRESS (a path like /public/login, or a whole URL) of a running app at 390 and 1280 px
and writes the whole length of the page into looks/. Errors of the page are printed.

Who is looking
  --session guest       somebody who has passed the welcome page (the rule)
  --session new         somebody who opens the app for the first time
  --session member      the demo member, signed in through the login page
  --session FILE        what --save has written
  --account MAIL:PASS   signs in with another account
  --language id-ID      the language of the app
  --storage KEY=TEXT    puts a text into local storage before the app starts; may be repeated

What happens before the picture, in the order given; all may be repeated
  --click WHAT          taps a text, a label or a selector
  --fill WHAT=TEXT      types into a field
  --wait MS             lets time pass

What the back end does; PART is a part of a request's address. All may be repeated
  --slow PART           never answers: the loading state
  --fail PART           answers 500: the failed state
  --answer PART=JSON    answers with this: the empty state, or any other

Where it goes
  --at URL              the running app (http://localhost:4300; npm run dev has 4200)
  --name NAME           the pictures' name (made from ADDRESS)
  --width 390,1280      other widths
  --fold                only what fits on the screen
  --save FILE           keeps the stored session for a later --session FILE

npm run look -- /public/bookcustomer --click Berangkat --language id-ID
`;

type IonContent = HTMLElement & { getScrollElement(): Promise<HTMLElement> };

/**
 * The `as const` keeps 'string' a literal type, so that parseArgs types each of these values as a
 * list of strings.
 */
const repeated = { type: 'string', multiple: true } as const;
/**
 * `values` groups what was given by option, which loses the order between, say, --click and
 * --fill. `tokens` keeps the order of the command line, and picture() walks through it to run the
 * steps.
 */
const { values, positionals, tokens } = parseArgs({
  allowPositionals: true,
  tokens: true,
  options: {
    session: { type: 'string', default: 'guest' },
    account: { type: 'string' },
    language: { type: 'string' },
    storage: repeated,
    click: repeated,
    fill: repeated,
    wait: repeated,
    slow: repeated,
    fail: repeated,
    answer: repeated,
    at: { type: 'string', default: `http://localhost:${process.env['PORT'] || 4300}` },
    name: { type: 'string' },
    width: { type: 'string', default: '390,1280' },
    fold: { type: 'boolean', default: false },
    save: { type: 'string' },
    help: { type: 'boolean', short: 'h', default: false },
  },
});
if (values.help || positionals.length !== 1) {
  console.log(usage);
  process.exit(values.help ? 0 : 1);
}

/** Narrower screens are a phone's. */
const firstDesk = 768;
const address = new URL(positionals[0]!, values.at);
// fetch rejects only if no answer comes at all. An app that answers 404 or 500 passes, since such
// a page may be just what is to be seen.
await fetch(address).catch(() => {
  console.error(`There is no app at ${address.origin}: "npm start" starts one, and --at names another.`);
  process.exit(1);
});
const name = values.name ?? nameOf(address);
const browser = await chromium.launch({ executablePath: findBrowser() });
try {
  // Made once, before the widths part, so that a member signs in a single time for all pictures.
  const stored = await storedSession(browser);
  mkdirSync('looks', { recursive: true });
  const widths = values.width.split(',').map(Number);
  // allSettled lets the other widths finish when one fails, and keeps the browser open until the
  // last is done.
  const pictures = await Promise.allSettled(widths.map((width) => picture(browser, width, stored)));
  for (const picture of pictures) if (picture.status === 'rejected') fail(picture.reason);
} catch (error) {
  fail(error);
} finally {
  await browser.close();
}

/**
 * Sets the exit code instead of leaving at once, so that the remaining errors are printed and the
 * browser is closed. It has to stay a function declaration: the code above calls it before this
 * line is reached.
 */
function fail(error: unknown): void {
  console.error((error as Error).message);
  process.exitCode = 1;
}

async function picture(browser: Browser, width: number, stored: StoredSession): Promise<void> {
  const page = await open(browser, width, stored);
  // Must come before goto, or the page's first requests would reach the real back end.
  await answerForBackEnd(page);
  await page.goto(address.href);
  await settle(page);

  const file = `looks/${name}-${width}.png`;
  try {
    // Every option passes through here, and act() skips those that are no steps. A flag such as
    // --fold has no value, hence the empty text.
    for (const token of tokens) if (token.kind === 'option') await act(page, token.name, token.value ?? '');
  } finally {
    // Takes the picture even if a step fails, to show why.
    if (!values.fold) await unroll(page);
    // An ordinary screenshot of the window is enough, because unroll() has made the window as high
    // as the content.
    await page.screenshot({ path: file });
    console.log(`${file}  ${page.url()}`);
  }
  // Comes after the steps, so it includes what they have stored. A failed step leaves the function
  // before this line.
  if (values.save) writeFileSync(values.save, JSON.stringify(await readStored(page), null, 2));
}

async function open(browser: Browser, width: number, stored: StoredSession): Promise<Page> {
  const phone = width < firstDesk;
  // Each call gets a context of its own, so the widths share no storage. At 390 px the scale of 2
  // gives a picture 780 pixels wide; 768 px already counts as a desk. Service workers are blocked
  // because requests that they make would bypass page.route.
  const context = await browser.newContext({
    viewport: { width, height: phone ? 844 : 900 },
    deviceScaleFactor: phone ? 2 : 1,
    hasTouch: phone,
    isMobile: phone,
    locale: 'en-US',
    timezoneId: 'Asia/Jakarta',
    serviceWorkers: 'block',
  });
  await store(context, stored);

  const page = await context.newPage();
  page.setDefaultTimeout(5_000);
  // A development server on a busy machine takes its time over the first page.
  page.setDefaultNavigationTimeout(30_000);
  // The widths run at the same time and their messages mix, so each line names its width.
  page.on('pageerror', (error) => console.error(`${width} px: ${error.stack ?? error.message}`));
  page.on('console', (message) => {
    if (message.type() === 'error') console.error(`${width} px: ${message.text()} ${message.location().url}`);
  });
  return page;
}

async function storedSession(browser: Browser): Promise<StoredSession> {
  const local: Record<string, string> = {};
  if (values.session !== 'new') local['firstLoad'] = 'true';
  if (values.language) local['language'] = values.language;
  for (const entry of values.storage ?? []) {
    const [key, text] = halves(entry);
    local[key] = text;
  }
  // --account wins over any --session, even a file, which is then not read.
  if (values.account || values.session === 'member') return memberSession(browser, local);
  if (['guest', 'new'].includes(values.session)) return { local, session: {} };
  // Any other word is taken for a file's path, so a mistyped "gest" ends in the error of a missing
  // file.
  const kept = JSON.parse(readFileSync(values.session, 'utf8')) as StoredSession;
  // `local` comes last, so --language and --storage override what the file has kept.
  return { local: { ...kept.local, ...local }, session: kept.session };
}

async function memberSession(browser: Browser, local: StoredSession['local']): Promise<StoredSession> {
  const { loginTestUser, loginTestPass } = readConfig();
  // Only the first colon separates, so "me:x:y" gives the password "x:y".
  const [email, password] = values.account ? halves(values.account, ':') : [loginTestUser, loginTestPass];
  const page = await open(browser, 390, { local, session: {} });
  await signIn(page, values.at, email, password);
  const session = await readStored(page);
  await page.context().close();
  return session;
}

async function answerForBackEnd(page: Page): Promise<void> {
  // Without an answer the handler neither fulfils nor continues the route, which leaves the
  // request open for good. The part may occur anywhere in the URL, so a short one can also catch
  // the app's own files.
  const on = (part: string, answer: { status: number; body: string } | undefined) =>
    page.route(
      (url) => url.href.includes(part),
      (route) => (answer ? route.fulfill({ ...answer, contentType: 'application/json' }) : undefined),
    );
  // Playwright asks the route added last first. If a request matches several options, --answer
  // therefore beats --fail, and --fail beats --slow.
  for (const part of values.slow ?? []) await on(part, undefined);
  for (const part of values.fail ?? []) await on(part, { status: 500, body: '{}' });
  for (const entry of values.answer ?? []) {
    const [part, body] = halves(entry);
    await on(part, { status: 200, body });
  }
}

async function act(page: Page, step: string, value: string): Promise<void> {
  if (step === 'click') await press(page, await find(page, value));
  else if (step === 'fill') await (await find(page, halves(value)[0])).fill(halves(value)[1]);
  else if (step === 'wait') await page.waitForTimeout(Number(value));
  else return;
  // Lets the page come to rest, so that the next step, or the picture, meets what this one has led
  // to.
  await settle(page);
}

/** Taps on phones, and waits: a second tap right after the first would be ignored as a double tap. */
async function press(page: Page, control: Locator): Promise<void> {
  // open() enables touch by the same limit. tap() throws in a context without touch, so the two
  // conditions must stay alike.
  if (page.viewportSize()!.width >= firstDesk) return control.click();
  await control.tap();
  await page.waitForTimeout(400);
}

/** Finds a control by its selector, label or text, first in an open sheet, then on the page behind it. */
async function find(page: Page, what: string): Promise<Locator> {
  // An equals sign anywhere also makes it a selector, so "text=Pay" goes to Playwright as it is.
  if (/^[#.[]|^(ion|app)-|=/.test(what)) return page.locator(what).filter({ visible: true }).first();
  const sheet = page.locator('ion-modal, ion-popover, ion-alert, ion-action-sheet').filter({ visible: true });
  const places = (await sheet.count()) ? [sheet.last(), page] : [page];
  // The order is the preference: sheet before page, exact before partial, label before text. "Pay"
  // thus finds a button "Pay" even if "Pay later" stands above it.
  const wanted = places.flatMap((place) =>
    [true, false].flatMap((exact) => [place.getByLabel(what, { exact }), place.getByText(what, { exact })]),
  );
  // Waits until any of the candidates is visible. Its first match is the first in the document,
  // not the preferred one, so the loop below chooses again in order.
  await wanted
    .reduce((any, locator) => any.or(locator))
    .filter({ visible: true })
    .first()
    .waitFor()
    .catch(() => {
      throw new Error(`Nothing on the page is called "${what}"; see the picture`);
    });
  for (const locator of wanted) {
    const visible = locator.filter({ visible: true });
    if (await visible.count()) return visible.first();
  }
  throw new Error(`"${what}" has gone again`);
}

/** Waits for answers, fonts and transitions, but only for a limited time. */
async function settle(page: Page): Promise<void> {
  // A request held by --slow never lets the network become idle, so running out of time is no
  // error here. All three waits together take about 5.1 seconds at most.
  await page.waitForLoadState('networkidle', { timeout: 3_000 }).catch(() => undefined);
  await Promise.race([transitionsEnd(page), page.waitForTimeout(2_000)]);
  await page.waitForTimeout(100);
}

/** Enlarges the window until nothing is left to scroll, since pages scroll inside the app's frame. */
async function unroll(page: Page): Promise<void> {
  const hidden = await page.evaluate(async () => {
    // Ionic keeps earlier pages hidden in the document; their length must not count.
    const contents = [...document.querySelectorAll<IonContent>('ion-content')].filter((content) =>
      content.checkVisibility(),
    );
    const scrollers = await Promise.all(contents.map((content) => content.getScrollElement()));
    // The 0 covers a page without ion-content, where Math.max of nothing would be -Infinity.
    return Math.max(0, ...scrollers.map(({ scrollHeight, clientHeight }) => scrollHeight - clientHeight));
  });
  const { width, height } = page.viewportSize()!;
  if (!hidden) return;
  // With a window of 844 px and a scroller that shows 700 of 2000 px, 1300 are hidden and the
  // window grows to 2144. The limit of 8000 cuts off longer pages.
  await page.setViewportSize({ width, height: Math.min(height + hidden, 8_000) });
  await page.waitForTimeout(300);
}

/**
 * Splits at the first separator only: "a=b=c" gives "a" and "b=c", and "a=" gives an empty text.
 * The separator must be a single character.
 */
function halves(entry: string, separator = '='): [string, string] {
  const at = entry.indexOf(separator);
  if (at < 0) throw new Error(`"${entry}" should hold a "${separator}"`);
  return [entry.slice(0, at), entry.slice(at + 1)];
}

/**
 * "/public/login" becomes "public-login", and "/" becomes "start". The query is left out, so
 * addresses that differ only there need --name to keep both pictures.
 */
function nameOf({ pathname }: URL): string {
  const path = pathname.replace(/^\/|\/$/g, '').replace(/[^\w-]+/g, '-') || 'start';
  return values.language ? `${path}-${values.language}` : path;
}
