import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { daysLater } from '../core/dates/flight-times';
import { I18nService } from '../core/texts/i18n.service';
import { keepCode } from './keep-code';

/**
 * A flight, as two ends with a line between them. With times, these are large and the codes are below;
 * without times, the codes are large. An arrival on a later day is marked. The colours are inherited.
 */
@Component({
  selector: 'app-route-line',
  templateUrl: './route-line.component.html',
  styleUrl: './route-line.component.css',
  host: { '[class.large]': "size() === 'large'" },
})
export class RouteLineComponent {
  readonly #i18n = inject(I18nService);

  readonly from = input.required<string>();
  readonly to = input.required<string>();
  /** The stations' local times, "2027-03-01T13:40:00". */
  readonly departure = input<string>();
  readonly arrival = input<string>();
  /** Whether to write "13.40" in place of "13:40". */
  readonly hasDots = input(false, { transform: booleanAttribute });
  /** The text above the line, such as the duration or the date. */
  readonly above = input<string>();
  /** The text below the line, such as the stops or the flight number. */
  readonly below = input<string>();
  readonly size = input<'small' | 'large'>('small');

  protected readonly keepCode = keepCode;
  protected readonly later = computed(() =>
    daysLater(this.departure() ?? '', this.arrival() ?? '', this.#i18n.language),
  );

  protected clockTime(time: string | undefined): string | undefined {
    return time?.slice(11, 16).replace(':', this.hasDots() ? '.' : ':');
  }
}
