import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map } from 'rxjs';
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

/** Follows the traveller through the tab shells. */
@Injectable({ providedIn: 'root' })
export class TabsService {
  /** The parts of the current address: shell, tab, and what is open in it. Queries may hold secrets. */
  readonly #path = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects }) =>
        urlAfterRedirects
          .replace(/[?#].*/, '')
          .split('/')
          .slice(1),
      ),
    ),
    { initialValue: [] },
  );

  readonly selectedTab = computed(() => this.#path()[1] ?? '');

  /**
   * Whether the tab bar would only be in the way. Known when the new page is there, before it slides in, so
   * that nothing on it moves later.
   */
  readonly hidden = computed(() => {
    const page = this.#path().at(-1) ?? '';
    const hidden = hideTabBarPages.has(page);
    log.debug(`The tab bar is ${hidden ? 'hidden' : 'shown'} on`, page);
    return hidden;
  });
}
