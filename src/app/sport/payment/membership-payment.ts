import { inject } from '@angular/core';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PagesOver } from '../../core/routing/pages-over';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../../travel/payment/membership-handover';

/** Opens the payment page over this one, for a membership. */
export function injectMembershipPayment(): (membership: MembershipHandover) => Promise<boolean> {
  const pageState = inject(PageStateService);
  const pagesOver = inject(PagesOver);
  return (membership) => {
    pageState.replace(MEMBERSHIP_HANDOVER, membership);
    return pagesOver.open('/public/paymentcustomer');
  };
}
