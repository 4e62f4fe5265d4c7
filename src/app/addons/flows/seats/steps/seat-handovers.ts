import { Handover } from '../../../../core/page-state/handover';
import type { SeatPassenger, SeatSegment } from '../../../../travel/seats/seat-segment';

// Hand-overs between the steps and pages on which a segment and a passenger are chosen.

/** The segments of one journey. */
export const SEAT_SEGMENTS = new Handover<{ seatSegmentData: SeatSegment[] }>(['seatSegmentData']);

/** The chosen segment. */
export const SEAT_SEGMENT = new Handover<{ seatSegment: SeatSegment }>(['seatSegment']);

export interface SeatChoiceHandover {
  selectedPax: SeatPassenger;
  /** The cabin is written into it when that has loaded. */
  selectedSegment: SeatSegment;
}

export const SEAT_CHOICE = new Handover<SeatChoiceHandover>(['selectedPax', 'selectedSegment']);
