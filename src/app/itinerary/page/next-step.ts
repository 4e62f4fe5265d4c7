/*
 * Picks the one action to highlight on a booking. An open payment wins; otherwise check-in is due
 * if the booking is confirmed, nothing refuses it as a whole, and at least one passenger is open
 * on one of the next two journeys.
 */
import type { BookedJourney } from 'contract/reservation';
import { BookingStatusEnum, PageTypeEnum } from '../../core/constants/enums';
import { clock } from '../../core/dates/clock';
import { nextTwo } from '../../travel/bookings/booked-flights';
import { refusalsOf, standingOf } from '../../travel/bookings/check-in-eligibility';
import { isPayable } from '../../travel/bookings/made-booking';
import type { Itinerary } from './itinerary';

export type NextStep = 'pay' | 'checkIn';

/** The next step that a booking needs. Its button is highlighted. */
export function nextStepOf({ booking }: Pick<Itinerary, 'booking'>): NextStep | undefined {
  if (isPayable(booking)) return 'pay';
  // Read once, so that all journeys and passengers are judged at the same instant.
  const now = clock.now();
  const maySomebody = (journey: BookedJourney) =>
    booking.passengers.some(({ passengerNumber }) => standingOf(journey, passengerNumber, now) === 'open');
  const isCheckInDue =
    booking.bookingInfo.bookingStatus === BookingStatusEnum.CONFIRMED &&
    refusalsOf(booking, PageTypeEnum.PENDING_PAYMENT, now).length === 0 &&
    nextTwo(booking.journeys).some(maySomebody);
  return isCheckInDue ? 'checkIn' : undefined;
}
