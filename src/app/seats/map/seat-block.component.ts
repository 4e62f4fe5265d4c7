import {
  Component,
  ElementRef,
  inject,
  input,
  type OnChanges,
  Renderer2,
  type SimpleChanges,
} from '@angular/core';
import type { PlanRow, Spot } from './floor-plan';

/** The changes to a seat since the map was laid out. */
export interface SeatMark {
  isPicked?: boolean;
  /** Another passenger of the booking has it. */
  isBlocked?: boolean;
  isTabStop?: boolean;
  /** The name of the booking's passenger who sits here. */
  passenger?: string;
}

/** The texts of the rows, in the traveller's language and currency. */
export interface SeatWords {
  exit: string;
  /** A seat's zone, price and standing; with a passenger, the zone alone. */
  describe(spot: Spot, hasPassenger: boolean): string;
}

/**
 * The rows of seats under one heading. It has no template: views and bindings for the 365 seats of an A330 cost a
 * slow phone more than all else on the page. The elements are copied from blanks, and a tap touches only marked seats.
 */
@Component({
  selector: 'app-seat-block',
  template: '',
  host: { translate: 'no' },
  styleUrls: ['./seat-looks.css', './seat-block.component.css'],
})
export class SeatBlockComponent implements OnChanges {
  readonly #element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #renderer = inject(Renderer2);

  readonly rows = input.required<readonly PlanRow[]>();
  /** By seat, for the whole cabin. */
  readonly marks = input.required<ReadonlyMap<string, SeatMark>>();
  readonly words = input.required<SeatWords>();

  readonly #blanks = {
    row: this.#blank('div'),
    // Without `aria-selected`, browsers would call the focused seat selected, also a taken one.
    seat: this.#blank('button', {
      type: 'button',
      role: 'option',
      tabindex: '-1',
      'aria-selected': 'false',
    }),
    aisle: this.#blank('span', { class: 'aisle', 'aria-hidden': 'true' }),
    floor: this.#blank('span', { class: 'floor', 'aria-hidden': 'true' }),
  };
  readonly #seats = new Map<string, { button: HTMLElement; spot: Spot }>();

  ngOnChanges({ rows, words, marks }: SimpleChanges<SeatBlockComponent>): void {
    if (rows || words) this.#draw();
    for (const name of new Set([...(marks?.previousValue?.keys() ?? []), ...this.marks().keys()]))
      this.#mark(name);
  }

  /** Renders all rows anew, but keeps the seats' buttons: the focus returns to one when a cover is gone. */
  #draw(): void {
    const focused = this.#element.querySelector<HTMLButtonElement>(':focus');
    this.#element.replaceChildren(...this.rows().map((row) => this.#drawRow(row)));
    focused?.focus({ preventScroll: true });
  }

  #drawRow({ isExit, spots }: PlanRow): HTMLElement {
    const row = this.#blanks.row.cloneNode() as HTMLElement;
    if (isExit) row.dataset['exit'] = this.words().exit;
    for (const spot of spots) row.appendChild(this.#drawSpot(spot));
    return row;
  }

  #drawSpot(spot: Spot): HTMLElement {
    const known = spot.kind === 'seat' && this.#seats.get(spot.seat.name)?.button;
    const place = known || (this.#blanks[spot.kind].cloneNode() as HTMLElement);
    if (spot.kind === 'aisle') place.textContent = spot.seat.name;
    if (spot.kind === 'seat') {
      place.setAttribute('name', spot.seat.name);
      this.#dress(place, spot);
      this.#seats.set(spot.seat.name, { button: place, spot });
    }
    return place;
  }

  /** Updates a seat after its mark was changed or removed. */
  #mark(name: string): void {
    const seat = this.#seats.get(name);
    if (!seat) return;
    const mark = this.marks().get(name);
    const tabIndex = mark?.isTabStop ? 0 : -1;
    // Only if it changes: writing it on the focused seat forces a layout.
    if (seat.button.tabIndex !== tabIndex) seat.button.tabIndex = tabIndex;
    seat.button.setAttribute('aria-selected', `${!!mark?.isPicked}`);
    this.#dress(seat.button, seat.spot, mark);
  }

  /** Its name reads "21C, Regular Zone, IDR 75,000, free". */
  #dress(button: HTMLElement, spot: Spot, { isBlocked, isPicked, passenger }: SeatMark = {}): void {
    const shown: Spot = isBlocked ? { ...spot, look: 'blockseat', standing: 'taken' } : spot;
    const label = `${spot.seat.name}, ${this.words().describe(shown, !!passenger)}`;
    button.className = `seat ${shown.look}${isPicked || spot.isMarked ? ' pickseat' : ''}${passenger ? ' party' : ''}`;
    const text = passenger ? initials(passenger) : shown.look === 'blockseat' ? '×' : spot.letter;
    if (button.textContent !== text) button.textContent = text;
    button.setAttribute('aria-label', passenger ? `${label}, ${initials(passenger)}, ${passenger}` : label);
    if (shown.standing === 'free') button.removeAttribute('aria-disabled');
    else button.setAttribute('aria-disabled', 'true');
  }

  /** Created by the renderer, so that this component's styles apply to the element and its copies. */
  #blank(tag: string, attributes: Record<string, string> = {}): HTMLElement {
    const element = this.#renderer.createElement(tag) as HTMLElement;
    for (const [name, value] of Object.entries(attributes)) element.setAttribute(name, value);
    return element;
  }
}

function initials(name: string): string {
  const [first = '', ...others] = name.trim().toUpperCase().split(/\s+/);
  return first.charAt(0) + (others.at(-1)?.charAt(0) ?? '');
}
