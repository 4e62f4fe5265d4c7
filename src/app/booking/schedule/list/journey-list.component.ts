/*
 * Renders the journeys in batches of eight and passes each card's events on with its journey. The
 * end marker asks for more as it comes near, which raises the count until the whole list is shown.
 * The choice itself is held by the parent: while a key is set, the other cards are dimmed.
 */
import { Component, input, linkedSignal, output } from '@angular/core';
import { ListEndComponent } from '../../../shared/list-end.component';
import type { FareCompareEntry } from '../rules/fare-comparison';
import type { ScheduleJourneyItem } from '../rules/journey-list';
import { JourneyCardComponent } from './journey-card.component';

/** More than most screens show at once, but few enough to render fast. */
const batch = 8;

/** The journeys of one direction. A long list grows while the traveller scrolls. */
@Component({
  selector: 'app-journey-list',
  imports: [JourneyCardComponent, ListEndComponent],
  template: `
    @for (item of items().slice(0, count()); track item.journey.journeySellKey) {
      <app-journey-card
        [item]="item"
        [isChosen]="item.journey.journeySellKey === flightSelectedKey()"
        [isPaidInMiles]="isPaidInMiles()"
        [others]="others()"
        [isComparing]="isComparing()"
        (choose)="choose.emit(item)"
        (details)="details.emit(item)"
      />
    }
    @if (count() < items().length) {
      <app-list-end [after]="count()" (reached)="grow()" />
    }
  `,
  host: { class: 'stack', '[class.taking]': '!!flightSelectedKey()' },
  styles: `
    :host {
      position: relative;
    }
    /* Loads more as soon as any of the list's last 1600 pixels comes into view. */
    app-list-end {
      --reach: 1600px;
    }
    :host(.taking) > :not(.chosen) {
      opacity: 0.4;
    }
  `,
})
export class JourneyListComponent {
  readonly items = input.required<readonly ScheduleJourneyItem[]>();
  /** The key of the journey that is being chosen. */
  readonly flightSelectedKey = input<string>();
  readonly isPaidInMiles = input(false);
  readonly others = input<readonly FareCompareEntry[]>([]);
  readonly isComparing = input(false);
  readonly choose = output<ScheduleJourneyItem>();
  readonly details = output<ScheduleJourneyItem>();

  /**
   * Falls back to 8 whenever a new list arrives, for example after filtering, so a long render
   * isn't repeated.
   */
  protected readonly count = linkedSignal({ source: this.items, computation: () => batch });

  protected grow(): void {
    // May pass the length, as `slice` stops at the end. With 20 journeys the count goes 8, 16, 24,
    // and then the end marker is gone.
    this.count.update((count) => count + batch);
  }
}
