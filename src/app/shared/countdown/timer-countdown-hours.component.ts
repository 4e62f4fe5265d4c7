/*
 * Shows the seconds left, which the base class keeps current, as unpadded hours, minutes and
 * seconds: 90,059 seconds read 25:0:59.
 */
import { Component, computed } from '@angular/core';
import { clockParts, DeadlineCountdown } from './deadline-countdown';

/** "25:1:1" */
@Component({ selector: 'app-timer-countdown-hours', template: '{{ text() }}', host: { translate: 'no' } })
export class TimerCountdownHoursComponent extends DeadlineCountdown {
  protected readonly text = computed(() => clockParts(this.secondsLeft()).join(':'));

  constructor() {
    super('TimerCountdownHoursComponent');
  }
}
