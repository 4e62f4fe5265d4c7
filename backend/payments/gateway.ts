import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import { type Booking, balanceOf, stateOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import type { Till } from './till.ts';

/** A payment that was started: the payer is shown this amount, and is never charged another. */
export interface Bill {
  id: string;
  /** Only the payer's link has it. */
  key: string;
  code: string;
  amount: number;
  method: string;
  isPaid: boolean;
}

/** Stands in for the payment gateway and the bank. Has only bills, no cards or accounts. */
export class Gateway {
  readonly #reservations: Reservations;
  readonly #till: Till;
  readonly #bills = new Map<string, Bill>();

  constructor(reservations: Reservations, till: Till) {
    this.#reservations = reservations;
    this.#till = till;
  }

  /** Bills all that a made booking owes. */
  bill(booking: Booking, method: string): Bill {
    const obstacle = this.#obstacleOf(booking);
    if (obstacle) refuse(400, obstacle);
    const { code } = booking;
    const id = `${code}${this.#bills.size + 1}`;
    const bill = { id, key: newToken(), code, amount: balanceOf(booking), method, isPaid: false };
    this.#bills.set(bill.key, bill);
    return bill;
  }

  find(key: string): Bill {
    return this.#bills.get(key) ?? refuse(404, 'This payment is not known here.', 404);
  }

  /** Returns why a bill can't be paid any more: its booking is paid, has lapsed, or owes another amount. */
  obstacle({ code, amount }: Bill): string | undefined {
    const booking = this.#reservations.find(code);
    const hasChanged = balanceOf(booking) !== amount;
    return (
      this.#obstacleOf(booking) ?? (hasChanged ? 'The amount has changed. Please start again.' : undefined)
    );
  }

  /** Pays a bill. Does nothing if that is already paid, or can't be paid any more. */
  pay(bill: Bill, origin: string): void {
    if (bill.isPaid || this.obstacle(bill)) return;
    this.#till.take(bill.code, bill.method, origin);
    bill.isPaid = true;
  }

  #obstacleOf(booking: Booking): string | undefined {
    if (balanceOf(booking) <= 0) return `Booking ${booking.code} is paid already.`;
    const hasLapsed = stateOf(booking, this.#reservations.now()) === 'lapsed';
    return hasLapsed ? 'The time to pay for this booking has run out. Please book again.' : undefined;
  }
}
