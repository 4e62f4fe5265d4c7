import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectWayBack } from '../../../core/routing/way-back';

/** Where a page leads if it has no hand-over, or no page before it. */
export const flightListPath = '/members/flight';

/** Navigates between the older hub's add-on pages. */
export function injectManagePages() {
  const navigation = inject(NavController);
  const address = (path: string) => `${flightListPath}/manage${path && '/'}${path}`;
  return {
    open: (path: string) => void navigation.navigateForward(address(path)),
    /** Replaces this page in the history. Without a path, by the hub. */
    replaceBy: (path = '') => void navigation.navigateForward(address(path), { replaceUrl: true }),
    /** Opens a page again that was replaced. Going back to it would close all pages, even the hub. */
    reopen: (path: string) =>
      void navigation.navigateForward(address(path), {
        replaceUrl: true,
        animationDirection: 'back',
      }),
    returnTo: (path: string) => void navigation.navigateBack(address(path)),
    back: injectWayBack(flightListPath),
  };
}
