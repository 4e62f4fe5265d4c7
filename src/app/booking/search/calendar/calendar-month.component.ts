/*
 * Turns one month of days and a map of fares into the rows that the template draws. The host owns
 * the choice, the cursor and today's date and passes them in; a tapped day goes back through
 * `picked`, and nothing is selected here. The rows don't depend on the choice, so a new choice
 * changes marks and labels while the rows stay.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { dateTostring } from '../../../core/dates/calendar';
import { PricePipe } from '../../../core/money/price.pipe';
import { I18nService } from '../../../core/texts/i18n.service';
import { type DateChoice, type Day, markOf } from './date-choice';
import type { Month } from './month';

/** One month of a calendar, with what a flight costs on each day. */
@Component({
  selector: 'app-calendar-month',
  imports: [TranslatePipe],
  providers: [PricePipe],
  templateUrl: './calendar-month.component.html',
  styleUrl: './calendar-month.component.css',
})
export class CalendarMonthComponent {
  readonly #i18n = inject(I18nService);
  readonly #price = inject(PricePipe);

  readonly month = input.required<Month>();
  /** In rupiah. Undefined while nobody knows them yet. */
  readonly fares = input<ReadonlyMap<Day, number>>();
  readonly choice = input.required<DateChoice>();
  readonly today = input.required<Day>();
  /** The one day that the keyboard stops at. */
  readonly cursor = input.required<Day>();
  readonly picked = output<Day>();

  protected readonly weekdays = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
  protected readonly markOf = markOf;

  protected readonly name = computed(() => this.#write(this.month().first, 'MMMM'));
  /**
   * A day is text with the year first, so '2025-03-07' gives '2025' here and the number 7 in
   * `weeks`.
   */
  protected readonly year = computed(() => this.month().first.slice(0, 4));

  /** Worked out once a month, not with every tap. */
  protected readonly weeks = computed(() =>
    this.month().weeks.map((week) =>
      week.map((day) => {
        // Places in a week that belong to no day of this month stay as null, which keeps the
        // weekdays in their columns.
        if (!day) return null;
        const rupiah = this.fares()?.get(day);
        return {
          day,
          number: Number(day.slice(-2)),
          name: this.#write(day, 'dddd, D MMMM YYYY'),
          price: this.#price.transform(rupiah),
          isPast: day < this.today(),
        };
      }),
    ),
  );

  /**
   * The order decides when one day is several things: a return on the day of departure is labelled
   * as the departure, and today is named just when it is neither.
   */
  protected labelOf(day: Day): string {
    if (day === this.choice().DepartureDate) return 'page.book.label.flight_calendar_depart';
    if (day === this.choice().ReturnDate) return 'page.book.label.flight_calendar_return';
    return day === this.today() ? 'page.book.label.flight_calendar_today' : '';
  }

  #write(day: Day, format: string): string {
    return dateTostring(day, format, this.#i18n.language);
  }
}
