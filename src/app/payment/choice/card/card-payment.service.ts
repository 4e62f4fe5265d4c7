/*
 * Books the flight or checks the hotel out, then sends the typed card and gathers the hand-over
 * for the terms. `start` chooses between the two ways by whether the store holds a hotel, and
 * catches what either throws. The flight's way changes the store's hand-over and its
 * `paymentStorage` as it goes, and the record locator left there lets a second try skip the
 * commit. Its order matters: voucher, commit, comments, a fresh read of the booking, and the card
 * last.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { PaymentGatewayResponse } from 'contract/payment';
import { firstValueFrom, mergeMap, type Observable, of, throwError } from 'rxjs';
import { CommitService } from '../../../api/commit.service';
import { isFailure } from '../../../api/failures';
import { PaymentService } from '../../../api/payment.service';
import { APP_CONFIG } from '../../../core/config/config';
import { PaymentTypeEnum } from '../../../core/constants/enums';
import { errorBody } from '../../../core/http/api-error-body';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import type { PaymentHandover } from '../../../travel/payment/payment-handover';
import { injectPaymentReport, somethingWentWrong } from '../../purchase/failed-payment';
import { Settlement } from '../../purchase/settlement.service';
import { addressedTo } from '../../steps/engine/gateway';
import { PayChain } from '../../steps/engine/pay-chain.service';
import type { Holding } from '../../steps/engine/pay-step';
import type { StepHandover } from '../../steps/engine/step-handover';
import { ChoiceStore } from '../choice.store';
import { cardRequest, hotelSum, type TypedBilling, type TypedCard } from './card-form';

/** Spends no credit, so credit that the hub has applied is shown as due. */
export const cardForm: Holding = {
  hold: 'member',
  voucher: 'before',
  comments: 'cardForm',
  commentsAre: 'unawaited',
};

/**
 * The hand-overs of both ways carry this same object, not a copy, so a change made to it through
 * one would show in the others.
 */
const selectedPayType = { name: 'creditcard', desc: 'Credit Card', checked: false };

/** Books the purchase and starts its payment with the typed card, which is stored nowhere. */
@Injectable()
export class CardPayment {
  readonly #store = inject(ChoiceStore);
  readonly #chain = inject(PayChain);
  readonly #settlement = inject(Settlement);
  readonly #payments = inject(PaymentService);
  readonly #commit = inject(CommitService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #epayCallbackUrl = inject(APP_CONFIG).epayCallbackUrl;
  readonly #report = injectPaymentReport({
    // Below 500 the server's own message is shown: a 400 with "The card was not accepted." gives
    // that text. A 503, or an empty message, gives the general text.
    text: ({ message }, status) => (status < 500 && message) || somethingWentWrong,
  });

  /** Resolves to the hand-over for the terms, or to undefined after a failure, which it reports. */
  async start(card: TypedCard, billing: TypedBilling): Promise<StepHandover | undefined> {
    const { hotel } = this.#store;
    try {
      // The `await` is needed here. A bare `return` of the promise would leave the `try` before a
      // rejection arrives, and `#handleError` would never see it.
      return await (hotel
        ? this.#runCreditCardForHotel(card, billing, hotel)
        : this.#runCreditCard(card, billing));
    } catch (failure) {
      await this.#handleError(failure);
      return undefined;
    }
  }

  /**
   * Needs `paymentStorage`, and either a record locator or a request to hold with. Without them it
   * shows a toast and sends nothing. After a refused card the hand-over already has its locator,
   * so a second try passes the voucher step again but not the commit.
   */
  async #runCreditCard(card: TypedCard, billing: TypedBilling): Promise<StepHandover | undefined> {
    const { handover, otherData } = this.#store;
    const { paymentStorage, dataVoucher, keySelected, currencyCode, paymentType, dataForCc } = handover;
    if (!paymentStorage || !(handover.recordLocator || handover.holdBookingRequest))
      return void this.#overlays.failure(somethingWentWrong);

    // The voucher comes before the commit, and the services are overridden only if paying with it
    // gave a truthy result.
    if (await this.#settlement.paymentWithVoucher(dataVoucher, paymentStorage))
      await this.#settlement.overrideSsrVoucher(dataVoucher, paymentStorage, 'HalcyraMiles');
    // `||` takes an empty locator for a missing one, so that leads to a commit too.
    const recordLocator = handover.recordLocator || (await this.#commitBook(paymentStorage));
    // Copied after the commit, so that the copy has the new record locator, while `paymentStorage`
    // itself doesn't gain `keySelected`.
    const trip = { ...paymentStorage, keySelected };
    this.#settlement.commentMeanwhile(cardForm.comments, recordLocator, trip);

    // Read again for the terms, since the voucher may have been refused, or have waived fees.
    paymentStorage.dataBooking = await this.#settlement.currentRecord(paymentStorage);
    // Taken from the record just read, not from `handover.bookingSum`, which dates from before the
    // voucher.
    const { bookingSum } = paymentStorage.dataBooking.bookingInfo.booking;

    const request = cardRequest(card, billing, this.#credentials, handover);
    const paymentCCResponse = await this.#send(this.#payments.doPaymentCc(request));
    return {
      bookingSum,
      currencyCode,
      paymentType,
      selectedPayType,
      recordLocator,
      dataForCc,
      paymentCCResponse,
      keySelected,
      otherData,
      paymentStorage,
    };
  }

  /**
   * The `!` on the request relies on the check in `#runCreditCard`, which lets a hand-over without
   * a locator pass only if it has a request.
   */
  async #commitBook(paymentStorage: PaymentHandover): Promise<string> {
    const { handover } = this.#store;
    const request = handover.holdBookingRequest!;
    // The commit is passed as a function, so `hold` decides when it is sent. The callback stores
    // the code in three places: the hand-over, where `#runCreditCard` looks before it commits, the
    // storage, and the request, so that sending it again would carry the code.
    const held = await this.#settlement.hold(
      paymentStorage,
      () => firstValueFrom(this.#commit.holdBooking(request)),
      (code) => (handover.recordLocator = paymentStorage.recordLocator = request.RecordLocator = code),
    );
    await this.#settlement.mailIfUnpaid(held, paymentStorage, handover.dataVoucher);
    return held.bookingUpdateResponseData.success.recordLocator;
  }

  /**
   * The checkout comes first because it yields the record locator. If it fails, the card is not
   * sent.
   */
  async #runCreditCardForHotel(
    card: TypedCard,
    billing: TypedBilling,
    dataHotel: HotelPayment,
  ): Promise<StepHandover> {
    const { handover, otherData } = this.#store;
    const recordLocator = await this.#chain.checkoutHotel(dataHotel);
    const request = cardRequest(card, billing, this.#credentials, handover, dataHotel);
    const paymentCCResponse = await this.#send(this.#payments.doPaymentCcHotel(request));
    // The checkout's total wins over that of the order. With `??` a total of 0 is kept, and only a
    // missing one falls back.
    const total = dataHotel.DataCheckout?.grand_total ?? dataHotel.DataCommit.myorder.total;
    const { currency } = dataHotel.RoomChoosen.rateInfo;
    return {
      bookingSum: hotelSum(total, currency),
      currencyCode: currency,
      paymentType: PaymentTypeEnum.CREDIT_CARD,
      selectedBundles: handover.selectedBundles ?? [null, null],
      selectedPayType,
      recordLocator,
      paymentCCResponse,
      otherData,
      dataHotel,
    };
  }

  /** Throws the failure that the card calls emit as a value. */
  async #send(call: Observable<PaymentGatewayResponse | HttpErrorResponse>): Promise<PaymentGatewayResponse> {
    // A failure arrives here as an ordinary value, which `firstValueFrom` would resolve with.
    // Turned into an error, it rejects and reaches the `catch` in `start`.
    const answer = await firstValueFrom(
      call.pipe(mergeMap((value) => (isFailure(value) ? throwError(() => value) : of(value)))),
    );
    return addressedTo(this.#epayCallbackUrl, answer);
  }

  /** Shows the airline's message, then one for each field that it refuses. */
  async #handleError(failure: unknown): Promise<void> {
    // Reported first, so that the general message precedes the details. A `modelState` of two
    // fields with one text each adds two toasts, and a body without it adds none.
    await this.#report(failure);
    for (const fault of Object.values(errorBody(failure).modelState ?? {}).flat())
      void this.#overlays.failure(fault);
  }
}
