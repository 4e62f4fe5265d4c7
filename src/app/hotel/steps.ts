import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectPatientWay } from '../core/session/patient-way';

export const hotelSearch = '/hotel/booking-hotel';

/** The steps from a search to the payment, by their addresses below the search's. */
export type HotelStep =
  'list' | 'detail' | 'chooseroom' | 'chooseroom/detail' | 'preview' | 'contact' | 'review' | 'payment';

/** Leads along a hotel booking. Its steps keep the address of the search: after a reload there is no booking. */
export function injectHotelSteps() {
  const navigation = inject(NavController);
  const patiently = injectPatientWay();
  const address = (step: HotelStep) => `${hotelSearch}/${step}`;
  const options = { skipLocationChange: true };

  return {
    forward: (step: HotelStep, isStillWanted?: () => boolean) =>
      patiently(() => navigation.navigateForward(address(step), options), isStillWanted),
    back: (step: HotelStep) => patiently(() => navigation.navigateBack(address(step), options)),
  };
}
