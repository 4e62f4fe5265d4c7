import type { Booking } from 'contract/reservation';
import { BookingStatusEnum } from '../../../core/constants/enums';
import { airlineTime } from '../../../core/dates/calendar';
import { hasLapsed, isPayable } from '../../../travel/bookings/made-booking';

/** The other statuses have no text. */
const statuses: Partial<Record<BookingStatusEnum, string>> = {
  [BookingStatusEnum.HOLD]: 'HOLD',
  [BookingStatusEnum.CONFIRMED]: 'CONFIRMED',
  [BookingStatusEnum.HOLD_CANCELED]: 'HOLD CANCELED',
};

/** The state of an order. Its dates are written in the airline's time zone, wherever the traveller is. */
export function orderStatus(booking: Booking) {
  const { bookingInfo, bookingHold } = booking;
  const isHeld = bookingInfo.bookingStatus === BookingStatusEnum.HOLD;
  return {
    isPayable: isPayable(booking),
    hasLapsed: hasLapsed(booking),
    asksForPayment: isHeld || isPayable(booking),
    status: statuses[bookingInfo.bookingStatus],
    date: airlineTime(bookingInfo.bookingDate, 'DD MMM YYYY'),
    deadline:
      isHeld && bookingHold ? airlineTime(bookingHold.holdDateTime, 'DD MMM YYYY HH:mm [WIB]') : undefined,
  };
}
