import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** To an address that takes the page's place in the history. `how` may say what kind of visit it will be. */
export function injectLeave(to: string, how?: { state: object }): () => void {
  const navigation = inject(NavController);
  return () => void navigation.navigateBack(to, { ...how, replaceUrl: true });
}
