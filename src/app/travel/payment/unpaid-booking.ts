import type { SsrSellRequest } from 'contract/addons';
import { servicesSale } from './services-sale';
import type { CredentialsService } from '../../core/session/credentials.service';

/** The sale of add-ons that the payment pages expect. It is empty here: only what is due gets paid. */
export function saleOfUnpaidBooking(
  { loyaltyHX, guestFirstCredentials }: CredentialsService,
  signature: string,
  recordLocator: string | undefined,
): SsrSellRequest {
  const buyer = { customer_number: loyaltyHX?.cardNumber ?? '-', org_code: guestFirstCredentials?.org_code };
  return { ...servicesSale(signature, buyer), RecordLocator: recordLocator ?? null, IncAmount: 25000 };
}
