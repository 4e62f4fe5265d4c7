/*
 * Pins down when a booked membership may still be paid, with the clock fixed at ten UTC.
 */
import type { Booking } from 'contract/reservation';
import { pendingMembership } from './membership-handover';

// A deadline 60 seconds ahead still counts, one 59 seconds ahead doesn't. No deadline, or nothing
// due, rules payment out by itself.
it.each([
  { balanceDue: 150_000, expiredDate: '2027-01-05T10:01:00Z', isPayable: true },
  { balanceDue: 150_000, expiredDate: '2027-01-05T10:00:59Z', isPayable: false },
  { balanceDue: 150_000, expiredDate: null, isPayable: false },
  { balanceDue: 0, expiredDate: '2027-01-05T12:00:00Z', isPayable: false },
])('at ten, takes $balanceDue for a membership held until $expiredDate: $isPayable', (held) => {
  const bookingSum = { balanceDue: held.balanceDue, totalCost: 150_000 };
  const booking = { bookingSum, bookingInfo: { expiredDate: held.expiredDate } } as Booking;
  const pending = pendingMembership(booking, new Date('2027-01-05T10:00:00Z'));
  expect(!!pending).toBe(held.isPayable);
});
