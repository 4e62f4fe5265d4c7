/*
 * Turns a chosen bank and user ID into the hand-over for the terms. It books first, then asks for
 * the bank's form data with the hand-over from `ChoiceStore`, and returns the result without
 * touching the page state. `ChoiceStore.next` stores it, and reports a rejection from either
 * request.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { APP_CONFIG } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { somethingWentWrong } from '../purchase/failed-payment';
import { addressedTo } from '../steps/engine/gateway';
import { PayChain } from '../steps/engine/pay-chain.service';
import { bankRequest } from '../steps/engine/payment-requests';
import type { PayType, StepHandover } from '../steps/engine/step-handover';
import { onlineDebit } from '../steps/pay-steps';
import { ChoiceStore } from './choice.store';

/** Books a purchase that is paid by online debit, and gets the data for the bank's form. */
@Injectable()
export class OnlineDebit {
  readonly #store = inject(ChoiceStore);
  readonly #chain = inject(PayChain);
  readonly #payments = inject(PaymentService);
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #epayUrl = inject(APP_CONFIG).epayUrl;

  /** Resolves to the hand-over for the terms. */
  async start(selectedPayType: PayType, userId: string): Promise<StepHandover | undefined> {
    const { handover, bookingSum, otherData } = this.#store;
    if (!handover.isValeSportPayment && !handover.holdBookingRequest) {
      // Shown here because `next` treats undefined as "stay" and says nothing itself. It isn't
      // awaited, so the turn can end while the message is open.
      void this.#overlays.failure(somethingWentWrong);
      return undefined;
    }
    // Must come first: if the booking is rejected, no request goes to the bank.
    await this.#chain.book({ ...onlineDebit, commentsAre: 'awaited' }, handover);
    const request = bankRequest(handover, this.#credentials, userId);
    const ebankingResponse = addressedTo(
      this.#epayUrl,
      await firstValueFrom(this.#payments.doPaymentEBanking(request)),
    );
    // This kind of payment keeps every key of the hand-over.
    if (handover.isValeSportPayment) return { ...handover, ebankingResponse, selectedPayType };

    // Other purchases pass on only these keys, so a key that the terms come to need must be added
    // here. `bookingSum` already has the credit taken off, and the voucher travels inside
    // `otherData`. Going back is unaffected, since the store keeps the hub's full record.
    return {
      currencyCode: handover.currencyCode,
      paymentType: handover.paymentType,
      recordLocator: handover.recordLocator,
      dataForCc: handover.dataForCc,
      keySelected: handover.keySelected,
      paymentStorage: handover.paymentStorage,
      holdBookingRequest: handover.holdBookingRequest,
      selectedBundles: handover.selectedBundles ?? [null, null],
      bookingSum,
      otherData,
      selectedPayType,
      ebankingResponse,
    };
  }
}
