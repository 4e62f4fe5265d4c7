import { effect } from '@angular/core';
import { clock } from '../../core/dates/clock';

/**
 * So long after a deadline it is over for the airline too, which writes it without the fraction of its last second.
 * The later calls are for a phone that had no connection, or whose clock is ahead.
 */
const delays = [1000, 60_000, 600_000];

/**
 * Calls when a deadline, in milliseconds, has passed while its asker is on screen, and twice more while the asker still
 * has that deadline. Asks the clock at every tick: a phone that slept has not had more time.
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
