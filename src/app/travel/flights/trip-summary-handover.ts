import type { BookingRecord, JourneyStationDetail } from 'contract/reservation';
import { Handover } from '../../core/page-state/handover';
import type { FlightSelectionState } from './flight-selection';

export interface BookedTrip {
  record: BookingRecord;
  stations: readonly JourneyStationDetail[];
}

/** The content of the trip summary: the selection as the sale has left it. */
export interface TripSummaryHandover extends Pick<
  FlightSelectionState,
  'requestBooking' | 'selectedFlight' | 'selectedFlightPackage'
> {
  /** From an add-ons hub. It is shown where there is no selection, as for a booking that was made earlier. */
  bookedTrip?: BookedTrip;
  /** The code of the booking whose flights were replaced by these. Without it, they are a new booking. */
  rescheduled?: string;
}

export const TRIP_SUMMARY = new Handover<TripSummaryHandover>(['selectedFlight']);

/** The state of the navigation to the summary. From an add-ons hub, it is read-only and leads back there. */
export interface TripSummaryEntry {
  isFromMMB?: true;
}
