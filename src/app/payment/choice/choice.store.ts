import { DestroyRef, inject, Injectable, InjectionToken, type Provider, signal } from '@angular/core';
import { Subject } from 'rxjs';
import { PageStateService } from '../../core/page-state/page-state.service';
import { HOTEL_PAYMENT } from '../../travel/payment/hotel-payment';
import { injectPaymentReport } from '../purchase/failed-payment';
import type { OtherData } from '../purchase/payment-method-handover';
import { sumAfterCredit } from '../steps/engine/amount';
import { PayChain } from '../steps/engine/pay-chain.service';
import type { Holding } from '../steps/engine/pay-step';
import { type PaymentEventChannel, PaymentEvents } from '../steps/engine/payment-events';
import { restoreHub, STEP_HANDOVER, type StepHandover } from '../steps/engine/step-handover';

/** A page between a hub and a step, on which the traveller chooses a bank, store, wallet or card. */
export interface Choice {
  /** The name that `backButton` emits. */
  readonly from: string;
  /** The channel whose start event the page sends. */
  readonly channel: PaymentEventChannel;
  /** The step that follows: credit that it won't spend is shown as due. */
  readonly step: Holding;
  /** Shows the fare or the trail of steps. With the trail, the summary has a heading. */
  readonly header: 'fare' | 'trail';
}

const CHOICE = new InjectionToken<Choice>('payment choice');

export function provideChoice(choice: Choice): Provider[] {
  return [{ provide: CHOICE, useValue: choice }, ChoiceStore];
}

/** What all choice pages do: read the hand-over, lead on to their terms, and go back to the hub from both. */
@Injectable()
export class ChoiceStore {
  readonly choice = inject(CHOICE);
  readonly #pageState = inject(PageStateService);
  readonly #turn = inject(PayChain).turn;
  readonly #lifetime = inject(DestroyRef);
  readonly #report = injectPaymentReport();

  /** The record that the hub left, not a copy. */
  readonly handover: StepHandover = this.#pageState.peek(STEP_HANDOVER);
  readonly hotel = this.#pageState.read(HOTEL_PAYMENT);
  readonly bookingSum = sumAfterCredit(this.choice.step, this.handover);
  readonly otherData: OtherData = {
    isFromMyBooking: this.handover.paymentStorage?.isFromMyBooking,
    allowSeePrice: this.handover.otherData?.allowSeePrice !== false,
    hideDetailFare: !!this.handover.otherData?.hideDetailFare,
    dataVoucher: this.handover.dataVoucher,
  };
  readonly isLoading = this.#turn.isRunning;
  readonly showsTerms = signal(false);
  /** Emits when the traveller goes back to the hub. */
  readonly left = new Subject<{ from: string }>();

  constructor() {
    inject(PaymentEvents).start(this.choice.channel, this.handover);
  }

  /**
   * Runs `prepare`, one at a time, and shows the terms with the hand-over that it returns. Without one, or
   * after a failure, the page stays as it is.
   */
  async next(prepare: () => StepHandover | undefined | Promise<StepHandover | undefined>): Promise<void> {
    if (this.showsTerms()) return;
    const forTerms = await this.#turn.run(async () => prepare()).catch(this.#report);
    if (!forTerms || this.#lifetime.destroyed) return;
    this.#pageState.replace(STEP_HANDOVER, forTerms);
    this.showsTerms.set(true);
  }

  handleBackButton(): void {
    if (this.#turn.isRunning()) return;
    restoreHub(this.#pageState, this.handover);
    this.left.next({ from: this.choice.from });
  }
}
