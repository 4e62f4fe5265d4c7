import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { injectWayBack } from '../../../core/routing/way-back';

/** Where a page without its hand-over, or without a page before it, leads. */
export const flightListPath = '/members/flight';

/** The moves between the older hub's add-on pages. Most leave the address as it is: none would survive a reload. */
export function injectManagePages() {
  const navigation = inject(NavController);
  const address = (path: string) => `${flightListPath}/manage${path && '/'}${path}`;
  return {
    open: (path: string) => void navigation.navigateForward(address(path)),
    /** The page gives its place in the history to the next, whose address shows. Without a path that is the hub. */
    replaceBy: (path = '') => void navigation.navigateForward(address(path), { replaceUrl: true }),
    /** For a page that has given up its place. Going back to it would take all pages off the stack, the hub too. */
    reopen: (path: string) =>
      void navigation.navigateForward(address(path), {
        replaceUrl: true,
        animationDirection: 'back',
      }),
    returnTo: (path: string) => void navigation.navigateBack(address(path)),
    back: injectWayBack(flightListPath),
  };
}
