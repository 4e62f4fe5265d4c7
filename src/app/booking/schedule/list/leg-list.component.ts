/*
 * Turns the segments of a journey into views for the template, adding station, name, time and date
 * to both ends of each leg. The result is recomputed when the segments, the language input or the
 * station names change, so names that load late still appear.
 */
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import briefcaseOutline from 'ionicons/svg/briefcase-outline.svg' with { loader: 'text' };
import timeOutline from 'ionicons/svg/time-outline.svg' with { loader: 'text' };
import { dateTostring } from '../../../core/dates/calendar';
import { I18nService } from '../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { type JourneyLegs, legViews } from '../rules/legs';
import { StationNames } from '../find/station-names';

/** The flights of a journey one after the other, with the stops between them. */
@Component({
  selector: 'app-leg-list',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './leg-list.component.html',
  styleUrl: './leg-list.component.css',
  host: { class: 'stack' },
})
export class LegListComponent {
  readonly #i18n = inject(I18nService);
  readonly #names = inject(StationNames).all;

  readonly segments = input.required<JourneyLegs['segments']>();
  /** Free baggage in kilograms, when there is any. */
  readonly baggage = input(0);
  /** The language of the months. By default, the traveller's. */
  readonly language = input<'en'>();

  /**
   * The spread keeps what `legViews` worked out; `from` and `to` are set on top of it.
   */
  protected readonly legs = computed(() =>
    legViews(this.segments()).map((view) => ({
      ...view,
      from: this.#end(view.leg.departureStation, view.leg.std),
      to: this.#end(view.leg.arrivalStation, view.leg.sta),
    })),
  );

  constructor() {
    addIcons({ briefcaseOutline, timeOutline });
  }

  /**
   * The time is cut from the text without converting time zones, so it stays as the airline wrote
   * it: characters 11 to 15 of a text ending in `T09:05:00` are 09:05. `name` is undefined for an
   * unknown station.
   */
  #end(station: string, time: string) {
    return {
      station,
      name: this.#names().get(station),
      time: time.slice(11, 16),
      date: dateTostring(time, 'DD MMM YYYY', this.language() ?? this.#i18n.language),
    };
  }
}
