import { inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { PaymentEntry } from '../../payment/hub/channels';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../../travel/payment/membership-handover';

/** Returns a function that opens the payment page for a membership, at the way to pay if one is chosen. */
export function injectMembershipPayment(): (
  membership: MembershipHandover,
  chosen?: PaymentEntry,
) => Promise<boolean> {
  const pageState = inject(PageStateService);
  const navigation = inject(NavController);
  return (membership, chosen) => {
    pageState.replace(MEMBERSHIP_HANDOVER, membership);
    return navigation.navigateForward('/public/paymentcustomer', { state: chosen });
  };
}
