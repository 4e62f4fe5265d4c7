import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationB2cGuard, AuthenticationItinGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** The lists of trips, and each booking with its details. */
export const itineraryRoutes: FeatureRoutes = {
  members: stillToCome({
    activity: 'page.activity.label.title',
    'activity/history': 'page.activity.history.label.title',
    'activity/history/passengers': 'page.activity.history.label.detail.title.pass',
    'activity/history/flights': 'page.activity.history.label.detail.title.conn',
    'activity/history/ratingMember': 'page.activity.history.label.detail.title.pass',
    flight: 'page.flight.upcoming.label.title',
  }),
  public: [
    ...stillToCome({ mybookingcustomertab: 'Book' }),
    ...stillToCome({ 'mybookingcustomertab/past': 'Book' }).map((page) => ({
      ...page,
      data: { sub: 'PAST' },
    })),
  ],
  outside: [
    ...stillToCome({ 'public/mybookingcustomer': 'Book' }, AuthenticationB2cGuard),
    ...stillToCome(
      {
        'public-itinerary': 'Public Itinerary',
        'itinerary-retail': 'Public Itinerary',
        'public/payment': 'Book',
      },
      AuthenticationItinGuard,
    ),
    ...stillToCome({
      qrcode: 'Itin Qrcode',
      'public-itinerary/payment': 'Payment',
      'public-itinerary/estatement': 'E-Statement',
      'flight/itinerary': 'Itinerary',
      'itinerary/flight-detail': 'FlightDetail',
      'itinerary/flight-detail/passenger-detail': 'PassengerDetail',
      'itinerary/payment-record': 'Payment Record',
      'itinerary/payment-detail': 'Payment Detail',
    }),
  ],
};
