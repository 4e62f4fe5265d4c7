import { type BrowserContext, expect, type Locator, type Page, test } from '@playwright/test';
import { transitionsEnd } from './transitions.ts';

/** Milliseconds within which the app ignores a second tap as part of a double tap. */
const pause = 400;

const phones = new WeakSet<BrowserContext>();
const lastTaps = new WeakMap<Page, number>();
let isTaught = false;

/** Replaces the clicks in this browser with taps of a finger, at a person's pace. */
export function useFinger(context: BrowserContext): void {
  phones.add(context);
  context.once('page', (page) => teach(Object.getPrototypeOf(page.locator('html')) as Locator));
}

type Presses = Pick<Locator, 'click' | 'dblclick' | 'check' | 'uncheck' | 'setChecked'>;

const finger: Presses & ThisType<Locator> = {
  async click(options) {
    await aim(this, options?.timeout);
    await this.tap(options);
    lastTaps.set(this.page(), performance.now());
  },
  async dblclick() {
    const page = this.page();
    await expect(this).toBeEnabled();
    await aim(this);
    // Only waits until nothing covers the control.
    await this.hover();
    const { x, y, width, height } = (await this.boundingBox())!;
    const tap = () => page.touchscreen.tap(x + width / 2, y + height / 2);
    // The second tap doesn't wait for a busy page, and hits whatever is there by then.
    await Promise.all([tap(), page.waitForTimeout(80).then(tap)]);
    lastTaps.set(page, performance.now());
  },
  check(options) {
    return this.setChecked(true, options);
  },
  uncheck(options) {
    return this.setChecked(false, options);
  },
  async setChecked(checked, options) {
    if ((await this.isChecked()) === checked) return;
    await this.click(options);
    await expect(this).toBeChecked({ checked });
  },
};

/** Waits as a person would: for a while after the last tap, and until nothing slides in any more. */
async function aim(control: Locator, timeout?: number): Promise<void> {
  const page = control.page();
  // While pages change, two of them may have the control.
  await control.first().waitFor({ timeout });
  const left = (lastTaps.get(page) ?? 0) + pause - performance.now();
  // Fails if the document is just being left.
  const stillness = transitionsEnd(page).catch(() => undefined);
  await Promise.all([stillness, left > 0 && page.waitForTimeout(left)]);
}

/** Replaces the methods that all locators share. Those of desktop browsers still use the mouse. */
function teach(locators: Locator): void {
  if (isTaught) return;
  isTaught = true;
  type Press = (this: Locator, ...how: never[]) => Promise<void>;
  for (const [name, byFinger] of Object.entries<Press>(finger as Presses)) {
    const byMouse = Reflect.get(locators, name) as Press;
    const press: Press = async function (...how) {
      if (!phones.has(this.page().context())) return byMouse.apply(this, how);
      // `box` lets Playwright report a failure at the journey's own line.
      await test.step(name, () => byFinger.apply(this, how), { box: true });
    };
    Reflect.set(locators, name, press);
  }
}
