/*
 * Shows the seconds left, which the base class keeps current, with the days split off.
 */
import { Component, computed } from '@angular/core';
import { clockParts, DeadlineCountdown } from './deadline-countdown';

/** "1d 1h 1m 1s" */
@Component({ selector: 'app-comps-timer-countdown', template: '{{ text() }}', host: { translate: 'no' } })
export class TimerCountdownComponent extends DeadlineCountdown {
  protected readonly text = computed(() => {
    // The hours may exceed 23: 90,061 seconds give 25, shown as 1d 1h.
    const [hours, minutes, seconds] = clockParts(this.secondsLeft());
    return `${Math.trunc(hours / 24)}d ${hours % 24}h ${minutes}m ${seconds}s`;
  });

  constructor() {
    super('TimerCountdownComponent');
  }
}
