/*
 * Works out what a voucher brings beyond its own amount: its worth against the amount due, the
 * sale of free bags and the requests that set seat fees to zero. These are pure functions: they
 * build values and request bodies from a booking, and neither send nor change anything. The worth
 * and the waivers pick their fees through the same filter, so what is deducted matches what is
 * waived.
 */
import type { OverrideFeeRequest, SsrSellRequest } from 'contract/addons';
import type { VoucherDetail } from 'contract/payment';
import type { Booking, BookingRecord } from 'contract/reservation';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import { chargeOf } from '../../travel/fares/charges';
import { isOpen } from '../../travel/bookings/allowance';

export const voucherUnavailable = 'page.book.label.voucher_unavailable';

/**
 * The sale and the count share this code; if they differed, bags that were sold here would not be
 * counted.
 */
const freeBag = 'FB05';

/** A voucher that was bought with miles also gives free baggage and free seats. */
export function isMilesVoucher({ voucherBasisCode }: VoucherDetail): boolean {
  // The match ignores case and position, so "xmil01" counts. A missing code gives undefined, which
  // the double negation turns into false.
  return !!voucherBasisCode?.toUpperCase().includes('MIL');
}

/** Rupiah by which a voucher lowers the amount due, including the seat fees that a miles voucher waives. */
export function voucherWorth(voucher: VoucherDetail, dataBooking: BookingRecord | undefined): number {
  // For another kind of voucher, or without a booking, the left side is falsy and the empty list
  // stands in, so no seat fees are added.
  const passengers = (isMilesVoucher(voucher) && dataBooking?.bookingInfo.booking.passengers) || [];
  return voucher.voucherAvailable + chargeOf(passengers.flatMap(seatFeesOf));
}

/** A free bag for every passenger on every flight that is still to come. */
export function freeBaggageSale(
  { passengers, journeys }: Booking,
  session: Pick<AuthCredentials, 'navitaire_token' | 'org_code'>,
  customerNumber: string,
): SsrSellRequest {
  // Whole journeys are filtered, so the segments of one journey stay or go together. Two open
  // journeys of one segment each and three passengers give two entries with three bags each, six
  // in all. With no open journey the request still comes back, with an empty ssrSegments.
  return {
    IsInsurance: false,
    IncAmount: 0,
    IsPackageInc: false,
    OrgCode: session.org_code,
    RecordLocator: '',
    Signature: session.navitaire_token,
    customerNumber,
    ssrSegments: journeys
      .filter(isOpen)
      .flatMap(({ segments }) => segments)
      .map(({ segmentSellKey: SegmentSellKey }) => ({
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

/**
 * Unlike the sale, this also counts journeys that are past. A bag is counted per segment, so one
 * passenger's bag on two segments makes two.
 */
export function freeBagsOf({ journeys }: Booking): number {
  return journeys
    .flatMap(({ segments }) => segments)
    .flatMap(({ paxSSRs }) => paxSSRs)
    .filter(({ ssrCode }) => ssrCode === freeBag).length;
}

/**
 * Makes one request for each seat fee, not for each passenger: two seat fees of one passenger give
 * two requests with the same passengerNo, and a passenger without any gives none.
 */
export function seatFeeWaivers(
  { passengers }: Booking,
  signature: string,
  currencyCode: string,
): OverrideFeeRequest[] {
  return passengers.flatMap((passenger) =>
    seatFeesOf(passenger).map(({ feeNumber }) => ({
      currencyCode,
      signature,
      passengerNo: passenger.passengerNumber,
      feeNo: feeNumber,
      netAmount: 0,
    })),
  );
}

function seatFeesOf({ passengerFees }: Booking['passengers'][number]) {
  return passengerFees.filter(({ feeCode }) => feeCode === 'SEAT');
}
