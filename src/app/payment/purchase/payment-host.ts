import { InjectionToken } from '@angular/core';
import type { Params } from '@angular/router';
import { RoutePaths } from '../../core/constants/route-paths';
import type { PaymentHandover } from '../../travel/payment/payment-handover';

/** What differs from one payment page to another. */
export interface PaymentHost {
  readonly hub?: 'retail';
  /** Where "back" leads. */
  back(purchase: Partial<PaymentHandover>): { path: string; queryParams?: Params };
  /** Where a traveller lands who has nothing to pay, as after a reload. */
  readonly start: string;
}

/** For the pages that lead back to the booking, or to where their road begins while there is none. */
export function hostFrom(start: string): PaymentHost {
  return {
    start,
    back({ recordLocator, dataBooking }) {
      const pnr = recordLocator || dataBooking?.bookingInfo.booking.recordLocator;
      return pnr ? { path: '/public-itinerary', queryParams: { pnr } } : { path: start };
    },
  };
}

/** The default is for a view that is shown on its own, as in the gallery. */
export const PAYMENT_HOST = new InjectionToken('payment host', {
  factory: () => hostFrom(RoutePaths.HOME_PUBLIC_PATH),
});

export const retailHost: PaymentHost = {
  hub: 'retail',
  start: RoutePaths.PAYMENT_PUBLIC_PATH,
  back: ({ recordLocator, lastName, promo }) =>
    recordLocator
      ? { path: '/itinerary-retail', queryParams: { pnr: recordLocator, lastname: lastName, promo } }
      : { path: RoutePaths.PAYMENT_PUBLIC_PATH, queryParams: { promo } },
};
