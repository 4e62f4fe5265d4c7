/*
 * Holds what the upgrade page shows: the journeys on offer, the ticked ones, their total and the
 * state of the page. `enter` takes the booking from the page state, gets a fresh session, and
 * loads prices and flights in it. Ticking changes the choice, and paying checks the dates, asks
 * for consent and passes the choice to `UpgradeSale`. The new session is written into the trip
 * itself, so the sale uses the one in which the offers were found. Leaving ends the visit, which
 * stops the loading but not a sale that is under way.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { AvailabilitySchedule } from 'contract/availability';
import { finalize, forkJoin, switchMap, tap } from 'rxjs';
import { BookingService } from '../../api/booking.service';
import { injectTopSpenderInvitation } from '../../booking/passengers/top-spender-invitation';
import { fliesInPandemic } from '../../booking/search/rules/search-rules';
import { isPandemicTime } from '../../core/dates/campaign-windows';
import { errorBody, refusedWithReason } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { CurrencyService } from '../../core/money/currency.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { Visit } from '../../core/visit';
import { isUpgradable } from '../../travel/bookings/allowance';
import { tripLists } from '../../travel/bookings/trip-lists';
import { premiumExtra } from '../../travel/fares/premium-class';
import { UPGRADE_HANDOVER, type UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { type OfferedJourney, offeredJourneys } from './upgrade-offers';
import { premiumSearch, priceQuery } from './upgrade-requests';
import { UpgradeSale } from './upgrade-sale.service';

const log = new Logger('CrestlineUpgradeComponent');

/** The booking to which the member's list of activities returns. */
const ACTIVITY_ENTRY = new Handover<{ recordLocator: string }>(['recordLocator']);

/** Which journeys of a booking can be flown in the premium class, which are chosen, and what they cost. */
@Injectable()
export class UpgradeStore {
  readonly #booking = inject(BookingService);
  readonly #sale = inject(UpgradeSale);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #invite = injectTopSpenderInvitation();
  /**
   * Keeps a second press from starting another sale while one is running.
   */
  readonly #paying = new OneAtATime();
  readonly isUpgrading = this.#paying.isRunning;
  readonly #visit = new Visit();

  /** Never undefined, since the route's guard requires it. */
  #trip = this.#pageState.read(UPGRADE_HANDOVER)!;
  #isJoinTopSpender = false;
  /**
   * True from the start, so that nothing else is shown before the first `enter`.
   */
  readonly #isLoading = signal(true);
  readonly #hasFailed = signal(false);

  /**
   * In the order of the booking, which the sale follows. The ticks refer to these very objects.
   */
  readonly offered = signal<readonly OfferedJourney[]>([]);
  /** The ticked journeys. */
  readonly chosen = signal<ReadonlySet<OfferedJourney>>(new Set());
  /**
   * Adds up the prices for one adult, and is 0 while nothing is ticked.
   */
  readonly totalPriceCe = computed(() =>
    [...this.chosen()].reduce((sum, { totalPrice }) => sum + totalPrice, 0),
  );
  /**
   * Loading hides an earlier result, and a failure comes before the empty list, which would
   * otherwise read as "no upgrade".
   */
  readonly page = computed(() => {
    if (this.#isLoading()) return 'loading';
    if (this.#hasFailed()) return 'failed';
    return this.offered().length ? 'KRV' : 'NONKRV';
  });

  /** Called whenever the page is entered, and for every retry. */
  enter(): void {
    this.#visit.begin();
    // The page state may hold something else by now, such as the handover to payment. The trip of
    // the last visit then serves again.
    const trip = (this.#trip = this.#pageState.read(UPGRADE_HANDOVER) ?? this.#trip);
    this.#isLoading.set(true);
    this.#hasFailed.set(false);
    this.offered.set([]);
    // Each load creates new objects, so old ticks would match none of them and still count in the
    // total.
    this.chosen.set(new Set());

    this.#currency.refreshRate();
    // The itinerary opens a session for the upgrade. Its sheet's own address has only the active one.
    this.#booking
      .emptySession(trip.requestBooking.Signature || this.#credentials.signature)
      .pipe(
        tap((signature) => (trip.requestBooking.Signature = signature)),
        // Nothing is offered without the services' prices: an upgrade is final, and has to be paid in full.
        switchMap((signature) =>
          forkJoin({
            prices: this.#booking.GetAvailabilityWithSsr(priceQuery(trip)),
            flights: this.#booking.GetAvailabilityWithBundling(premiumSearch(trip, signature)),
          }),
        ),
        this.#visit.whileItLasts(),
        finalize(() => this.#isLoading.set(false)),
      )
      .subscribe({
        next: ({ prices, flights }) => void this.#offer(flights.schedules, trip, premiumExtra(prices)),
        error: (failure: unknown) => this.#explain(failure),
      });
  }

  /**
   * Drops the answers that are still to come. A sale that has begun goes on, but no longer
   * navigates.
   */
  leave(): void {
    this.#visit.end();
  }

  chooseToReschedule(journey: OfferedJourney, isTicked: boolean): void {
    // A copy, because a signal compares by identity: adding to the same set would leave the total
    // as it was.
    const chosen = new Set(this.chosen());
    if (isTicked) chosen.add(journey);
    else chosen.delete(journey);
    this.chosen.set(chosen);
  }

  /** The button "Payment". `lastname` is the one that the booking was found with, if any. */
  async cancelFlightJourney(lastname?: string): Promise<void> {
    // Goes through the offers and not the set, which keeps the order of ticking. If the way back
    // was ticked first, the way there is still sold first.
    const journeys = this.offered().filter((journey) => this.chosen().has(journey));
    if (!journeys.length) return;
    // The page may have been open for long.
    if (!journeys.every(({ record }) => isUpgradable(record)))
      return this.#overlays.toast('crestline.common.cantUpdate', { color: 'dark', duration: 5000 });

    // Taken before the question, so that leaving while it is open counts.
    const isAwaited = this.#visit.watch();
    await this.#paying.run(async () => {
      // The last point at which leaving calls off the sale. Afterwards, all chosen journeys are
      // sent regardless.
      if (!(await this.#showCrestlineAlert()) || !isAwaited()) return;
      this.#isLoading.set(true);
      const isJoinTopSpender = this.#isJoinTopSpender;
      await this.#sale
        .sell({ trip: this.#trip, journeys, lastname, isJoinTopSpender }, isAwaited)
        .finally(() => this.#isLoading.set(false));
    });
  }

  backHandle(): void {
    const pnr = this.#trip.recordLocator.toUpperCase();
    if (this.#trip.fromScheduleActivity === 'public-itin')
      return void this.#navigation.navigateBack('/public-itinerary', {
        queryParams: { pnr },
        replaceUrl: true,
      });
    // Replaces the whole handover, so that the list of activities gets nothing but the code.
    this.#pageState.replace(ACTIVITY_ENTRY, { recordLocator: pnr });
    void this.#navigation.navigateBack(tripLists.member.upcoming, { replaceUrl: true });
  }

  async #offer(schedules: AvailabilitySchedule[], trip: UpgradeHandover, extra: number): Promise<void> {
    const search = trip.requestBooking;
    // Two schedules alone don't suffice: one of them may have come back without a journey.
    const fliesBothWays = schedules.length === 2 && schedules.every(({ journeys }) => journeys.length);
    HealthDocStore.setCovid(fliesBothWays ? isPandemicTime(search.Date) : fliesInPandemic(search));
    // Set before anything is awaited, so the offers are there when the end of the request clears
    // the loading state. Otherwise the page would briefly be 'NONKRV'.
    this.offered.set(offeredJourneys(schedules, trip, extra));
    this.#isJoinTopSpender = await this.#invite(search.Date);
  }

  /** Only a refusal by the airline means that there is no upgrade. Any other failure may be temporary. */
  #explain(failure: unknown): void {
    log.debug('No premium flights', failure);
    const { statusCode, statusMessage } = errorBody(failure);
    // After a refusal `offered` stays empty and nothing is marked as failed, which makes the page
    // 'NONKRV'.
    if (statusCode !== refusedWithReason) this.#hasFailed.set(true);
    else if (statusMessage) void this.#overlays.toast(statusMessage, { duration: 2000 });
  }

  async #showCrestlineAlert(): Promise<boolean> {
    const role = await this.#overlays.alert({
      subHeader: 'crestline.common.popUpHeader',
      message: 'crestline.common.update',
      cssClass: 'stressed',
      buttons: [
        { text: 'crestline.common.popUpNo', role: 'cancel' },
        { text: 'crestline.common.popUpYes', role: 'confirm' },
      ],
    });
    // Closing the alert in any other way counts as a no.
    return role === 'confirm';
  }
}
