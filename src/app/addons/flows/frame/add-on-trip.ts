import type { DiningMenu, SsrAvailabilityResponse, SsrCancelRequest, TierBenefits } from 'contract/addons';
import type { BookingRecord } from 'contract/reservation';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { PaidJourneyKey } from '../../../travel/payment/payment-handover';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { SeatSegment } from '../../../travel/seats/seat-segment';

/** All that a hub knows about its booking. The hand-over to each flow is made from it. */
export interface AddOnTrip {
  /** As the airline held it when the hub was entered, without what this visit has sold. */
  booking: BookingRecord;
  /** What this visit has sold. Still changeable, although the airline already counts it as sold. */
  sold?: readonly SoldHere[];
  requestBooking: FlightSearchRequest;
  /** The journeys that are still open for extras, in order. A flow gets only those that it serves. */
  journeys: AddOnJourney[];
  /** The booking was made earlier, and this is a change of it. */
  isFromMyBooking: boolean;
  benefitByTier?: TierBenefits;
  /** The codes of the lounges that the hub sells. If absent, it sells all that the app knows. */
  lounges?: readonly string[];
  /** Codes among the meals that belong to other menus. */
  takeOutMeals: string[];
  souvraMenu: DiningMenu | null;
  insurance: InsuranceOffer;
}

/** One piece of a service, as the airline numbers it. */
export type SoldHere = Omit<SsrCancelRequest, 'Signature'>;

/**
 * The label of extras that are in the booking. The airline tells how much is due, but not for what: extras
 * are certainly unpaid only if nothing has been paid at all.
 */
export function heldLabel({ booking }: AddOnTrip): string {
  const { balanceDue, totalCost } = booking.bookingInfo.booking.bookingSum;
  const isUnpaid = balanceDue > 0 && balanceDue >= totalCost;
  return isUnpaid ? 'page.manage.label.unpaid' : 'page.manage.label.booked';
}

export interface AddOnJourney {
  /** Its place among all journeys of the booking. */
  index: number;
  key: PaidJourneyKey;
  /** The name of its fare product. */
  classFlight: string;
  bundle: string | null;
  /** Flows write directly into the records of these two lists. */
  segments: AddOnSegment[];
  seatSegments: SeatSegment[];
  /** What the journey's first segment offers. */
  offer: SsrAvailabilityResponse | null;
  diningMenu: DiningMenu | null;
  /** The instant of its departure. */
  leaves: number;
}

export interface InsuranceOffer {
  products: InsuranceProduct[];
  /** Those that the booking holds, and those chosen since; each once. */
  chosen: InsuranceProduct[];
  /** Those that can't be taken back. If absent, the flow takes none back, since the hub has a button for that. */
  held?: InsuranceProduct[];
  allowToInsurance: boolean;
}

export interface InsuranceProduct {
  code: string;
  description: string;
  /** Rupiah per passenger; for "SBG" per kilogram. */
  price: number;
  /** The total sum insured. */
  tsi?: number;
}
