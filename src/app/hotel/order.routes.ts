import { inject, Injector } from '@angular/core';
import { type CanActivateFn, type Route, Router } from '@angular/router';
import { ANY_HANDOVER, type Handover } from '../core/page-state/handover';
import { needsHandover } from '../core/page-state/needs-handover';
import { PageStateService } from '../core/page-state/page-state.service';
import { AuthenticationCommonGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { paymentPage } from '../payment/hub/payment-page';
import { heldBooking } from '../payment/purchase/held-booking';
import {
  HOTEL_SEARCHED,
  type HotelBookingState,
  ROOM_CHOSEN,
  ROOM_KEPT,
  ROOM_ORDERED,
} from './booking-state';
import {
  bookingDetail,
  checkedOutOrder,
  hotelItinerary,
  preview,
  REVIEW,
  review,
  type Review,
} from './review/reviews';
import { hotelSearch } from './steps';

const payment = paymentPage({ start: hotelSearch, back: () => ({ path: `${hotelSearch}/review` }) });

/**
 * A reload while the gateway is open leaves only the order's code. Who landed on the search would book again: the
 * order is paid on, or shown if it has been paid in the meantime.
 */
const findOrderAgain: CanActivateFn = async () => {
  const injector = inject(Injector);
  const pageState = inject(PageStateService);
  const router = inject(Router);
  const pnr = heldBooking.get();
  const order = checkedOutOrder(pnr);
  if (!pnr || !order || pageState.read(ANY_HANDOVER)) return true;
  // At once: the page's other guards don't wait for this one.
  pageState.replace(HOTEL_SEARCHED, order);
  const { PayChain } = await import('../payment/steps/engine/pay-chain.service');
  // Before it takes money, the payment asks once more.
  const isPaid = await injector
    .get(PayChain)
    .isPaid(pnr)
    .catch(() => false);
  if (!isPaid) return true;
  pageState.clear(HOTEL_SEARCHED);
  return router.createUrlTree(['/hotel/public-itin-hotel'], { queryParams: { pnr } });
};

/** From the chosen room to the paid booking. */
export const hotelOrderRoutes: Route[] = [
  { path: 'booking-hotel/preview', title: 'Preview', ...reviewPage(preview, ROOM_CHOSEN) },
  {
    path: 'booking-hotel/contact',
    title: 'Contact',
    canActivate: [AuthenticationCommonGuard, needsHandover(ROOM_KEPT, hotelSearch)],
    loadComponent: withTexts(() =>
      import('./contact/contact-detail.component').then((page) => page.ContactDetailComponent),
    ),
  },
  { path: 'booking-hotel/review', title: 'Review', ...reviewPage(review, ROOM_ORDERED) },
  {
    path: 'booking-hotel/payment',
    title: 'Payment',
    ...payment,
    canActivate: [AuthenticationCommonGuard, findOrderAgain, ...payment.canActivate!],
  },
  {
    path: 'booking-hotel/itinhotel',
    title: 'Booking Detail',
    ...reviewPage(bookingDetail, HOTEL_SEARCHED),
  },
  { path: 'public-itin-hotel', title: 'Itinerary', ...reviewPage(hotelItinerary) },
];

function reviewPage<Keys extends HotelBookingState>(page: Review, handover?: Handover<Keys>): Route {
  return {
    providers: [{ provide: REVIEW, useValue: page }],
    canActivate: [AuthenticationCommonGuard, ...(handover ? [needsHandover(handover, hotelSearch)] : [])],
    loadComponent: withTexts(() =>
      import('./review/review-page.component').then((file) => file.ReviewPageComponent),
    ),
  };
}
