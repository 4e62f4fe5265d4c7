/*
 * Defines what the dining steps receive and how it is picked from a trip. DiningStore reads the
 * handover when the flow opens.
 */
import type { DiningMenu } from 'contract/addons';
import type { BookingRecord } from 'contract/reservation';
import { Handover } from '../../../core/page-state/handover';
import type { AddOnSegment } from '../../../travel/add-ons/add-on-segment';
import type { SeatSegment } from '../../../travel/seats/seat-segment';
import type { AddOnFlow } from '../frame/add-on-flow';

export interface DiningHandover {
  /** One record each: dining is served only on journeys of one segment. */
  seatSegments: SeatSegment;
  /**
   * Its passengers carry the dishes, and saving a tray writes to them.
   */
  ssrSegments: AddOnSegment;
  /**
   * With null, the store works with an empty menu.
   */
  ssrDex: DiningMenu | null;
  isFromMyBooking: boolean;
  /** Its fees tell who has the package already. */
  bookingSummary: BookingRecord;
}

export const diningFlow: AddOnFlow<DiningHandover> = {
  handover: new Handover<DiningHandover>(['seatSegments', 'ssrSegments', 'bookingSummary']),
  keys({ journeys, booking, isFromMyBooking }) {
    // Only the first journey passed in is used, and the assertions check nothing at run time.
    const { seatSegments, segments, diningMenu } = journeys[0]!;
    return {
      seatSegments: seatSegments[0]!,
      ssrSegments: segments[0]!,
      ssrDex: diningMenu,
      isFromMyBooking,
      bookingSummary: booking,
    };
  },
};
