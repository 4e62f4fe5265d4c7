import { BookingStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { obstacleTo, type Wish } from '../../travel/bookings/allowance';
import { refusalsOf } from '../../travel/bookings/check-in-eligibility';
import { hasLeft } from '../../travel/bookings/check-in-window';
import { isPayable } from '../../travel/bookings/made-booking';

export type NextStep = 'pay' | 'checkIn' | 'manage';

/** What a booking waits for: of all its buttons, that one stands out. None does once nothing can be done any more. */
export function nextStepOf(found: Wish): NextStep | undefined {
  if (isPayable(found.booking)) return 'pay';
  if (isForCheckIn(found)) return 'checkIn';
  return obstacleTo('extras', found) ? undefined : 'manage';
}

/** Check-in is open in the app for a flight ahead. Whoever has checked in finds the boarding pass there. */
function isForCheckIn({ booking }: Wish): boolean {
  const now = clock.now();
  return (
    booking.bookingInfo.bookingStatus === BookingStatusEnum.CONFIRMED &&
    refusalsOf(booking, PageTypeEnum.PENDING_PAYMENT, now).length === 0 &&
    booking.journeys.some(({ segments }) => !hasLeft(segments[0]!, now))
  );
}
