/*
 * Keeps the services chosen for each passenger in step with the segments' records. A tap runs
 * through `updateSSR`, which changes the records and then puts the passenger's new list into a
 * signal, from which the tabs and options are recomputed. Departure offers come with the handover;
 * those for arrival may need a request. Bought services are shown with the chosen ones but are
 * kept apart from them. `publish` tells the hub of the changes and has to be called when leaving.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, map, type Observable, of } from 'rxjs';
import { AddOnService } from '../../../api/add-on.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import type { PassengerTab } from '../../../shared/passenger-header/passenger-strip.component';
import { fullName } from '../../../shared/passenger-name';
import { type AddOnItem, oneOf, totalOf } from '../../../travel/add-ons/add-on-segment';
import { offerRequest, priceOf } from '../../../travel/add-ons/offers';
import { offeredAmong, type OfferedServices } from '../frame/services/offered-services';
import type { ServiceOption } from '../frame/services/service-options.component';
import { paxServiceFlow } from './pax-service-flow';
import {
  boughtOn,
  choose,
  chosenBy,
  clear,
  codesOf,
  optionsAt,
  paxServices,
  type Side,
  stationsOf,
} from './pax-services';

/** The services at both ends of one journey. A choice is written into the hub's records at once. */
@Injectable()
export class PaxServiceStore {
  readonly #pageState = inject(PageStateService);
  readonly #addOns = inject(AddOnService);
  readonly handover = this.#pageState.read(paxServiceFlow.handover)!;
  readonly #segments = this.handover.segments;
  /**
   * Taken from the first segment, while the services are looked up by index across the segments.
   * The passengers must therefore stand in the same order on each.
   */
  readonly #passengers = this.#segments[0]!.passenggers;

  /**
   * Undefined until an answer comes, which is what `isLoading` tests. The initializer already uses
   * the handover, the segments and the API service, so it must stay below them.
   */
  readonly #arrivalOffers = toSignal(this.#offersOnArrival());
  /** By passenger. */
  readonly #selectedPaxServices = signal(this.#passengers.map((_, index) => chosenBy(this.#segments, index)));

  readonly paxIndex = signal(0);
  /** Whether the services on arrival are still loading, which happens only with connecting flights. */
  readonly isLoading = computed(() => !this.#arrivalOffers());
  readonly options = computed(() => ({
    departure: this.#options('departure'),
    arrival: this.#options('arrival'),
  }));
  readonly paxTab = computed(() =>
    this.#selectedPaxServices().map((chosen, index): PassengerTab => {
      // What was bought counts in the tab's stations and price too. A total of 0 becomes
      // undefined, so no price is given.
      const items = [...this.#boughtBy(index), ...chosen];
      return {
        name: fullName(this.#passengers[index]!),
        choice: stationsOf(this.#segments, items).join('-') || '-',
        price: totalOf(items) || undefined,
      };
    }),
  );

  /**
   * Expects a code from `paxServices` that is among the current options; its side decides which of
   * the two lists is searched.
   */
  updateSSR(code: string): void {
    const option = this.options()[paxServices[code]!.side].find((one) => one.code === code)!;
    // A tap on an option in another state changes nothing. The price is relied on only after this
    // check.
    if (option.state !== 'open') return;
    this.#show(choose(this.#segments, this.paxIndex(), oneOf(code, option.price!)));
  }

  resetPaxTab(): void {
    // Clears the records as well as the signal. Bought services stay in the tab, as they are read
    // separately.
    clear(this.#segments, this.paxIndex());
    this.#show([]);
  }

  publish(): void {
    this.#pageState.publishUpdate({ status: 'paxservice', state: 'update', data: this.#segments });
  }

  #show(items: AddOnItem[]): void {
    // `with` makes a new array, which the signal needs to notice the change. Changing the records
    // in place would not update the screen.
    this.#selectedPaxServices.update((all) => all.with(this.paxIndex(), items));
  }

  #boughtBy(index: number): AddOnItem[] {
    return (['departure', 'arrival'] as const).flatMap((side) => {
      const code = boughtOn(this.#segments, index, side);
      // A bought service that isn't in the offers counts as 0. On arrival this is also so while
      // loading, and the tab's price is recomputed once the offers are there.
      return code ? oneOf(code, priceOf(this.#offersAt(side)?.[code]) ?? 0) : [];
    });
  }

  #offersAt(side: Side): OfferedServices | undefined {
    return side === 'departure' ? this.handover.ssrPaxService : this.#arrivalOffers();
  }

  /**
   * Run inside a computed, so the options follow the selected passenger, their choices and the
   * arrival offers.
   */
  #options(side: Side): ServiceOption[] {
    const { selectedBundle, dep, arr, depCity, arrCity } = this.handover;
    const [station, city] = side === 'departure' ? [dep, depCity] : [arr, arrCity];
    return optionsAt(
      { side, station, city, offers: this.#offersAt(side) },
      {
        bundle: selectedBundle,
        bought: boughtOn(this.#segments, this.paxIndex(), side),
        chosen: this.#selectedPaxServices()[this.paxIndex()]!,
      },
    );
  }

  /** Loads the last segment's offers, since the hub knows only the first's. Empty after a failure. */
  #offersOnArrival(): Observable<OfferedServices> {
    const { ssrPaxService, requestBooking } = this.handover;
    // With one segment, both ends share the offer from the handover. It is emitted at once, so no
    // loading state appears.
    if (this.#segments.length === 1) return of(ssrPaxService);
    // `slice(-1)` gives the last segment still in an array, as the request takes a list.
    const request = offerRequest(requestBooking, this.#segments.slice(-1));
    return this.#addOns.ssrAvailability(request).pipe(
      map((answer) => offeredAmong(codesOf('arrival'), answer)),
      catchError(() => of({})),
    );
  }
}
