import type { PageStateService } from '../../core/page-state/page-state.service';
import { takesNoMoney } from '../../travel/flights/flight-selection';
import { HOTEL_PAYMENT, type HotelPayment } from '../../travel/payment/hotel-payment';
import { MEMBERSHIP_HANDOVER, type MembershipHandover } from '../../travel/payment/membership-handover';
import { FLIGHT_PURCHASE, type FlightPurchase } from '../purchase/hold-request';
import { bindingPromoCode } from '../purchase/promotion-link';
import type { Circumstances, Obstacle } from './offers';

/** What the traveller pays for in a hub. */
export type Purchase =
  | { kind: 'flight'; handover: FlightPurchase }
  | { kind: 'hotel'; handover: HotelPayment }
  | { kind: 'membership'; handover: MembershipHandover };

export function readPurchase(pageState: PageStateService): Purchase | undefined {
  const membership = pageState.read(MEMBERSHIP_HANDOVER);
  if (membership?.isValeSportPayment) return { kind: 'membership', handover: membership };
  const hotel = pageState.read(HOTEL_PAYMENT);
  if (hotel) return { kind: 'hotel', handover: hotel };
  const flight = pageState.read(FLIGHT_PURCHASE);
  // A copy, since the steps write into the record itself.
  return flight && { kind: 'flight', handover: { ...flight } };
}

/** The circumstances before a voucher or credit is applied. */
export function circumstancesOf({ kind, handover }: Purchase): Circumstances {
  if (kind === 'hotel') return { kind, due: handover.DataBook.price };
  const due = handover.dataSummary.bookingInfo.booking.bookingSum.balanceDue;
  // Promotions are for flights. One for stores would leave a membership no way to pay.
  if (kind === 'membership') return { kind, due };
  return {
    kind,
    due,
    promoCode: bindingPromoCode(),
    obstacle: channelObstacle(handover),
    isFromMyBooking: handover.isFromMyBooking,
    redeemsMiles: !!(handover.mileageSummary ?? handover.trailMilesSummary),
    isReferral: !!handover.requestBooking?.ReferalCode,
  };
}

function channelObstacle({ allowSeePrice, keySelected }: FlightPurchase): Obstacle | undefined {
  if (allowSeePrice === false) return 'agency';
  return keySelected?.some(takesNoMoney) ? 'promotion' : undefined;
}
