import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationCommonGuard } from '../core/session/guards';
import { stillToCome } from '../shared/not-built-yet/still-to-come';

/** Finding, booking and paying a hotel. */
export const hotelRoutes: FeatureRoutes = {
  outside: [
    { path: 'hotel', pathMatch: 'full', redirectTo: '/hotel/booking-hotel' },
    ...stillToCome(
      {
        'hotel/booking-hotel': 'Booking Hotel',
        'hotel/booking-hotel/list': 'Hotel List',
        'hotel/booking-hotel/detail': 'Hotel Detail',
        'hotel/booking-hotel/chooseroom': 'Choose Room',
        'hotel/booking-hotel/chooseroom/detail': 'Detail Room',
        'hotel/booking-hotel/contact': 'Contact',
        'hotel/booking-hotel/review': 'Review',
        'hotel/booking-hotel/payment': 'Payment',
        'hotel/booking-hotel/preview': 'Preview',
        'hotel/booking-hotel/itinhotel': 'Booking Detail',
        'hotel/public-itin-hotel': 'Itinerary',
      },
      AuthenticationCommonGuard,
    ),
  ],
};
