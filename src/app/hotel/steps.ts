import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

export const hotelSearch = '/hotel/booking-hotel';
export const hotelItinerary = '/hotel/public-itin-hotel';

/** The steps from a search to the payment, by their addresses below the search's. */
export type HotelStep =
  'list' | 'detail' | 'chooseroom' | 'chooseroom/detail' | 'preview' | 'contact' | 'review' | 'payment';

/** Returns functions that go to a step of the hotel booking. */
export function injectHotelSteps() {
  const navigation = inject(NavController);
  const address = (step: HotelStep) => `${hotelSearch}/${step}`;

  return {
    forward: (step: HotelStep) => navigation.navigateForward(address(step)),
    back: (step: HotelStep) => navigation.navigateBack(address(step)),
  };
}
