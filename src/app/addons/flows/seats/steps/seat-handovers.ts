import { Handover } from '../../../../core/page-state/handover';
import type { SeatPassenger, SeatSegment } from '../../../../travel/seats/seat-segment';

// What the steps and pages that pick a segment and a passenger leave for each other.

/** The segments of one journey. */
export const SEAT_SEGMENTS = new Handover<{ seatSegmentData: SeatSegment[] }>(['seatSegmentData']);

/** The one that was picked. */
export const SEAT_SEGMENT = new Handover<{ seatSegment: SeatSegment }>(['seatSegment']);

export interface SeatChoiceHandover {
  selectedPax: SeatPassenger;
  /** The cabin is written into it when that has loaded. */
  selectedSegment: SeatSegment;
}

export const SEAT_CHOICE = new Handover<SeatChoiceHandover>(['selectedPax', 'selectedSegment']);
