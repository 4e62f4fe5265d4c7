import { rupiah } from '../frame/money.ts';
import type { Mailbox } from '../identity/mailbox.ts';
import { type Booking, balanceOf, costOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';
import { returnExcess } from './funds.ts';
import { purchaseLines, ticketMail } from './mails.ts';

/** Holds bookings and takes payments of all channels. Then mails the ticket, or prints what is due. */
export class Till {
  readonly #reservations: Reservations;
  readonly #mailbox: Mailbox;
  readonly #print: (line: string) => void;
  /** The last news about each booking, which a repeated call must not send again. */
  readonly #told = new Map<string, string>();

  constructor(reservations: Reservations, mailbox: Mailbox, print: (line: string) => void) {
    this.#reservations = reservations;
    this.#mailbox = mailbox;
    this.#print = print;
  }

  /** Writes a session's booking into the books. `origin` is the app's, for the links. */
  hold(booking: Booking, origin: string): void {
    returnExcess(booking);
    this.#reservations.hold(booking);
    this.#tell(booking, origin);
  }

  /** Takes all that a made booking owes. */
  take(code: string, method: string, origin: string): void {
    this.#reservations.pay(code, method);
    this.#tell(this.#reservations.find(code), origin);
  }

  #tell(booking: Booking, origin: string): void {
    const { code } = booking;
    const due = balanceOf(booking);
    // Other flights are news, too: a change to a cheaper one leaves the total as it was.
    const news = [due, costOf(booking), ...purchaseLines(booking)].join();
    if (this.#told.get(code) === news) return;
    this.#told.set(code, news);
    if (due <= 0) this.#mailbox.send(ticketMail(booking, origin));
    // A hold doesn't say how it will be paid: any may end at an ATM or in a store.
    else this.#print(`  ${code} waits for ${rupiah(due)}. The cashier: ${origin}/gateway/cashier/${code}`);
  }
}
