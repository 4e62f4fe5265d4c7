/*
 * Notes the finished purchase on the device where that is needed, then takes one of two paths.
 * Without a gateway to visit, it starts for the itinerary at once. Otherwise it opens a link in
 * the system browser or a bank form in the in-app browser, and waits until the payer returns or an
 * event asks for the itinerary. Both paths end in the same navigation, which one shared guard
 * keeps from overlapping.
 */
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../../core/config/config';
import { PageTypeEnum } from '../../../core/constants/enums';
import { Logger } from '../../../core/log/logger';
import { OneAtATime } from '../../../core/one-at-a-time';
import { EventBus } from '../../../core/page-state/event-bus';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { sessionStore } from '../../../core/session/session-storage';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { SystemBrowser } from '../../../platform/system-browser';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { PaymentStatusComponent } from '../../../shared/empty/payment-status.component';
import { payerIsBack } from '../../../travel/bookings/payer-is-back';
import { EmptyScreenWays } from '../../../travel/empty-screen-ways';
import { HOTEL_PAYMENT } from '../../../travel/payment/hotel-payment';
import { rememberFlight } from '../../purchase/remember';
import { bankFormScript } from '../engine/gateway';
import { STEP_HANDOVER } from '../engine/step-handover';
import { PENDING_MEMBERSHIP, pendingBooking } from './completed-purchase';

const log = new Logger('PaymentCompleteComponent');
/**
 * Used both to subscribe and to destroy the event, so the two must stay the same string.
 */
const itineraryWanted = 'goItinerary:clicked';

/** The end of every payment: on to the gateway and then the booking's status, or straight to the itinerary. */
@Component({
  selector: 'app-payment-complete',
  imports: [EmptyScreenComponent, IonButton, IonContent, PaymentStatusComponent, TranslatePipe],
  template: `
    <ion-content>
      @if (hasGateway) {
        <app-payment-status
          [booking]="booking"
          [currency]="currency"
          [isUnderWay]="!isBlocked()"
          (opened)="ways.follow({ action: 'status', stations: [] })"
        >
          @if (isBlocked()) {
            <p class="notice" role="alert">{{ 'payment.gateway.blocked' | translate }}</p>
            <ion-button expand="block" (click)="openGateway()">{{
              'payment.gateway.open' | translate
            }}</ion-button>
          }
        </app-payment-status>
      } @else {
        <app-comps-empty-screen isEmpty [type]="processing" />
      }
    </ion-content>
  `,
  host: { class: 'screen' },
})
export class PaymentCompleteComponent {
  readonly #navigation = inject(NavController);
  readonly #events = inject(EventBus);
  readonly #system = inject(SystemBrowser);
  readonly #inApp = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);
  /**
   * The constructor may overwrite `fromPage` in this record. That can't affect `hasGateway`,
   * because field initialisers run before the constructor's body.
   */
  readonly #handover = inject(PageStateService).peek(STEP_HANDOVER);
  /**
   * Must stay above `hasGateway`, `booking` and `currency`, which read it while the fields are
   * being set.
   */
  readonly #hotel = inject(PageStateService).read(HOTEL_PAYMENT) ?? this.#handover.dataHotel;
  /**
   * One instance for all callers of `#openItinerary`: the constructor, the event and the payer's
   * return.
   */
  readonly #leaving = new OneAtATime();

  protected readonly ways = inject(EmptyScreenWays);
  /** False for a hotel without a link: its gateway was visited already. The itinerary shows the outcome. */
  protected readonly hasGateway =
    ['cc', 'wallet', 'op'].includes(this.#handover.fromPage ?? '') &&
    !(this.#hotel && !this.#handover.urlLinkPayment);
  protected readonly processing = PageTypeEnum.PROCESS_PAYMENT;
  protected readonly booking = pendingBooking(this.#handover, this.#hotel);
  protected readonly currency = this.#hotel?.RoomChoosen.rateInfo.currency;
  /** Whether the browser has blocked the gateway's window, as Safari always does after an answer of the airline. */
  protected readonly isBlocked = signal(false);

  constructor() {
    const handover = this.#handover;
    // A hotel skips the flight branch below: `checkoutHotel` in `PayChain` remembers it as soon as
    // it has a code.
    if (handover.isValeSportPayment) {
      sessionStore.communityBooking.set(handover.recordLocator ?? '');
      inject(PageStateService).merge(PENDING_MEMBERSHIP, { paymentStorage: { dataBooking: this.booking } });
    } else if (handover.recordLocator && handover.paymentStorage && !this.#hotel) {
      // A booking that was made elsewhere is new to this device.
      rememberFlight(handover.recordLocator, handover.paymentStorage, inject(CredentialsService));
    }

    if (!this.hasGateway) {
      // For example, a hotel paid by "cc" without a link gets here and goes on as "atm", while
      // "BCAVA" is kept.
      if (handover.fromPage !== 'BCAVA') handover.fromPage = 'atm';
      void this.#openItinerary();
      return;
    }
    const wish = this.#events.subscribe(itineraryWanted, () => void this.#openItinerary());
    // This subscription isn't tied to the page by `takeUntilDestroyed`, so without this a page
    // already left could still navigate.
    inject(DestroyRef).onDestroy(() => wish.unsubscribe());
    // A payer who comes back wants to see what became of the payment.
    payerIsBack()
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.isBlocked() || void this.#openItinerary());
    // Comes after the subscriptions, so that they are in place before the payer can leave. If the
    // form fails, that is logged and the page stays.
    if (handover.fromPage === 'op') this.#submitDebitForm().catch((failure: unknown) => log.error(failure));
    else void this.openGateway();
  }

  /**
   * Called on arrival and again by the button. If the first `open` gives false, the notice appears
   * and a payer's return is ignored, as no gateway was seen. A click may open a window where a
   * call without one may not; once `open` gives true, returns count again.
   */
  protected async openGateway(): Promise<void> {
    const link = this.#handover.urlLinkPayment;
    if (link) this.isBlocked.set(!(await this.#system.open(link)));
  }

  async #submitDebitForm(): Promise<void> {
    const answer = this.#handover.ebankingResponse;
    // The script builds and submits the form inside the page at `epayStartUrl`, not in the app.
    // `bankFormScript` throws for an address that is no web page, which ends in the constructor's
    // log.
    if (answer) await this.#inApp.open(this.#config.epayStartUrl, { script: bankFormScript(answer) });
  }

  /** Runs once, since `payerIsBack` emits twice when a payer returns to the tab. */
  async #openItinerary(): Promise<void> {
    await this.#leaving.run(async () => {
      const queryParams = { pnr: this.#handover.recordLocator };
      // Replaces this page in the history, since coming back to it would open the gateway again.
      const isOpen = await this.#navigation.navigateRoot('/public-itinerary', {
        queryParams,
        replaceUrl: true,
      });
      // After a navigation that didn't succeed the event is kept, so the itinerary can still be
      // asked for.
      if (isOpen) this.#events.destroy(itineraryWanted);
    });
  }
}
