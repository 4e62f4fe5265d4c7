import type { Booking } from 'contract/reservation';
import { Handover } from '../core/page-state/handover';
import type { PaidJourneyKey } from '../travel/payment/payment-handover';
import type { FlightSearchRequest } from '../travel/search/flight-search-request';

/** The booking that was looked up for rapid tests. */
export interface RapidTestLookupHandover {
  getBooking: Booking;
  requestBooking: FlightSearchRequest;
  keySelected: PaidJourneyKey[];
}

export const RAPID_TEST_LOOKUP = new Handover<RapidTestLookupHandover>(['getBooking', 'requestBooking']);

/** Whether the app sells tests for a booking. Travellers with an infant are tested at the clinic only. */
export function isSoldRapidTests({ journeys, passengers }: Booking): boolean {
  return journeys.length > 0 && passengers.some(({ infant }) => !infant);
}

export const rapidTestStart = '/public/rapidtest';
