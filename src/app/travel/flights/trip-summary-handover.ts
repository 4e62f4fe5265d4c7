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

/**
 * A parameter of the summary's address, if it is opened from an add-ons hub. It is then read-only, and leads back
 * there. Without it, Ionic would go back to the summary below a guest's passengers, and drop what was typed there.
 */
export const fromExtras = 'extras';
