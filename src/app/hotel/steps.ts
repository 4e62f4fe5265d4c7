import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

export const hotelSearch = '/hotel/booking-hotel';

/** The steps from a search to the payment, by their addresses below the search's. */
export type HotelStep =
  'list' | 'detail' | 'chooseroom' | 'chooseroom/detail' | 'preview' | 'contact' | 'review' | 'payment';

/**
 * Leads along a hotel booking. Its steps show the address of the search, where a reload begins anew. The browser's
 * way back knows each of them all the same.
 */
export function injectHotelSteps() {
  const navigation = inject(NavController);
  const address = (step: HotelStep) => `${hotelSearch}/${step}`;
  const options = { browserUrl: hotelSearch };

  return {
    forward: (step: HotelStep) => asNewEntry(() => navigation.navigateForward(address(step), options)),
    back: (step: HotelStep) => navigation.navigateBack(address(step), options),
  };
}

/** In the browser's history the router writes a page over the one before if both show the same address. */
async function asNewEntry(go: () => Promise<boolean>): Promise<boolean> {
  const { href } = location;
  const before: unknown = history.state;
  const hasArrived = await go();
  if (hasArrived && location.href === href) {
    const arrival: unknown = history.state;
    history.replaceState(before, '');
    history.pushState(arrival, '');
  }
  return hasArrived;
}
