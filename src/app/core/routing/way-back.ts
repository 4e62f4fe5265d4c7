import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Returns a function that goes to the previous page, or to `otherwise` if there is none. An address that can
 * change while the page stays is given as a function.
 */
export function injectWayBack(otherwise: string | (() => string)): () => Promise<void> {
  const navigation = inject(NavController);
  return async () => {
    if (await navigation.pop()) return;
    await navigation.navigateBack(typeof otherwise === 'string' ? otherwise : otherwise());
  };
}
