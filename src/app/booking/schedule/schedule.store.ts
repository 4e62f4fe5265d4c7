import { HttpErrorResponse } from '@angular/common/http';
import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { FlightPackageOption } from 'contract/availability';
import {
  catchError,
  delayWhen,
  finalize,
  from,
  map,
  type Observable,
  of,
  race,
  Subscription,
  switchMap,
  tap,
  timer,
} from 'rxjs';
import { isRefusal } from '../../api/failures';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectSheets } from '../../core/overlays/sheets';
import { injectInnerPage } from '../../core/routing/inner-page';
import { regularPackage } from '../../travel/fares/fares';
import { takesNoMoney } from '../../travel/flights/flight-selection';
import { RESCHEDULE_SEARCH, type RescheduleState } from '../../travel/flights/reschedule-state';
import { BOOKING_ROAD } from '../road';
import { cabinFields } from '../search/rules/search-choices';
import { tripInfoOf } from '../search/rules/stations';
import { type BudgetCandidate, BudgetFinder } from './find/budget-finder.service';
import { MilesBalances } from './find/miles-balances.service';
import { RouteExtras } from './find/route-extras.service';
import { StationNames } from './find/station-names';
import { isInTime } from './rules/in-time';
import { filterJourneys, type ScheduleFilterItem } from './rules/journey-filter';
import { journeyList, type ScheduleJourneyItem } from './rules/journey-list';
import { canPay, milesCost } from './rules/miles';
import { losesSeats, maySelect, offeredPackages, recordedPackage, startingPackage } from './rules/packages';
import { promotionFlags } from './rules/promotions';
import { acceptsPromotion } from './sale/accepts-promotion';
import { explainFailure } from './sale/explain-failure';
import { FlightSeller, type Selection } from './sale/flight-seller.service';
import { changesNothing, rescheduleEntry, tripAfter } from './sale/reschedule';
import { chooseJourney, type ChosenJourney } from './sale/sale';
import { ScheduleSearch } from './schedule-search.store';

const log = new Logger('ScheduleComponent');

/** Milliseconds for which a tap is visible before the page goes on. */
const stepDelay = 500;

/** The traveller's way through the flights that were found: one direction after the other, then the sale. */
@Injectable()
export class ScheduleStore {
  readonly #search = inject(ScheduleSearch);
  readonly #extras = inject(RouteExtras);
  readonly #balances = inject(MilesBalances).known;
  readonly #stations = inject(StationNames).stations;
  readonly #seller = inject(FlightSeller);
  readonly #router = inject(Router);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #road = inject(BOOKING_ROAD);
  /** The list of return flights. "Back" leaves it, unless a change of a booking is being sent. */
  readonly #returnStep = injectInnerPage(() => !this.isChangingBooking() && this.startOver());
  /** The step or the sale that a tap has begun. */
  #pending = Subscription.EMPTY;
  #isAlertFlightRegShown = false;

  /** The change of a booking that this search is for, if any. */
  readonly reschedule = computed(() => {
    const handover = this.#search.handover();
    return RESCHEDULE_SEARCH.isIn(handover) ? handover.reschedule : undefined;
  });
  /** The package whose fares are listed. */
  readonly offer = linkedSignal(() => startingPackage(this.#search.handover()));
  /** The journeys chosen for the directions before this one. */
  readonly chosen = linkedSignal({
    source: this.#search.handover,
    computation: (): readonly ChosenJourney[] => [],
  });
  /** The flight that was tapped, until its direction is done. */
  readonly taken = signal<ChosenJourney | undefined>(undefined);
  /** The trip so far, with that flight. */
  readonly selection = computed(() => {
    const taken = this.taken();
    return taken ? [...this.chosen(), taken] : this.chosen();
  });
  readonly isSelling = signal(false);
  /** Whether a change of a booking is being sent. Unlike a new sale, it takes effect at once. */
  readonly isChangingBooking = computed(() => this.isSelling() && !!this.reschedule());
  readonly isTurningBack = signal(false);

  readonly journeyIndex = computed(() => this.chosen().length);
  readonly direction = computed(() => this.#search.found().schedules.at(this.journeyIndex()));
  readonly availableFlightJourneyOriginal = computed(() => {
    const direction = this.direction();
    if (!direction) return [];
    return journeyList(direction, {
      code: this.offer().ssr,
      premiumExtra: this.#search.found().premiumExtra,
      isPaidInMiles: this.#search.requestBooking()?.UseTrailMiles,
    });
  });

  readonly #listed = computed(() => this.availableFlightJourneyOriginal().map(({ journey }) => journey));
  /** The packages on offer, each with its lowest price among the journeys that are listed. */
  readonly flightTypeSelectData = computed(() =>
    offeredPackages(this.#search.handover() ?? {}, this.offer(), this.#listed()),
  );

  /** The choices that the traveller saved last. */
  readonly filterSaved = signal<readonly ScheduleFilterItem[]>([]);
  /** Whether the filter applies. A new list is shown whole at first. */
  readonly #isFiltered = linkedSignal({
    source: this.availableFlightJourneyOriginal,
    computation: () => false,
  });
  readonly filter = computed(() => (this.#isFiltered() ? this.filterSaved() : []));
  readonly availableFlightJourney = computed(() =>
    filterJourneys(this.availableFlightJourneyOriginal(), this.filter()),
  );

  /** Whether there are flights, but only in other packages: the premium class isn't flown on every route. */
  readonly lacksPackage = computed(
    () =>
      this.offer().ssr !== regularPackage &&
      !!this.direction()?.journeys.length &&
      !this.availableFlightJourneyOriginal().length,
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => {
      this.letGo();
      this.leave();
    });
  }

  /** Called whenever the page is entered. */
  enter(): void {
    // Anything pending was begun by the step back that led here: the return to the first direction.
    if (this.#pending.closed) this.letGo();
    this.#isAlertFlightRegShown = false;
    this.#search.enter();
    if (!this.journeyIndex()) this.#returnStep.end();
    // Lists the way there again: with this flight, no other return would make the trip payable by card.
    else if (this.chosen().some(({ key }) => takesNoMoney(key))) this.startOver();
  }

  /**
   * Cancels what a tap has begun, except for the return to the first direction: the second of two quick steps
   * back begins it while the page is still being left for the next one.
   */
  leave(): void {
    if (!this.isTurningBack()) this.#pending.unsubscribe();
    this.#search.leave();
  }

  /** Cancels a tap that hasn't led on yet. */
  letGo(): void {
    this.#pending.unsubscribe();
    this.taken.set(undefined);
    this.isTurningBack.set(false);
  }

  setFilter(filter: readonly ScheduleFilterItem[]): void {
    this.filterSaved.set(filter);
    this.#isFiltered.set(true);
  }

  /** Lists another package. */
  onFlightTypeSelect(offer: FlightPackageOption): void {
    if (!maySelect(offer, this.chosen().at(0)?.offer)) return;
    this.letGo();
    this.offer.set(offer);
  }

  /** Starts the search again in economy. */
  searchEconomy(): void {
    const handover = this.#search.handover()!;
    const requestBooking = { ...handover.requestBooking, ...cabinFields('NR') };
    this.#search.restart({ ...handover, requestBooking, bundlingCode: regularPackage });
    this.#returnStep.end();
  }

  chooseJourney(item: ScheduleJourneyItem): void {
    const direction = this.direction();
    if (!direction || item.isFullyBooked || this.taken() || this.isTurningBack()) return;
    const { schedules } = this.#search.found();
    const flags = promotionFlags(
      item.info,
      this.journeyIndex(),
      schedules.length > 1,
      this.#search.promotions(),
    );
    const offer = recordedPackage(this.offer(), this.#listed());
    const taken = chooseJourney(item, direction, offer, flags, this.#road);
    const selection = [...this.chosen(), taken];
    const trip = selection.map(({ flight }) => flight.flightInfo);
    const change = this.reschedule();
    if (change && changesNothing(selection, change.selectedToRemoveFlight))
      return this.#say('schedule.same_flights', 5000);
    if (!isInTime(tripAfter(trip, change?.journeys))) return this.#say('schedule.too_early', 5000);
    this.taken.set(taken);
    this.#search.keep(this.#milesCost());
    this.#pending = from(this.#accepts(taken))
      .pipe(delayWhen((accepts) => timer(accepts ? stepDelay : 0)))
      .subscribe((accepts) => {
        if (accepts) this.#goOn();
        else this.taken.set(undefined);
      });
  }

  chooseJourneyDUO(candidate: BudgetCandidate): void {
    if (!candidate.item || this.taken()) return;
    this.#search.narrowTo(candidate);
    this.chooseJourney(candidate.item);
  }

  /** Back to the first direction, with nothing chosen. */
  startOver(): void {
    this.#pending.unsubscribe();
    this.isTurningBack.set(true);
    this.#pending = timer(stepDelay).subscribe(() => {
      this.chosen.set([]);
      this.#returnStep.end();
      this.onFlightTypeSelect(startingPackage(this.#search.handover()));
      this.#extras.getFareComparison(this.#search.requestBooking()!);
    });
  }

  /** Sells what is chosen, or puts it into the booking whose flights are being changed. */
  next(): void {
    if (this.isSelling()) return;
    const { schedules, premiumExtra } = this.#search.found();
    const [departure, ...others] = this.selection();
    if (!departure || this.selection().length < schedules.length)
      return this.#say(this.#road.sale.incomplete);
    const search = this.#search.requestBooking()!;
    const selection: Selection = {
      search,
      chosen: [departure, ...others],
      premiumExtra,
      miles: {},
    };
    const change = this.reschedule();
    if (change) return this.#rescheduleNext(selection, change);
    const miles = this.#milesCost();
    if (canPay(miles, this.#balances())) return this.#sell({ ...selection, miles });
    this.taken.set(undefined);
    this.#say('redeem.message.pointExceed');
  }

  #goOn(): void {
    if (this.selection().length >= this.#search.found().schedules.length) return this.next();
    this.chosen.set(this.selection());
    this.taken.set(undefined);
    void this.#returnStep.open();
    this.#extras.getFareComparison(this.#search.requestBooking()!);
  }

  #milesCost() {
    const journeys = this.selection().map(({ flight }) => flight.journey);
    return milesCost(this.#search.requestBooking()!, journeys);
  }

  #sell(selection: Selection): void {
    const { search } = selection;
    // Teasers and flights within a budget say where a trip leads, and not whether it takes a passport.
    // Most searches know it from their stations, so a list that fails or hangs mustn't prevent the sale.
    const sale = race(this.#stations, timer(5000).pipe(map(() => []))).pipe(
      catchError(() => of([])),
      switchMap((stations) => {
        search.TripInfo = tripInfoOf(search, stations);
        return this.#seller.sell(selection);
      }),
    );
    this.#run(sale, (failure) => {
      const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
      const { message, page } = this.#road.sale.afterFailure(status);
      explainFailure(this.#overlays, failure, message);
      if (page) void this.#router.navigateByUrl(page);
    });
  }

  #rescheduleNext(selection: Selection, change: RescheduleState): void {
    const flightReplaces = change.selectedToRemoveFlight;
    const answer = this.#sheets.open(
      import('./sheets/reschedule-info-modal.component').then((m) => m.RescheduleInfoModalComponent),
      { flightReplaces, flightNew: selection.chosen.map(({ flight }) => rescheduleEntry(flight)) },
      { backdropDismiss: false, cssClass: flightReplaces.length > 1 ? 'tall' : 'medium' },
    );
    // If the sheet can't be fetched, which `TellUnfetched` says, the flight can be chosen again.
    const sheet = from(answer).pipe(tap({ error: () => this.taken.set(undefined) }));
    this.#pending = sheet.subscribe(({ role }) => {
      if (role === 'confirm')
        this.#run(this.#seller.processReschedule(selection, change), (failure) => {
          explainFailure(this.#overlays, failure);
          if (isRefusal(failure)) this.#pending = this.#seller.leaveIfOver(selection, change).subscribe();
        });
      else this.startOver();
    });
  }

  /** After a failure, the flight can be chosen again, and after an end without a value. */
  #run(sale: Observable<unknown>, explain: (failure: unknown) => void): void {
    this.isSelling.set(true);
    this.#pending = sale.pipe(finalize(() => this.isSelling.set(false))).subscribe({
      complete: () => this.taken.set(undefined),
      error: (failure: unknown) => {
        log.error('Not sold', failure);
        this.taken.set(undefined);
        explain(failure);
      },
    });
  }

  async #accepts({ key }: ChosenJourney): Promise<boolean> {
    const others = this.chosen().map((chosen) => chosen.key);
    // A made booking is paid as before, whatever its new flights are.
    const accepts = !!this.reschedule() || (await acceptsPromotion(this.#overlays, key, others));
    return accepts && this.#acceptsSeatsCost();
  }

  async #acceptsSeatsCost(): Promise<boolean> {
    if (this.#isAlertFlightRegShown || !losesSeats(this.offer(), this.chosen().at(0)?.offer)) return true;
    const role = await this.#overlays.alert({
      message: 'page.book.label.multiclass_alert',
      buttons: [{ text: 'Ok', role: 'confirm' }],
    });
    this.#isAlertFlightRegShown = role === 'confirm';
    return this.#isAlertFlightRegShown;
  }

  #say(text: string, duration = 2000): void {
    void this.#overlays.toast(text, { duration });
  }
}

/** The services of a schedule page. */
export const scheduleProviders = [
  BudgetFinder,
  FlightSeller,
  MilesBalances,
  RouteExtras,
  ScheduleSearch,
  ScheduleStore,
  StationNames,
];
