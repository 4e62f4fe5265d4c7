import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { delayWhen, filter, map, of, timer } from 'rxjs';
import { Logger } from '../../core/log/logger';

const log = new Logger('TabsService');

/** The pages of a booking, payment, check-in or settings flow, by the last part of their address. */
const hideTabBarPages: ReadonlySet<string> = new Set(
  `
  contact-us settings lang push-notif newsletter currency change-password tnc privacy manage insurance
  itinerary seat seatpassenger seatdesignator passengers meals mealspassenger meallist baggage
  bagpassenger baglist payment atm atmterm atmcomplete checkpayment managePaymentDetail schedule
  contact mmb claim-mileage choose-flight claim-process transaction-history trip-summary login
  register forget-password notif trail-miles-redeem
  `
    .trim()
    .split(/\s+/),
);

/**
 * On a phone, the tab bar appears or disappears after the new page has slid in, so that the old one isn't
 * resized before it is gone. On a wide screen, a delay would make the new page jump sideways.
 */
const tabBarDelay = () => (matchMedia('(min-width: 768px)').matches ? of(0) : timer(500));

/** Follows the traveller through the tab shells. */
@Injectable({ providedIn: 'root' })
export class TabsService {
  /** The parts of the address: shell, tab, and what is open in it. Not the query, which may hold secrets. */
  readonly #paths = inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd),
    map(({ urlAfterRedirects }) =>
      urlAfterRedirects
        .replace(/[;?#].*/, '')
        .split('/')
        .slice(1),
    ),
  );

  readonly selectedTab = toSignal(this.#paths.pipe(map((path) => path[1] ?? '')), { initialValue: '' });

  readonly hidden = toSignal(this.#paths.pipe(map(hidesTabs), delayWhen(tabBarDelay)), {
    initialValue: false,
  });
}

function hidesTabs(path: string[]): boolean {
  const page = path.at(-1) || 'homequickbook';
  const hidden = hideTabBarPages.has(page);
  log.debug(`The tab bar is ${hidden ? 'hidden' : 'shown'} on`, page);
  return hidden;
}
