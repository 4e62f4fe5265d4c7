import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';

/** Returns a function that replaces this page by an address. `how` may say what kind of visit it is. */
export function injectLeave(to: string, how?: { state: object }): () => void {
  const navigation = inject(NavController);
  return () => void navigation.navigateBack(to, { ...how, replaceUrl: true });
}
