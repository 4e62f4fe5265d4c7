import type { Routes } from '@angular/router';
import type { FeatureRoutes } from '../core/routing/feature-routes';
import { AuthenticationCommonGuard } from '../core/session/guards';
import { withTexts } from '../core/texts/with-texts';
import { HOTEL_CHOSEN, HOTEL_SEARCHED, ROOM_CHOSEN } from './booking-state';
import { needsBooking } from './needs-booking';
import { hotelOrderRoutes } from './order.routes';

/** Below "/hotel". */
const pages: Routes = [
  { path: '', pathMatch: 'full', redirectTo: '/hotel/booking-hotel' },
  {
    path: 'booking-hotel',
    title: 'Booking Hotel',
    canActivate: [AuthenticationCommonGuard],
    loadComponent: withTexts(() =>
      import('./search/booking-hotel.component').then((page) => page.BookingHotelComponent),
    ),
  },
  {
    path: 'booking-hotel/list',
    title: 'Hotel List',
    canActivate: [AuthenticationCommonGuard, needsBooking(HOTEL_SEARCHED)],
    loadComponent: withTexts(() =>
      import('./list/list-hotel.component').then((page) => page.ListHotelComponent),
    ),
  },
  {
    path: 'booking-hotel/detail',
    title: 'Hotel Detail',
    canActivate: [AuthenticationCommonGuard, needsBooking(HOTEL_CHOSEN)],
    loadComponent: withTexts(() =>
      import('./detail/detail-hotel.component').then((page) => page.DetailHotelComponent),
    ),
  },
  {
    path: 'booking-hotel/chooseroom',
    title: 'Choose Room',
    canActivate: [AuthenticationCommonGuard, needsBooking(HOTEL_CHOSEN)],
    loadComponent: withTexts(() =>
      import('./rooms/choose-room.component').then((page) => page.ChooseRoomComponent),
    ),
  },
  {
    path: 'booking-hotel/chooseroom/detail',
    title: 'Detail Room',
    canActivate: [AuthenticationCommonGuard, needsBooking(ROOM_CHOSEN)],
    loadComponent: withTexts(() =>
      import('./rooms/room-detail.component').then((page) => page.RoomDetailComponent),
    ),
  },
  ...hotelOrderRoutes,
];

/** Finding, booking and paying a hotel. */
export const routes: FeatureRoutes = {
  outside: [{ path: 'hotel', children: pages }],
};
