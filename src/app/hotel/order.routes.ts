/*
 * Builds the routes that take a hotel booking from its chosen room through contact, review and
 * payment to the itinerary. Each route asks for `AuthenticationCommonGuard` first. The steps that
 * read the booking add `needsBooking`, which sends the traveller to an earlier step or to the
 * search, while the payment brings guards of its own. Three routes share one component and differ
 * in the `REVIEW` value and the handover given to `reviewPage`.
 */
import type { Route } from '@angular/router';
import type { Handover } from '../core/page-state/handover';
import { AuthenticationCommonGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { paymentPage } from '../payment/hub/payment-page';
import { ownAddress } from '../payment/purchase/held-booking';
import {
  HOTEL_SEARCHED,
  type HotelBookingState,
  ROOM_CHOSEN,
  ROOM_KEPT,
  ROOM_ORDERED,
} from './booking-state';
import { needsBooking } from './needs-booking';
import { bookingDetail, preview, REVIEW, review, type Review } from './review/reviews';
import { hotelItinerary, hotelSearch } from './steps';

/** Once an order is checked out, "back" leads from its payment to its itinerary. */
const payment = paymentPage({
  start: hotelSearch,
  // A locator "ABC123" leads to the itinerary with `pnr=ABC123` in its query. A missing or empty
  // one leads to the review step.
  back: ({ recordLocator: pnr }) =>
    pnr ? { path: hotelItinerary, queryParams: { pnr } } : { path: `${hotelSearch}/review` },
});

/** From the chosen room to the paid booking. */
export const hotelOrderRoutes: Route[] = [
  { path: 'booking-hotel/preview', title: 'Preview', ...reviewPage(preview, ROOM_CHOSEN) },
  {
    path: 'booking-hotel/contact',
    title: 'Contact',
    canActivate: [AuthenticationCommonGuard, needsBooking(ROOM_KEPT)],
    loadComponent: withTexts(() =>
      import('./contact/contact-detail.component').then((page) => page.ContactDetailComponent),
    ),
  },
  { path: 'booking-hotel/review', title: 'Review', ...reviewPage(review, ROOM_ORDERED) },
  {
    path: 'booking-hotel/payment',
    title: 'Payment',
    ...payment,
    canActivate: [AuthenticationCommonGuard, ...payment.canActivate!],
  },
  {
    path: 'booking-hotel/itinhotel',
    title: 'Booking Detail',
    ...reviewPage(bookingDetail, HOTEL_SEARCHED),
  },
  {
    path: 'public-itin-hotel',
    title: 'Itinerary',
    data: { outcome: ownAddress },
    canActivate: [AuthenticationCommonGuard],
    loadComponent: withTexts(() =>
      import('./itinerary/public-itin-hotel.component').then((page) => page.PublicItinHotelComponent),
    ),
  },
];

/**
 * Returns a route without path and title, for the caller to spread into its own.
 */
function reviewPage<Keys extends HotelBookingState>(page: Review, handover: Handover<Keys>): Route {
  // The provider belongs to the single route, so each gets its own `REVIEW` though the component
  // is the same.
  return {
    providers: [{ provide: REVIEW, useValue: page }],
    canActivate: [AuthenticationCommonGuard, needsBooking(handover)],
    loadComponent: withTexts(() =>
      import('./review/review-page.component').then((file) => file.ReviewPageComponent),
    ),
  };
}
