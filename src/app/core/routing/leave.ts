import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** To an address that takes the page's place in the history. */
export function injectLeave(to: string): () => void {
  const navigation = inject(NavController);
  return () => void navigation.navigateBack(to, { replaceUrl: true });
}
