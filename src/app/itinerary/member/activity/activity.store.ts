import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize, type Observable, tap } from 'rxjs';
import type { UpcomingFlightEntry } from 'contract/trips';
import { TripService } from '../../../api/trip.service';
import { Logger } from '../../../core/log/logger';
import { memberPurchases } from '../../../travel/bookings/recent-purchases';
import { injectAddBooking } from '../../add-trip/add-booking';
import { activityCards } from './activity-rules';
import { injectMemberFlights } from '../member-flights';

const log = new Logger('ActivityComponent');

/**
 * The member's bookings as the airline lists them. Those that are flown go into the device's list, as do those added
 * by their code.
 */
@Injectable()
export class ActivityStore {
  readonly #memberFlights = injectMemberFlights();
  readonly #trips = inject(TripService);
  readonly #life = inject(DestroyRef);
  readonly #adding = injectAddBooking({
    list: memberPurchases,
    duration: 3000,
    expired: 'Your booking code is not valid or has been expired.',
  });

  readonly #flightActivities = signal<readonly UpcomingFlightEntry[]>([]);
  readonly #isEntering = signal(false);

  readonly cards = computed(() => activityCards(this.#flightActivities()));
  readonly codes = computed(() => this.cards().map(({ recordLocator }) => recordLocator));
  /** Ends only after the device's list is written: `recent-buy` is made anew then, and reads it. */
  readonly isLoading = computed(() => this.#isEntering() || this.#adding.isLoading());
  /** One of the airline's lists didn't arrive, so no cards doesn't mean no trips. */
  readonly hasFailed = signal(false);
  readonly addBook = this.#adding.addBook;

  load(): void {
    if (this.#isEntering()) return;
    this.#isEntering.set(true);
    this.hasFailed.set(false);
    const histories = this.#memberFlights((rows) => this.#flightActivities.set(rows)).pipe(
      tap({ error: () => this.hasFailed.set(true) }),
    );
    this.#send(histories, () => this.#isEntering.set(false));
  }

  /** Only the cards, on the session that is open. */
  doRefresh(ended = () => {}): void {
    this.#send(
      this.#trips.getFlightActivities().pipe(tap((rows) => this.#flightActivities.set(rows))),
      ended,
    );
  }

  #send(request: Observable<unknown>, ended: () => void): void {
    request.pipe(takeUntilDestroyed(this.#life), finalize(ended)).subscribe({
      // The page itself says that something is missing.
      error: (failure: unknown) => log.error(failure),
    });
  }
}
