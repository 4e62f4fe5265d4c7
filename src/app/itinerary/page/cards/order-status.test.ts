/*
 * Runs orderStatus on small bookings cast to Booking, first over a table of statuses and amounts
 * due, then for how its dates are written. The rows compare the need to pay, the presence of a
 * deadline and the text of the status.
 */
import type { Booking } from 'contract/reservation';
import { BookingStatusEnum } from '../../../core/constants/enums';
import { orderStatus } from './order-status';

const { HOLD, CONFIRMED, HOLD_CANCELED, CLOSED } = BookingStatusEnum;

// A hold asks for payment even with 0 due, while a confirmed booking asks only with an amount due.
// CLOSED has no text, hence undefined.
it.each([
  [HOLD, 150_000, { box: true, waits: true, status: 'HOLD' }],
  [HOLD, 0, { box: true, waits: true, status: 'HOLD' }],
  [CONFIRMED, 0, { box: false, waits: false, status: 'CONFIRMED' }],
  [CONFIRMED, 150_000, { box: true, waits: false, status: 'CONFIRMED' }],
  [HOLD_CANCELED, 0, { box: false, waits: false, status: 'HOLD CANCELED' }],
  [HOLD_CANCELED, 150_000, { box: false, waits: false, status: 'HOLD CANCELED' }],
  [CLOSED, 150_000, { box: true, waits: false, status: undefined }],
])('tells status %i with %i due as %j', (bookingStatus, balanceDue, told) => {
  const order = orderStatus({
    bookingInfo: { bookingStatus, bookingDate: '2027-01-05T07:00:00Z' },
    bookingHold: { holdDateTime: '2027-01-05T10:00:00Z' },
    bookingSum: { balanceDue },
    journeys: [] as Booking['journeys'],
  } as Booking);
  expect({ box: order.asksForPayment, waits: !!order.deadline, status: order.status }).toEqual(told);
});

it("writes an order's dates on the airline's clock, wherever the device is", () => {
  const order = orderStatus({
    bookingInfo: { bookingStatus: HOLD, bookingDate: '2027-01-05T17:30:00Z' },
    bookingHold: { holdDateTime: '2027-01-05T20:30:00Z' },
    bookingSum: { balanceDue: 1 },
    journeys: [] as Booking['journeys'],
  } as Booking);
  // The airline's clock is seven hours ahead of UTC: 17:30Z on the 5th is 00:30 on the 6th, and
  // 20:30Z is 03:30.
  expect([order.date, order.deadline]).toEqual(['06 Jan 2027', '06 Jan 2027 03:30 WIB']);
});
