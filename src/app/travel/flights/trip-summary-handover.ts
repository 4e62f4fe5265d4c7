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
  /** From an add-ons hub. It is shown where there is no selection, as for a booking that was made earlier. */
  bookedTrip?: BookedTrip;
  /** The code of the booking that the flights have been moved into. Without it they are a new booking. */
  rescheduled?: string;
}

export const TRIP_SUMMARY = new Handover<TripSummaryHandover>(['selectedFlight']);

/** What the opener says with the navigation: from an add-ons hub the summary is only read, and leads back to it. */
export interface TripSummaryEntry {
  isFromMMB?: true;
}
