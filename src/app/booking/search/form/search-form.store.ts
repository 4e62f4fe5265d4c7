import { computed, DestroyRef, inject, Injectable, Injector, type Provider, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { FlightPackageOption } from 'contract/availability';
import { Subject } from 'rxjs';
import { BundlingService } from '../../../api/bundling.service';
import { TypeCabin } from '../../../core/constants/type-cabin';
import { Logger } from '../../../core/log/logger';
import { OneAtATime } from '../../../core/one-at-a-time';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectStillHere } from '../../../core/routing/still-here';
import type { FlightSearchRequest, Trip } from '../../../travel/search/flight-search-request';
import { SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { byBudget, firstBudget } from '../rules/budget';
import type { CalendarFlightData } from '../rules/date-choice';
import { cabinFields, hasChoiceOfPurpose, withPurpose, withTrip } from '../rules/search-choices';
import { BookingSheets } from '../sheets/booking-sheets.service';
import { PromoCodeStore } from './promo-code.store';
import { SearchDraft } from './search-draft';

const log = new Logger('SearchFormStore');

/** The providers for a page or sheet with a search form. */
export function provideSearchForm(): Provider {
  return [
    SearchFormStore,
    { provide: SearchDraft, useExisting: SearchFormStore },
    PromoCodeStore,
    BookingSheets,
  ];
}

/** A search while it is being filled in. Its host starts it and listens to `onSearch`. */
@Injectable()
export class SearchFormStore extends SearchDraft {
  readonly #promo = inject(PromoCodeStore);
  readonly #bundling = inject(BundlingService);
  readonly #pageState = inject(PageStateService);
  readonly #watchPage = injectStillHere();
  readonly #injector = inject(Injector);
  readonly #host = inject(DestroyRef);
  readonly #isDuo = signal(false);
  readonly #starts = signal(0);
  readonly #searching = new OneAtATime();
  readonly #searched = new Subject<void>();
  #bundlingList: FlightPackageOption[] = [];
  #isClosed = false;

  /** Whether the form searches by budget: one way, from one place to anywhere. */
  readonly isDuo = this.#isDuo.asReadonly();
  /** Changes with every `start`. */
  readonly starts = this.#starts.asReadonly();
  readonly isLoading = this.#searching.isRunning;
  readonly isRouteFilled = computed(() => {
    const { Departure, Arival } = this.search();
    return !!Departure && (this.isDuo() || !!Arival);
  });
  /** Emits when the hand-over for the schedule page is in the page state. */
  readonly onSearch = this.#searched.asObservable();

  start(search: FlightSearchRequest, isDuo: boolean): void {
    this.#starts.update((starts) => starts + 1);
    this.#promo.reset();
    this.search.set(search);
    this.showKind(isDuo);
    this.#loadBundles();
  }

  /** Called when the host closes. A search that is still running then hands nothing over. */
  close(): void {
    this.#isClosed = true;
  }

  /** Changes between the two forms. The one by budget always opens with the same amount. */
  showKind(isDuo: boolean): void {
    this.#isDuo.set(isDuo);
    if (isDuo) this.change({ MaxBudget: firstBudget });
  }

  selectJourneyType(trip: Trip): void {
    this.take(withTrip, trip);
  }

  override async showDestination(): Promise<void> {
    const isAwaited = this.#whileHere();
    await super.showDestination();
    if (isAwaited()) await this.changeFlightPurpose();
  }

  override showCalendar(): Promise<void> {
    if (this.isDuo()) this.selectJourneyType('OneWay');
    return super.showCalendar();
  }

  protected override calendarDetails(): Partial<CalendarFlightData> {
    const { Departure, Arival } = this.search();
    // A budget has no destination, whatever the other form held.
    return { departStation: Departure, arrivalStation: this.isDuo() ? null : Arival, IsDUO: this.isDuo() };
  }

  async showPaxSelect(): Promise<void> {
    const party = await this.sheets.party(this.#sent(this.search()));
    if (party) this.change(party);
  }

  async changeFlightPurpose(): Promise<void> {
    if (hasChoiceOfPurpose(this.search())) this.take(withPurpose, await this.sheets.jeddahModal());
  }

  showPromoCodeInput(): Promise<void> {
    return this.#promo.ask(this.#whileHere(), this.isLoading);
  }

  /** Asks for the health declaration. A traveller who gives it is then offered the premium class. */
  async showCovidPopup(): Promise<void> {
    if (!(await this.declareHealth()) || this.search().Class === TypeCabin.CE) return;
    if (await this.sheets.showCrestlineAlert()) this.change(cabinFields('CE'));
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
      const filled = { ...this.search(), PromoCode: promoCode ?? this.search().PromoCode };
      const search = this.#sent(filled);
      if (!(await launch.check(search, () => void this.showCovidPopup()))) return;
      const handover = await launch.prepare(search, isAwaited);
      // If the traveller has left, another page may be using the page state.
      if (!handover || !isAwaited()) return;
      this.#pageState.replace(SCHEDULE_HANDOVER, { ...handover, bundlingList: this.#bundlingList });
      this.#searched.next();
    });
  }

  /** The search as the visible form sends it. */
  #sent(search: FlightSearchRequest): FlightSearchRequest {
    return this.isDuo() ? byBudget(search) : search;
  }

  /** Loads the bundles. No search waits for them: without them, it offers only the two usual packages. */
  #loadBundles(): void {
    this.#bundling
      .getBundlingList()
      .pipe(takeUntilDestroyed(this.#host))
      .subscribe({
        next: (bundles) => (this.#bundlingList = bundles),
        error: (failure) => log.error(failure),
      });
  }

  /** Returns a function that tells whether the traveller is still at this form: Ionic keeps left pages. */
  #whileHere(): () => boolean {
    const [start, isStillHere] = [this.starts(), this.#watchPage()];
    return () => !this.#isClosed && this.starts() === start && isStillHere();
  }
}
