/*
 * Turns a flight purchase, its payer and a display currency into the one commit request that makes
 * a booking or changes an existing one. `holdRequest` gives up with null while add-on segments
 * remain; otherwise it derives counts, miles and journey keys, and leaves the nested miles part to
 * `redeemRequest`. A locator in the booking marks a change: it drops the miles and switches
 * `Source`. The functions only read their arguments, so building the request again is harmless.
 */
import type { BookingCommitRequest } from 'contract/commit';
import type { Booking } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { CredentialsService } from '../../core/session/credentials.service';
import { isOfCompany } from '../../travel/bookings/made-booking';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import type { DataForCc } from './payment-method-handover';
import { redeemRequest } from './redeem';

export type Payer = Pick<
  CredentialsService,
  | 'activeCredentials'
  | 'isB2CAuthenticated'
  | 'isMemberTrailMiles'
  | 'loyaltyHX'
  | 'loyaltyTrailMiles'
  | 'familyCorpMember'
>;

/** A flight purchase whose booking has been read. */
export type FlightPurchase = PaymentHandover & Required<Pick<PaymentHandover, 'dataBooking' | 'dataSummary'>>;

export const FLIGHT_PURCHASE = new Handover<FlightPurchase>(['dataSsr', 'dataBooking', 'dataSummary']);

const insurances = ['SSD', 'SBG', 'SPL', 'PPL'];

export function countPassengers({ paxCount, passengers }: Booking): DataForCc {
  // An infant has no entry of its own but hangs on an adult's, so infants are counted among the
  // `ADT` passengers. Two adults, one with an infant, plus a child and an `SRC` passenger give 2,
  // 1, 1 and 1, beside a `paxCount` of 4.
  const ofType = (type: string) => passengers.filter((one) => one.passengerTypeInfo.paxType === type);
  return {
    paxCount,
    adtCount: ofType('ADT').length,
    chdCount: ofType('CHD').length,
    elderCount: ofType('SRC').length,
    infCount: ofType('ADT').filter(({ infant }) => infant).length,
  };
}

/** A booking that was made has redeemed its miles already: a change of it costs none. */
export function milesToRedeem({ dataBooking, mileageSummary, trailMilesSummary }: FlightPurchase) {
  // With both summaries missing, the miles flags turn false and `redeemRequest` tells only who
  // pays.
  return dataBooking.bookingInfo.booking.recordLocator ? {} : { mileageSummary, trailMilesSummary };
}

/** The request that makes a booking of the session's reservation. Null while add-ons are still to be sold. */
export function holdRequest(
  hub: 'main' | 'retail',
  purchase: FlightPurchase,
  payer: Payer,
  displayCurrency: string,
): BookingCommitRequest | null {
  const { dataSsr, requestBooking, keySelected = [] } = purchase;
  if (dataSsr.ssrSegments.length) return null;

  const { booking } = purchase.dataBooking.bookingInfo;
  const { paxCount, adtCount, chdCount, elderCount, infCount } = countPassengers(booking);
  const counts = { PaxAdult: adtCount, PaxChild: chdCount, PaxElderly: elderCount, PaxInfant: infCount };
  const miles = milesToRedeem(purchase);
  const { mileageSummary, trailMilesSummary } = miles;
  const journeyKeys = keySelected.map(({ journeykey }) => journeykey);
  const isGuest = payer.isB2CAuthenticated();
  const isCorporate = isOfCompany(booking, payer.activeCredentials);
  const company = payer.familyCorpMember?.items.PertnerItem;
  // Set only for a payer with a TrailMiles card: "Siti Nur Aini" gives "Aini", and a single name
  // gives itself.
  const lastName = payer.loyaltyTrailMiles && payer.activeCredentials?.full_name.split(' ').at(-1);
  const isRetail = hub === 'retail';

  // `RecordLocator` uses `||` because a new booking may have an empty code; the code noted by an
  // earlier try then fills in. `Source` looks at the booking alone, so such a retry stays
  // `BOOKING`. For the promo code, a `mileageSummary` wins even if it has none, and retail ignores
  // the TrailMiles one.
  return {
    CorpInfo: isCorporate && company ? `#${company.Npwp}#${company.Name}#${company.Code}` : null,
    CorpTripPlan: isCorporate ? 'BUSINESSTRIP' : null,
    // The airline expects the word "null" for a traveller without a card.
    CustomerNumber: isRetail
      ? (payer.loyaltyHX?.cardNumber ?? dataSsr.customerNumber)
      : (payer.loyaltyTrailMiles?.cardNumber ?? 'null'),
    DisplayCurrencyCode: displayCurrency,
    HxfrPromoCode: (mileageSummary ?? (isRetail ? null : trailMilesSummary))?.hxfrPromoCode ?? null,
    IsBundling: isCorporate,
    IsMiles: !!mileageSummary,
    UseTrailMiles: !!trailMilesSummary,
    ...counts,
    PaxCount: paxCount,
    PromoCode: requestBooking?.PromoCode ?? null,
    Redeem: isGuest
      ? null
      : redeemRequest(isRetail ? 'retailHold' : 'hold', payer, { dataSsr, keySelected, ...miles }, counts),
    RecordLocator: booking.recordLocator || (purchase.recordLocator ?? null),
    Signature: dataSsr.Signature,
    JourneyKey: journeyKeys.slice(0, 2),
    JourneyBundling: isCorporate ? journeyKeys : [],
    Source: booking.recordLocator ? 'MANAGE' : 'BOOKING',
    BcLastName: isGuest ? null : (lastName ?? null),
    IsReferal: requestBooking?.ReferalCode ?? '',
    isEzyIns: requestBooking?.ProductClass === 'CE' || isInsured(booking),
    IsTopSpender: purchase.isJoinTopSpender,
    ...(!isRetail && { IsTier: payer.isMemberTrailMiles() }),
  };
}

/** An insurance is sold on the first flight, whatever it covers. */
function isInsured({ journeys }: Booking): boolean {
  // Only the first segment of the first journey is searched; a booking without journeys counts as
  // uninsured.
  return !!journeys[0]?.segments[0]?.paxSSRs.some(({ ssrCode }) => insurances.includes(ssrCode));
}
