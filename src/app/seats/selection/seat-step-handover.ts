import { Handover } from '../../core/page-state/handover';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import type { SeatSegment } from '../../travel/seats/seat-segment';

/** What a host leaves for the seat selection of one segment. */
export interface SeatStepHandover {
  /** The segments of the current journey. */
  seatSegmentData: SeatSegment[];
  /** The index of the current segment. Set back to 0 after the last one. */
  indexSegment: number;
  isHaveNextFlight?: boolean;
  requestBooking: Pick<FlightSearchRequest, 'flightTypeBundlingName'>;
  /** For dining, where one passenger chooses at a time: the others' seats. */
  companionSeats?: string[];
  /** Written here: the seats of all passengers but the selected one. */
  additionalNotAvailableSeat?: string[];
}

export const SEAT_STEP_HANDOVER = new Handover<SeatStepHandover>([
  'seatSegmentData',
  'indexSegment',
  'requestBooking',
]);
