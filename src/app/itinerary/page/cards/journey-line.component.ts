/*
 * Adapts one schedule entry to the shared route line, so that the itinerary's cards write a
 * journey alike. The date above the line is in English whatever the language of the app, and the
 * text below it is left to the parent.
 */
import { Component, input } from '@angular/core';
import type { FlightScheduleEntry } from 'contract/trips';
import { dateTostring } from '../../../core/dates/calendar';
import { RouteLineComponent } from '../../../shared/route-line.component';

/** A journey as the itinerary writes it, with a dot in its times. */
@Component({
  selector: 'app-journey-line',
  imports: [RouteLineComponent],
  template: `
    <app-route-line
      [from]="journey().depStation"
      [to]="journey().arrStation"
      [departure]="journey().deptime"
      [arrival]="journey().arrTime"
      hasDots
      [above]="write(journey().flightDate, 'DD MMM YYYY', 'en')"
      [below]="below()"
      [size]="size()"
    />
  `,
  styles: ':host { display: block }',
})
export class JourneyLineComponent {
  readonly journey = input.required<FlightScheduleEntry>();
  readonly below = input<string>();
  readonly size = input<'small' | 'large'>('small');

  /**
   * A template can't reach an imported function, so it is exposed as a member.
   */
  protected readonly write = dateTostring;
}
