/*
 * Lets the traveller pick the days of a stay from a month grid and emits them once the choice is
 * complete. Two linked signals hold the state: one records what has been tapped and drives the
 * marks, the other holds the days that carry the labels. Each tap updates the first and is then
 * copied to the second. A new input resets both, and the grid is computed from them and from the
 * number of months ahead.
 */
import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import chevronBackOutline from 'ionicons/svg/chevron-back-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import {
  type DateChoice,
  type Day,
  isComplete,
  markOf,
  pickDay,
} from '../../../booking/search/rules/date-choice';
import { monthAfter } from '../../../booking/search/rules/month';
import { dateTostring } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { I18nService } from '../../../core/texts/i18n.service';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';

/** Check-in and check-out. With the type "OneWay", only the check-in is chosen. */
export interface HotelDates {
  Type?: DateChoice['Type'];
  DepartureDate: Day;
  ReturnDate: Day;
}

/** Shows one month at a time. The first tap chooses the check-in, the second the check-out. */
@Component({
  selector: 'app-calendar-hotel',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './calendar-hotel.component.html',
  styleUrls: [
    '../../../booking/search/sheets/calendar/calendar-month.component.css',
    './calendar-hotel.component.css',
  ],
})
export class CalendarHotelComponent {
  readonly #i18n = inject(I18nService);

  readonly FlightDataInput = input.required<HotelDates>();
  readonly choosing = output<HotelDates>();

  /**
   * Sunday comes first, so the weeks of a month must start on Sunday as well to stand under the
   * right names.
   */
  protected readonly weekdays = ['MIN', 'SEN', 'SEL', 'RAB', 'KAM', 'JUM', 'SAB'];
  /**
   * Read once, so that the grid, the labels and the check for past days agree on the same day for
   * as long as the component lives.
   */
  protected readonly today = dateTostring(clock.now());
  /** The shown month, counted from the current one. */
  protected readonly ahead = signal(0);
  protected readonly month = computed(() => monthAfter(this.today, this.ahead()));
  protected readonly name = computed(() => this.#write(this.month().first, 'MMM YYYY'));

  /** The labelled days: those of the search, until others are chosen. */
  readonly #dates = linkedSignal<HotelDates>(() => this.FlightDataInput());
  /**
   * Starts without days, although the labels already show those of the search. The first tap thus
   * begins a new choice instead of amending the old one. A missing type counts as a round trip.
   */
  readonly #choice = linkedSignal<DateChoice>(() => ({
    Type: this.FlightDataInput().Type ?? 'RoundTrip',
  }));

  /**
   * Cells without a day stay falsy and keep their place in the week. The check for past days
   * compares with "<", so days must be written in a form that sorts by date.
   */
  protected readonly weeks = computed(() =>
    this.month().weeks.map((week) =>
      week.map(
        (day) =>
          day && {
            day,
            label: this.#labelOf(day),
            mark: markOf(this.#choice(), day),
            number: dateTostring(day, 'DD'),
            rest: this.#write(day, ' MMMM YYYY, dddd'),
            isPast: day < this.today,
          },
      ),
    ),
  );

  constructor() {
    addIcons({ chevronBackOutline, chevronForwardOutline });
  }

  protected page(by: 1 | -1): void {
    // Stops at the current month: one step back from 0 gives -1, which becomes 0. There is no
    // limit ahead.
    this.ahead.update((months) => Math.max(0, months + by));
  }

  protected pick(day: Day): void {
    // The sheet is closing.
    if (isComplete(this.#choice())) return;
    this.#choice.update((choice) => pickDay(choice, day, this.today));
    const { DepartureDate, ReturnDate } = this.#choice();
    // A day that is not chosen yet keeps its earlier value. With a search from the 10th to the
    // 12th, a first tap on the 11th labels the 11th and still the 12th.
    this.#dates.update((dates) => ({
      ...dates,
      DepartureDate: DepartureDate ?? dates.DepartureDate,
      ReturnDate: ReturnDate ?? dates.ReturnDate,
    }));
    // Reads the choice again, now including this tap. Together with the check at the top, this
    // emits only once until a new input resets the choice.
    if (isComplete(this.#choice())) this.choosing.emit(this.#dates());
  }

  #labelOf(day: Day): string {
    // The order matters: a day that is both check-in and check-out is labelled as check-in, and
    // either label takes precedence over that of today.
    if (day === this.#dates().DepartureDate) return 'Check-In';
    if (day === this.#dates().ReturnDate) return 'Check-Out';
    return day === this.today ? 'Hari ini' : '';
  }

  #write(day: Day, format: string): string {
    return dateTostring(day, format, this.#i18n.language);
  }
}
