import type { CredentialsService } from '../../core/session/credentials.service';
import type { MembershipHandover } from '../../travel/payment/membership-handover';
import type { PaymentHandover } from '../../travel/payment/payment-handover';

/** A purchase as a hub or as a step has it. */
export interface Signed
  extends
    Partial<Pick<PaymentHandover, 'dataSsr'>>,
    Partial<Pick<MembershipHandover, 'setMembershipParam' | 'extendMembershipParam'>> {
  paymentStorage?: Pick<PaymentHandover, 'dataSsr'>;
}

/**
 * The signature for the calls of a purchase: that of the session in which it was begun, whatever another page
 * has opened since. A hotel, or a membership that was booked earlier, has none and uses the active session's.
 */
export function signatureOf(
  purchase: Signed,
  { activeCredentials }: Pick<CredentialsService, 'activeCredentials'>,
): string {
  const flight = purchase.paymentStorage ?? purchase;
  const membership = purchase.setMembershipParam ?? purchase.extendMembershipParam;
  return flight.dataSsr?.Signature ?? membership?.signature ?? activeCredentials?.navitaire_token ?? '';
}
