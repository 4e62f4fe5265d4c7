import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { tripLists } from '../../travel/bookings/trip-lists';

/** Answers the header's switch on a page of one side. The other side is a page too, but doesn't slide in like one. */
export function injectListSwitch(side: 'upcoming' | 'past'): (toPast: boolean) => void {
  const navigation = inject(NavController);
  return (toPast) => {
    if (toPast === (side === 'past')) return;
    const address = toPast ? tripLists.member.past : tripLists.member.upcoming;
    void navigation.navigateForward(address, { animated: false });
  };
}
