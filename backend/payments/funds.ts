// Vouchers and credit files are funds: money that the airline keeps for somebody, and that bookings draw from.
// Nothing keeps what is left of one. It is its value less what stands in bookings, so it can't be spent twice.
import { type Booking, balanceOf } from '../reservations/booking.ts';

/** The most that a fund can still pay of a booking. */
export function redeemable(booking: Booking, left: number): number {
  return Math.max(0, Math.min(left, balanceOf(booking)));
}

/** A fee that is waived after a fund has paid for it goes back into the fund. */
export function returnExcess(booking: Booking): void {
  for (const payment of booking.payments.filter(({ fund }) => fund).reverse())
    payment.amount -= Math.min(payment.amount, Math.max(0, -balanceOf(booking)));
}
