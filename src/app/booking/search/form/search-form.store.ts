import { computed, DestroyRef, inject, Injectable, Injector, type Provider, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FlightPackageOption } from 'contract/availability';
import { Subject } from 'rxjs';
import { BundlingService } from '../../../api/bundling.service';
import { TypeCabin } from '../../../core/constants/type-cabin';
import { Logger } from '../../../core/log/logger';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectStillHere } from '../../../core/routing/still-here';
import { HealthDocStore } from '../../../core/storage/health-doc-store';
import { I18nService } from '../../../core/texts/i18n.service';
import {
  emptySearch,
  type FlightSearchRequest,
  type Trip,
} from '../../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { byBudget, firstBudget } from '../rules/budget';
import {
  hasChoiceOfPurpose,
  inPremiumClass,
  reversed,
  withDates,
  withDestination,
  withOrigin,
  withPurpose,
  withTrip,
} from '../rules/search-choices';
import { BookingSheets } from '../sheets/booking-sheets.service';
import { formToast } from './form-toast';
import { PromoCodeStore } from './promo-code.store';

const log = new Logger('SearchFormStore');

/** For the page or sheet that places the search form. */
export function provideSearchForm(): Provider {
  return [SearchFormStore, PromoCodeStore, BookingSheets];
}

/**
 * A search while it is being filled in. Its host starts it and listens to `onSearch`. Every choice makes a new
 * record, so the one that it started from stays as it was.
 */
@Injectable()
export class SearchFormStore {
  readonly #sheets = inject(BookingSheets);
  readonly #promo = inject(PromoCodeStore);
  readonly #bundling = inject(BundlingService);
  readonly #overlays = inject(Overlays);
  readonly #texts = inject(I18nService);
  readonly #pageState = inject(PageStateService);
  readonly #watchPage = injectStillHere();
  readonly #injector = inject(Injector);
  readonly #host = inject(DestroyRef);
  readonly #search = signal(emptySearch());
  readonly #isDuo = signal(false);
  readonly #starts = signal(0);
  readonly #searching = new OneAtATime();
  readonly #searched = new Subject<void>();
  #bundlingList: FlightPackageOption[] = [];
  #isClosed = false;

  readonly requestBooking = this.#search.asReadonly();
  /** Looks for flights within a budget: from one place to anywhere, there only. */
  readonly isDuo = this.#isDuo.asReadonly();
  /** Changes with every `start`. */
  readonly starts = this.#starts.asReadonly();
  readonly isLoading = this.#searching.isRunning;
  readonly isRouteFilled = computed(() => {
    const { Departure, Arival } = this.#search();
    return !!Departure && (this.isDuo() || !!Arival);
  });
  /** The hand-over for the schedule page is in the page state. */
  readonly onSearch = this.#searched.asObservable();

  start(search: FlightSearchRequest, isDuo: boolean): void {
    this.#starts.update((starts) => starts + 1);
    this.#promo.reset();
    this.#search.set(search);
    this.showKind(isDuo);
    this.#loadBundles();
  }

  /** The host is on its way out: a search that is still running hands nothing over. */
  close(): void {
    this.#isClosed = true;
  }

  /** Changes between the two forms. The one by budget always opens with the same amount. */
  showKind(isDuo: boolean): void {
    this.#isDuo.set(isDuo);
    if (isDuo) this.change({ MaxBudget: firstBudget });
  }

  change(changes: Partial<FlightSearchRequest>): void {
    this.#search.update((search) => ({ ...search, ...changes }));
  }

  selectJourneyType(trip: Trip): void {
    this.#take(withTrip, trip);
  }

  async showOrigin(): Promise<void> {
    const { data } = await this.#sheets.station({ Type: 'ORIGIN' });
    this.#take(withOrigin, data);
  }

  async showDestination(): Promise<void> {
    const OriginCode = this.#search().Departure;
    const isAwaited = this.#whileHere();
    const { role, data } = await this.#sheets.station({ Type: 'DESTINATION', OriginCode });
    if (role === 'errorORI') void this.#say('page.book.label.error_origin');
    this.#take(withDestination, data);
    if (isAwaited()) await this.changeFlightPurpose();
  }

  switchJourney(): void {
    const back = reversed(this.#search());
    if (back) this.#search.set(back);
    else void this.#say('page.book.label.error_dest');
  }

  async showCalendar(): Promise<void> {
    if (this.isDuo()) this.selectJourneyType('OneWay');
    const search = this.#search();
    const answer = await this.#sheets.dates({
      Type: search.Trip,
      DepartureDate: search.Date,
      ReturnDate: search.ReturnDate,
      departStation: search.Departure,
      // A budget has no destination, whatever the other form held.
      arrivalStation: this.isDuo() ? null : search.Arival,
      IsDUO: this.isDuo(),
    });
    this.#take(withDates, answer);
  }

  async showPaxSelect(): Promise<void> {
    const party = await this.#sheets.party(this.#search());
    if (party) this.change(party);
  }

  async changeFlightPurpose(): Promise<void> {
    if (hasChoiceOfPurpose(this.#search())) this.#take(withPurpose, await this.#sheets.jeddahModal());
  }

  showPromoCodeInput(): Promise<void> {
    const isHere = this.#whileHere();
    return this.#promo.ask(() => isHere() && !this.isLoading());
  }

  /** The health declaration. Whoever gives it is offered the premium class next. */
  async showCovidPopup(): Promise<void> {
    const isDeclared = await this.#sheets.healthDeclaration();
    HealthDocStore.setCovid(isDeclared);
    if (!isDeclared || this.#search().Class === TypeCabin.CE) return;
    if (await this.#sheets.showCrestlineAlert()) this.#search.update(inPremiumClass);
  }

  async searchFlight(): Promise<void> {
    const isAwaited = this.#whileHere();
    await this.#searching.run(async () => {
      // Fetched now, because no first page needs it.
      const [{ SearchLaunch }, promoCode] = await Promise.all([
        import('./search-launch.service'),
        this.#promo.outcome(),
      ]);
      if (!isAwaited()) return;
      const launch = this.#injector.get(SearchLaunch);
      const filled = { ...this.#search(), PromoCode: promoCode ?? this.#search().PromoCode };
      const search = this.isDuo() ? byBudget(filled) : filled;
      if (!(await launch.check(search, () => void this.showCovidPopup()))) return;
      const handover = await launch.prepare(search, isAwaited);
      // Whoever has gone elsewhere may be using the page state there.
      if (!handover || !isAwaited()) return;
      this.#pageState.replace(SCHEDULE_HANDOVER, { ...handover, bundlingList: this.#bundlingList });
      this.#searched.next();
    });
  }

  /** No search waits for them. Without them, the flights are offered with the two packages of every search. */
  #loadBundles(): void {
    this.#bundling
      .getBundlingList()
      .pipe(takeUntilDestroyed(this.#host))
      .subscribe({
        next: (bundles) => (this.#bundlingList = bundles),
        error: (failure) => log.error(failure),
      });
  }

  /** Applies a rule to a picker's answer, if there was one. */
  #take<Answer>(
    rule: (search: FlightSearchRequest, answer: Answer) => FlightSearchRequest,
    answer: Answer | undefined,
  ): void {
    if (answer) this.#search.update((search) => rule(search, answer));
  }

  /** Tells later on whether the traveller is still at this form. Ionic keeps a page that was left. */
  #whileHere(): () => boolean {
    const [start, isStillHere] = [this.starts(), this.#watchPage()];
    return () => !this.#isClosed && this.starts() === start && isStillHere();
  }

  async #say(key: string): Promise<void> {
    await this.#texts.complete();
    await this.#overlays.toast(key, formToast);
  }
}
