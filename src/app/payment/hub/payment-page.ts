import { inject, Injector } from '@angular/core';
import { type CanActivateFn, type Route, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { toRoadStart } from '../../core/page-state/needs-handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { withTexts } from '../../core/texts/with-texts';
import { heldAddress, heldBooking } from '../purchase/held-booking';
import { PAYMENT_HOST, type PaymentHost } from '../purchase/payment-host';
import type { PaymentPageComponent } from './payment-page.component';

/**
 * The payment page, for any feature's routes. Whoever opens it leaves the purchase in the page state first:
 *
 *     { path: 'quickbook/payment', title: 'Payment', ...paymentPage(hostFrom('/members/book')) }
 */
export function paymentPage(host: PaymentHost): Route {
  return {
    providers: [{ provide: PAYMENT_HOST, useValue: host }],
    data: { outcome: heldAddress },
    canActivate: [needsPurchase(host)],
    canDeactivate: [(page: PaymentPageComponent | null) => page?.leave() ?? true],
    loadComponent: withTexts(async () => {
      // With what the guard needs, so that both are there when a new release takes the files away.
      const [page] = await Promise.all([import('./payment-page.component'), import('./purchase')]);
      return page.PaymentPageComponent;
    }),
  };
}

/** Without a purchase, the page leads to the booking made in this tab, or else to the start of the road. */
function needsPurchase(host: PaymentHost): CanActivateFn {
  return async ({ queryParams }) => {
    const [pageState, router, injector] = [inject(PageStateService), inject(Router), inject(Injector)];
    // Imported here, since these rules are too large to be loaded with the routes of every feature.
    const { readPurchase } = await import('./purchase');
    const purchase = readPurchase(pageState);
    if (host.hub === 'retail' ? purchase?.kind === 'flight' : purchase) return true;
    // A booking made in this tab is paid from its itinerary. A traveller who doesn't see it may book again.
    const pnr =
      // The code of an earlier booking, which gets extras here.
      (queryParams['pnr'] as string | undefined) || heldBooking.get() || (await codeFromSession(injector));
    // Of any other purchase, a reload leaves only the store that a retail address names.
    const [path, query] = pnr
      ? ['/public-itinerary', { pnr }]
      : [host.start, { promo: host.hub && (queryParams['promo'] as string | undefined) }];
    return toRoadStart(router.createUrlTree([path], { queryParams: query }), router);
  };
}

/** The code of a booking whose page was reloaded before the airline had answered. Empty if none was made. */
async function codeFromSession(injector: Injector): Promise<string> {
  const session = heldBooking.session();
  if (!session) return '';
  const { BookingFromRecordLocatorService } = await import('../../api/booking-from-record-locator.service');
  const booking = injector.get(BookingFromRecordLocatorService).getBookingFromState(session);
  return firstValueFrom(booking).then(
    ({ bookingInfo }) => bookingInfo.booking.recordLocator,
    () => '',
  );
}
