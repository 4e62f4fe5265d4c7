import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** Where a page without its hand-over, or without a page before it, leads. */
export const flightListPath = '/members/flight';

/** The moves between the older hub's add-on pages. They leave the address as it is: none would survive a reload. */
export function injectManagePages() {
  const navigation = inject(NavController);
  const address = (path: string) => `${flightListPath}/manage/${path}`;
  return {
    open: (path: string) => void navigation.navigateForward(address(path), { skipLocationChange: true }),
    returnTo: (path: string) => void navigation.navigateBack(address(path), { skipLocationChange: true }),
    async back(): Promise<void> {
      if (!(await navigation.pop())) await navigation.navigateBack(flightListPath);
    },
  };
}
