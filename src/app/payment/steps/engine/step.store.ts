import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { firstValueFrom, Subject } from 'rxjs';
import { PaymentService } from '../../../api/payment.service';
import { refusalReason } from '../../../core/http/api-error-body';
import { CurrencyService } from '../../../core/money/currency.service';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { Device } from '../../../platform/device';
import { hasLapsed, isPayable } from '../../../travel/bookings/made-booking';
import { HotelOrders } from '../../../travel/bookings/hotel-orders.service';
import { HOTEL_PAYMENT, type HotelPayment } from '../../../travel/payment/hotel-payment';
import { injectPaymentReport, somethingWentWrong } from '../../purchase/failed-payment';
import { amountToPay, spendsCredit } from './amount';
import { gatewayLink, postBankForm } from './gateway';
import { GatewayVisit } from './gateway-visit.service';
import { moreDue, PayChain, voucherRefused } from './pay-chain.service';
import { PAY_STEP } from './pay-step';
import { PaymentEvents } from './payment-events';
import { hotelCardRequest, walletRequest } from './payment-requests';
import { restoreHub, STEP_HANDOVER, type StepHandover } from './step-handover';

/** One visit to a step: its terms, the payment that its button starts, and the way back. */
@Injectable()
export class StepStore {
  readonly step = inject(PAY_STEP);
  readonly #chain = inject(PayChain);
  readonly #visit = inject(GatewayVisit);
  readonly #hotelOrders = inject(HotelOrders);
  readonly #payments = inject(PaymentService);
  readonly #events = inject(PaymentEvents);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #isPhone = inject(Device).isPhone;
  readonly #lifetime = inject(DestroyRef);
  readonly #report = injectPaymentReport();

  /** The record itself, so that a chain that outlives the step doesn't write into the next page's state. */
  readonly #handover: StepHandover = this.#pageState.peek(STEP_HANDOVER);
  readonly isMembership = !!this.#handover.isValeSportPayment;
  readonly #hotel = this.isMembership ? undefined : this.#pageState.read(HOTEL_PAYMENT);
  /** The hotel's order, also if the card form has started its payment. */
  readonly #hotelOrder = this.#hotel ?? this.#handover.dataHotel;
  /** A hotel's order is priced in its own currency, everything else is shown in the traveller's. */
  readonly currency = this.#hotelOrder?.RoomChoosen.rateInfo.currency;

  readonly look = this.step.look(this.#handover.selectedPayType);
  readonly allowSeePrice =
    this.step.prices !== 'as the hub' || this.#handover.otherData?.allowSeePrice !== false;
  readonly termChecked = signal(false);
  /** Whether the gateway's page is open, and this one waits for the payer. */
  readonly isAtGateway = signal(false);
  readonly isLoading = computed(() => this.#chain.turn.isRunning() || this.isAtGateway());
  readonly isComplete = signal(false);
  /** Emits when the traveller goes back to the hub. */
  readonly left = new Subject<unknown>();

  constructor() {
    const { prices, events } = this.step;
    const { otherData } = this.#handover;
    if (prices === 'switched on' && otherData) otherData.allowSeePrice = true;
    if (events?.at === 'entry') this.#events.start(events.channel, this.#handover);
  }

  /** The amount to pay, in `currency` or else in the traveller's. */
  getBalanceDue(): number {
    if (this.#hotelOrder) return this.#hotelOrder.DataCommit.myorder.total;
    return amountToPay(this.step, this.#handover) * this.#currency.getRateValue;
  }

  /** What the gateway, the bank or the store will take, if the traveller sees another currency. */
  get rupiahToPay(): number | undefined {
    const isConverted = !this.#hotelOrder && this.#currency.isConverted;
    return isConverted ? amountToPay(this.step, this.#handover) : undefined;
  }

  async next(): Promise<void> {
    if (!this.termChecked()) return this.#overlays.failure('Please accept term and condition');
    const { only } = this.step;
    const isOtherType = only !== undefined && only !== this.#handover.paymentType;
    if (isOtherType || this.isLoading() || this.isComplete()) return;
    await (this.#hotel ? this.#payHotel(this.#hotel) : this.#chain.turn.run(() => this.#pay()));
  }

  handleBackButton(): void {
    if (this.#chain.turn.isRunning()) return;
    restoreHub(this.#pageState, this.#handover);
    this.left.next(this.step.back);
  }

  async #pay(): Promise<void> {
    const { step } = this;
    const handover = this.#handover;
    const isOnItsOwn = step.credit === 'alone' && spendsCredit(step, handover);
    const isCounted =
      step.events?.at === 'outcome' && !isOnItsOwn && !this.isMembership && !handover.dataHotel;
    const channel = isCounted ? step.events.channel : undefined;
    try {
      // The card form and the debit's choice page have booked already, and asked for the payment.
      const isBooked = handover.paymentCCResponse ?? (step.gateway === 'bank' && handover.recordLocator);
      if (!isBooked) await this.#chain.book(step, handover);
      if (typeof step.gateway === 'object') handover.urlLinkPayment = await this.#link(step.gateway.wallet);
      if (channel) this.#events.success(channel, handover);
      if (step.gateway === 'bank') this.#goToBank();
      else this.#complete();
    } catch (failure) {
      if (failure === moreDue) void this.#overlays.failure('payment.more_due');
      else if (failure !== voucherRefused) await this.#report(failure);
      const said = refusalReason(failure) ?? somethingWentWrong;
      if (channel) this.#events.error(channel, step.gateway ? said : failure);
    }
  }

  async #link(codeOf: (chosen: StepHandover['selectedPayType']) => string | undefined): Promise<string> {
    const handover = this.#handover;
    if (handover.paymentCCResponse) return gatewayLink(handover.paymentCCResponse);
    const code = codeOf(handover.selectedPayType);
    // The gateway identifies a wallet without a code by its kind.
    const kind = code ? undefined : handover.selectedPayType?.kindType;
    const request = this.#hotel
      ? hotelCardRequest(handover.recordLocator ?? '', this.#credentials, code)
      : walletRequest(handover, this.#credentials, code, kind);
    return gatewayLink(await firstValueFrom(this.#payments.doEWalletBanking(request)));
  }

  /** The bank wants the booking's code where the airline's answer has its payment code. */
  #goToBank(): void {
    const { ebankingResponse: answer, recordLocator = '', paymentStorage } = this.#handover;
    if (!answer || this.#lifetime.destroyed) return;
    const form = { ...answer, postData: { ...answer.postData, record_locator: recordLocator } };
    if (!this.#isPhone) {
      // The page stays until the bank answers, and a second tap would post the form again.
      this.termChecked.set(false);
      return postBankForm(form);
    }

    const record = paymentStorage?.dataBooking;
    if (record) {
      const numericRecordLocator = answer.postData.record_locator;
      const booking = { ...record.bookingInfo.booking, recordLocator, numericRecordLocator };
      paymentStorage.dataBooking = { ...record, bookingInfo: { ...record.bookingInfo, booking } };
    }
    this.#handover.ebankingResponse = form;
    this.#complete();
  }

  /** A hotel's step stays until the payer is back from the gateway. */
  async #payHotel(hotel: HotelPayment): Promise<void> {
    const { gateway } = this.step;
    if (typeof gateway !== 'object') return;
    try {
      const link = await this.#chain.turn.run(async () => {
        // An earlier gateway's page may still be open, and have taken the money meanwhile.
        const order = hotel.recordLocator && (await this.#hotelOrders.find(hotel.recordLocator));
        if (order && hasLapsed(order)) void this.#overlays.failure('err.itinerary.expired');
        if (order && !isPayable(order)) return 'closed';
        const code = await this.#chain.checkoutHotel(hotel).catch(this.#report);
        return code ? this.#link(gateway.wallet) : undefined;
      });
      if (!link) return;
      if (link === 'closed') return this.#complete();
      this.isAtGateway.set(true);
      const end = await this.#visit.open(link);
      if (end === 'blocked') this.#handover.urlLinkPayment = link;
      this.#complete();
    } catch (failure) {
      await this.#report(failure);
    } finally {
      this.isAtGateway.set(false);
    }
  }

  #complete(): void {
    if (this.#lifetime.destroyed) return;
    this.#handover.fromPage = this.step.fromPage;
    this.isComplete.set(true);
  }
}
