import type { BookingRecord, SegmentStationDetail } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';
import { stationInstant } from '../../core/dates/flight-times';
import { Handover } from '../../core/page-state/handover';

export interface UpcomingSchedule {
  recordLocator: string;
  /** One entry for each flight. */
  journeyHistories: FlightScheduleEntry[];
}

/** Opens one flight of the tracked booking. */
export interface TrackingHandover {
  book: BookingRecord;
  /** The schedule of the tracked booking. */
  upcomingSchedules: [UpcomingSchedule];
  /** The flight's place among all flights of the booking. */
  journeyIndex: number;
}

export const TRACKING_HANDOVER = new Handover<TrackingHandover>([
  'book',
  'upcomingSchedules',
  'journeyIndex',
]);

/**
 * Whether a flight is in the air. Uses the stations' time zones, not the device's: a link is opened anywhere,
 * and a short flight to the west may land at an earlier local time than it left.
 */
export function isAllowSeeTrack(flight: SegmentStationDetail, now: Date): boolean {
  const departs = stationInstant(flight.std, flight.departureStandardVariation);
  const arrives = stationInstant(flight.sta, flight.arrivalStandardVariation);
  return departs < now.getTime() && now.getTime() < arrives;
}
