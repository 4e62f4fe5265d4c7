import { HttpErrorResponse } from '@angular/common/http';
import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import type { FlightPackageOption } from 'contract/availability';
import { delayWhen, finalize, from, type Observable, Subscription, timer } from 'rxjs';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import type { ScheduleHandover } from '../../travel/search/search-handover';
import { rescheduleEntry } from './sale/reschedule';
import { BOOKING_ROAD } from '../road';
import { getSimpleBundling } from '../../travel/fares/fare-packages';
import { lowestPrice, premiumPackage, regularPackage } from '../../travel/fares/fares';
import { filterJourneys, type ScheduleFilterItem } from './rules/journey-filter';
import { journeyList, type ScheduleJourneyItem } from './rules/journey-list';
import { promotionFlags } from './rules/promotions';
import { chooseJourney, type ChosenJourney, type ChosenTrip } from './sale/sale';
import { type BudgetCandidate, BudgetFinder } from './find/budget-finder.service';
import { RouteExtras } from './find/route-extras.service';
import { StationNames } from './find/station-names';
import { FlightSeller, type Selection } from './sale/flight-seller.service';
import { milesCost } from './sale/miles-accounts.service';
import { ScheduleSearch } from './schedule-search.store';
import { RESCHEDULE_STATE } from '../../travel/flights/reschedule-state';
import { injectSheets } from '../../core/overlays/sheets';

const log = new Logger('Schedule');

/** How long a tap is seen before the page goes on. */
const stepDelay = 500;

const tryLater = 'Please try again later';

/** The traveller's way through the flights that were found: one direction after the other, then the sale. */
@Injectable()
export class ScheduleStore {
  readonly #search = inject(ScheduleSearch);
  readonly #extras = inject(RouteExtras);
  readonly #seller = inject(FlightSeller);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #sheets = injectSheets();
  readonly #translate = inject(TranslateService);
  readonly #router = inject(Router);
  readonly #road = inject(BOOKING_ROAD);
  /** The step or the sale that a tap has begun. */
  #pending = Subscription.EMPTY;
  #knowsSeatsCost = false;

  readonly isReschedule = signal(false);
  /** The package whose fares are listed. */
  readonly offer = linkedSignal(() => startingOffer(this.#search.handover()));
  /** What is chosen for the directions before the open one. */
  readonly chosen = linkedSignal({
    source: this.#search.handover,
    computation: (): readonly ChosenJourney[] => [],
  });
  /** The flight that was tapped, until its direction is done. */
  readonly taken = signal<ChosenJourney | undefined>(undefined);
  readonly isSelling = signal(false);
  readonly isTurningBack = signal(false);

  readonly journeyIndex = computed(() => this.chosen().length);
  readonly direction = computed(() => this.#search.found().schedules.at(this.journeyIndex()));
  readonly availableFlightJourneyOriginal = computed(() => {
    const direction = this.direction();
    const { premiumExtra } = this.#search.found();
    const code = this.offer().ssr;
    if (!direction) return [];
    return journeyList(direction, {
      code,
      extra: code === premiumPackage ? premiumExtra : 0,
      isPaidInMiles: this.#search.requestBooking()?.UseTrailMiles,
    });
  });

  /**
   * The packages to choose from, each with its lowest price. The premium class has searches of its own, and
   * neither miles nor the flights of a made booking buy another package.
   */
  readonly offers = computed(() => {
    const search = this.#search.requestBooking();
    const isFixed = this.offer().ssr === premiumPackage || search?.UseTrailMiles || search?.UseMileage;
    if (isFixed || this.isReschedule()) return [];
    const journeys = this.direction()?.journeys ?? [];
    return [regularOffer(), ...(this.#search.handover()?.bundlingList ?? [])].map(
      (offer): FlightPackageOption => ({
        ...offer,
        price: lowestPrice(journeys, offer.ssr) ?? 'Unavailable',
      }),
    );
  });

  /** The choices that the traveller saved last. */
  readonly filterSaved = signal<readonly ScheduleFilterItem[]>([]);
  /** A new list is shown whole, whatever was saved for the one before. */
  readonly #isFiltered = linkedSignal({
    source: this.availableFlightJourneyOriginal,
    computation: () => false,
  });
  readonly filter = computed(() => (this.#isFiltered() ? this.filterSaved() : []));
  readonly availableFlightJourney = computed(() =>
    filterJourneys(this.availableFlightJourneyOriginal(), this.filter()),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.leave());
  }

  /** Every entry of the page. */
  enter(): void {
    // Any other look at a booking leaves the bag without a journey to replace.
    this.isReschedule.set(!!this.#pageState.read(RESCHEDULE_STATE)?.selectedToRemoveFlight?.length);
    this.letGo();
    this.#knowsSeatsCost = false;
    this.#search.enter();
  }

  /** Nothing that a tap has begun goes on without the traveller. */
  leave(): void {
    this.#pending.unsubscribe();
  }

  /** Takes back a tap that hasn't led on yet. */
  letGo(): void {
    this.#pending.unsubscribe();
    this.taken.set(undefined);
    this.isTurningBack.set(false);
  }

  setFilter(filter: readonly ScheduleFilterItem[]): void {
    this.filterSaved.set(filter);
    this.#isFiltered.set(true);
  }

  /** Lists another package. The premium class is flown both ways or not at all. */
  onFlightTypeSelect(offer: FlightPackageOption): void {
    const isPremium = [this.offer(), offer].some(({ ssr }) => ssr === premiumPackage);
    if (this.journeyIndex() && isPremium) return;
    this.letGo();
    this.offer.set(offer);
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
    const listed = this.availableFlightJourneyOriginal().map(({ journey }) => journey);
    const price = lowestPrice(listed, this.offer().ssr) ?? 0;
    const taken = chooseJourney(item, direction, { ...this.offer(), price }, flags, this.#road);
    this.taken.set(taken);
    const [departure] = this.chosen();
    this.#pending = from(this.#acceptsSeatsCost())
      .pipe(delayWhen((accepts) => timer(accepts ? stepDelay : 0)))
      .subscribe((accepts) => {
        if (accepts) this.#goOn(departure ? [departure, taken] : [taken]);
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
      this.isTurningBack.set(false);
      this.taken.set(undefined);
      this.chosen.set([]);
      // The premium class was asked for by the search, and can't be chosen here again.
      if (this.offer().ssr !== premiumPackage) this.offer.set(regularOffer());
      this.#extras.getFareComparison(this.#search.requestBooking()!);
    });
  }

  #goOn(chosen: ChosenTrip): void {
    const search = this.#search.requestBooking()!;
    const { schedules, premiumExtra, miles } = this.#search.found();
    if (chosen.length < schedules.length) {
      this.taken.set(undefined);
      this.chosen.set(chosen);
      this.#extras.getFareComparison(search);
      return;
    }
    if (this.isReschedule()) return void this.#rescheduleNext({ search, chosen, premiumExtra, miles: {} });
    const cost = milesCost(miles, chosen, search);
    if (cost) this.#next({ search, chosen, premiumExtra, miles: cost });
    else {
      this.taken.set(undefined);
      this.#say('redeem.message.pointExceed');
    }
  }

  #next(selection: Selection): void {
    this.#run(this.#seller.sell(selection), (failure) => {
      const status = failure instanceof HttpErrorResponse ? failure.status : undefined;
      const { message, page } = this.#road.sale.afterFailure(status);
      this.#say(message);
      if (page) void this.#router.navigateByUrl(page);
    });
  }

  async #rescheduleNext(selection: Selection): Promise<void> {
    const { role } = await this.#sheets.open(
      import('./sheets/reschedule-info-modal.component').then((m) => m.RescheduleInfoModalComponent),
      {
        flightReplaces: this.#pageState.read(RESCHEDULE_STATE)?.selectedToRemoveFlight,
        flightNew: selection.chosen.map(({ flight }) => rescheduleEntry(flight)),
      },
      { backdropDismiss: false },
    );
    if (role === 'confirm') this.#run(this.#seller.reschedule(selection), () => this.#say(tryLater));
    else this.startOver();
  }

  /** After a failure the flight is open again, to be chosen anew. */
  #run(sale: Observable<unknown>, explain: (failure: unknown) => void): void {
    this.isSelling.set(true);
    this.#pending = sale.pipe(finalize(() => this.isSelling.set(false))).subscribe({
      error: (failure: unknown) => {
        log.error('Not sold', failure);
        this.taken.set(undefined);
        explain(failure);
      },
    });
  }

  /** Whoever has a package on the way there may take its seats for granted on the way back. */
  async #acceptsSeatsCost(): Promise<boolean> {
    const [departure] = this.chosen();
    const isLess = departure && departure.offer.ssr !== regularPackage && this.offer().ssr === regularPackage;
    if (!isLess || this.#knowsSeatsCost) return true;
    const message = this.#translate.instant('page.book.label.multiclass_alert') as string;
    const role = await this.#overlays.alert({ message, buttons: [{ text: 'Ok', role: 'confirm' }] });
    this.#knowsSeatsCost = role === 'confirm';
    return this.#knowsSeatsCost;
  }

  #say(text: string): void {
    void this.#overlays.toast(text, { duration: 2000 });
  }
}

function regularOffer(): FlightPackageOption {
  return getSimpleBundling()[0];
}

/** The package that the search asked for, if it exists. */
function startingOffer(handover: ScheduleHandover | undefined): FlightPackageOption {
  const offers = [...getSimpleBundling(), ...(handover?.bundlingList ?? [])];
  return offers.find(({ ssr }) => ssr === handover?.bundlingCode) ?? regularOffer();
}

/** All that a schedule page works with. */
export const scheduleProviders = [
  BudgetFinder,
  FlightSeller,
  RouteExtras,
  ScheduleSearch,
  ScheduleStore,
  StationNames,
];
