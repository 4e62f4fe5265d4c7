import { Component, input } from '@angular/core';

/**
 * How every flight is drawn: two ends and the line between them. With times the times are strong and the codes
 * stand below; without them the codes are. It takes its colours from where it stands, light or dark.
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
  /** What stands over the line, such as the duration or the date. */
  readonly above = input<string>();
  /** What stands under the line, such as the stops or the flight number. */
  readonly below = input<string>();
  readonly size = input<'small' | 'large'>('small');
}
