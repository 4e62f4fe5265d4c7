import type { AvailabilityRequest } from '../../contract/availability.ts';
import { findClass } from '../fares/booking-classes.ts';
import type { Inventory } from '../fares/inventory.ts';
import type { MilesProgramme } from '../fares/miles.ts';
import { type Clock, day, hour } from '../frame/clock.ts';
import { Random } from '../frame/random.ts';
import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import { departs } from '../network/timetable.ts';
import { type Booking, type SoldJourney, balanceOf, deadlineOf, flightsOf, stateOf } from './booking.ts';

/** One traveller's visit to the reservation system. */
interface Session {
  booking?: Booking;
  search?: AvailabilityRequest;
  used: number;
}

/** How long an idle session keeps seats that it hasn't held: longer than a guest's sign-in lasts. */
const idleLife = 2 * hour;
/** How long an idle session itself lasts: as long as a member's sign-in, with which it was opened. */
const sessionLife = day;
const timeToPay = 3 * hour;
/** The deadline is at least this long before the first flight. */
const lastPayment = hour;

/**
 * The reservation system. A session, named by its signature, works on one booking: newly sold flights, or a
 * copy of a made booking. `hold` writes it into the books under its code.
 */
export class Reservations {
  readonly #clock: Clock;
  readonly #inventory: Inventory;
  readonly #codes = new Random('booking codes');
  readonly #sessions = new Map<string, Session>();
  readonly #books = new Map<string, Booking>();
  /** Codes of bookings whose deadline has passed and whose seats are free again. */
  readonly #lapsed = new Set<string>();

  constructor(clock: Clock, inventory: Inventory) {
    this.#clock = clock;
    this.#inventory = inventory;
  }

  /** Opens an empty session and returns its signature. */
  open(): string {
    this.#tidyUp();
    const signature = newToken();
    this.#sessions.set(signature, { used: this.now() });
    return signature;
  }

  /** Refuses a signature that names no session. */
  check(signature: string): void {
    this.#session(signature);
  }

  noteSearch(search: AvailabilityRequest): void {
    this.#session(search.Signature).search = search;
  }

  /** The last search of a session. Later requests rely on its terms without repeating them. */
  lastSearch(signature: string): Partial<AvailabilityRequest> {
    return this.#session(signature).search ?? {};
  }

  /** Empties a session. One that has ended gets a 401, for which the app renews it and the sign-in. */
  clear(signature: string): void {
    if (!this.#sessions.has(signature)) refuse(401, 'The booking session has ended.', 401);
    this.#leave(this.#session(signature));
  }

  /** Puts newly sold flights into a session. Refuses one with flights, or two trips would be paid as one. */
  start(signature: string, sell: () => Booking): void {
    const session = this.#session(signature);
    if (session.booking) refuse(400, 'This session holds flights already. Please clear it first.');
    const booking = sell();
    this.takeSeats(booking.journeys, booking.travellers.length);
    session.booking = booking;
  }

  /** The booking that a session works on. */
  current(signature: string): Booking {
    return (
      this.#session(signature).booking ?? refuse(400, 'This session holds no flights. Please search again.')
    );
  }

  /**
   * Changes the booking of a session as a whole, or not at all when the change is refused. A request that
   * names a made booking must mean the session's own.
   */
  edit<T>(signature: string, change: (booking: Booking) => T, code?: string | null): T {
    const session = this.#session(signature);
    if (code && !session.booking) this.load(signature, code);
    const booking = structuredClone(this.current(signature));
    if (code && booking.code !== code.toUpperCase())
      refuse(400, `This session works on other flights than those of booking ${code}.`);
    const result = change(booking);
    session.booking = booking;
    return result;
  }

  has(code: string): boolean {
    return this.#books.has(code.trim().toUpperCase());
  }

  /** A made booking as it stands in the books. */
  find(code: string): Booking {
    const wanted = code.trim().toUpperCase();
    return this.#books.get(wanted) ?? refuse(400, `There is no booking ${wanted}.`);
  }

  /** Copies a made booking into a session, to look at it or to change it. */
  load(signature: string, code: string): Booking {
    const session = this.#session(signature);
    const booking = structuredClone(this.find(code));
    this.#leave(session);
    return (session.booking = booking);
  }

  /** Writes a booking into the books. It keeps its code, and a deadline that is still running. */
  hold(booking: Booking): void {
    const made = this.#books.get(booking.code);
    // Checks the stored booking: a voucher may have paid the session's copy after the deadline.
    this.#checkDeadline(made ?? booking);
    if (booking.version !== (made?.version ?? 0))
      refuse(400, 'Somebody else has changed this booking. Please open it again.');
    booking.version++;
    if (!booking.code) {
      booking.code = this.#newCode();
      booking.made = this.now();
    }
    if (balanceOf(booking) > 0 && !(made && deadlineOf(made, this.now())))
      booking.holdUntil = this.#newDeadline(booking);
    if (balanceOf(booking) <= 0) booking.wasPaid = true;
    booking.changed = this.now();
    this.#books.set(booking.code, structuredClone(booking));
  }

  /** Takes the money for a made booking: all that is due. */
  pay(code: string, method: string): void {
    const made = this.find(code);
    this.#checkDeadline(made);
    const amount = balanceOf(made);
    this.amend(code, (booking) => {
      booking.payments.push({ at: this.now(), amount, method });
      booking.wasPaid = true;
    });
  }

  /**
   * Changes a made booking at once, in the books and in all sessions that work on it. A copy that is out of
   * date gets the change, too, but stays out of date.
   */
  amend(code: string, change: (booking: Booking) => void): void {
    const [made, now] = [this.find(code), this.now()];
    for (const booking of [made, ...this.#inSessions().filter((copy) => copy.code === made.code)]) {
      change(booking);
      if (booking.version === made.version) booking.changed = now;
    }
  }

  /** Every booking that holds seats, made or still in a session. */
  standing(): Booking[] {
    return [...this.#books.values(), ...this.#inSessions()].filter((booking) => !this.#isLapsed(booking));
  }

  /** The same without the one that this session works on. */
  besides(signature: string): Booking[] {
    const own = this.current(signature);
    return this.standing().filter((booking) => (own.code ? booking.code !== own.code : booking !== own));
  }

  /** A member's bookings, the latest made first. */
  ownedBy(account: string): Booking[] {
    return [...this.#books.values()].filter(({ owner }) => owner === account).sort((a, b) => b.made - a.made);
  }

  /** A member's bookings that hold miles. One that lapses gives them back. */
  paidWithMiles(account: string, programme: MilesProgramme): Booking[] {
    return this.ownedBy(account).filter(
      (booking) => booking.miles?.programme === programme && !this.#isLapsed(booking),
    );
  }

  /** What bookings have drawn from a voucher or a credit file. Abandoned and lapsed ones don't count. */
  drawnFrom(fund: string): number {
    return [...this.#books.values(), ...this.#inSessions().filter(({ code }) => !code)]
      .filter((booking) => !this.#isLapsed(booking))
      .flatMap(({ payments }) => payments)
      .reduce((total, payment) => total + (payment.fund === fund ? payment.amount : 0), 0);
  }

  worksOn(signature: string, code: string): boolean {
    return this.#session(signature).booking?.code === this.find(code).code;
  }

  /** Gives seats back when `party` is negative. */
  takeSeats(journeys: readonly SoldJourney[], party: number): void {
    for (const { flight, fare } of journeys.flatMap(({ flights }) => flights))
      this.#inventory.take(flight, findClass(fare)!.product, party);
  }

  now(): number {
    return this.#clock.now().getTime();
  }

  #session(signature: string): Session {
    const session = this.#sessions.get(signature);
    if (!session) return refuse(400, 'The booking session has ended. Please search again.');
    session.used = this.now();
    return session;
  }

  #inSessions(): Booking[] {
    return [...this.#sessions.values()].flatMap(({ booking }) => booking ?? []);
  }

  #isLapsed(booking: Booking): boolean {
    return this.#lapsed.has(booking.code) || stateOf(booking, this.now()) === 'lapsed';
  }

  #newDeadline(booking: Booking): number {
    const lastChances = flightsOf(booking)
      .map(({ flight }) => departs(flight) - lastPayment)
      // Flights that have left don't count for extras that are added to a paid booking.
      .filter((lastChance) => !booking.wasPaid || lastChance > this.now());
    return Math.min(this.now() + timeToPay, ...lastChances);
  }

  #checkDeadline(booking: Booking): void {
    if (this.#isLapsed(booking))
      refuse(400, 'The time to pay for this booking has run out. Please book again.');
  }

  /** A made booking keeps its seats; flights that were never held are on sale again. */
  #leave(session: Session): void {
    if (session.booking && !session.booking.code)
      this.takeSeats(session.booking.journeys, -session.booking.travellers.length);
    delete session.booking;
  }

  /** Cleans up idle sessions and lapsed bookings. Runs with each new session, since there is no timer. */
  #tidyUp(): void {
    for (const [signature, session] of this.#sessions) {
      const idle = this.now() - session.used;
      if (idle > idleLife) this.#leave(session);
      if (idle > sessionLife) this.#sessions.delete(signature);
    }
    for (const booking of this.#books.values())
      if (!this.#lapsed.has(booking.code) && stateOf(booking, this.now()) === 'lapsed') {
        this.#lapsed.add(booking.code);
        this.takeSeats(booking.journeys, -booking.travellers.length);
      }
  }

  #newCode(): string {
    const code = this.#codes.code(6);
    return this.#books.has(code) ? this.#newCode() : code;
  }
}
