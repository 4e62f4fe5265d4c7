import {
  afterRenderEffect,
  Component,
  type ElementRef,
  input,
  linkedSignal,
  output,
  viewChild,
} from '@angular/core';
import type { FareCompareEntry } from '../rules/fare-comparison';
import type { ScheduleJourneyItem } from '../rules/journey-list';
import { JourneyCardComponent } from './journey-card.component';

/** More than most screens show at once. Few are drawn fast, and the next ones follow while these are read. */
const batch = 8;

/** The journeys of one direction. A long list grows while the traveller scrolls. */
@Component({
  selector: 'app-journey-list',
  imports: [JourneyCardComponent],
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
    <div #end class="end"></div>
  `,
  host: { class: 'stack', '[class.taking]': '!!flightSelectedKey()' },
  styles: `
    :host {
      position: relative;
    }
    /* The last screens of the list: seeing any of it means that more is wanted. */
    .end {
      position: absolute;
      bottom: 0;
      z-index: -1;
      width: 1px;
      height: 1600px;
    }
    :host(.taking) > :not(.chosen) {
      opacity: 0.4;
    }
  `,
})
export class JourneyListComponent {
  readonly items = input.required<readonly ScheduleJourneyItem[]>();
  /** The journey that is being taken. */
  readonly flightSelectedKey = input<string>();
  readonly isPaidInMiles = input(false);
  readonly others = input<readonly FareCompareEntry[]>([]);
  readonly isComparing = input(false);
  readonly choose = output<ScheduleJourneyItem>();
  readonly details = output<ScheduleJourneyItem>();

  protected readonly count = linkedSignal({ source: this.items, computation: () => batch });
  private readonly end = viewChild.required<ElementRef<HTMLElement>>('end');

  constructor() {
    // Asked anew after each batch: the end may still be near.
    afterRenderEffect((onCleanup) => {
      if (this.count() >= this.items().length) return;
      const watch = new IntersectionObserver((changes) => {
        if (changes.some(({ isIntersecting }) => isIntersecting)) this.count.update((count) => count + batch);
      });
      watch.observe(this.end().nativeElement);
      onCleanup(() => watch.disconnect());
    });
  }
}
