import type { SsrSellRequest } from 'contract/addons';
import { servicesSale } from './services-sale';
import type { CredentialsService } from '../../core/session/credentials.service';

/** The payment pages pay for add-ons that are sold on a booking: here none, only what is due. */
export function saleOfUnpaidBooking(
  { loyaltyHX, guestFirstCredentials }: CredentialsService,
  signature: string,
  recordLocator: string | undefined,
): SsrSellRequest {
  const buyer = { customer_number: loyaltyHX?.cardNumber ?? '-', org_code: guestFirstCredentials?.org_code };
  return { ...servicesSale(signature, buyer), RecordLocator: recordLocator ?? null, IncAmount: 25000 };
}
