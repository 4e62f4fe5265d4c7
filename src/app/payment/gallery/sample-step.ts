/*
 * Builds the hand-over that a payment step expects, without going through a hub page. It combines
 * a sample purchase with a choice for the given channel and writes the result to the page state,
 * so it must finish before the step's view is created.
 */
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { type Channel, wallets } from '../hub/channels';
import { type Choice, flightStepHandover, membershipStepKeys } from '../hub/step-handover';
import type { FlightPurchase } from '../purchase/hold-request';
import { atmBanks, stores } from '../purchase/payment-options';
import { SamplePurchase } from '../sample-purchase';
import { STEP_HANDOVER, type StepHandover } from '../steps/engine/step-handover';

/** For the gallery and for tests: the page state that a hub leaves for a step, with the first bank, store or wallet. */
@Injectable({ providedIn: 'root' })
export class SampleStep {
  readonly #purchases = inject(SamplePurchase);
  readonly #payments = inject(PaymentService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);

  /**
   * Without a `purchase`, a new sample flight is used. Pass one to control it, for example to have
   * it held.
   */
  async flight(
    channel: Channel,
    applied: Pick<Choice, 'dataVoucher' | 'creditUsed'> = {},
    purchase?: FlightPurchase,
  ): Promise<StepHandover> {
    // `applied` comes last, so that its voucher or credit wins.
    const choice = { ...(await this.#choice(channel)), ...applied };
    const handover = flightStepHandover(
      'main',
      purchase ?? (await this.#purchases.flight()),
      this.#credentials,
      choice,
    );
    // Replaces the whole hand-over, so nothing from an earlier step remains.
    this.#pageState.replace(STEP_HANDOVER, handover);
    return handover;
  }

  async membership(channel: Channel, keys?: Parameters<SamplePurchase['membership']>[0]): Promise<void> {
    const membership = await this.#purchases.membership(keys);
    // Merges only the step's keys, so whatever else the hand-over holds is kept.
    this.#pageState.merge(STEP_HANDOVER, membershipStepKeys(membership, await this.#choice(channel)));
  }

  async #choice(channel: Channel): Promise<Choice> {
    const options = await firstValueFrom(this.#payments.getPaymentContent());
    // A channel without a list here, such as `card`, gets no `selectedPayType`, and so does one
    // whose list is empty.
    const lists: Partial<Record<Channel, readonly Choice['selectedPayType'][]>> = {
      wallet: wallets,
      atm: atmBanks(options),
      store: stores(options),
    };
    const otherData = { allowSeePrice: true, hideDetailFare: false };
    return { channel, selectedPayType: lists[channel]?.[0], currencyCode: 'IDR', otherData };
  }
}
