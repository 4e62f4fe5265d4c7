/*
 * Decides on creation whether to prepare a search or to lead home: only a phone, a stored mark and
 * the type `BOOK` together start `schedulePage`. That subscribes to `#search`, which opens a
 * booking session and then fetches the prepared search, the bundling list and the stations side by
 * side. The result goes into the page state before the router moves on to the flights. A failure
 * on the way leads home with a toast, unless a sign-out is already under way.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { finalize, forkJoin, map, type Observable, switchMap } from 'rxjs';
import { BookingService } from '../api/booking.service';
import { BundlingService } from '../api/bundling.service';
import { RouteService } from '../api/route.service';
import { SearchPreparation } from '../booking/prepare-search';
import { emptySearch } from '../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../travel/search/search-handover';
import { guestRoad, memberRoad } from '../booking/road';
import { searchOfLink, takeStationsOfLink } from '../booking/search/rules/search-link';
import { guestPromoCode } from '../booking/search/rules/search-start';
import { RoutePaths } from '../core/constants/route-paths';
import { StorageKeys } from '../core/constants/storage-keys';
import { Logger } from '../core/log/logger';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { CredentialsService } from '../core/session/credentials.service';
import { SignOut } from '../core/session/sign-out.service';
import { storedText } from '../core/storage/stored';
import { Device } from '../platform/device';
import { HeaderComponent } from '../shared/header/header.component';
import { LoaderComponent } from '../shared/loader/loader.component';

const log = new Logger('DeeplinkPageComponent');
/**
 * Only the presence of this text counts; what it says is never looked at.
 */
const openedByLink = storedText(StorageKeys.valeScheduleDeeplink);

/** Turns a link from another app into a flight search. Without such a link, leads to the home page. */
@Component({
  selector: 'app-deeplink-page',
  imports: [HeaderComponent, IonContent, LoaderComponent],
  template: `
    <app-header pageTitle="Skyvale" (backButtonEmitter)="handleBackButton()" />
    <ion-content>
      @if (isLoading()) {
        <div class="page"><app-comps-loader page="SCHEDULE_PAGE" /></div>
      }
    </ion-content>
  `,
})
export class DeeplinkPageComponent {
  readonly #booking = inject(BookingService);
  readonly #bundling = inject(BundlingService);
  readonly #credentials = inject(CredentialsService);
  readonly #life = inject(DestroyRef);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #preparation = inject(SearchPreparation);
  readonly #router = inject(Router);
  readonly #routes = inject(RouteService);
  readonly #signOut = inject(SignOut);
  /**
   * This is a snapshot: if the router kept the page and changed only the query, the new link would
   * go unnoticed.
   */
  readonly #link = inject(ActivatedRoute).snapshot.queryParamMap;

  /**
   * Only the end of a search sets this to false, so the loader also stays up while the constructor
   * leads home.
   */
  protected readonly isLoading = signal(true);

  constructor() {
    log.debug('deeplink page');
    // This must be read before the next line removes the mark, or no link would ever count.
    const isOpenedByLink = inject(Device).isPhone && openedByLink.get() !== undefined;
    // The mark goes whatever the outcome, so opening the same address again leads home unless a
    // new mark has been stored.
    openedByLink.remove();
    if (isOpenedByLink && this.#link.get('type')?.toUpperCase() === 'BOOK') this.schedulePage();
    else this.handleBackButton();
  }

  protected handleBackButton(): void {
    // The new address takes the link's place in the history, so going back doesn't run into the
    // link page again.
    void this.#router.navigateByUrl(RoutePaths.HOME_MEMBER_PATH, { replaceUrl: true });
  }

  protected schedulePage(): void {
    // The road is settled before the requests start. A guest's ends at `/public/schedulecustomer`.
    const { pages } = this.#credentials.countsAsGuest() ? guestRoad : memberRoad;
    this.#search()
      // A traveller who has left this page must not be taken to the flights.
      .pipe(
        takeUntilDestroyed(this.#life),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: (handover) => {
          // The hand-over has to be in place before the navigation creates the page that takes it
          // up.
          this.#pageState.replace(SCHEDULE_HANDOVER, handover);
          void this.#router.navigateByUrl(pages.schedule, { replaceUrl: true });
        },
        error: (error: unknown) => {
          log.error(error);
          // The member's session is over: a guest follows the link again.
          if (this.#signOut.isUnderWay()) return;
          void this.#overlays.toast('Please try again later', { duration: 2000 });
          this.handleBackButton();
        },
      });
  }

  #search(): Observable<ScheduleHandover> {
    // `get` returns the first value of a key that occurs twice, so `from=CGK&from=DPS` counts as
    // `CGK`.
    const query = Object.fromEntries(this.#link.keys.map((key) => [key, this.#link.get(key)]));
    // The order matters, as later entries win: what the link says replaces the defaults, and
    // `from` and `to` replace whatever came before them. If one is absent, its field is an empty
    // text.
    const search = {
      ...emptySearch(),
      PromoCode: guestPromoCode,
      MaxBudget: 500_000,
      FareClass: '',
      isRequestComplete: false,
      ...searchOfLink(query),
      Departure: this.#link.get('from') ?? '',
      Arival: this.#link.get('to') ?? '',
    };
    // The three requests wait for the session's id, so none is sent if the session fails.
    // `forkJoin` then emits once, after all three have completed, and a single failure fails the
    // whole search.
    return this.#booking.getSessionBooking().pipe(
      switchMap(({ sessionId }) =>
        forkJoin({
          prepared: this.#preparation.prepareInSession(sessionId, search),
          bundlingList: this.#bundling.getBundlingList(),
          stations: this.#routes.getOriginRoute(),
        }),
      ),
      map(({ prepared, bundlingList, stations }) => {
        const { requestBooking, ssrList } = prepared;
        // An error thrown within `map` becomes the stream's error, so `to=XXX` ends just like a
        // failed request, with the toast and the home page.
        if (!takeStationsOfLink(requestBooking, query, stations))
          throw new Error('The link names unknown stations');
        // `OneWay` passes on only the first list of extras, while a round trip keeps one for each
        // direction.
        return { ...prepared, bundlingList, ssrList: search.Trip === 'OneWay' ? [ssrList[0]] : ssrList };
      }),
    );
  }
}
