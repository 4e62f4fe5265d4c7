import { Component, computed, inject } from '@angular/core';
import { rxResource, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { map, tap } from 'rxjs';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { isFailure } from '../../api/failures';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectFailureReport } from '../../core/http/failure-report';
import { Handover } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { HealthDocStore } from '../../core/storage/health-doc-store';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { RESCHEDULE_STATE } from '../../travel/flights/reschedule-state';
import { guestPurchases } from '../../travel/bookings/recent-purchases';
import { OrderStatusComponent } from './order-status.component';

/** The step that a payment came through. */
const PAID_THROUGH = new Handover<{ fromPage: string }>(['fromPage']);

/** One booking, by the code in the address. So far it tells how the order stands: where every payment ends. */
@Component({
  selector: 'app-public-itinerary',
  imports: [
    EmptyStateComponent,
    IonContent,
    LoadFailedComponent,
    OrderStatusComponent,
    PageHeaderComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="itin.label.your.balance.due" (back)="goHome()" />
    <ion-content>
      <div class="page">
        @if (booking.hasValue()) {
          <app-order-status [booking]="booking.value()" [isBCAVA]="isBCAVA()" />
          <p class="notice">{{ 'itin.still_to_come' | translate }}</p>
        } @else if (booking.isLoading()) {
          <app-skeleton kind="ONE_LIST" />
        } @else if (booking.error()) {
          <app-load-failed [message]="advice()" (retry)="booking.reload()" />
        } @else {
          <app-empty-state
            class="card"
            [heading]="'itin.no_code' | translate"
            [message]="'itin.no_code.advice' | translate"
          />
        }
      </div>
    </ion-content>
  `,
})
export class PublicItineraryComponent {
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #handleError = injectFailureReport();
  readonly #query = toSignal(inject(ActivatedRoute).queryParamMap);
  readonly #pnr = computed(() => this.#query()?.get('pnr') ?? '');

  /** The page state is no signal: it is read anew with each code. */
  protected readonly isBCAVA = computed(
    () => !!this.#pnr() && this.#pageState.read(PAID_THROUGH)?.fromPage === 'BCAVA',
  );
  protected readonly booking = rxResource({
    params: () => this.#pnr() || undefined,
    stream: ({ params: RecordLocator }) => {
      // A link from a mail may open the page before there is any session.
      const Signature = this.#credentials.signature;
      return this.#bookings.getBookingByRecordLocatorB2C({ RecordLocator, Signature }).pipe(
        map(({ bookingInfo }) => bookingInfo.booking),
        tap({
          next: ({ recordLocator, bookingHold }) =>
            guestPurchases.setDeadline(recordLocator, bookingHold?.holdDateTime),
          error: (failure: unknown) => this.#handleError(failure),
        }),
      );
    },
  });
  /** A code that the airline refuses is no fault of the connection. */
  protected readonly advice = computed(() => {
    const failure = this.booking.error();
    return isFailure(failure) && failure.status === 400 ? 'itin.no_code.advice' : 'load.failed.advice';
  });

  constructor() {
    // What was gathered for the trip that has just been booked must not get into the next one.
    this.#pageState.clear(RESCHEDULE_STATE);
    HealthDocStore.deleteAll();
  }

  /** The lists of bookings, where this belongs, are still to come. */
  protected goHome(): void {
    const home = this.#credentials.isAuthenticated()
      ? RoutePaths.HOME_MEMBER_PATH
      : RoutePaths.HOME_PUBLIC_PATH;
    void this.#navigation.navigateBack(home, { replaceUrl: true });
  }
}
