import { Component, computed, inject, input, output, type Signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { dateTostring } from '../../../../core/dates/calendar';
import { PricePipe } from '../../../../core/money/price.pipe';
import { I18nService } from '../../../../core/texts/i18n.service';
import { type DateChoice, type Day, type Mark, markOf } from '../../rules/date-choice';
import type { Month, MonthManner } from '../../rules/month';

/**
 * One month of a calendar, with what a flight costs on each day. There can be many of them: `choice` and
 * `cursor` come as signals, so that a tap draws only those months anew in which a day changes.
 */
@Component({
  selector: 'app-calendar-month',
  imports: [TranslatePipe],
  providers: [PricePipe],
  templateUrl: './calendar-month.component.html',
  styleUrl: './calendar-month.component.css',
})
export class CalendarMonthComponent {
  readonly #i18n = inject(I18nService);
  readonly #translate = inject(TranslateService);
  readonly #price = inject(PricePipe);

  readonly month = input.required<Month>();
  /** In rupiah. Undefined until they are loaded. */
  readonly fares = input<ReadonlyMap<Day, number>>();
  readonly manner = input.required<MonthManner>();
  readonly today = input.required<Day>();
  readonly choice = input.required<Signal<DateChoice>>();
  readonly earlier = input<DateChoice>();
  /** The only day that the tab key reaches. */
  readonly cursor = input.required<Signal<Day>>();
  readonly picked = output<Day>();

  protected readonly weekdays = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];
  protected readonly name = computed(() => this.manner().nameOf(this.month(), this.#i18n.language));
  protected readonly weeks = computed(() =>
    this.month().weeks.map((week) =>
      week.map(
        (day) =>
          day && {
            day,
            number: this.manner().numberOf(day),
            /** The rest of the date, for screen readers. */
            rest: this.#write(day, ' MMMM YYYY, dddd'),
            price: this.#price.transform(this.fares()?.get(day)),
            isPast: day < this.today(),
          },
      ),
    ),
  );

  /** The days of this month that are chosen. */
  protected readonly marks = computed<Record<Day, Mark | undefined>>(
    () => {
      const days = this.month()
        .weeks.flat()
        .filter((day) => day !== null);
      const marks = days.map((day) => [day, markOf(this.choice()(), day)] as const);
      return Object.fromEntries(marks.filter(([, mark]) => mark));
    },
    { equal: (a, b) => JSON.stringify(a) === JSON.stringify(b) },
  );
  protected readonly stop = computed(() => {
    const day = this.cursor()();
    return day >= this.month().first && day <= this.month().last ? day : undefined;
  });

  protected readonly labels = computed(() => {
    const text = (name: string) =>
      this.#translate.instant(`page.book.label.flight_calendar_${name}`, {}, this.#i18n.language) as string;
    return { depart: text('depart'), return: text('return'), today: text('today') };
  });

  protected labelOf(day: Day, chosen: Mark | undefined): string {
    const earlier = this.earlier();
    const mark = chosen ?? (earlier && markOf(earlier, day));
    if (mark === 'first' || mark === 'only') return this.labels().depart;
    if (mark === 'last') return this.labels().return;
    return day === this.today() ? this.labels().today : '';
  }

  #write(day: Day, format: string): string {
    return dateTostring(day, format, this.#i18n.language);
  }
}
