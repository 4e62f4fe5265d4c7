/*
 * Stores a membership's hand-over and then opens its payment page.
 */
import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../core/page-state/page-state.service';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../travel/payment/membership-handover';

/** Returns a function that opens the payment page for a membership. */
export function injectMembershipPayment(): (membership: MembershipHandover) => Promise<boolean> {
  // Injected here because `inject` needs an injection context, which the returned function lacks
  // when called later.
  const pageState = inject(PageStateService);
  const navigation = inject(NavController);
  return (membership) => {
    // Stored first, so the page finds it on opening.
    pageState.replace(MEMBERSHIP_HANDOVER, membership);
    return navigation.navigateForward('/public/paymentcustomer');
  };
}
