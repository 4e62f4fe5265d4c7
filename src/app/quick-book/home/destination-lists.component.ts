/*
 * Joins several paged lists into one run of cards and hands a chosen card to the store, which
 * opens the search. Cards and the failure notice can stand together: if one of two lists fails,
 * the places of the other stay above the retry. The cards give way only when a list has failed and
 * there is neither a place to show nor anything loading.
 */
import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import type { DestinationEntry } from 'contract/routes';
import { DestinationCardsComponent } from '../../booking/search/page/destination-cards.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { HomeQuickbookStore } from './home-quickbook.store';
import { isNearEnd, type PagedList } from './paged-list';

/** Shows the destinations of several lists together, and offers to load again those that failed. */
@Component({
  selector: 'app-destination-lists',
  imports: [DestinationCardsComponent, LoadFailedComponent],
  template: `
    @if (places().length || isLoading() || !failed().length) {
      <app-destination-cards
        [attr.id]="sideways() ? 'fav-scroll' : null"
        [sideways]="sideways()"
        [places]="places()"
        [isLoading]="isLoading()"
        (chosen)="store.gotoBook($event.code, $event.name)"
        (scroll)="onScroll($any($event.target))"
      />
    }
    @if (failed().length) {
      <app-load-failed (retry)="retry()" />
    }
  `,
  host: { class: 'stack' },
})
export class DestinationListsComponent {
  protected readonly store = inject(HomeQuickbookStore);

  readonly lists = input.required<readonly PagedList<DestinationEntry>[]>();
  readonly isLoading = input.required<boolean>();
  /** Shows a strip, which loads more as it is scrolled. A grid scrolls with its page. */
  readonly sideways = input(false, { transform: booleanAttribute });

  /**
   * Lists follow each other in the order given, unsorted and with duplicates kept.
   */
  protected readonly places = computed(() => this.lists().flatMap((list) => list.items()));
  protected readonly failed = computed(() => this.lists().filter((list) => list.hasFailed()));

  protected onScroll({ scrollLeft, clientWidth, scrollWidth }: HTMLElement): void {
    // Only the last list goes on, since its places stand at the strip's end. Scroll events may
    // come in bursts: `next` ignores them while a page is loading or once the list is complete.
    if (isNearEnd(scrollLeft, clientWidth, scrollWidth)) this.lists().at(-1)?.next();
  }

  protected retry(): void {
    // The loop keeps the array it read at the start, although each `next` takes its list out of
    // `failed`.
    for (const list of this.failed()) list.next();
  }
}
