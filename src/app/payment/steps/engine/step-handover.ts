import type { PaymentGatewayResponse } from 'contract/payment';
import { ANY_HANDOVER, Handover } from '../../../core/page-state/handover';
import type { PageStateService } from '../../../core/page-state/page-state.service';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { MembershipHandover } from '../../../travel/payment/membership-handover';
import type { PaymentMethodHandover } from '../../purchase/payment-method-handover';

/** The bank, store, wallet or card that was chosen. */
export interface PayType {
  name: string;
  /** The text to show, if `name` is only a key. */
  desc?: string;
  imageUrl?: string;
  /** How to pay there, line by line. */
  description?: readonly string[];
  /** A wallet's code at the gateway. */
  code?: string;
  kindType?: number;
  checked?: boolean;
}

/**
 * The page state as a step finds it. Which keys are there depends on who opened the step and on what is bought:
 * a hotel's state has none of them until the step notes its own.
 */
export interface StepHandover
  extends
    Partial<Omit<PaymentMethodHandover, 'selectedPayType'>>,
    Partial<Omit<MembershipHandover, 'recordLocator'>> {
  selectedPayType?: PayType;
  /** The card form has started the payment already: this is the gateway's answer to it. */
  paymentCCResponse?: PaymentGatewayResponse;
  /** The hotel that the card form was paying. */
  dataHotel?: HotelPayment;
}

export const STEP_HANDOVER = new Handover<StepHandover>([]);

/** Puts the hub's record back. A membership's, or a hotel's on the card step, was never replaced. */
export function restoreHub(pageState: PageStateService, handover: StepHandover): void {
  const hubs = handover.isValeSportPayment ? undefined : (handover.dataHotel ?? handover.paymentStorage);
  if (hubs) pageState.replace(ANY_HANDOVER, hubs);
}
