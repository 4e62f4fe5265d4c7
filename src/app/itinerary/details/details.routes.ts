/*
 * Registers six routes whose components are loaded when they are first opened. Five have a guard
 * that checks for the hand-over their page reads, so those pages can rely on it. The flight detail
 * has none and deals with a missing hand-over itself.
 */
import { RoutePaths } from '../../core/constants/route-paths';
import type { Handover } from '../../core/page-state/handover';
import { needsHandover } from '../../core/page-state/needs-handover';
import type { FeatureRoutes } from '../../core/routing/feature-routes';
import { withTexts } from '../../core/texts/with-texts';
import { itineraryOr } from '../../travel/bookings/itinerary-or';
import {
  PASSENGER_DETAIL_HANDOVER,
  PAYMENT_DETAIL_HANDOVER,
  PAYMENT_RECORD_HANDOVER,
  STATEMENT_HANDOVER,
} from './handovers';

/**
 * Makes the list for `canActivate`. The second argument says where to go instead: without a
 * hand-over, `/qrcode?pnr=ABC123` leads to `/public-itinerary?pnr=ABC123`, and `/qrcode` alone to
 * the public home page. The QR page and the payment detail ask for the same hand-over, so a change
 * to its keys concerns both.
 */
const needs = <Keys extends object>(handover: Handover<Keys>) => [
  needsHandover(handover, itineraryOr(RoutePaths.HOME_PUBLIC_PATH)),
];

/** The pages that show details of a booking. Each gets them from the itinerary. */
export const routes: FeatureRoutes = {
  outside: [
    {
      path: 'itinerary/flight-detail',
      title: 'FlightDetail',
      loadComponent: withTexts(async () => (await import('./flight-detail.component')).FlightDetailComponent),
    },
    {
      path: 'itinerary/flight-detail/passenger-detail',
      title: 'PassengerDetail',
      canActivate: needs(PASSENGER_DETAIL_HANDOVER),
      loadComponent: withTexts(
        async () => (await import('./passenger-detail.component')).PassengerDetailComponent,
      ),
    },
    {
      path: 'itinerary/payment-detail',
      title: 'Payment Detail',
      canActivate: needs(PAYMENT_DETAIL_HANDOVER),
      loadComponent: withTexts(
        async () => (await import('./payment-detail.component')).PaymentDetailComponent,
      ),
    },
    {
      path: 'itinerary/payment-record',
      title: 'Payment Record',
      canActivate: needs(PAYMENT_RECORD_HANDOVER),
      loadComponent: withTexts(
        async () => (await import('./payment-record.component')).PaymentRecordComponent,
      ),
    },
    {
      path: 'public-itinerary/estatement',
      title: 'E-Statement',
      canActivate: needs(STATEMENT_HANDOVER),
      loadComponent: withTexts(
        async () => (await import('./estatement-itin.component')).EstatementItinComponent,
      ),
    },
    {
      path: 'qrcode',
      title: 'Itin Qrcode',
      canActivate: needs(PAYMENT_DETAIL_HANDOVER),
      loadComponent: withTexts(async () => (await import('./itin-qrcode.component')).ItinQRCodeComponent),
    },
  ],
};
