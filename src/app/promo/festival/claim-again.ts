import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Overlays } from '../../core/overlays/overlays.service';
import { festivalPages } from './handovers';

/** Back to the start of the road, with a word why: the session of the claim is over. */
export function injectClaimAgain(): () => void {
  const overlays = inject(Overlays);
  const navigation = inject(NavController);
  return () => {
    void overlays.failure('festival.over');
    void navigation.navigateBack(festivalPages.claim, { replaceUrl: true });
  };
}
