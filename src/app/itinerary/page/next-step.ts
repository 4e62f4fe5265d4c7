import type { BookedJourney } from 'contract/reservation';
import { BookingStatusEnum, LiftStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { refusalsOf } from '../../travel/bookings/check-in-eligibility';
import { isPastCutOff, opensLater } from '../../travel/bookings/check-in-window';
import { isPayable } from '../../travel/bookings/made-booking';
import type { Itinerary } from './itinerary';

export type NextStep = 'pay' | 'checkIn';

/** What is due next on a booking: of all its buttons, that one stands out. */
export function nextStepOf({ booking }: Pick<Itinerary, 'booking'>): NextStep | undefined {
  if (isPayable(booking)) return 'pay';
  const now = clock.now();
  const maySomebody = ({ segments }: BookedJourney) =>
    !opensLater(segments[0]!, now) &&
    !segments.some((flight) => isPastCutOff(flight, now)) &&
    segments.some(({ paxSegments }) =>
      paxSegments.some(({ liftStatus }) => liftStatus === LiftStatusEnum.DEFAULT),
    );
  const isCheckInDue =
    booking.bookingInfo.bookingStatus === BookingStatusEnum.CONFIRMED &&
    refusalsOf(booking, PageTypeEnum.PENDING_PAYMENT, now).length === 0 &&
    booking.journeys.some(maySomebody);
  return isCheckInDue ? 'checkIn' : undefined;
}
