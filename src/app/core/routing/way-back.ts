import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { OneAtATime } from '../one-at-a-time';

/**
 * To the page underneath, as it was left, or to `otherwise` where there is none. The browser's history knows
 * nothing of pages that keep their address to themselves, and would go too far.
 */
export function injectWayBack(otherwise: string): () => Promise<void> {
  const navigation = inject(NavController);
  const { lastSuccessfulNavigation: latest } = inject(Router);
  const leaving = new OneAtATime();
  let leftBy: unknown;

  return () =>
    leaving.run(async () => {
      const before = latest();
      // A page that has been left stays under the finger for a moment: a second tap would close the next one too.
      if (before === leftBy) return;
      if (!(await navigation.pop())) await navigation.navigateBack(otherwise);
      if (latest() !== before) leftBy = latest();
    });
}
