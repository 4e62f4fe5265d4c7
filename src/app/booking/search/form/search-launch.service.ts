/*
 * Judges a filled search and turns it into the hand-over for the schedule page.
 * `SearchFormStore.searchFlight` calls `check` first and goes on to `prepare` only if that
 * resolves to true, as `prepare` doesn't repeat the check. Faults, a refused code and a failed
 * search don't reach the caller as errors: they end as false or undefined. No search is kept
 * between calls, but the health declaration in `HealthDocStore` outlasts them.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { Analytics } from '../../../core/analytics/analytics.service';
import { CurrencyService } from '../../../core/money/currency.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { I18nService } from '../../../core/texts/i18n.service';
import { BookingService } from '../../../api/booking.service';
import { CommitService } from '../../../api/commit.service';
import { scheduleHandover, searchFailure, SearchPreparation } from '../../prepare-search';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { ScheduleHandover } from '../../../travel/search/search-handover';
import { guestRoad } from '../../road';
import { fliesInPandemic, validation, womensPromotion } from '../rules/search-rules';
import { injectFailureReport } from '../../../core/http/failure-report';
import { formToast } from './form-toast';

/** What happens between a tap on "Search" and the schedule page, and the check of a promo code before it. */
@Injectable({ providedIn: 'root' })
export class SearchLaunch {
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #translate = inject(TranslateService);
  readonly #texts = inject(I18nService);
  readonly #currency = inject(CurrencyService);
  readonly #analytics = inject(Analytics);
  readonly #preparation = inject(SearchPreparation);
  readonly #booking = inject(BookingService);
  readonly #commit = inject(CommitService);
  readonly #reportFailure = injectFailureReport(searchFailure);
  readonly #reportRefusal = injectFailureReport({ toast: formToast });

  /** Fails for a code that the airline doesn't know. */
  async checkPromoCode(PromotionCode: string): Promise<void> {
    // The session comes first, because its id goes along as the `Signature`. Nothing is caught
    // here: if either request fails, the promise rejects and the caller has to deal with it.
    const { sessionId } = await firstValueFrom(this.#booking.getSessionBooking());
    await firstValueFrom(this.#commit.checkPromotionCode({ PromotionCode, Signature: sessionId }));
  }

  /** Resolves to false, and tells why, if a search has faults. `showCovidPopup` opens the declaration. */
  async check(search: FlightSearchRequest, showCovidPopup: () => void): Promise<boolean> {
    // Has to come before `validation`, which is given `isCovid` from the same store. Otherwise an
    // earlier declaration would still count for a search that needs none.
    if (!fliesInPandemic(search)) HealthDocStore.setCovid(false);
    const { faults, needsDeclaration } = validation(search, {
      isMember: this.#credentials.isAuthenticated(),
      title: this.#credentials.userDetails?.Title,
      isCovid: HealthDocStore.isCovid,
    });
    if (!faults.length && !needsDeclaration) return true;
    // The declaration goes before the faults: if a search has both, only the toast with the button
    // appears, and the faults have to wait for the next check.
    if (needsDeclaration) {
      this.#presentToastCovid(showCovidPopup);
    } else {
      // `instant` doesn't wait for translations, so the texts have to be there before the faults
      // are looked up.
      await this.#texts.complete();
      void this.#overlays.toast(faults.map((fault) => this.#text(fault)).join(', '), formToast);
    }
    return false;
  }

  /** Resolves to the schedule page's hand-over, if possible. Reports a failed search only if `isAwaited`. */
  async prepare(search: FlightSearchRequest, isAwaited = () => true): Promise<ScheduleHandover | undefined> {
    this.#currency.refreshRate();
    // Comes before the report, so a search that stops at a refused code isn't counted. One that
    // fails later, while its prices are fetched, is.
    if (!(await this.#checkPromoMileage(search))) return undefined;
    this.#report(search);
    const request = this.#withPackage(search);
    // Flights within a budget are sold without bundles.
    if (request.IsDUO) return scheduleHandover(request);
    try {
      // The `await` is needed: if the bare promise were returned, its failure would pass by the
      // `catch` and reach the caller.
      return await firstValueFrom(this.#preparation.prepareSearch(request));
    } catch (failure) {
      if (isAwaited()) this.#reportFailure(failure);
      return undefined;
    }
  }

  /** The women's package has a code for each size of a party. */
  #withPackage(search: FlightSearchRequest): FlightSearchRequest {
    // Gives a falsy value for another request type, for a guest, or if `womensPromotion` finds no
    // code; the search then keeps its own `PromoCode`. Otherwise the code goes into a copy, so the
    // caller's search stays as it was. A member's 'Hjn' search for two adults with the code '' is
    // sent with 'UTQA03', for example.
    const promotion =
      search.RequestType === 'Hjn' && this.#credentials.isAuthenticated() && womensPromotion(search);
    return promotion ? { ...search, PromoCode: promotion } : search;
  }

  /** Whether the travel fair takes its code, if the search has one. */
  async #checkPromoMileage({ HxfrPromoCode, Date }: FlightSearchRequest): Promise<boolean> {
    // Without a code, or for a guest, nothing is asked and the search goes on. `Date` is the day
    // of departure here and hides the global `Date` in this method.
    if (!HxfrPromoCode || !this.#credentials.isAuthenticated()) return true;
    try {
      await firstValueFrom(this.#commit.checkHxfrPromo({ promoCode: HxfrPromoCode, dot: Date }));
      void this.#overlays.toast('Success applied HXFR Promocode', formToast);
      return true;
    } catch (failure) {
      // Whatever fails counts as a refusal, be it the answer or the connection, and `prepare` then
      // stops.
      this.#reportRefusal(failure);
      return false;
    }
  }

  /**
   * By the time the button is tapped, `check` has resolved to false and the search has ended. The
   * declaration doesn't resume it: the traveller has to search again.
   */
  #presentToastCovid(handler: () => void): void {
    void this.#overlays.toast('covid19.search', {
      duration: 10_000,
      buttons: [{ text: 'covid19.health_check', role: 'confirm', handler }],
    });
  }

  /**
   * Without a return flight, the day of departure is sent as `arrival_date` too. Two adults and a
   * child count as 3 passengers. `is_new` depends on the guest road's recent flights, even if a
   * member searches.
   */
  #report(search: FlightSearchRequest): void {
    this.#analytics.track(search.IsDUO ? 'Flight Search DUO' : 'Flight Search', {
      departure_date: search.Date,
      arrival_date: search.Trip === 'RoundTrip' ? search.ReturnDate : search.Date,
      departure_city: search.Departure,
      arrival_city: search.Arival,
      // Spelled as in the airline's reports.
      total_passangers: search.Adult + search.Child,
      trip: search.Trip,
      is_new: !guestRoad.sale.recentFlights.all.length,
    });
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
