import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * To the page underneath, as it was left, or to `otherwise` where there is none. The browser's history knows
 * nothing of pages that keep their address to themselves, and would go too far.
 */
export function injectWayBack(otherwise: string): () => Promise<void> {
  const navigation = inject(NavController);
  return async () => {
    if (!(await navigation.pop())) await navigation.navigateBack(otherwise);
  };
}
