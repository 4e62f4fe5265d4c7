import type { BnvClaim } from 'contract/promo';
import { Handover } from '../../core/page-state/handover';
import type { PageStateService } from '../../core/page-state/page-state.service';
import type { FlightSelectionState } from '../../travel/flights/flight-selection';
import type { ScheduleHandover } from '../../travel/search/search-handover';

/*
 * The hand-overs between the steps of a festival booking. Each replaces the one before: claim → search →
 * flights → passengers → extras → payment, which takes the usual `PaymentHandover`.
 */

/** The airline's answer to the claim, for the search. */
export const FESTIVAL_CLAIM = new Handover<BnvClaim>(['data']);

/** The claim, from which the passengers are filled in. */
interface WithClaim {
  datastorage: BnvClaim;
}

/** The search and its flights, for the list. `scheduleBooking` has no schedules if none was found. */
export type FestivalFlights = WithClaim &
  Required<Pick<ScheduleHandover, 'requestBooking' | 'scheduleBooking' | 'isCanChangeDate' | 'weatherData'>>;
export const FESTIVAL_FLIGHTS = new Handover<FestivalFlights>([
  'requestBooking',
  'scheduleBooking',
  'datastorage',
]);

/** The sold flights, for the passengers and the extras. */
export type FestivalSelection = WithClaim &
  Pick<FlightSelectionState, 'requestBooking' | 'keySelected' | 'flightData' | 'flightsPage'> & {
    /** Whether this is a benefit of the booking `pnr`, and booked as soon as the passengers are known. */
    isFromBenefit?: boolean;
    pnr?: string;
    /** The list of flights, for a traveller who goes back to the search and forward again. */
    chosenFrom?: FestivalFlights;
  };
export const FESTIVAL_SELECTION = new Handover<FestivalSelection>([
  'requestBooking',
  'keySelected',
  'datastorage',
]);

/** Returns the claim from the hand-over of any step. */
export function claimIn(pageState: PageStateService): BnvClaim | undefined {
  return pageState.read(FESTIVAL_CLAIM) ?? pageState.peek(FESTIVAL_SELECTION).datastorage;
}

/** The addresses of the steps. */
export const festivalPages = {
  claim: '/promobnv',
  search: '/benefit/promo-freeOne',
  flights: '/benefit/schedule-bvn',
  passengers: '/benefit/contact-bvn',
  extras: '/benefit/mmb-bvn',
  payment: '/benefit/payment-bvn',
} as const;
