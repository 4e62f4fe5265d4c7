import { computed, DestroyRef, inject, Injectable, type Provider, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PaymentOptionGroup, VoucherDetail } from 'contract/payment';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import { CommitService } from '../../api/commit.service';
import { Logger } from '../../core/log/logger';
import { CurrencyService } from '../../core/money/currency.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { type FlightPurchase, holdRequest } from '../purchase/hold-request';
import { type OtherData, PAYMENT_METHOD_HANDOVER } from '../purchase/payment-method-handover';
import { injectPaymentOptions } from '../purchase/payment-options';
import { PayChain } from '../steps/engine/pay-chain.service';
import type { ViewName } from './views';
import { VoucherSheets } from '../voucher/voucher-sheets.service';
import { type Channel, channels } from './channels';
import { Finish } from './finish.service';
import { HUB, type Hub } from './hubs';
import { creditUsed } from './offers';
import { circumstancesOf, readPurchase } from './purchase';
import { type Choice, flightStepHandover, membershipStepKeys } from './step-handover';

const log = new Logger('PaymentHub');

const calculating = 'Calculating payment...';
const notFinished = 'Failed to finish payment';
/** Long enough to be seen: the list below changes with the credit. */
const creditPause = 1000;

export function provideHub(hub: Hub): Provider[] {
  return [{ provide: HUB, useValue: hub }, HubStore, Finish, VoucherSheets];
}

/** One purchase, from the list of ways to pay it to the view that takes over. */
@Injectable()
export class HubStore {
  readonly #hub = inject(HUB);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #vouchers = inject(VoucherSheets);
  readonly #finish = inject(Finish);
  readonly #stepChain = inject(PayChain).turn;
  readonly #life = inject(DestroyRef);
  /** Whatever changes what is due, and the finish itself. */
  readonly #once = new OneAtATime();
  readonly #isWorking = signal(false);

  /** The route's guard has seen to it that there is one. */
  readonly purchase = readPurchase(this.#pageState)!;
  readonly #atEntry = circumstancesOf(this.purchase);

  readonly page = signal<'PAYMENT' | 'PAYMENT_DETAIL' | ViewName>('PAYMENT');
  readonly isLoading = computed(() => this.#isWorking() || this.#vouchers.isSendingCode());
  readonly isBusy = this.#once.isRunning;
  readonly voucher = signal<VoucherDetail | undefined>(undefined);
  readonly isCreditApplied = signal(false);
  readonly #credit = toSignal(this.#hub.hasCreditFile ? this.#creditAccount() : EMPTY);

  readonly #circumstances = computed(() => ({
    ...this.#atEntry,
    voucher: this.voucher()?.voucherAvailable,
    credit: this.#credit(),
    isCreditApplied: this.isCreditApplied(),
  }));
  readonly offers = computed(() => this.#hub.offers(this.#circumstances()));
  readonly remainingCredit = computed(() => (this.#credit() ?? 0) - creditUsed(this.#circumstances()));

  readonly otherData = computed((): OtherData => {
    const flight = this.purchase.kind === 'flight' ? this.purchase.handover : undefined;
    return {
      isFromMyBooking: flight?.isFromMyBooking,
      allowSeePrice: flight?.allowSeePrice ?? true,
      hideDetailFare: flight?.hideDetailFare ?? false,
      dataVoucher: this.voucher(),
      ...(this.isCreditApplied() && { dataCreditFile: { creditAmount: this.#credit() ?? 0 } }),
    };
  });

  /** For the header, in the traveller's currency. Credit is a way to pay, not a discount: it lowers nothing. */
  readonly getBalanceDue = computed(() => {
    if (this.purchase.kind === 'hotel') return this.purchase.handover.DataCommit.myorder.total;
    const { due, voucher = 0 } = this.#circumstances();
    return Math.max(0, due - voucher) * this.#currency.getRateValue;
  });

  /** Asks the airline for its banks and stores, if this purchase may use any. Undefined until it has answered. */
  listOf<List>(offer: 'stores' | 'transfer', pick: (groups: PaymentOptionGroup[]) => List) {
    const groups = this.offers()[offer] ? injectPaymentOptions() : undefined;
    return computed(() => {
      const answer = groups?.();
      return answer && pick(answer);
    });
  }

  choose(channel: Channel, selectedPayType?: Choice['selectedPayType']): void {
    if (this.isBusy() || this.page() !== 'PAYMENT') return;
    const choice: Choice = {
      channel,
      selectedPayType,
      currencyCode: this.#currencyCode,
      otherData: this.otherData(),
      dataVoucher: this.voucher(),
      creditUsed: this.isCreditApplied() ? creditUsed(this.#circumstances()) : undefined,
    };
    const { kind, handover } = this.purchase;
    if (kind === 'membership')
      this.#pageState.merge(PAYMENT_METHOD_HANDOVER, membershipStepKeys(handover, choice));
    if (kind === 'flight') {
      const keys = flightStepHandover(this.#hub.name, this.#withCode(handover), this.#credentials, choice);
      this.#pageState.replace(PAYMENT_METHOD_HANDOVER, keys);
    }
    this.page.set(channels[channel].view);
  }

  backFromChild(): void {
    this.page.set('PAYMENT');
  }

  enterVoucher(): Promise<void> {
    return this.#once.run(async () => this.voucher.set(await this.#vouchers.enter(this.#hub)));
  }

  cancelVoucher(): Promise<void> {
    return this.#once.run(async () => {
      if (await this.#vouchers.confirmCancel()) this.voucher.set(undefined);
    });
  }

  async paymentWithCreditFile(): Promise<void> {
    if (this.isCreditApplied()) return;
    if (this.remainingCredit() > 0) await this.#switchCredit(true);
    else await this.#overlays.toast('You do not have credit(s) in your account', { duration: 2000 });
  }

  cancelPaymentWithCreditFile(): Promise<void> {
    return this.#switchCredit(false);
  }

  /** Goes on when the traveller leaves the page, but then no longer touches the page state. */
  finishPayment(): Promise<void> {
    return this.#work(this.isCreditApplied(), async () => {
      // A step that was left in the middle may still be at work on the same booking.
      if (this.page() !== 'PAYMENT' || this.#stepChain.isRunning()) return;
      const { kind, handover } = this.purchase;
      const purchase = kind === 'flight' ? this.#withCode(handover) : undefined;
      const request =
        purchase && holdRequest(this.#hub.name, purchase, this.#credentials, this.#currencyCode);
      // Only a flight can be committed from here. For anything else the credit would be spent on nothing.
      if (!request) return void this.#overlays.failure(notFinished);

      const finishing = { purchase, request, committed: (code: string) => this.#noteCode(code) };
      try {
        if (this.isCreditApplied()) await this.#finish.withCreditFile(finishing);
        else await this.#finish.withVoucher(finishing, this.voucher());
        this.#complete(purchase);
      } catch (failure) {
        log.error(failure);
        // Of a refusal, all that is told of the credit file, the settlement has spoken already.
        if (!this.isCreditApplied())
          void this.#overlays.failure((failure instanceof Error && failure.message) || notFinished);
      }
    });
  }

  get #currencyCode(): string {
    return this.#currency.currency ?? this.#currency.defaultCurrency;
  }

  /** A step that was left after its hold has noted the code: the next one must not make a second booking. */
  #withCode(purchase: FlightPurchase): FlightPurchase {
    return { ...purchase, recordLocator: this.#pageState.peek(PAYMENT_HANDOVER).recordLocator };
  }

  #noteCode(recordLocator: string): void {
    if (this.purchase.kind !== 'flight' || this.#life.destroyed) return;
    this.purchase.handover.dataBooking.bookingInfo.booking.recordLocator = recordLocator;
    this.#pageState.merge(PAYMENT_HANDOVER, { recordLocator });
  }

  #complete(purchase: FlightPurchase): void {
    if (this.#life.destroyed) return;
    const paymentStorage = this.#withCode(purchase);
    this.#pageState.merge(PAYMENT_METHOD_HANDOVER, { fromPage: 'atm', paymentStorage });
    this.page.set(this.#hub.completion);
  }

  #switchCredit(isApplied: boolean): Promise<void> {
    return this.#work(true, async () => {
      await new Promise((resolve) => setTimeout(resolve, creditPause));
      this.isCreditApplied.set(isApplied);
    });
  }

  #work(isCovered: boolean, work: () => Promise<void>): Promise<void> {
    return this.#once.run(async () => {
      const uncover = isCovered ? this.#overlays.cover(calculating) : undefined;
      this.#isWorking.set(true);
      try {
        await work();
      } finally {
        this.#isWorking.set(false);
        uncover?.();
      }
    });
  }

  #creditAccount(): Observable<number | undefined> {
    const signature = this.#credentials.activeCredentials?.navitaire_token ?? '';
    return inject(CommitService)
      .RetrieveCreditShell(signature)
      .pipe(
        map((shell) => shell?.account?.foreignAmount),
        // The other ways to pay are none the worse without it.
        catchError((failure: unknown) => {
          log.error(failure);
          return EMPTY;
        }),
      );
  }
}
