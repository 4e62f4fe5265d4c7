import type { SsrSellRequest } from 'contract/addons';
import type { CredentialsService } from '../../core/session/credentials.service';

/** The payment pages pay for add-ons that are sold on a booking: here none, only what is due. */
export function saleOfUnpaidBooking(
  { loyaltyHX, guestFirstCredentials }: CredentialsService,
  signature: string,
  recordLocator: string | undefined,
): SsrSellRequest {
  return {
    customerNumber: loyaltyHX?.cardNumber ?? '-',
    Signature: signature,
    IsHxfrPromo: false,
    OrgCode: guestFirstCredentials?.org_code,
    RecordLocator: recordLocator,
    IsPackageInc: false,
    IsInsurance: false,
    IncAmount: 25000,
    ssrSegments: [],
  };
}
