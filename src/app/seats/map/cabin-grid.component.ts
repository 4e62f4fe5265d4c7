import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  PendingTasks,
  untracked,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { isLowWindow, onArrival } from '../../core/low-window';
import { CurrencyService } from '../../core/money/currency.service';
import { showFigure } from '../../core/money/figure.pipe';
import { PriceComponent } from '../../shared/price.component';
import type { Cabin } from './cabins';
import { type Section, seatsIn, seatToward, type Spot } from './floor-plan';
import { SeatBlockComponent, type SeatMark, type SeatWords } from './seat-block.component';
import type { SeatMapSeat } from './seat-rows';

/**
 * The seats of any cabin. It is a single tab stop, in which the arrow keys move. Seats that can't be chosen
 * can be reached, too, and tell why.
 */
@Component({
  selector: 'app-cabin-grid',
  imports: [PriceComponent, SeatBlockComponent, TranslatePipe],
  templateUrl: './cabin-grid.component.html',
  styleUrl: './cabin-grid.component.css',
  host: {
    // In a grid, some screen readers would read out a seat's letter instead of its name.
    role: 'listbox',
    '[attr.aria-label]': 'name()',
    '[style.--abreast]': 'widest().replaceAll(" ", "").length',
    '[style.--aisles]': 'widest().split(" ").length - 1',
    // One listener of each kind serves hundreds of seats.
    '(click)': 'tap($event)',
    '(keydown)': 'move($event)',
  },
})
export class CabinGridComponent {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #tasks = inject(PendingTasks);
  readonly #life = inject(DestroyRef);
  readonly #translate = inject(TranslateService);
  readonly #currency = inject(CurrencyService);

  readonly cabin = input.required<Cabin>();
  readonly sections = input.required<readonly Section[]>();
  readonly additionalNotAvailableSeat = input<readonly (string | undefined)[]>();
  readonly party = input<ReadonlyMap<string, string>>();
  readonly changeSeat = output<{ seatChoosen: SeatMapSeat }>();

  readonly #rows = computed(() => this.sections().flatMap(({ rows }) => rows));
  readonly #seats = computed(() => seatsIn(this.#rows()));

  /** Stays in a new map if a passenger has it: the map is also drawn anew to free that passenger's earlier seat. */
  protected readonly seatPicked = linkedSignal<readonly Section[], string | null>({
    source: this.sections,
    computation: (_, last) => (last?.value && untracked(this.party)?.has(last.value) ? last.value : null),
  });
  /** The seat that the tab key reaches: at first the foremost free one. */
  protected readonly tabStop = linkedSignal<readonly Spot[], string>({
    source: this.#seats,
    computation: (seats, last) => {
      const spot =
        seats.find(({ seat }) => seat.name === last?.value) ??
        seats.find(({ standing }) => standing === 'free') ??
        seats[0]!;
      return spot.seat.name;
    },
  });

  protected readonly widest = computed(() =>
    this.cabin().blocks.reduce(
      (widest, { columns }) => (columns.length > widest.length ? columns : widest),
      '',
    ),
  );
  protected readonly name = computed(() => this.#say()('seat.map.name', { aircraft: this.cabin().name }));

  /** Hundreds of seats share a handful of phrases, which are put together once for each language and currency. */
  protected readonly words = computed((): SeatWords => {
    const say = this.#say();
    const { shownCurrency, getRateValue } = this.#currency;
    const phrases = new Map<string, string>();
    const describe = ({ zone, standing, price }: Spot, hasPassenger: boolean): string => {
      if (hasPassenger) return say(zone);
      const key = `${zone} ${standing} ${price}`;
      if (!phrases.has(key)) {
        const fee = standing === 'free' ? [`${shownCurrency} ${showFigure(price * getRateValue)}`] : [];
        phrases.set(key, [say(zone), ...fee, say(`seat.standing.${standing}`)].join(', '));
      }
      return phrases.get(key)!;
    };
    return { exit: say('seat.map.exit'), describe };
  });

  protected readonly marks = computed(() => {
    const marks = new Map<string, SeatMark>();
    const mark = (designator: string | null | undefined, what: SeatMark) => {
      if (designator) marks.set(designator, { ...marks.get(designator), ...what });
    };
    mark(this.seatPicked(), { isPicked: true });
    mark(this.tabStop(), { isTabStop: true });
    for (const designator of this.additionalNotAvailableSeat() ?? []) mark(designator, { isBlocked: true });
    for (const [designator, passenger] of this.party() ?? []) mark(designator, { passenger });
    return marks;
  });

  constructor() {
    // Removes the caret that an earlier tap has left: the browser would look it up at every layout.
    getSelection()?.removeAllRanges();
    // Scrolls past the cabins of other classes, with which an A330 begins. A low window would show no seats
    // at all, so there it always scrolls to the first.
    afterNextRender(() =>
      onArrival(this.#element, () => {
        const before = isLowWindow() ? '' : '.closed ~ ';
        this.#element.querySelector(`${before}[role=group]:not(.closed)`)?.scrollIntoView();
      }),
    );
  }

  protected tap({ target }: Event): void {
    const spot = this.#spotOf(target);
    if (!spot) return;
    if (spot.standing === 'free' && !this.#checkAdditionalNotAvailable(spot.seat.name))
      this.chooseSeat(spot.seat);
    else this.tabStop.set(spot.seat.name);
  }

  /** Paints the mark first, since the host's work would delay it by several frames on a slow phone. */
  protected chooseSeat(seat: SeatMapSeat): void {
    this.seatPicked.set(seat.name);
    this.#tasks.run(async () => {
      await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)));
      if (this.#life.destroyed) return;
      this.tabStop.set(seat.name);
      this.changeSeat.emit({ seatChoosen: seat });
    });
  }

  protected move(event: KeyboardEvent): void {
    const from = this.#spotOf(event.target);
    // With a modifier the arrows belong to the browser.
    if (!from || event.altKey || event.metaKey) return;
    const next = seatToward(this.#rows(), from.seat.name, event.key)?.seat.name;
    if (!next) return;
    event.preventDefault();
    this.tabStop.set(next);
    this.#element.querySelector<HTMLElement>(`[name="${next}"]`)?.focus();
  }

  #checkAdditionalNotAvailable(designator: string): boolean {
    return !!this.additionalNotAvailableSeat()?.includes(designator);
  }

  #spotOf(target: EventTarget | null): Spot | undefined {
    if (!(target instanceof HTMLButtonElement)) return undefined;
    return this.#seats().find(({ seat }) => seat.name === target.name);
  }

  /** Reads the current language, so that signals computed with this follow a change of it. */
  #say(): (key: string, places?: object) => string {
    this.#translate.currentLang();
    return (key, places) => this.#translate.instant(key, places) as string;
  }
}
