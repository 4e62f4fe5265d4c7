import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

export const hotelSearch = '/hotel/booking-hotel';

/** The steps from a search to the guest's details, by their addresses below the search's. */
type Step = 'list' | 'detail' | 'chooseroom' | 'chooseroom/detail' | 'preview';

/** Leads along a hotel booking. Its steps keep the address of the search: after a reload there is no booking. */
export function injectHotelSteps() {
  const navigation = inject(NavController);
  const address = (step: Step) => `${hotelSearch}/${step}`;

  return {
    forward: (step: Step) => navigation.navigateForward(address(step), { skipLocationChange: true }),
    back: (step: Step) => navigation.navigateBack(address(step), { skipLocationChange: true }),
  };
}
