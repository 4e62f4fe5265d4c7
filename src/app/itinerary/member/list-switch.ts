import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { tripLists } from '../../travel/bookings/trip-lists';

/** Handles the header's switch. The other list is another page, but opens without a transition. */
export function injectListSwitch(side: 'upcoming' | 'past'): (toPast: boolean) => void {
  const navigation = inject(NavController);
  return (toPast) => {
    if (toPast === (side === 'past')) return;
    const address = toPast ? tripLists.member.past : tripLists.member.upcoming;
    void navigation.navigateForward(address, { animated: false });
  };
}
