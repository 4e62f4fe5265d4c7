import { Component, input } from '@angular/core';

/**
 * A flight, as two ends with a line between them. With times, these are large and the codes are below;
 * without times, the codes are large. The colours are inherited.
 */
@Component({
  selector: 'app-route-line',
  templateUrl: './route-line.component.html',
  styleUrl: './route-line.component.css',
  host: { '[class.large]': "size() === 'large'" },
})
export class RouteLineComponent {
  readonly from = input.required<string>();
  readonly to = input.required<string>();
  /** Local times, "13:40". */
  readonly departure = input<string>();
  readonly arrival = input<string>();
  /** The text above the line, such as the duration or the date. */
  readonly above = input<string>();
  /** The text below the line, such as the stops or the flight number. */
  readonly below = input<string>();
  readonly size = input<'small' | 'large'>('small');
}
