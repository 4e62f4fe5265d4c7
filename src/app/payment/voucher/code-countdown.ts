import { computed, DestroyRef, inject, signal } from '@angular/core';
import { clock } from '../../core/dates/clock';
import { clockParts } from '../../shared/countdown/deadline-countdown';

/** Minutes for which the airline accepts a mailed code. */
const expiredOTPDefaultMinute = 5;

/** Counts down a mailed code's validity by the clock: timers may pause while the traveller reads the mail. */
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
    // After a new code, the old time must not stay on screen until the next tick.
    if (this.#ticker !== undefined) tick();
    this.#ticker = setInterval(tick, 1000);
  }
}
