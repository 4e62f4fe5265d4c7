import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  type OnInit,
  type Signal,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonCheckbox } from '@ionic/angular/ion-checkbox';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, of } from 'rxjs';
import { dateAdd, dateTostring } from '../../../../core/dates/calendar';
import { clock } from '../../../../core/dates/clock';
import { I18nService } from '../../../../core/texts/i18n.service';
import { RouteService } from '../../../../api/route.service';
import { BookModalComponent } from '../book-modal.component';
import { CalendarMonthComponent } from './calendar-month.component';
import { writeDay } from '../../rules/search-fields';
import {
  answerOf,
  type CalendarFlightData,
  type DateChoice,
  type Day,
  isComplete,
  pickDay,
} from '../../rules/date-choice';
import { lastMonth, lowestFares, type Month, monthAfter } from '../../rules/month';
import { OpenSheet } from '../../../../core/overlays/open-sheet';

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

/**
 * Picks the days of a trip from months that follow each other as the traveller scrolls. Every opening begins
 * with nothing chosen, so that two taps are always a new trip. Closes with the host's record and the new days.
 */
@Component({
  selector: 'app-calendar-scroll-mode',
  imports: [BookModalComponent, CalendarMonthComponent, IonButton, IonCheckbox, TranslatePipe],
  templateUrl: './calendar-scroll-mode.component.html',
  styleUrl: './calendar-scroll-mode.component.css',
})
export class CalendarScrollModeComponent implements OnInit {
  readonly #routes = inject(RouteService);
  readonly #sheet = inject(OpenSheet);
  readonly #i18n = inject(I18nService);
  readonly #injector = inject(Injector);
  readonly #destroyed = inject(DestroyRef);
  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');

  readonly FlightDataInput = input.required<CalendarFlightData>();

  protected readonly today = dateTostring(clock.now());
  protected readonly months = signal<LoadedMonth[]>([]);
  protected readonly cursor = signal(this.today);
  protected readonly choice = linkedSignal<DateChoice>(() => ({ Type: this.FlightDataInput().Type }));
  protected readonly isComplete = computed(() => isComplete(this.choice()));

  protected readonly hasMore = computed(() => this.months().length <= lastMonth);

  /** The days that the search has so far stand above the months. */
  protected readonly dates = computed(() => {
    const { Type, DepartureDate, ReturnDate } = this.FlightDataInput();
    const { language } = this.#i18n;
    return [
      { label: 'page.book.label.calendar_departure', date: writeDay(DepartureDate, language) },
      { label: 'page.book.label.calendar_return', date: writeDay(ReturnDate, language) },
    ].slice(0, Type === 'RoundTrip' ? 2 : 1);
  });

  constructor() {
    // A tall screen has room for more than the first two months, once the sheet has its size.
    const resized = new ResizeObserver(() => this.fill());
    afterNextRender(() => resized.observe(this.scroller().nativeElement));
    this.#destroyed.onDestroy(() => resized.disconnect());
    afterRenderEffect(() => {
      this.months();
      this.fill();
    });
  }

  ngOnInit(): void {
    this.#addMonth();
    this.#addMonth();
  }

  protected selectDate(day: Day): void {
    this.cursor.set(day);
    this.choice.update((choice) => pickDay(choice, day, this.today));
  }

  protected isRoundtrip(isTicked: boolean): void {
    this.choice.set({ Type: isTicked ? 'RoundTrip' : 'OneWay' });
  }

  protected bookRoute(): void {
    this.#sheet.close('confirm', answerOf(this.FlightDataInput(), this.choice()));
  }

  /** One more month when the end of the list comes into view: each costs a question for its prices. */
  protected fill(): void {
    const { scrollHeight, scrollTop, clientHeight } = this.scroller().nativeElement;
    if (scrollHeight - scrollTop - clientHeight < clientHeight / 6) this.#addMonth();
  }

  protected move(event: KeyboardEvent): void {
    const step = keySteps[event.key];
    if (!step) return;
    event.preventDefault();
    const day = dateTostring(dateAdd(this.cursor(), ...step));
    const end = monthAfter(this.today, lastMonth).last;
    this.#focus(day < this.today ? this.today : day > end ? end : day);
  }

  #focus(day: Day): void {
    while (this.months().at(-1)!.last < day) this.#addMonth();
    this.cursor.set(day);
    const focus = () =>
      this.scroller().nativeElement.querySelector<HTMLElement>(`[data-day="${day}"]`)?.focus();
    afterNextRender(focus, { injector: this.#injector });
  }

  #addMonth(): void {
    if (!this.hasMore()) return;
    const month = monthAfter(this.today, this.months().length);
    const fares = signal<ReadonlyMap<Day, number> | undefined>(undefined);
    this.months.update((months) => [...months, { ...month, fares }]);

    const { departStation: dep, arrivalStation: arr } = this.FlightDataInput();
    const prices = dep && arr ? { dep, arr, st: month.first, ed: month.last } : undefined;
    (prices ? this.#routes.getNewCalendarPrice(prices) : of([]))
      // Without prices the days can still be picked.
      .pipe(
        catchError(() => of([])),
        takeUntilDestroyed(this.#destroyed),
      )
      .subscribe((entries) => fares.set(lowestFares(entries)));
  }
}
