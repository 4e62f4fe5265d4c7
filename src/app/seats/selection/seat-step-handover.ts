import { Handover } from '../../core/page-state/handover';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import type { SeatSegment } from '../../travel/seats/seat-segment';

/** What a host leaves for the seat selection of one segment. */
export interface SeatStepHandover {
  /** The segments of the journey in hand. */
  seatSegmentData: SeatSegment[];
  /** Which of them is served. It goes back to 0 when the last one is done. */
  indexSegment: number;
  isHaveNextFlight?: boolean;
  requestBooking: Pick<FlightSearchRequest, 'flightTypeBundlingName'>;
  /** For dining, which serves one passenger at a time: where the others sit. */
  companionSeats?: string[];
  /** Written here: the seats of all passengers but the selected one. */
  additionalNotAvailableSeat?: string[];
}

export const SEAT_STEP_HANDOVER = new Handover<SeatStepHandover>([
  'seatSegmentData',
  'indexSegment',
  'requestBooking',
]);
