import { inject } from '@angular/core';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectPagesOver } from '../../core/routing/pages-over';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../../travel/payment/membership-handover';

/** Opens the payment page over this one, for a membership. */
export function injectMembershipPayment(): (membership: MembershipHandover) => Promise<boolean> {
  const pageState = inject(PageStateService);
  const openOver = injectPagesOver();
  return (membership) => {
    pageState.replace(MEMBERSHIP_HANDOVER, membership);
    return openOver('/public/paymentcustomer');
  };
}
