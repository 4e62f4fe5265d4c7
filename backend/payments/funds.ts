// Vouchers and credit files are funds: money that the airline keeps for somebody, and that pays for bookings.
// What is left of a fund isn't stored, so it can't be spent twice: it is the fund's value less its payments.
import { type Booking, balanceOf } from '../reservations/booking.ts';

/** The most that a fund can still pay of a booking. */
export function redeemable(booking: Booking, left: number): number {
  return Math.max(0, Math.min(left, balanceOf(booking)));
}

/** Gives the funds back what they have overpaid, as after a fee was waived. */
export function returnExcess(booking: Booking): void {
  for (const payment of booking.payments.filter(({ fund }) => fund).reverse())
    payment.amount -= Math.min(payment.amount, Math.max(0, -balanceOf(booking)));
}
