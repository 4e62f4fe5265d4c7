import type { Clock } from '../frame/clock.ts';
import { Random } from '../frame/random.ts';

/** The reservation system's sessions. Every call about a booking names one by its signature. */
export class Reservations {
  readonly clock: Clock;
  readonly #random = new Random('signatures');

  constructor(clock: Clock) {
    this.clock = clock;
  }

  /** Opens an empty session and returns its signature. */
  open(): string {
    return this.#random.code(32);
  }
}
