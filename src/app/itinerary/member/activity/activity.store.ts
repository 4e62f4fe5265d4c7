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
 * The member's bookings from the airline's list. Flown ones are written into the device's list, like those
 * added by their code.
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
  /** True until the device's list is written: `recent-buy` is created afterwards, and reads it. */
  readonly isLoading = computed(() => this.#isEntering() || this.#adding.isLoading());
  /** Whether a list of the airline couldn't be loaded. Without cards, there may be trips all the same. */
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

  /** Refreshes only the cards, in the current session. */
  doRefresh(ended = () => {}): void {
    this.#send(
      this.#trips.getFlightActivities().pipe(tap((rows) => this.#flightActivities.set(rows))),
      ended,
    );
  }

  #send(request: Observable<unknown>, ended: () => void): void {
    request.pipe(takeUntilDestroyed(this.#life), finalize(ended)).subscribe({
      // Only logged: the page itself shows that something is missing.
      error: (failure: unknown) => log.error(failure),
    });
  }
}
