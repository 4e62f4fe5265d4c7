import { effect } from '@angular/core';
import { clock } from '../../core/dates/clock';

/** The airline writes its deadlines without the fraction of their last second. */
const lastSecond = 1000;

/**
 * Calls once a deadline, in milliseconds, has passed while its asker is on screen. One that is over already calls
 * nobody. Asks the clock at every tick: a phone that slept has not had more time.
 */
export function whenPassed(deadline: () => number | undefined, then: () => void): void {
  effect((onCleanup) => {
    const end = (deadline() ?? NaN) + lastSecond;
    if (!(end > clock.now().getTime())) return;
    const ticking = setInterval(() => {
      if (clock.now().getTime() < end) return;
      clearInterval(ticking);
      then();
    }, 1000);
    onCleanup(() => clearInterval(ticking));
  });
}
