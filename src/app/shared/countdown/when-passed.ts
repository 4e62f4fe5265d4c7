import { effect } from '@angular/core';
import { clock } from '../../core/dates/clock';

/**
 * Milliseconds after a deadline. The airline omits the fraction of its last second, so the deadline may be up
 * to a second later. The further calls are for a phone that had no connection, or whose clock is fast.
 */
const delays = [1000, 60_000, 600_000];

/**
 * Calls `then` when a deadline, in milliseconds, passes while the caller exists, and twice more if the
 * deadline is still the same. Reads the clock at every tick, since timers may stop while a phone sleeps.
 */
export function whenPassed(deadline: () => number | undefined, then: () => void): void {
  effect((onCleanup) => {
    const end = deadline() ?? NaN;
    const callsLeft = () => delays.filter((delay) => end + delay > clock.now().getTime()).length;
    let left = callsLeft();
    if (!left) return;
    const ticking = setInterval(() => {
      if (callsLeft() === left) return;
      left = callsLeft();
      if (!left) clearInterval(ticking);
      then();
    }, 1000);
    onCleanup(() => clearInterval(ticking));
  });
}
