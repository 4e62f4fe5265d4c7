import type { OverrideFeeRequest, SsrSellRequest } from 'contract/addons';
import type { VoucherDetail } from 'contract/payment';
import type { Booking } from 'contract/reservation';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import type { PaidJourneyKey } from '../../travel/payment/payment-handover';

export const voucherUnavailable = 'page.book.label.voucher_unavailable';

const freeBag = 'FB05';

/** A voucher that was bought with miles also gives free baggage and free seats. */
export function isMilesVoucher({ voucherBasisCode }: VoucherDetail): boolean {
  return !!voucherBasisCode?.toUpperCase().includes('MIL');
}

/** A free bag for every passenger on every flight. */
export function freeBaggageSale(
  { passengers }: Booking,
  journeys: readonly PaidJourneyKey[],
  session: Pick<AuthCredentials, 'navitaire_token' | 'org_code'>,
  customerNumber: string,
): SsrSellRequest {
  return {
    IsHxfrPromo: false,
    IsInsurance: false,
    IncAmount: 0,
    IsPackageInc: false,
    OrgCode: session.org_code,
    RecordLocator: '',
    Signature: session.navitaire_token,
    customerNumber,
    ssrSegments: journeys
      .flatMap(({ journeykey }) => journeykey.split('^'))
      .map((SegmentSellKey) => ({
        SegmentSellKey,
        IsPackage: false,
        isBundling: false,
        sellByOtherSsrs: passengers.map(({ passengerNumber }) => ({
          PassengerNumber: passengerNumber,
          SsrCode: freeBag,
        })),
      })),
  };
}

export function freeBagsOf({ journeys }: Booking): number {
  return journeys
    .flatMap(({ segments }) => segments)
    .flatMap(({ paxSSRs }) => paxSSRs)
    .filter(({ ssrCode }) => ssrCode === freeBag).length;
}

export function seatFeeWaivers(
  { passengers }: Booking,
  signature: string,
  currencyCode: string,
): OverrideFeeRequest[] {
  return passengers.flatMap(({ passengerNumber, passengerFees }) =>
    passengerFees
      .filter(({ feeCode }) => feeCode === 'SEAT')
      .map(({ feeNumber }) => ({
        currencyCode,
        signature,
        passengerNo: passengerNumber,
        feeNo: feeNumber,
        netAmount: 0,
      })),
  );
}
