import type { Page } from '@playwright/test';
import { goToPayment } from '../e2e/support/extras.ts';
import { acceptTerms } from '../e2e/support/payment.ts';
import { phone, slowDown, startAsGuest, timeRounds } from './rounds.ts';

declare global {
  interface Window {
    /** The slowest tap on each page: milliseconds from the finger to the first change on the screen. */
    taps: Record<string, number>;
  }
}

const figure = (label: string) => ({ label: `a tap on the ${label} page`, goal: 1.3 });

/** Measures every tap from the search to the payment, while the other pages are still being fetched. */
export function measureTaps(): Promise<string[]> {
  return timeRounds({
    name: 'taps',
    title: "A tap's first effect on a slow phone",
    figures: {
      bookcustomer: figure('search'),
      schedulecustomer: figure('schedule'),
      'trip-summary': figure('summary'),
      contactcustomer: figure('passengers'),
      mmbcustomer: figure('extras and payment'),
    },
    device: phone,
    measure,
  });
}

async function measure(page: Page, address: string) {
  page.setDefaultTimeout(60_000);
  await page.addInitScript(watchTaps);
  await startAsGuest(page, address);
  await slowDown(page);
  await goToPayment(page, { from: 'CGK', to: 'DPS' });
  await acceptTerms(page, 'Credit Card');
  return page.evaluate(() => window.taps);
}

function watchTaps(): void {
  const taps = (window.taps = {} as Record<string, number>);
  const listen = ({ timeStamp }: Event) => {
    const place = location.pathname.split('/').at(-1)!;
    const watch = new MutationObserver(() => {
      watch.disconnect();
      // The change is on the screen with the next frame.
      requestAnimationFrame(() => {
        taps[place] = Math.max(taps[place] ?? 0, performance.now() - timeStamp);
      });
    });
    watch.observe(document, { subtree: true, childList: true, characterData: true, attributes: true });
  };
  addEventListener('click', listen, true);
}
