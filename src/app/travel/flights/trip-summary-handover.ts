import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { FlightSelectionState } from './flight-selection';

export interface BookedTrip {
  record: BookingRecord;
  stations: readonly JourneyStationDetail[];
}

/** What the trip summary shows: the selection as the sale has left it. */
export interface TripSummaryHandover extends Pick<
  FlightSelectionState,
  'requestBooking' | 'selectedFlight' | 'selectedFlightPackage'
> {
  /** An add-ons hub adds "MMB": the summary is then only read, and leads back to the hub. */
  fromPage?: string;
  /** From the hub too. It is shown where there is no selection, as for a booking that was made earlier. */
  bookedTrip?: BookedTrip;
  /** The code of the booking that the flights have been moved into. Without it they are a new booking. */
  rescheduled?: string;
}

export const TRIP_SUMMARY = new Handover<TripSummaryHandover>(['selectedFlight']);
