/*
 * Keeps the chosen origin with its three paged lists and turns a chosen destination into a
 * navigation. A new origin restarts all the lists, and each request reads the origin at the moment
 * it is sent. There are two ways onward: `gotoBook` passes the route in the router's state, while
 * `showCalendar` first asks for the details in a sheet and leaves them in the page state for the
 * next page. `QUICKBOOK_HOME` supplies the search page and the recent searches, so the store needs
 * no branch for guests and members.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import type { DestinationEntry, RouteStation } from 'contract/routes';
import type { Observable } from 'rxjs';
import { type DestinationPage, RouteService } from '../../api/route.service';
import { picker } from '../../booking/search/sheets/booking-sheets.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectSheets } from '../../core/overlays/sheets';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { RecentFlight } from '../../travel/flights/recent-flights';
import type { SearchEntryState } from '../../travel/search/search-handover';
import { QUICKBOOK_HANDOVER, type QuickbookSelection } from '../selection';
import { newSelection, type Origin } from '../new-selection';
import { PagedList, pageSize } from './paged-list';
import { QUICKBOOK_HOME } from './quickbook-home';

export const destinationTabs = ['domestic', 'international', 'all_destinations'] as const;
/**
 * Derived from the array, so a tab added there is also demanded by the compiler in `listsOfTab`.
 */
export type DestinationTab = (typeof destinationTabs)[number];

/**
 * Imported on call, so the sheet's code is loaded when one is first opened, not with the page.
 */
const sheet = () => import('../sheets/quickbook-modal.component').then((m) => m.QuickbookModalComponent);

/** Holds the destinations of an origin, and opens the search or a quick booking for one. */
@Injectable()
export class HomeQuickbookStore {
  readonly #road = inject(QUICKBOOK_HOME).road;
  readonly #routes = inject(RouteService);
  readonly #pageState = inject(PageStateService);
  readonly #router = inject(Router);
  readonly #life = inject(DestroyRef);
  readonly #sheets = injectSheets();
  readonly #booking = new OneAtATime();
  /**
   * The origin until the visitor chooses another. Its code goes into the requests, its name into
   * the heading and the search.
   */
  readonly #origin = signal<Origin>({ code: 'CGK', name: 'Jakarta' });
  readonly #recentFlights = signal<readonly RecentFlight[]>([]);

  /**
   * Creating a list sends nothing. The function given here runs for each page, from the first
   * `restart` on.
   */
  readonly destFav = this.#list((page) => this.#routes.getNewFeaturedDestination(page));
  readonly #destLocal = this.#list((page) => this.#routes.getNewAllDestination(page, 'Domestic'));
  readonly #destIntl = this.#list((page) => this.#routes.getNewAllDestination(page, 'International'));

  /** The origin's city, without its airport. */
  readonly lblstation = computed(() => this.#origin().name.split(' (')[0]);
  /** Newest first. */
  readonly arrRecentFlightData = this.#recentFlights.asReadonly();
  readonly curTab = signal<DestinationTab>('domestic');
  readonly listsOfTab = computed(
    () =>
      ({
        domestic: [this.#destLocal],
        international: [this.#destIntl],
        all_destinations: [this.#destLocal, this.#destIntl],
      })[this.curTab()],
  );
  /** Whether one of its two lists is loading, whichever tab is open. */
  readonly isGridLoading = computed(() => this.#destLocal.isLoading() || this.#destIntl.isLoading());
  /** True from the opening of the calendar until the offer's page opens. */
  readonly isBooking = this.#booking.isRunning;

  buildDest(): void {
    // A restart cancels the list's running request, so an answer for the former origin can't end
    // up among the new places.
    for (const list of [this.destFav, this.#destLocal, this.#destIntl]) list.restart();
  }

  /** Loads more of the tab's list. Not for both lists in one grid, whose end isn't that of the first. */
  continueTab(): void {
    // Each tab has at least one list, so the first is there.
    if (this.curTab() !== 'all_destinations') this.listsOfTab()[0]!.next();
  }

  getRecentFlightSearch(): void {
    const stored = this.#road.sale.recentFlights.all;
    // With nothing stored, the signal keeps its value. Emptying it is left to
    // `clearFlightHistory`, which clears storage and signal together.
    if (stored.length) this.#recentFlights.set(stored);
  }

  clearFlightHistory(): void {
    this.#road.sale.recentFlights.clear();
    this.#recentFlights.set([]);
  }

  async showOrigin(): Promise<void> {
    const inputs = { TypeModal: 'JOURNEY', DataJourney: { Type: 'ORIGIN' } };
    const station = await this.#sheets.ask<RouteStation>(sheet(), inputs, picker);
    // A sheet closed without a choice keeps the origin and its loaded lists, and sends no request.
    if (!station) return;
    // Has to come before `buildDest`, whose requests read the origin's code at once.
    this.#origin.set(station);
    this.buildDest();
  }

  /** Opens the search. Without a departure, it begins at the page's origin. */
  gotoBook(
    arival: string | null,
    arrDesc: string | null,
    departure?: string | null,
    departDesc?: string | null,
  ): void {
    // `||` also replaces an empty departure, as a stored search may have: '' becomes CGK while the
    // page is at Jakarta. The arrival has no such fallback and becomes an empty text when null.
    const state: SearchEntryState = {
      departure: departure || this.#origin().code,
      departDesc: departDesc || this.#origin().name,
      arival: arival ?? '',
      arrDesc: arrDesc ?? '',
    };
    // `replaceUrl` puts the search in this page's place in the history. The route travels in the
    // state and so doesn't appear in the address.
    void this.#router.navigate([this.#road.pages.search], { replaceUrl: true, state });
  }

  gotoDUO(): void {
    void this.#router.navigate([this.#road.pages.search], {
      replaceUrl: true,
      queryParams: { TypePage: 'DUO' },
    });
  }

  /** Begins a quick booking: days, passengers and class in one sheet, then the best price for them. */
  showCalendar(destination: DestinationEntry): Promise<void> {
    // A second call during a running booking opens no further sheet. The run lasts until the
    // navigation has settled, which keeps `isBooking` true up to then.
    return this.#booking.run(async () => {
      const selection = await this.#sheets.ask<QuickbookSelection>(
        sheet(),
        { TypeModal: 'CALENDAR', FlightData: newSelection(this.#origin(), destination) },
        { ...picker, cssClass: 'picker broad' },
      );
      if (!selection) return;
      // Written before the navigation, so that the next page finds it on opening. `tripType` comes
      // last and thus overrides one in the selection, as the sheet may return it without the
      // destination's kind.
      this.#pageState.replace(QUICKBOOK_HANDOVER, {
        quickbookData: { ...selection, tripType: destination.tripType },
      });
      await this.#router.navigateByUrl('/quicbook/bestprice');
    });
  }

  /**
   * `row` is the number of places already loaded, so the second page after a full first one begins
   * at 1000. The request also ends with the store. `#life` is passed explicitly because requests
   * start outside an injection context.
   */
  #list(ask: (page: DestinationPage) => Observable<DestinationEntry[]>): PagedList<DestinationEntry> {
    return new PagedList((row) =>
      ask({ dep: this.#origin().code, size: pageSize, row }).pipe(takeUntilDestroyed(this.#life)),
    );
  }
}
