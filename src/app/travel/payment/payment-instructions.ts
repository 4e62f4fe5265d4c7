import type { PaymentOptionCategory } from 'contract/payment';
import { Handover } from '../../core/page-state/handover';

/** What the instructions are about: a group of channels by its name for the list, one channel for its own page. */
export interface InstructionsHandover {
  paymentName: string | PaymentOptionCategory;
}

export const INSTRUCTIONS_HANDOVER = new Handover<InstructionsHandover>(['paymentName']);
export const instructionsAddress = '/itinerary/payment-instruction';
