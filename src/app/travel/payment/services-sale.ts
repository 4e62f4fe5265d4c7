import type { SsrSellRequest, SsrSellSegment } from 'contract/addons';
import type { AuthCredentials } from '../../core/session/auth-credentials';

/** Who a sale is credited to. */
export type Buyer = Partial<Pick<AuthCredentials, 'customer_number' | 'org_code'>> | undefined;

/** The request that sells services on a session's booking. Without any, payment has nothing left to sell. */
export function servicesSale(
  Signature: string,
  buyer: Buyer,
  ssrSegments: SsrSellSegment[] = [],
): SsrSellRequest {
  return {
    customerNumber: buyer?.customer_number ?? '',
    OrgCode: buyer?.org_code ?? '',
    Signature,
    IsHxfrPromo: false,
    RecordLocator: null,
    IsPackageInc: false,
    IsInsurance: false,
    IncAmount: 0,
    ssrSegments,
  };
}
