import { BookingStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { isCheckedInOrBoarded, refusalsOf } from '../../travel/bookings/check-in-eligibility';
import { hasLeft, opensLater } from '../../travel/bookings/check-in-window';
import { isPayable } from '../../travel/bookings/made-booking';
import type { Itinerary } from './itinerary';

export type NextStep = 'pay' | 'checkIn';

/** What is due next on a booking: of all its buttons, that one stands out. */
export function nextStepOf({ booking }: Pick<Itinerary, 'booking'>): NextStep | undefined {
  if (isPayable(booking)) return 'pay';
  const now = clock.now();
  const isOpen =
    booking.bookingInfo.bookingStatus === BookingStatusEnum.CONFIRMED &&
    refusalsOf(booking, PageTypeEnum.PENDING_PAYMENT, now).length === 0;
  const isAhead = booking.journeys.some((journey) => {
    const [first] = journey.segments;
    return !isCheckedInOrBoarded(journey) && !hasLeft(first!, now) && !opensLater(first!, now);
  });
  return isOpen && isAhead ? 'checkIn' : undefined;
}
