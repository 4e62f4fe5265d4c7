import type { PaymentOptionCategory } from 'contract/payment';
import { Handover } from '../../core/page-state/handover';

/** The name of a group of channels, for the list, or one channel, for its own page. */
export interface InstructionsHandover {
  paymentName: string | PaymentOptionCategory;
}

export const INSTRUCTIONS_HANDOVER = new Handover<InstructionsHandover>(['paymentName']);
export const instructionsAddress = '/itinerary/payment-instruction';
