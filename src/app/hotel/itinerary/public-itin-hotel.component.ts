/*
 * Shows the order named by the `pnr` in the address, from two sources: the airline's answer, and
 * the booking stored at the checkout in this tab. Either can be missing, and the page shows what
 * it has. Each new code and each return to the page runs `load`, which fills both signals. Paying
 * hands the booking to the page state and goes on to the payment page; if there is none, it is
 * built from the airline's order.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, map } from 'rxjs';
import type { Booking } from 'contract/reservation';
import { RoutePaths } from '../../core/constants/route-paths';
import { StorageKeys } from '../../core/constants/storage-keys';
import { meant } from '../../core/meant';
import { Overlays } from '../../core/overlays/overlays.service';
import { ANY_HANDOVER } from '../../core/page-state/handover';
import { PageStateService } from '../../core/page-state/page-state.service';
import { storedJson } from '../../core/storage/stored';
import { Visit } from '../../core/visit';
import { OrderStatusComponent } from '../../itinerary/page/cards/order-status.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { HotelOrders } from '../../travel/bookings/hotel-orders.service';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { heldHotelPayment } from '../../travel/payment/hotel-payment';
import type { HotelBookingState } from '../booking-state';
import { ReviewGridComponent } from '../review/review-grid.component';
import { injectHotelSteps } from '../steps';

/** Shows a hotel order as the airline has it now, with the booking if it was made in this tab. */
@Component({
  selector: 'app-public-itin-hotel',
  imports: [
    EmptyStateComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    NgTemplateOutlet,
    OrderStatusComponent,
    PageHeaderComponent,
    ReviewGridComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  template: `
    <app-page-header pageTitle="Itinerary" leave="none" />
    <ion-content>
      <div class="page" [class.wide]="booking()" tabindex="0">
        @if (isLoading()) {
          <app-skeleton kind="ONE_LIST" role="status" aria-busy="true" />
        } @else {
          <ng-template #status>
            @if (order(); as order) {
              <app-order-status
                [booking]="order"
                [schedules]="[]"
                [currency]="order.currencyCode"
                (payNow)="payNow()"
              >
                @if (booking()?.DataCommit; as committed) {
                  <div>
                    <dt>Order ID</dt>
                    <dd translate="no">{{ committed.myorder.order_id }}</dd>
                  </div>
                }
              </app-order-status>
            } @else if (order() === null) {
              <app-empty-state
                class="card"
                [heading]="'itin.no_code' | translate"
                [message]="'itin.no_code.advice' | translate"
              />
            } @else if (pnr()) {
              <app-load-failed (retry)="load()" />
            }
          </ng-template>
          @if (booking(); as booking) {
            <app-review-grid [dataHotel]="booking" [hidesOrder]="!!order()">
              <ng-container [ngTemplateOutlet]="status" />
            </app-review-grid>
          } @else {
            <ng-container [ngTemplateOutlet]="status" />
          }
        }
      </div>
    </ion-content>
    @if (!isLoading()) {
      <ion-footer>
        <div class="foot">
          @if (booking() && !order()) {
            <ion-button data-unpaid expand="block" (click)="payNow()">{{
              'page.payment.paynow' | translate
            }}</ion-button>
          }
          <ion-button expand="block" fill="outline" (click)="goHome()">Home</ion-button>
        </div>
      </ion-footer>
    }
  `,
  host: { class: 'screen' },
})
export class PublicItinHotelComponent {
  readonly #orders = inject(HotelOrders);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #steps = injectHotelSteps();
  /**
   * Lets an answer or a closed alert find out that the page has been left in the meantime.
   */
  readonly #visit = new Visit();

  /**
   * Empty if the address names no code. In that case the airline isn't asked.
   */
  protected readonly pnr = signal('');
  /** The booking at its checkout. Undefined if that was in another tab. */
  protected readonly booking = signal<HotelBookingState | undefined>(undefined);
  /**
   * Undefined while there is no answer, also after a failed request, which offers a retry. Null
   * means that the airline knows no such order.
   */
  protected readonly order = signal<Booking | null | undefined>(undefined);
  protected readonly isLoading = signal(true);

  /**
   * Asks again when the payer is back, since the order may have been paid in the meantime.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => void this.load());

  constructor() {
    // The route gives its current query at once, so the first load starts here. Codes are compared
    // in upper case, so an address that differs only in case doesn't load again.
    inject(ActivatedRoute)
      .queryParamMap.pipe(
        map((query) => meant.bookingCode(query.get('pnr') ?? '').toUpperCase()),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((pnr) => {
        this.pnr.set(pnr);
        // `load` keeps an order that is shown, so the one of the former code has to go first.
        // Otherwise it would stay under the new code if the request failed.
        this.order.set(undefined);
        void this.load();
      });
  }

  ionViewWillLeave(): void {
    this.#visit.end();
  }

  /** Keeps an order that is shown until there is an answer. */
  protected async load(): Promise<void> {
    // Begun before the request, so that leaving the page while it is under way can be noticed
    // below.
    const visit = this.#visit.begin();
    // Read once, so that the order and the stored booking are looked up under the same code.
    const pnr = this.pnr();
    // The skeleton only appears if no order is shown yet. A refresh goes on behind the order on
    // the page.
    this.isLoading.set(!this.order());
    const order = pnr ? await this.#orders.find(pnr) : undefined;
    if (visit.isOver) return;
    // Read at each load, also for an empty code, so that a booking of the former code doesn't stay
    // beside the new order.
    this.booking.set(
      pnr ? storedJson<HotelBookingState>(StorageKeys.hotelCheckoutPrefix + pnr).get() : undefined,
    );
    // Undefined is no answer and leaves the order as it is. Null is one, and replaces it.
    if (order !== undefined) this.order.set(order);
    this.isLoading.set(false);
    // Comes after the loading has ended, so the Home button is already there behind the alert.
    if (!pnr) await this.#fail();
  }

  /** The payment page checks first whether the order still has to be paid. */
  protected payNow(): void {
    const order = this.order();
    // The booking from the checkout comes first. Without it the payment is made from the airline's
    // order, and with neither, the tap does nothing.
    const payment = this.booking() ?? (order && heldHotelPayment(order));
    if (!payment) return;
    // Has to come before the step forward, because the payment page takes the booking from the
    // page state.
    this.#pageState.replace(ANY_HANDOVER, payment);
    void this.#steps.forward('payment');
  }

  protected goHome(): void {
    // Makes Home the root and replaces the address, so that going back doesn't lead to this page.
    void this.#navigation.navigateRoot(RoutePaths.HOME_MEMBER_PATH, { replaceUrl: true });
  }

  async #fail(): Promise<void> {
    // Taken before the alert opens. Whoever leaves the page while it is open must not be pulled to
    // Home when it closes.
    const isStillHere = this.#visit.watch();
    const message = 'Failed to load hotel itinerary';
    await this.#overlays.alert({ header: 'Failed', message, buttons: ['Home'] });
    if (isStillHere()) this.goHome();
  }
}
