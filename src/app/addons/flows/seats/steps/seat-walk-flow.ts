import { Handover } from '../../../../core/page-state/handover';
import type { FlightSearchRequest } from '../../../../travel/search/flight-search-request';
import type { SeatSegment } from '../../../../travel/seats/seat-segment';
import type { AddOnFlow } from '../../frame/add-on-flow';

export interface SeatWalkHandover {
  /** The first journey to serve, and the one after it. */
  seatSegmentData: SeatSegment[];
  seatSegmentReturnData: SeatSegment[];
  requestBooking: FlightSearchRequest;
  /** Whether the traveller chooses one segment, instead of going through all. */
  picksSegment: boolean;
}

export const SEAT_WALK_HANDOVER = new Handover<SeatWalkHandover>([
  'seatSegmentData',
  'seatSegmentReturnData',
]);

function steppedFlow(picksSegment: boolean): AddOnFlow<SeatWalkHandover> {
  return {
    handover: SEAT_WALK_HANDOVER,
    keys: ({ journeys, requestBooking }) => ({
      seatSegmentData: journeys[0]!.seatSegments,
      seatSegmentReturnData: journeys[1]?.seatSegments ?? [],
      requestBooking,
      picksSegment,
    }),
  };
}

/** Seats step by step, through both journeys. A segment's seats are assigned together, when it is left. */
export const seatWalkFlow = steppedFlow(false);

/** The shorter form: the seats of one segment. */
export const seatSegmentFlow = steppedFlow(true);
