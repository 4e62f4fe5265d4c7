import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationCommonGuard } from '../core/session/guards';
import { hotelOrderRoutes } from './order.routes';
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
      },
      AuthenticationCommonGuard,
    ),
    ...hotelOrderRoutes,
  ],
};
