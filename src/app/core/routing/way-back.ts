import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** To the page before, or to `otherwise` for who came straight here. */
export function injectWayBack(otherwise: string): () => Promise<void> {
  const navigation = inject(NavController);
  return async () => {
    if (!(await navigation.pop())) await navigation.navigateBack(otherwise);
  };
}
