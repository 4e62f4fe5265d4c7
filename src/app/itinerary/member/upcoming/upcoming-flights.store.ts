/*
 * Loads a member's upcoming flights into signals and carries out the action chosen for one of
 * them. The first load merges the flights with the flown trips and raises `isLoading` until both
 * have ended; a refresh asks for the flights alone and reports its end by a callback.
 * `presentActionSheet` turns the chosen role into a navigation, and writes any handover to the
 * page state before it navigates. Loading, tracking and the look-up for the extras share the
 * `isLoading` flag. Requests end with the page that provides the store.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, EMPTY, filter, finalize, merge, type Observable, tap } from 'rxjs';
import type { UpcomingFlightEntry } from 'contract/trips';
import { TripService } from '../../../api/trip.service';
import { RoutePaths } from '../../../core/constants/route-paths';
import { injectFailureReport, textOfStatus, unlessServerFails } from '../../../core/http/failure-report';
import { Logger } from '../../../core/log/logger';
import { OneAtATime } from '../../../core/one-at-a-time';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectStillHere } from '../../../core/routing/still-here';
import { I18nService } from '../../../core/texts/i18n.service';
import { MANAGE_HANDOVER } from '../../../travel/add-ons/manage-handover';
import { obstacleTo } from '../../../travel/bookings/allowance';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../../travel/bookings/checkin-handover';
import { TrackingLink } from '../../../travel/bookings/tracking-link';
import { CHOSEN_BOOKING } from '../../page/chosen-booking';
import { forExtras, manageHandover } from '../../page/handovers';
import { upcomingCard } from '../activity/activity-rules';
import { injectMemberFlights } from '../member-flights';
import { injectFlightActions } from './flight-actions';

const log = new Logger('FlightComponent');

/** A member's upcoming flights from the airline's list, and what can be done with each. */
@Injectable()
export class UpcomingFlightsStore {
  readonly #trips = inject(TripService);
  readonly #memberFlights = injectMemberFlights();
  readonly #lookup = inject(BookingLookup);
  readonly #tracking = inject(TrackingLink);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #i18n = inject(I18nService);
  /**
   * A factory: the check is made anew for each look-up, when that look-up starts.
   */
  readonly #watchPage = injectStillHere();
  readonly #life = inject(DestroyRef);
  readonly #askForAction = injectFlightActions();
  readonly #asking = new OneAtATime();
  readonly #report = injectFailureReport({ text: textOfStatus });
  /**
   * For failed loads of the list, with an extra rule for server errors; `#report` serves the
   * look-up, where the traveller is waiting for an answer.
   */
  readonly #reportUnloaded = injectFailureReport({ ...unlessServerFails, text: textOfStatus });
  /**
   * Says nothing about the list itself, which may still hold the flights of an earlier answer.
   * `hasFailed` combines the two.
   */
  readonly #lastLoadFailed = signal(false);

  readonly upcomingSchedules = signal<readonly UpcomingFlightEntry[]>([]);
  readonly cards = computed(() =>
    this.upcomingSchedules().map((entry) => ({ entry, trip: upcomingCard(entry, this.#i18n.language) })),
  );
  readonly codes = computed(() => this.upcomingSchedules().map(({ recordLocator }) => recordLocator));
  readonly isLoading = signal(false);
  /** Whether no answer has contained a flight yet. */
  readonly noSchedule = signal(true);
  /** Whether the list is empty because it couldn't be loaded. */
  readonly hasFailed = computed(() => this.#lastLoadFailed() && this.upcomingSchedules().length === 0);

  /**
   * Either half may fail without stopping the other, because each one catches its own error and
   * completes.
   */
  getUpcomingFlight(): void {
    this.isLoading.set(true);
    // `recent-buy` is created when both have ended, and then reads the device's list.
    const histories = this.#memberFlights().pipe(
      catchError((failure: unknown) => {
        // The failure is logged and not shown. Passed on, it would end the merged stream and
        // cancel a flights request that is still running.
        log.error(failure);
        return EMPTY;
      }),
    );
    this.#send(merge(this.#flights(), histories), () => this.isLoading.set(false));
  }

  /**
   * `ended` also runs after a failure or when the page is destroyed, so a spinner can't be left
   * turning. `isLoading` stays as it is.
   */
  doRefresh(ended: () => void): void {
    this.#send(this.#flights(), ended);
  }

  async presentActionSheet({ recordLocator }: UpcomingFlightEntry): Promise<void> {
    // "cancel" and undefined match no case, so the page simply stays as it was.
    switch (await this.#asking.run(() => this.#askForAction(recordLocator))) {
      case 'checkin':
        // Written before navigating, so that the page being opened finds it.
        this.#pageState.replace(CHECKIN_HANDOVER, checkinOf(recordLocator));
        return this.#open('/flight/check-in');
      case 'boardingPass':
        return this.#open(`/flight/boarding-pass?pnr=${recordLocator}`);
      case 'itinerary':
        this.#pageState.replace(CHOSEN_BOOKING, { recordLocator });
        return this.#open('/flight/itinerary');
      case 'manage':
        return this.#goToManage(recordLocator);
      case 'tracking':
        this.isLoading.set(true);
        // `finally` lowers the flag even if the link can't be opened.
        await this.#tracking
          .open({ pnr: recordLocator, isMember: true })
          .finally(() => this.isLoading.set(false));
    }
  }

  #flights(): Observable<unknown> {
    return this.#trips.getUpcomingFlight().pipe(
      tap((entries) => {
        this.#lastLoadFailed.set(false);
        this.upcomingSchedules.set(entries);
        // Set to false and never back: after one answer with flights, a later empty answer leaves
        // it false.
        if (entries.length > 0) this.noSchedule.set(false);
      }),
      catchError((error: unknown) => {
        // The list is left untouched, so after a failed refresh the earlier flights remain and
        // `hasFailed` stays false.
        this.#lastLoadFailed.set(true);
        this.#reportUnloaded(error);
        return EMPTY;
      }),
    );
  }

  /**
   * Subscribes without an error handler, so a request passed in has to catch its own failures, as
   * both callers do. `finalize` stands last and so runs on completion, on failure and on
   * destruction alike.
   */
  #send(request: Observable<unknown>, ended: () => void): void {
    request.pipe(takeUntilDestroyed(this.#life), finalize(ended)).subscribe();
  }

  /** The look-up loads the booking into a session of its own, where the hub finds it. */
  #goToManage(code: string): void {
    // Lowered in `finalize`, which also runs when the answer is filtered out because the traveller
    // has left.
    this.isLoading.set(true);
    this.#lookup
      .find(code, forExtras)
      .pipe(
        // A traveller who has gone to another tab in the meantime stays there.
        filter(this.#watchPage()),
        takeUntilDestroyed(this.#life),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: (found) => {
          // A booking may be found and still not allow extras, for example after check-in. Then
          // the reason is shown, and nothing is handed over or opened.
          const obstacle = obstacleTo('extras', found);
          if (obstacle) return void this.#overlays.failure(obstacle);
          this.#pageState.replace(MANAGE_HANDOVER, manageHandover(found));
          this.#open(`/${RoutePaths.MEMBERS_MMB}?pnr=${code}`);
        },
        error: this.#report,
      });
  }

  #open(address: string): void {
    void this.#navigation.navigateForward(address);
  }
}
