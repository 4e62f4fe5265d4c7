import { computed, inject, Injectable, type Provider } from '@angular/core';
import { rxResource } from '@angular/core/rxjs-interop';
import type { AvailabilityResponse } from 'contract/availability';
import type { BnvClaim } from 'contract/promo';
import { catchError, EMPTY, firstValueFrom, lastValueFrom, of, Subject } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { isRefusal } from '../../../api/failures';
import { RouteService } from '../../../api/route.service';
import { directionsOf } from '../../../booking/schedule/rules/journey-list';
import { SearchDraft } from '../../../booking/search/form/search-draft';
import { SearchLaunch } from '../../../booking/search/form/search-launch.service';
import { cabinFields, withPossibleReturn } from '../../../booking/search/rules/search-choices';
import { nameStations } from '../../../booking/search/rules/search-link';
import { BookingSheets } from '../../../booking/search/sheets/booking-sheets.service';
import { ChoiceSheets } from '../../../booking/search/sheets/choice-sheets.service';
import { errorBody, refusedWithReason } from '../../../core/http/api-error-body';
import { CurrencyService } from '../../../core/money/currency.service';
import { OneAtATime } from '../../../core/one-at-a-time';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectEntryState } from '../../../core/routing/entry-state';
import { injectStillHere } from '../../../core/routing/still-here';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import type { SearchEntryState } from '../../../travel/search/search-handover';
import { unknownWeather } from '../../../travel/search/trip-weather';
import { TripWeatherFinder } from '../../../travel/search/trip-weather-finder.service';
import { FESTIVAL_CLAIM, FESTIVAL_FLIGHTS } from '../handovers';
import { FestivalSession } from '../session';

const tryLater = 'page.cargo.insurance.error.tryagainlater';

/** A ticket is for one adult, in the class that the festival has paid for. */
function festivalSearch(): FlightSearchRequest {
  return {
    ...emptySearch(),
    Departure: 'CGK',
    DepartDesc: 'Jakarta (Cengkareng)',
    Arival: 'SUB',
    ArrDesc: 'Surabaya',
    PromoCode: null,
    ...cabinFields('NR'),
    FareClass: 'V',
    FlightPurpose: undefined,
  };
}

/** For the page or sheet that places the festival's search form. */
export function provideFestivalSearch(): Provider {
  return [
    FestivalSearchStore,
    { provide: SearchDraft, useExisting: FestivalSearchStore },
    BookingSheets,
    ChoiceSheets,
  ];
}

/** The search for a festival ticket's flights. Its host starts it and listens to `onSearch`. */
@Injectable()
export class FestivalSearchStore extends SearchDraft {
  readonly #choices = inject(ChoiceSheets);
  readonly #launch = inject(SearchLaunch);
  readonly #booking = inject(BookingService);
  readonly #routes = inject(RouteService);
  readonly #currency = inject(CurrencyService);
  readonly #session = inject(FestivalSession);
  readonly #pageState = inject(PageStateService);
  readonly #entry = injectEntryState<SearchEntryState>();
  readonly #weatherFinder = inject(TripWeatherFinder);
  readonly #watchPage = injectStillHere();
  readonly #searching = new OneAtATime();
  readonly #searched = new Subject<void>();
  #claim?: BnvClaim;
  #isClosed = false;

  readonly isLoading = this.#searching.isRunning;
  readonly onSearch = this.#searched.asObservable();

  readonly #found = rxResource({
    // Only the stations: other changes don't affect the weather.
    params: () => `${this.search().Departure} ${this.search().Arival ?? ''}`,
    stream: ({ params }) => {
      const [Departure = '', Arival = ''] = params.split(' ');
      return this.#weatherFinder.find({ Departure, Arival });
    },
  });
  readonly weather = computed(() => this.#found.value() ?? unknownWeather());

  constructor() {
    super();
    this.search.set(festivalSearch());
  }

  start(claim: BnvClaim): void {
    this.#claim = claim;
  }

  /** Call it at every entry of the page. A teaser that has opened it may have passed a route and dates. */
  async enter(): Promise<void> {
    this.#found.reload();
    if (this.#entry.take('triggerCovidPopUp')) void this.declareHealth();
    // Taken only once: after a return from the flights, the form stays as it was left.
    const bestfare = this.#entry.take('bestfare');
    if (!bestfare) return;
    const { fromCode, toCode, date, returnDate, trip } = bestfare;
    if (fromCode && toCode) {
      const stations = await this.#searching.run(() =>
        firstValueFrom(this.#routes.getOriginRoute().pipe(catchError(() => of([])))),
      );
      const search = { ...this.search(), Departure: fromCode, DepartDesc: '', Arival: toCode, ArrDesc: '' };
      nameStations(search, stations ?? []);
      this.search.set(search);
    }
    this.search.update((search) =>
      withPossibleReturn({
        ...search,
        ...(date && { Date: date }),
        ...(returnDate && { ReturnDate: returnDate }),
        ...(trip && { Trip: trip }),
      }),
    );
  }

  /** Call it when the host closes. The result of a running search is then dropped. */
  close(): void {
    this.#isClosed = true;
  }

  async showClass(): Promise<void> {
    const ProductClass = await this.#choices.cabinClass(this.search().ProductClass ?? 'NR', false);
    if (ProductClass) this.change(cabinFields(ProductClass));
  }

  showCurrency(): void {
    void this.#choices.currency();
  }

  async searchFlight(): Promise<void> {
    const isHere = this.#watchPage();
    const claim = this.#claim;
    await this.#searching.run(async () => {
      if (!this.search().Arival) return this.say('page.book.label.error_dest');
      if (!claim || !(await this.#launch.check(this.search(), () => void this.declareHealth()))) return;
      if (!isHere()) return;
      this.#currency.refreshRate();
      // Removes the earlier hand-over: its session is cleared next, and "forward" must not lead to it.
      this.#pageState.replace(FESTIVAL_CLAIM, claim);
      const Signature = await lastValueFrom(this.#session.emptySession(claim).pipe(catchError(() => EMPTY)), {
        defaultValue: undefined,
      });
      if (Signature === undefined) return this.say(tryLater);
      const requestBooking = { ...this.search(), Signature };
      const scheduleBooking = await this.#findFlights(requestBooking);
      // If the traveller has left, another page may be using the page state.
      if (!scheduleBooking || this.#isClosed || !isHere()) return;
      this.#pageState.replace(FESTIVAL_FLIGHTS, {
        requestBooking,
        scheduleBooking,
        isCanChangeDate: true,
        weatherData: this.weather(),
        datastorage: claim,
      });
      this.#searched.next();
    });
  }

  /** Resolves to undefined after telling of a failure, which doesn't mean that there are no flights. */
  async #findFlights(search: FlightSearchRequest): Promise<AvailabilityResponse | undefined> {
    try {
      const answer = await firstValueFrom(this.#booking.GetAvailabilityWithBundling(search));
      return { schedules: directionsOf(answer, search.Trip) };
    } catch (failure) {
      const { statusCode, statusMessage } = errorBody(failure);
      const hasReason = statusCode === refusedWithReason;
      if (!hasReason && isRefusal(failure)) return { schedules: [] };
      await this.say(hasReason ? (statusMessage ?? '') : tryLater);
      return undefined;
    }
  }
}
