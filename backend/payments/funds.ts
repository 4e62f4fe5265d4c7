// Vouchers and credit files are funds: money that the airline keeps for somebody, and that bookings draw from.
// Nothing keeps what is left of one. It is its value less what stands in bookings, so it can't be spent twice.
import { type Booking, balanceOf } from '../reservations/booking.ts';

/** What a booking has drawn from a fund so far. */
function drawnBy({ payments }: Booking, fund: string): number {
  return payments.find((payment) => payment.fund === fund)?.amount ?? 0;
}

/** The most that a fund can pay of a booking, counting what it has paid of it already. */
export function redeemable(booking: Booking, fund: string, left: number): number {
  return drawnBy(booking, fund) + Math.max(0, Math.min(left, balanceOf(booking)));
}

/** A booking has one payment from each fund: a repeat takes the place of the first. */
export function draw(
  booking: Booking,
  payment: { fund: string; method: string; amount: number; at: number },
) {
  booking.payments = [...booking.payments.filter(({ fund }) => fund !== payment.fund), payment];
}

/** A fee that is waived after a fund has paid for it goes back into the fund. */
export function returnExcess(booking: Booking): void {
  for (const payment of booking.payments.filter(({ fund }) => fund).reverse())
    payment.amount -= Math.min(payment.amount, Math.max(0, -balanceOf(booking)));
}
