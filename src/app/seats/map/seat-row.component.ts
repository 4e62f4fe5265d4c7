import { Component, input } from '@angular/core';
import type { PlanRow, Spot } from './floor-plan';

/** What has happened to a seat since the map was laid out. */
export interface SeatMark {
  isPicked?: boolean;
  /** Another passenger of the booking has it. */
  isBlocked?: boolean;
  isTabStop?: boolean;
  /** The name of the booking's passenger who sits here. */
  passenger?: string;
}

/** One row of seats. Most rows have no marks, so a tap redraws two or three of them and not the cabin. */
@Component({
  selector: 'app-seat-row',
  template: `
    @for (spot of row().spots; track $index) {
      @if (spot.kind === 'seat') {
        @let mark = marks()?.get(spot.seat.name);
        <button
          type="button"
          role="gridcell"
          [name]="spot.seat.name"
          [className]="classes(spot, mark)"
          [tabIndex]="mark?.isTabStop ? 0 : -1"
          [attr.aria-label]="label(spot, mark)"
          [attr.aria-selected]="mark?.isPicked"
          [attr.aria-disabled]="spot.standing !== 'free' || mark?.isBlocked || null"
          [textContent]="initials(mark?.passenger) || spot.letter"
        ></button>
      } @else {
        <span aria-hidden="true" [className]="spot.kind">{{
          spot.kind === 'aisle' ? spot.seat.name : ''
        }}</span>
      }
    }
  `,
  styleUrls: ['./seat-looks.css', './seat-row.component.css'],
})
export class SeatRowComponent {
  readonly row = input.required<PlanRow>();
  readonly marks = input<ReadonlyMap<string, SeatMark>>();
  /** Puts a seat's zone, price and standing into words; with a passenger, the zone alone. */
  readonly describe = input.required<(spot: Spot, hasPassenger: boolean) => string>();

  protected classes({ look, isMarked }: Spot, { isBlocked, isPicked, passenger }: SeatMark = {}): string {
    const classes = [
      'seat',
      isBlocked ? 'blockseat' : look,
      (isPicked || isMarked) && 'pickseat',
      passenger && 'party',
    ];
    return classes.filter(Boolean).join(' ');
  }

  /** "21C, Regular Zone, IDR 75,000, free" */
  protected label(spot: Spot, { isBlocked, passenger }: SeatMark = {}): string {
    const words = this.describe()(isBlocked ? { ...spot, standing: 'taken' } : spot, !!passenger);
    return `${spot.seat.name}, ${words}${passenger ? `, ${this.initials(passenger)}, ${passenger}` : ''}`;
  }

  protected initials(name?: string): string {
    if (!name) return '';
    const [first = '', ...others] = name.trim().toUpperCase().split(/\s+/);
    return first.charAt(0) + (others.at(-1)?.charAt(0) ?? '');
  }
}
