import { computed, DestroyRef, inject, signal } from '@angular/core';
import { clock } from '../../core/dates/clock';
import { clockParts } from '../../shared/countdown/deadline-countdown';

/** How long the airline takes a code that it has mailed. */
const expiredOTPDefaultMinute = 5;

/** The life of a mailed code. Asks the clock at every tick: the traveller is away, reading the mail. */
export class CodeCountdown {
  readonly #life = inject(DestroyRef);
  readonly #secondsLeft = signal<number | undefined>(undefined);
  #ticker?: ReturnType<typeof setInterval>;

  readonly isExpired = computed(() => (this.#secondsLeft() ?? 0) < 0);
  /** Empty until the first tick. */
  readonly timer = computed(() => {
    const left = this.#secondsLeft();
    if (left === undefined) return '';
    if (left < 0) return 'Your OTP has expired!';
    return clockParts(Math.trunc(left))
      .map((part) => `${part}`.padStart(2, '0'))
      .join(':');
  });

  constructor() {
    this.#life.onDestroy(() => clearInterval(this.#ticker));
  }

  start(): void {
    if (this.#life.destroyed) return;
    const now = () => clock.now().getTime() / 1000;
    const expiry = Math.trunc(now()) + expiredOTPDefaultMinute * 60;
    clearInterval(this.#ticker);
    const tick = () => this.#secondsLeft.set(expiry - now());
    // A new code takes the place of the old one at once.
    if (this.#ticker !== undefined) tick();
    this.#ticker = setInterval(tick, 1000);
  }
}
