import type { Booking } from 'contract/reservation';
import { BookingStatusEnum } from '../../core/constants/enums';
import { dateTostring } from '../../core/dates/calendar';

/** The other statuses have no word. */
const statuses: Partial<Record<BookingStatusEnum, { text: string; look: string }>> = {
  [BookingStatusEnum.HOLD]: { text: 'HOLD', look: 'amber' },
  [BookingStatusEnum.CONFIRMED]: { text: 'CONFIRMED', look: '' },
  [BookingStatusEnum.HOLD_CANCELED]: { text: 'HOLD CANCELED', look: 'red' },
};

/** How an order stands. Its dates are instants, and are written as the device's clock shows them. */
export function orderStatus({ bookingInfo, bookingHold, bookingSum }: Booking) {
  const isHeld = bookingInfo.bookingStatus === BookingStatusEnum.HOLD;
  return {
    asksForPayment: isHeld || bookingSum.balanceDue > 0,
    status: statuses[bookingInfo.bookingStatus],
    date: dateTostring(bookingInfo.bookingDate, 'DD MMM YYYY'),
    deadline: isHeld && bookingHold ? dateTostring(bookingHold.holdDateTime, 'DD MMM YYYY HH:mm') : undefined,
  };
}
