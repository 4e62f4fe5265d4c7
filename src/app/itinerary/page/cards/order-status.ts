import type { Booking } from 'contract/reservation';
import { BookingStatusEnum } from '../../../core/constants/enums';
import { airlineTime } from '../../../core/dates/calendar';
import { hasLapsed, isPayable } from '../../../travel/bookings/made-booking';

/** The other statuses have no word. */
const statuses: Partial<Record<BookingStatusEnum, string>> = {
  [BookingStatusEnum.HOLD]: 'HOLD',
  [BookingStatusEnum.CONFIRMED]: 'CONFIRMED',
  [BookingStatusEnum.HOLD_CANCELED]: 'HOLD CANCELED',
};

/** How an order stands. Its dates are instants, and are written as the airline's clock shows them, wherever one is. */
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
