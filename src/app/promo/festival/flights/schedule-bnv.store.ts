/*
 * Holds the state of the festival's flight list and sells the chosen flights. A single hand-over
 * signal feeds the rest: the schedules are computed from it, and the expanded direction, the order
 * and the choice are linked to the schedules, so they start afresh with new ones. enter() finds
 * the hand-over and passes it to #show(), which also looks up the promotions; leave() stops that
 * lookup. changeDate() and next() call the airline, and check after the answer whether the visit
 * in which they began is still on, so that a late answer can't move a traveller who has left.
 */
import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { combineLatest, firstValueFrom, of, Subscription, switchMap } from 'rxjs';
import { BookingService } from '../../../api/booking.service';
import { PromoService } from '../../../api/promo.service';
import { PromotionFinder } from '../../../booking/schedule/find/promotion-finder.service';
import { isInTime } from '../../../booking/schedule/rules/in-time';
import { inTravelOrder } from '../../../booking/schedule/rules/journey-list';
import { noPromotions } from '../../../booking/schedule/rules/promotions';
import { explainFailure } from '../../../booking/schedule/sale/explain-failure';
import { sellFlightsRequest } from '../../../booking/schedule/sale/sale';
import { Logger } from '../../../core/log/logger';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { endForwardOnChange } from '../../../core/routing/way-forward';
import { CredentialsService } from '../../../core/session/credentials.service';
import { sessionStore } from '../../../core/session/session-storage';
import { Visit } from '../../../core/visit';
import { RecentFlightList } from '../../../travel/flights/recent-flights';
import { unknownWeather } from '../../../travel/search/trip-weather';
import { FESTIVAL_FLIGHTS, FESTIVAL_SELECTION, type FestivalFlights, festivalPages } from '../handovers';
import { festivalKey, type ListedFlight, listFlights, type SortOrder } from './flight-list';

const log = new Logger('ScheduleCustomerComponent');

/** The package of every festival flight. */
const economyPackage = 'ECO';
const saleTerms = { details: () => ({ IsMiles: false, UseTrailMiles: false }), sendsTimes: true };
/**
 * Belongs to the module rather than to the store, so the same list serves each new instance of the
 * page.
 */
const recentFlights = new RecentFlightList(sessionStore.festivalFlights.key);

/** The flights that a festival ticket is good for: one is chosen for each direction, then they are sold together. */
@Injectable()
export class ScheduleBnvStore {
  readonly #pageState = inject(PageStateService);
  readonly #booking = inject(BookingService);
  readonly #credentials = inject(CredentialsService);
  readonly #promotionFinder = inject(PromotionFinder);
  readonly #promoService = inject(PromoService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  /**
   * Both changeDate() and next() run through this, so isLoading covers a search as well as a sale.
   */
  readonly #running = new OneAtATime();
  readonly #visit = new Visit();
  readonly #handover = signal<FestivalFlights | undefined>(undefined);
  readonly #promotions = signal(noPromotions());
  /**
   * Begins as the closed, empty subscription, so the first #show() can unsubscribe without a
   * check.
   */
  #lookups = Subscription.EMPTY;

  readonly isLoading = this.#running.isRunning;
  readonly claim = computed(() => this.#handover()?.datastorage);
  readonly search = computed(() => this.#handover()?.requestBooking);
  readonly weather = computed(() => this.#handover()?.weatherData ?? unknownWeather());
  /**
   * The linked signals below reset when this value changes. Setting the very same hand-over object
   * again doesn't recompute it, so the choice and the order survive that.
   */
  readonly schedules = computed(() => inTravelOrder(this.#handover()?.scheduleBooking.schedules ?? []));
  /** The expanded direction, if any. New flights begin with the first. */
  readonly open = linkedSignal({
    source: this.schedules,
    // Stays 0 even if there are no schedules, so whoever uses it as an index must expect to find
    // nothing, as dateQuestion() does.
    computation: (): number | undefined => 0,
  });
  readonly #order = linkedSignal({
    source: this.schedules,
    computation: (): SortOrder | undefined => undefined,
  });
  /** The keys of the chosen journeys by direction. A new list of flights clears them. */
  readonly #taken = linkedSignal({
    source: this.schedules,
    computation: (): Readonly<Record<number, string>> => ({}),
  });

  /** Whether free rapid tests come with a direction. */
  readonly #freeTests = toSignal(
    toObservable(this.schedules).pipe(
      switchMap((schedules) =>
        schedules.length
          ? combineLatest(
              schedules.map(({ departureDate, departureStation }) =>
                this.#promoService.isFlashSaleRapidTest(departureDate, departureStation),
              ),
            )
          : of([]),
      ),
    ),
    { initialValue: [] },
  );
  /**
   * Unlike #freeTests, this is one answer for the schedules as a whole. switchMap drops the
   * pending answer for earlier schedules, and the value is false until the first answer.
   */
  readonly hasFreeTest = toSignal(
    toObservable(this.schedules).pipe(
      switchMap((schedules) => this.#promoService.isShceduleHavePromoRapid(schedules)),
    ),
    { initialValue: false },
  );

  readonly directions = computed(() =>
    this.schedules().map((schedule, place, { length }) => {
      // The rows are built again whenever the promotions or the order change. Two schedules make
      // both directions part of a round trip; a single one is one way.
      const flights = listFlights(schedule, {
        place,
        isRoundTrip: length > 1,
        promotions: this.#promotions(),
        order: this.#order(),
      });
      // Looks the choice up by its key rather than keeping the row, so it survives sorting and
      // gets the latest promotions.
      const taken = flights.find(({ item }) => item.journey.journeySellKey === this.#taken()[place]);
      // #freeTests has the order of the schedules, but is empty until each direction has its
      // answer. Until then the lookup gives undefined, which `!!` turns into false.
      return { schedule, flights, taken, hasFreeTest: !!this.#freeTests()[place] };
    }),
  );
  /**
   * Directions without a choice are left out, so this can be shorter than the schedules. With only
   * the second flight chosen it has one key, at index 0.
   */
  readonly keySelected = computed(() =>
    this.directions().flatMap(({ schedule, taken }) => (taken ? [festivalKey(taken, schedule)] : [])),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.leave());
    endForwardOnChange(this.#taken);
  }

  /** Call it at every entry. A later step's hand-over for these flights is kept, for the way forward. */
  enter(): void {
    this.#visit.begin();
    const sold = this.#pageState.peek(FESTIVAL_SELECTION);
    // Prefers the page state, then the flights already on this page, and last those that a sold
    // selection carries along. With none of them there is nothing to list, and the traveller goes
    // back to the search.
    const left = this.#pageState.read(FESTIVAL_FLIGHTS) ?? this.#handover() ?? sold.chosenFrom;
    if (!left) return void this.#navigation.navigateBack(festivalPages.search);
    // Compared by reference: next() puts the same requestBooking object into the selection and its
    // chosenFrom. If they match, the selection was sold from these flights and stays in the page
    // state; otherwise the flights take its place.
    if (sold.requestBooking !== left.requestBooking) this.#pageState.replace(FESTIVAL_FLIGHTS, left);
    this.#show(left);
  }

  leave(): void {
    this.#visit.end();
    this.#lookups.unsubscribe();
  }

  toggle(place: number): void {
    // At most one direction is expanded. With 0 open, toggle(1) opens 1, and a second toggle(1)
    // collapses it.
    this.open.update((open) => (open === place ? undefined : place));
  }

  /** Chooses a flight, and expands the next direction. After the last, all are collapsed. */
  take(place: number, { item }: ListedFlight): void {
    this.#taken.update((taken) => ({ ...taken, [place]: item.journey.journeySellKey }));
    // For a round trip, place 1 sets 2, which matches no direction. dateQuestion() then asks for a
    // flight to be expanded first.
    this.open.set(place + 1);
  }

  sort(order: SortOrder): void {
    this.#order.set(order);
  }

  /** Returns the inputs for the sheet of other days, or tells the traveller why it can't be opened. */
  dateQuestion() {
    // With everything collapsed, -1 finds no schedule, so the second message below applies.
    const direction = this.schedules()[this.open() ?? -1];
    if (!this.#handover()?.isCanChangeDate) return this.#say('page.book.label.sched_date');
    if (!direction) return this.#say('page.book.label.sched_flight');
    return {
      // Compares the stations, since the return may be listed first.
      IdxSchedule: direction.departureStation === this.search()?.Departure ? 0 : 1,
      Request: this.search(),
      FinalTax: direction.finalPriceForeignTax,
    };
  }

  /** Searches on another day. Keeps the old search and its flights until the airline has answered. */
  async changeDate(IdxSchedule: number, date: string): Promise<void> {
    const handover = this.#handover();
    if (!handover) return;
    const isHere = this.#visit.watch();
    // A new object, so the current search stays as it is if the request fails. For a one-way trip,
    // index 0 and 2030-05-15 set both Date and ReturnDate to that day; for a round trip, index 1
    // changes ReturnDate alone.
    const requestBooking = {
      ...handover.requestBooking,
      ...(IdxSchedule ? { ReturnDate: date } : { Date: date }),
      ...(handover.requestBooking.Trip === 'OneWay' && { ReturnDate: date }),
    };
    await this.#running.run(async () => {
      try {
        const scheduleBooking = await firstValueFrom(
          this.#booking.GetAvailabilityWithBundling(requestBooking),
        );
        // After leaving, the answer is dropped before it can touch the page state, which may
        // belong to another step by now.
        if (!isHere()) return;
        const found = { ...handover, requestBooking, scheduleBooking };
        this.#pageState.replace(FESTIVAL_FLIGHTS, found);
        this.#show(found);
      } catch (failure) {
        log.error('No flights on another day', failure);
        if (isHere()) explainFailure(this.#overlays, failure);
      }
    });
  }

  async next(): Promise<void> {
    const handover = this.#handover();
    const chosen = this.directions().flatMap(({ schedule, taken }) => (taken ? [{ schedule, taken }] : []));
    const last = chosen.at(-1);
    // One choice out of two directions stops here, as 1 < 2. The check of `last` is needed for an
    // empty list, where 0 < 0 would let the sale go on.
    if (!handover || !last || chosen.length < this.schedules().length)
      return this.#say('page.book.label.sched_flight');
    if (!isInTime(chosen.map(({ taken }) => taken.item.info))) return this.#say('schedule.too_early', 5000);
    const { requestBooking, datastorage } = handover;
    const keySelected = this.keySelected();
    // On a round trip these are the cities of the later direction, since the schedules are in
    // travel order.
    const { cityOrigin: originCity, cityDestination: destCity } = last.schedule.info;
    const flightData = { originCity, destCity, flightType: last.taken.item.info.flightType };
    const isHere = this.#visit.watch();
    await this.#running.run(async () => {
      // Removes the hand-over of an earlier sale: its session is emptied, and "forward" must not lead to it.
      this.#pageState.replace(FESTIVAL_FLIGHTS, handover);
      try {
        // Written into the hand-over's own requestBooking instead of a copy. The selection and
        // chosenFrom thus share one object, which enter() relies on.
        requestBooking.Signature = await this.#sell(handover, keySelected);
      } catch (failure) {
        log.error('Not sold', failure);
        if (isHere()) explainFailure(this.#overlays, failure);
        return;
      }
      // Comes before the check of the visit: the flights are sold even if the traveller has left
      // meanwhile, so they are remembered either way.
      recentFlights.add({ requestBooking, keySelected, flightData });
      if (!isHere()) return;
      this.#pageState.replace(FESTIVAL_SELECTION, {
        ...{ requestBooking, keySelected, flightData, datastorage },
        chosenFrom: handover,
        flightsPage: festivalPages.flights,
      });
      await this.#navigation.navigateForward(festivalPages.passengers);
    });
  }

  /**
   * Sends one package for each key, in the same order. A failed request rejects the promise, which
   * next() catches.
   */
  #sell({ requestBooking: search }: FestivalFlights, keys: ReturnType<typeof festivalKey>[]) {
    const request = sellFlightsRequest(
      {
        search,
        keys,
        packages: keys.map(() => economyPackage),
        buyer: this.#credentials.guestFirstCredentials,
      },
      saleTerms,
    );
    return firstValueFrom(this.#booking.SellFlights(request));
  }

  #show(handover: FestivalFlights): void {
    // Must be worked out before the signal is set, or the hand-over would be compared with itself.
    // For the same flights, the lookup starts from the promotions already known.
    const isNew = handover.scheduleBooking !== this.#handover()?.scheduleBooking;
    this.#handover.set(handover);
    // Otherwise, a late answer for the earlier flights could overwrite the promotions of the new
    // ones.
    this.#lookups.unsubscribe();
    this.#lookups = this.#promotionFinder
      .getAvailablePromo(
        handover.requestBooking,
        { returnRetries: 2, bxv: 'Bxv' },
        isNew ? noPromotions() : this.#promotions(),
      )
      .subscribe((promotions) => this.#promotions.set(promotions));
  }

  /**
   * Returns undefined so that callers can show a message and give up in a single return statement.
   */
  #say(text: string, duration = 2000): undefined {
    void this.#overlays.toast(text, { duration });
  }
}
