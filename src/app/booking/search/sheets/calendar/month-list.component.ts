/*
 * Grows a list of months from today's month onwards and keeps the day on which the keyboard
 * stands. Reaching the end by scrolling and stepping past it by key both lead to `addMonth`, which
 * shows a month at once and fills in its fares when they arrive. Keys move the cursor alone; a
 * picked day is also sent to the host, whose new choice comes back through the `choice` signal.
 */
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  type OnInit,
  output,
  type Signal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import { RouteService } from '../../../../api/route.service';
import { dateAdd, dateTostring } from '../../../../core/dates/calendar';
import { isLowWindow, onArrival } from '../../../../core/low-window';
import { I18nService } from '../../../../core/texts/i18n.service';
import { ListEndComponent } from '../../../../shared/list-end.component';
import type { CalendarFlightData, DateChoice, Day } from '../../rules/date-choice';
import { lastMonth, type Month, monthAfter, searchMonths } from '../../rules/month';
import { writeDay } from '../../rules/search-fields';
import { CalendarMonthComponent } from './calendar-month.component';

/**
 * Each month has a signal of its own for its fares, so prices that arrive late or out of order
 * land in the right month without replacing the list.
 */
interface LoadedMonth extends Month {
  fares: Signal<ReadonlyMap<Day, number> | undefined>;
}

const keySteps: Partial<Record<string, [number, 'day' | 'month']>> = {
  ArrowLeft: [-1, 'day'],
  ArrowRight: [1, 'day'],
  ArrowUp: [-7, 'day'],
  ArrowDown: [7, 'day'],
  PageUp: [-1, 'month'],
  PageDown: [1, 'month'],
};

/** Months that follow each other as the traveller scrolls, with the fares of a route. Its host keeps the choice. */
@Component({
  selector: 'app-month-list',
  imports: [CalendarMonthComponent, ListEndComponent, TranslatePipe],
  template: `
    <p class="for-readers" role="status">
      @let chosen = choice()();
      @if (chosen.ReturnDate ?? chosen.DepartureDate; as day) {
        {{ 'page.book.label.flight_calendar_' + (chosen.ReturnDate ? 'return' : 'depart') | translate }}
        {{ write(day) }}
      }
    </p>
    @for (month of months(); track month.first) {
      <app-calendar-month
        [month]="month"
        [fares]="month.fares()"
        [manner]="manner()"
        [choice]="choice()"
        [earlier]="earlier()"
        [today]="today()"
        [cursor]="cursor"
        (picked)="pick($event)"
      />
    }
    @if (hasMore()) {
      <p class="more s muted center" lang="en">
        Loading more data...
        <!-- Adds a single month when the end comes into view, since each needs a request for its prices. -->
        <app-list-end [after]="months().length" (reached)="addMonth()" />
      </p>
    }
  `,
  styleUrl: './month-list.component.css',
  host: { tabindex: '-1', '(keydown)': 'move($event)' },
})
export class MonthListComponent implements OnInit {
  readonly #i18n = inject(I18nService);
  readonly #routes = inject(RouteService);
  readonly #injector = inject(Injector);
  readonly #destroyed = inject(DestroyRef);
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly route = input.required<Pick<CalendarFlightData, 'departStation' | 'arrivalStation'>>();
  readonly today = input.required<Day>();
  readonly choice = input.required<Signal<DateChoice>>();
  /** An earlier choice, whose days have labels, but no marks. */
  readonly earlier = input<DateChoice>();
  readonly manner = input(searchMonths);
  readonly picked = output<Day>();

  protected readonly months = signal<LoadedMonth[]>([]);
  /**
   * Starts at today, and returns there if the host changes `today`.
   */
  protected readonly cursor = linkedSignal(() => this.today());
  /**
   * Months count from 0, today's, up to and including `lastMonth`, so the full list has
   * `lastMonth` + 1 of them.
   */
  protected readonly hasMore = computed(() => this.months().length <= lastMonth);

  constructor() {
    // A low window would show only the headings, so it scrolls to today.
    afterNextRender(() =>
      onArrival(this.#element, () => {
        if (isLowWindow()) this.#dayElement(this.today())?.scrollIntoView({ block: 'center' });
      }),
    );
  }

  /**
   * Waits for this hook because required inputs such as `today` can't be read in the constructor.
   * `#focus` relies on at least one month being there.
   */
  ngOnInit(): void {
    this.addMonth();
    this.addMonth();
  }

  protected write(day: Day): string {
    return writeDay(day, this.#i18n.language);
  }

  protected pick(day: Day): void {
    this.cursor.set(day);
    this.picked.emit(day);
  }

  protected move(event: KeyboardEvent): void {
    const step = keySteps[event.key];
    // Other keys, such as Tab, keep what the browser does with them.
    if (!step) return;
    event.preventDefault();
    // Starting from 2021-07-20, the down arrow gives 2021-07-27 and PageDown gives 2021-08-20.
    const day = dateTostring(dateAdd(this.cursor(), ...step));
    const end = monthAfter(this.today(), lastMonth).last;
    // Keeps the day between today and the end of the last month. Days are compared as text, so
    // their format must sort by date. The upper bound also matters to the loop in `#focus`:
    // `addMonth` adds nothing once the list is full, so a later day would keep it running forever.
    this.#focus(day < this.today() ? this.today() : day > end ? end : day);
  }

  #focus(day: Day): void {
    while (this.months().at(-1)!.last < day) this.addMonth();
    this.cursor.set(day);
    // The day's element may belong to a month that was only just added, so the focus waits for the
    // next render. The injector is passed because a key press runs outside an injection context.
    afterNextRender(() => this.#dayElement(day)?.focus(), { injector: this.#injector });
  }

  #dayElement(day: Day): HTMLElement | null {
    return this.#element.querySelector(`[data-day="${day}"]`);
  }

  protected addMonth(): void {
    if (!this.hasMore()) return;
    // The length of the list is the number of the next month: with two there, 0 and 1, this adds
    // month 2.
    const month = monthAfter(this.today(), this.months().length);
    const fares = signal<ReadonlyMap<Day, number> | undefined>(undefined);
    // Added before the request is answered, so that its days can be picked meanwhile and the next
    // call counts it.
    this.months.update((months) => [...months, { ...month, fares }]);

    const { departStation: dep, arrivalStation: arr } = this.route();
    // Prices need both stations. If either is empty, no request is sent and the month gets the
    // fares of an empty list.
    const prices = dep && arr ? { dep, arr, st: month.first, ed: month.last } : undefined;
    (prices ? this.#routes.getNewCalendarPrice(prices) : of([]))
      // Without prices the days can still be picked.
      .pipe(
        catchError(() => of([])),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe((entries) => fares.set(this.manner().faresOf(entries)));
  }
}
