import type { BnvClaim } from 'contract/promo';
import { Handover } from '../../core/page-state/handover';
import type { PageStateService } from '../../core/page-state/page-state.service';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import type { PaymentHandover } from '../../travel/payment/payment-handover';
import type { ScheduleHandover } from '../../travel/search/search-handover';

/*
 * What each step of the festival's road leaves for the next, in place of all that was there before:
 * claim → search → flights → passengers → extras → payment, which takes a `PaymentHandover` as from anywhere.
 */

/** The claim's answer, whole, for the search. */
export const FESTIVAL_CLAIM = new Handover<BnvClaim>(['data']);

/** The claim, from which the passengers are filled in. */
interface WithClaim {
  datastorage: BnvClaim;
}

/** The search and its flights, for the list. Nothing flies when `scheduleBooking` has no schedules. */
export type FestivalFlights = WithClaim &
  Required<Pick<ScheduleHandover, 'requestBooking' | 'scheduleBooking' | 'isCanChangeDate' | 'weatherData'>>;
export const FESTIVAL_FLIGHTS = new Handover<FestivalFlights>([
  'requestBooking',
  'scheduleBooking',
  'datastorage',
]);

/** The sold flights, for the passengers and the extras. */
export type FestivalSelection = WithClaim &
  Pick<FlightSelectionState, 'requestBooking' | 'keySelected' | 'flightData'> &
  Pick<PaymentHandover, 'flightsPage'> & {
    /** A benefit of the booking `pnr`: it is booked as soon as the passengers are known. */
    isFromBenefit?: boolean;
    pnr?: string;
    /** For whoever goes back to the search, and forward again. */
    chosenFrom?: FestivalFlights;
  };
export const FESTIVAL_SELECTION = new Handover<FestivalSelection>([
  'requestBooking',
  'keySelected',
  'datastorage',
]);

/** The claim, wherever on the road it was left. */
export function claimIn(pageState: PageStateService): BnvClaim | undefined {
  return pageState.read(FESTIVAL_CLAIM) ?? pageState.peek(FESTIVAL_SELECTION).datastorage;
}

/** Where the road's steps lie. */
export const festivalPages = {
  claim: '/promobnv',
  search: '/benefit/promo-freeOne',
  flights: '/benefit/schedule-bvn',
  passengers: '/benefit/contact-bvn',
  extras: '/benefit/mmb-bvn',
  payment: '/benefit/payment-bvn',
} as const;
