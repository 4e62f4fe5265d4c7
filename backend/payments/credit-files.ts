import type { Account } from '../identity/accounts.ts';
import { type Booking, balanceOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { redeemable } from './funds.ts';

/** The credit that the airline owes members for refunded bookings. */
export class CreditFiles {
  readonly #reservations: Reservations;
  readonly #granted = new Map<string, number>();

  constructor(reservations: Reservations) {
    this.#reservations = reservations;
  }

  grant({ id }: Account, amount: number): void {
    this.#granted.set(id, (this.#granted.get(id) ?? 0) + amount);
  }

  /** Rupiah; a guest has none. */
  left(member: Account | undefined): number {
    return member ? (this.#granted.get(member.id) ?? 0) - this.#reservations.drawnFrom(fundOf(member)) : 0;
  }

  /** Pays as much of a booking as the credit covers, or returns why it can't. */
  pay(member: Account | undefined, booking: Booking): string | undefined {
    if (balanceOf(booking) <= 0) return 'There is nothing to pay.';
    const amount = member ? redeemable(booking, this.left(member)) : 0;
    if (!member || !amount) return 'There is no credit to pay with.';
    const at = this.#reservations.now();
    booking.payments.push({ fund: fundOf(member), method: 'Credit File', amount, at });
    return undefined;
  }
}

function fundOf({ id }: Account): string {
  return `credit ${id}`;
}
