import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, firstValueFrom, forkJoin, map, type Observable, of } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics.service';
import { CurrencyService } from '../../../core/money/currency.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { I18nService } from '../../../core/texts/i18n.service';
import { BundlingService } from '../../../api/bundling.service';
import { CommitService } from '../../../api/commit.service';
import { scheduleHandover, SearchPreparation } from '../../prepare-search';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER, type ScheduleHandover } from '../../../travel/search/search-handover';
import { guestRoad } from '../../road';
import { fliesInPandemic, validation, womensPromotion } from '../rules/search-rules';
import { injectFailureReport } from '../../../core/http/failure-report';
import { Logger } from '../../../core/log/logger';
import { formToast } from './form-toast';

const log = new Logger('SearchLaunch');

/** What happens between a tap on "Search" and the schedule page. */
@Injectable({ providedIn: 'root' })
export class SearchLaunch {
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #texts = inject(I18nService);
  readonly #currency = inject(CurrencyService);
  readonly #analytics = inject(Analytics);
  readonly #pageState = inject(PageStateService);
  readonly #preparation = inject(SearchPreparation);
  readonly #bundling = inject(BundlingService);
  readonly #commit = inject(CommitService);
  readonly #reportFailure = injectFailureReport({ silent: [], text: () => 'search.failed' });
  readonly #reportRefusal = injectFailureReport({ silent: [], toast: formToast });

  /** Says what speaks against a search, if anything does. `showCovidPopup` opens the missing declaration. */
  async check(search: FlightSearchRequest, showCovidPopup: () => void): Promise<boolean> {
    if (!fliesInPandemic(search)) HealthDocStore.setCovid(false);
    const { faults, needsDeclaration } = validation(search, {
      isMember: this.#credentials.isAuthenticated(),
      title: this.#credentials.userDetails?.Title,
      isCovid: HealthDocStore.isCovid,
    });
    if (!faults.length && !needsDeclaration) return true;
    await this.#texts.complete();
    if (needsDeclaration) this.#presentToastCovid(showCovidPopup);
    else void this.#overlays.toast(faults.map((fault) => this.#text(fault)).join(', '), formToast);
    return false;
  }

  /**
   * Leaves the hand-over for the schedule page, and answers whether it is there. Whoever doesn't await it any more
   * may be using the page state elsewhere.
   */
  async prepare(search: FlightSearchRequest, isAwaited = () => true): Promise<boolean> {
    this.#currency.refreshRate();
    if (!(await this.#checkPromoMileage(search))) return false;
    this.#report(search);
    try {
      const handover = await firstValueFrom(this.#handover(this.#withPackage(search)));
      if (!isAwaited()) return false;
      this.#pageState.replace(SCHEDULE_HANDOVER, handover);
      return true;
    } catch (failure) {
      await this.#texts.complete();
      this.#reportFailure(failure);
      return false;
    }
  }

  #handover(search: FlightSearchRequest): Observable<ScheduleHandover> {
    const bundlingList = this.#bundling.getBundlingList().pipe(
      catchError((failure) => {
        log.error(failure);
        return of([]);
      }),
    );
    // Flights within a budget are sold without bundles.
    const handover = search.IsDUO ? of(scheduleHandover(search)) : this.#preparation.prepareSearch(search);
    return forkJoin({ handover, bundlingList }).pipe(
      map(({ handover, bundlingList }) => ({ ...handover, bundlingList })),
    );
  }

  /** The women's package has a code for each size of a party. */
  #withPackage(search: FlightSearchRequest): FlightSearchRequest {
    const promotion =
      search.RequestType === 'Hjn' && this.#credentials.isAuthenticated() && womensPromotion(search);
    return promotion ? { ...search, PromoCode: promotion } : search;
  }

  /** Whether the travel fair takes its code, if the search has one. */
  async #checkPromoMileage({ HxfrPromoCode, Date }: FlightSearchRequest): Promise<boolean> {
    if (!HxfrPromoCode || !this.#credentials.isAuthenticated()) return true;
    try {
      await firstValueFrom(this.#commit.checkHxfrPromo({ promoCode: HxfrPromoCode, dot: Date }));
      void this.#overlays.toast('Success applied HXFR Promocode', formToast);
      return true;
    } catch (failure) {
      this.#reportRefusal(failure);
      return false;
    }
  }

  #presentToastCovid(handler: () => void): void {
    void this.#overlays.toast('covid19.search', {
      duration: 10_000,
      buttons: [{ text: this.#text('covid19.health_check'), role: 'confirm', handler }],
    });
  }

  #report(search: FlightSearchRequest): void {
    this.#analytics.track(search.IsDUO ? 'Flight Search DUO' : 'Flight Search', {
      departure_date: search.Date,
      arrival_date: search.Trip === 'RoundTrip' ? search.ReturnDate : search.Date,
      departure_city: search.Departure,
      arrival_city: search.Arival,
      // The name under which the airline counts them.
      total_passangers: search.Adult + search.Child,
      trip: search.Trip,
      is_new: !guestRoad.sale.recentFlights.all.length,
    });
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
