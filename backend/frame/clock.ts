// Durations in milliseconds.
export const minute = 60_000;
export const hour = 60 * minute;
export const day = 24 * hour;

/** The airline's only source of time, so that a test can choose the date. */
export class Clock {
  #offset = 0;

  now(): Date {
    return new Date(Date.now() + this.#offset);
  }

  /** Jumps to an instant; time runs on from there. */
  set(instant: Date | string): void {
    this.#offset = new Date(instant).getTime() - Date.now();
  }

  advance(milliseconds: number): void {
    this.#offset += milliseconds;
  }
}
