import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';

/** To the page underneath, as it was left. The browser's history knows nothing of these pages, and would go too far. */
export function injectWayBack(): () => Promise<void> {
  const navigation = inject(NavController);
  return async () => {
    if (!(await navigation.pop())) await navigation.navigateBack(RoutePaths.HOME_PUBLIC_PATH);
  };
}
