import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** Returns a function that goes to the previous page, or to `otherwise` if there is none. */
export function injectWayBack(otherwise: string): () => Promise<void> {
  const navigation = inject(NavController);
  return async () => {
    if (!(await navigation.pop())) await navigation.navigateBack(otherwise);
  };
}
