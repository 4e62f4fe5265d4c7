/*
 * Prepares the channel list for display on its own, with 'ATM' handed over as the group that is
 * wanted.
 */
import { inject } from '@angular/core';
import { PageStateService } from '../../core/page-state/page-state.service';
import { INSTRUCTIONS_HANDOVER } from '../../travel/payment/payment-instructions';

export { PaymentInstructionComponent as default } from './payment-instruction.component';
export const prepare = () => inject(PageStateService).replace(INSTRUCTIONS_HANDOVER, { paymentName: 'ATM' });
