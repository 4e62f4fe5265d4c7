import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize, map } from 'rxjs';
import { injectFailureReport } from '../../../core/http/failure-report';
import { Logger } from '../../../core/log/logger';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { injectInnerPage } from '../../../core/routing/inner-page';
import { CredentialsService } from '../../../core/session/credentials.service';
import {
  fromExtras,
  TRIP_SUMMARY,
  type TripSummaryHandover,
} from '../../../travel/flights/trip-summary-handover';
import { injectReadBack } from '../../../travel/bookings/read-back';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { roadOf } from '../../road';
import { type JourneyCard, journeyCards } from './journey-cards';

const log = new Logger('TripSummaryComponent');

/** The sold flights, and where the traveller goes from them. */
@Injectable()
export class TripSummaryStore {
  readonly #readBack = injectReadBack();
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #isFromExtras = inject(ActivatedRoute).snapshot.paramMap.has(fromExtras);
  readonly #detailPage = injectInnerPage(() => this.#hideDetail());
  readonly #destroyed = inject(DestroyRef);
  // The request chain has already reported a session that is over.
  readonly #report = injectFailureReport({ silent: [401], text: () => undefined });

  readonly #handover = signal<Partial<TripSummaryHandover>>({});

  readonly journeys = computed(() => journeyCards(this.#handover()));
  /** The journey that is shown leg by leg, in place of the list. */
  readonly detail = signal<JourneyCard | undefined>(undefined);
  readonly isLoading = signal(false);

  /** Undefined for a traveller who comes from the extras, and only reads. */
  readonly nextStep = computed(() => {
    if (this.#isFromExtras) return undefined;
    return this.#handover().rescheduled ? 'reschedule' : 'passengers';
  });

  /** False after a reschedule, which can't be undone, except from the details. */
  readonly hasWayBack = computed(() => !!this.detail() || this.nextStep() !== 'reschedule');

  /** Resets the page, which the outlet may have kept since a visit for another booking. */
  buildData(): void {
    this.#handover.set(this.#pageState.peek(TRIP_SUMMARY));
    this.#hideDetail();
  }

  showDetail(card: JourneyCard): void {
    this.detail.set(card);
    void this.#detailPage.open();
  }

  #hideDetail(): void {
    this.detail.set(undefined);
    this.#detailPage.end();
  }

  async handleBackButton(): Promise<void> {
    if (this.detail()) return this.#hideDetail();
    // Goes back in the history, since the address of the extras may name a booking.
    if (this.#isFromExtras) return void this.#navigation.pop();
    await this.#navigation.navigateBack(roadOf(this.#credentials).pages.search, { replaceUrl: true });
  }

  goToPassenger(): void {
    void this.#navigation.navigateForward(roadOf(this.#credentials).pages.passengers);
  }

  /** Reads the moved booking again: it may cost more now. */
  nextReschedule(): void {
    const pnr = this.#handover().rescheduled;
    if (!pnr || this.isLoading()) return;
    this.isLoading.set(true);
    this.#paymentOf(pnr)
      .pipe(
        takeUntilDestroyed(this.#destroyed),
        finalize(() => this.isLoading.set(false)),
      )
      .subscribe({
        next: (payment) => {
          log.debug('reschedule', payment);
          this.#pageState.replace(PAYMENT_HANDOVER, payment);
          if (payment.dataBooking.bookingInfo.booking.bookingSum.balanceDue > 0) {
            // Back from there leads to the booking's itinerary: this page has lost its flights by then.
            void this.#navigation.navigateForward('/public-itinerary/payment', { replaceUrl: true });
            return;
          }
          void this.#navigation
            .navigateBack('/public-itinerary', { queryParams: { pnr }, replaceUrl: true })
            .then(() => this.#overlays.toast('page.trip_summary.nothing_due', { duration: 5000 }));
        },
        error: this.#report,
      });
  }

  #paymentOf(pnr: string) {
    const { requestBooking } = this.#handover();
    return this.#readBack(pnr, requestBooking!.Signature).pipe(
      map((payment) => ({ ...payment, requestBooking })),
    );
  }
}
