import { computed, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params, Router } from '@angular/router';
import type { RouteStation } from 'contract/routes';
import {
  catchError,
  distinctUntilChanged,
  EMPTY,
  map,
  type Observable,
  of,
  Subject,
  switchMap,
  tap,
} from 'rxjs';
import { RouteService } from '../../../api/route.service';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectEntryState } from '../../../core/routing/entry-state';
import { OutsideLink } from '../../../core/outside-link';
import { CredentialsService } from '../../../core/session/credentials.service';
import { storedText } from '../../../core/storage/stored';
import { Device } from '../../../platform/device';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';
import type { SearchEntryState } from '../../../travel/search/search-handover';
import { BOOKING_ROAD } from '../../road';
import { SearchFormStore } from '../form/search-form.store';
import { withPossibleReturn } from '../rules/search-choices';
import { nameStations, searchOfLink, takeStationsOfLink } from '../rules/search-link';
import { lacksStationNames } from '../rules/search-start';
import { MemberWelcomeStore } from './member-welcome.store';

const openedByLink = storedText(StorageKeys.scheduleDeeplink);

/**
 * The search page. Every entry starts a new search from the defaults of the traveller's road, from what its opener
 * has said, and from the link that opened the app.
 */
@Injectable()
export class BookStore {
  readonly #road = inject(BOOKING_ROAD);
  readonly #form = inject(SearchFormStore);
  readonly #welcome = inject(MemberWelcomeStore);
  readonly #pageState = inject(PageStateService);
  readonly #entry = injectEntryState<SearchEntryState>();
  readonly #credentials = inject(CredentialsService);
  readonly #routes = inject(RouteService);
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #isPhone = inject(Device).isPhone;
  readonly #entries = new Subject<Params | undefined>();
  readonly #isPrepared = signal(false);
  /** Whether the page has been entered. The entry takes a link that has arrived before. */
  #hasBegun = false;
  /** The query of the address. Ionic doesn't update the route's snapshot while the page stays. */
  #query: Params = {};

  /** Whether the page still waits for the names of its stations, or for a member's picture. */
  readonly isLoading = computed(() => !this.#isPrepared() || this.#welcome.isLoading());

  constructor() {
    if (this.#road.search.greetsMember) this.#welcome.load();
    this.#route.queryParamMap
      .pipe(
        map((query) => query.get('TypePage') === 'DUO'),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((isDuo) => this.#form.showKind(isDuo));
    this.#entries
      .pipe(
        switchMap((link) => this.#lookUpStations(link)),
        takeUntilDestroyed(),
      )
      .subscribe();
    // A link that arrives while this page is open changes only its query, and doesn't enter it again.
    this.#route.queryParams.pipe(takeUntilDestroyed()).subscribe((query) => {
      this.#query = query;
      if (!this.#hasBegun || !this.#isLinkFromHere()) return;
      openedByLink.remove();
      this.#begin(query);
    });
    this.#form.onSearch.pipe(takeUntilDestroyed()).subscribe(() => this.#showFlights());
  }

  enter(): void {
    if (this.#road.search.greetsMember) this.#welcome.enter();
    this.#begin(this.#takeLink());
    if (this.#entry.take('triggerCovidPopUp')) void this.#form.showCovidPopup();
  }

  gotoDUO(): void {
    this.#showType('DUO');
  }

  handleBackButton(): void {
    if (!this.isLoading()) this.#showType(null);
  }

  #begin(link: Params | undefined): void {
    this.#hasBegun = true;
    const defaults = this.#road.newSearch(this.#entry.read(), this.#credentials);
    const search = { ...defaults, ...(link && searchOfLink(link)) };
    this.#form.start(withPossibleReturn(search), this.#form.isDuo());
    this.#entries.next(link);
  }

  #isLinkFromHere(): boolean {
    const { extras, previousNavigation } = this.#router.currentNavigation() ?? {};
    const before = previousNavigation?.finalUrl?.toString();
    return extras?.info instanceof OutsideLink && before?.split('?')[0] === this.#road.pages.search;
  }

  #showType(TypePage: 'DUO' | null): void {
    void this.#router.navigate([this.#road.pages.search], {
      replaceUrl: true,
      // This is still the same visit.
      state: this.#entry.read(),
      queryParams: { TypePage },
      queryParamsHandling: 'merge',
    });
  }

  #showFlights(): void {
    // This is a new booking, not the change of one that was looked at before.
    this.#pageState.clear(RESCHEDULE_STATE);
    // The search stays in the history, so that the browser's way back doesn't lead out of the app.
    void this.#router.navigateByUrl(this.#road.pages.schedule);
  }

  /** Returns the query of the link that opened the phone app, but only once. */
  #takeLink(): Params | undefined {
    if (!this.#isPhone || !openedByLink.get()) return undefined;
    openedByLink.remove();
    return this.#query;
  }

  /** Names the stations that teasers and links give by code. If that fails, the rest still counts. */
  #lookUpStations(link: Params | undefined): Observable<unknown> {
    const lacksNames = lacksStationNames(this.#form.requestBooking());
    this.#isPrepared.set(!lacksNames);
    if (!lacksNames && !link) return EMPTY;
    return this.#routes.getOriginRoute().pipe(
      catchError(() => of([])),
      tap((stations) => this.#takeStations(stations, link)),
    );
  }

  #takeStations(stations: RouteStation[], link: Params | undefined): void {
    const search = { ...this.#form.requestBooking() };
    nameStations(search, stations);
    if (link) takeStationsOfLink(search, link, stations);
    this.#form.change(search);
    this.#isPrepared.set(true);
    if (search.isFromChatbot && !this.#form.isDuo() && this.#form.isRouteFilled())
      void this.#form.searchFlight();
  }
}
