import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { historyAddress } from './history/history-details';

/** Answers the header's switch on a page of one side. The other side is a page too, but doesn't slide in like one. */
export function injectListSwitch(side: 'upcoming' | 'past'): (toPast: boolean) => void {
  const navigation = inject(NavController);
  return (toPast) => {
    if (toPast === (side === 'past')) return;
    const address = toPast ? historyAddress : '/members/activity';
    void navigation.navigateForward(address, { animated: false });
  };
}
