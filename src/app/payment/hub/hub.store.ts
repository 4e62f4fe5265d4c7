import { computed, DestroyRef, inject, Injectable, linkedSignal, type Provider, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { PaymentOptionGroup, VoucherDetail } from 'contract/payment';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import { CommitService } from '../../api/commit.service';
import { Logger } from '../../core/log/logger';
import { CurrencyService } from '../../core/money/currency.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { heldBooking } from '../purchase/held-booking';
import { type FlightPurchase, holdRequest } from '../purchase/hold-request';
import { type OtherData, PAYMENT_METHOD_HANDOVER } from '../purchase/payment-method-handover';
import { injectPaymentOptions, type PaymentOptions } from '../purchase/payment-options';
import { Settlement } from '../purchase/settlement.service';
import { voucherWorth } from '../purchase/vouchers';
import { PayChain } from '../steps/engine/pay-chain.service';
import { VoucherSheets } from '../voucher/voucher-sheets.service';
import { type Channel, channels } from './channels';
import { Finish } from './finish.service';
import { HUB, type Hub } from './hubs';
import { creditUsed, type ListedMethod } from './offers';
import { circumstancesOf, readPurchase } from './purchase';
import { type Choice, flightStepHandover, membershipStepKeys } from './step-handover';
import type { ViewName } from './views';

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
  readonly #settlement = inject(Settlement);
  readonly #report = injectFailureReport({ silent: [] });
  readonly #stepChain = inject(PayChain).turn;
  readonly #life = inject(DestroyRef);
  /** Whatever changes what is due, and the finish itself. */
  readonly #once = new OneAtATime();
  readonly #isWorking = signal(false);
  readonly #lists: PaymentOptions[] = [];

  /** The route's guard has seen to it that there is one. */
  readonly purchase = readPurchase(this.#pageState)!;
  readonly #flight = this.purchase.kind === 'flight' ? this.purchase.handover : undefined;
  readonly #asRead = signal(circumstancesOf(this.purchase));

  readonly page = signal<'PAYMENT' | 'PAYMENT_DETAIL' | ViewName>('PAYMENT');
  /** Also while a payment of an earlier page is still at work: what it spends changes the list. */
  readonly isLoading = computed(
    () => this.#isWorking() || this.#vouchers.isSendingCode() || this.#stepChain.isRunning(),
  );
  readonly isBusy = this.#once.isRunning;
  readonly voucher = signal<VoucherDetail | undefined>(undefined);
  readonly isCreditApplied = signal(false);
  readonly #credit = linkedSignal(toSignal(this.#hub.hasCreditFile ? this.#creditAccount() : EMPTY));

  readonly #circumstances = computed(() => {
    const voucher = this.voucher();
    return {
      ...this.#asRead(),
      voucher: voucher && voucherWorth(voucher, this.#flight?.dataBooking),
      credit: this.#credit(),
      isCreditApplied: this.isCreditApplied(),
    };
  });
  readonly offers = computed(() => this.#hub.offers(this.#circumstances()));
  readonly remainingCredit = computed(() => (this.#credit() ?? 0) - creditUsed(this.#circumstances()));

  readonly otherData = computed((): OtherData => {
    const flight = this.#flight;
    return {
      isFromMyBooking: flight?.isFromMyBooking,
      allowSeePrice: flight?.allowSeePrice ?? true,
      hideDetailFare: flight?.hideDetailFare ?? false,
      dataVoucher: this.voucher(),
      ...(this.isCreditApplied() && { dataCreditFile: { creditAmount: this.#credit() ?? 0 } }),
    };
  });

  /** A hotel is priced in its own currency, everything else in the traveller's. */
  readonly currency =
    this.purchase.kind === 'hotel' ? this.purchase.handover.RoomChoosen.rateInfo.currency : undefined;

  /** For the header, in that currency. Credit is a way to pay, not a discount: it lowers nothing. */
  readonly getBalanceDue = computed(() => {
    if (this.purchase.kind === 'hotel') return this.purchase.handover.DataCommit.myorder.total;
    const { due, voucher = 0 } = this.#circumstances();
    return Math.max(0, due - voucher) * this.#currency.getRateValue;
  });

  constructor() {
    // An earlier visit may have left the purchase half paid.
    if (this.#isOutdated && !this.#stepChain.isRunning()) void this.#work(false, () => this.#catchUp());
  }

  /** Asks the airline for its banks or stores, if the hub wants them. For a field of the hub's component. */
  listOf<List>(method: ListedMethod, pick: (groups: PaymentOptionGroup[]) => List) {
    const options = this.#hub.asksFor(method, this.#circumstances()) ? injectPaymentOptions() : undefined;
    if (options) this.#lists.push(options);
    const hasFailed = () => !!options?.hasFailed();
    const answer = computed(() => {
      const groups = hasFailed() ? undefined : options?.groups();
      return groups && pick(groups);
    });
    return { answer, hasFailed };
  }

  /** What failed one list has mostly failed the other: one tap asks for both. */
  reloadLists(): void {
    for (const list of this.#lists) if (list.hasFailed()) list.reload();
  }

  async choose(channel: Channel, selectedPayType?: Choice['selectedPayType']): Promise<void> {
    if (this.isBusy() || this.page() !== 'PAYMENT') return;
    // A voucher that is still applied is counted once either way, and may still owe its free bags and seats.
    if (this.#isOutdated && !this.voucher() && !(await this.#work(false, () => this.#catchUp()))) return;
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

  /** Answers whether there was a view in place of the list. */
  backFromChild(): boolean {
    const isOpen = this.page() !== 'PAYMENT';
    this.page.set('PAYMENT');
    return isOpen;
  }

  enterVoucher(): Promise<void> {
    return this.#once.run(async () => {
      if (await this.#catchUp()) this.voucher.set(await this.#vouchers.enter(this.#hub));
    });
  }

  cancelVoucher(): Promise<void> {
    return this.#once.run(async () => {
      if ((await this.#vouchers.confirmCancel()) && (await this.#catchUp())) this.voucher.set(undefined);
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
      // A payment of an earlier page may still be at work on the same booking.
      if (this.page() !== 'PAYMENT' || this.#stepChain.isRunning()) return;
      const { kind, handover } = this.purchase;
      const purchase = kind === 'flight' ? this.#withCode(handover) : undefined;
      const request =
        purchase && holdRequest(this.#hub.name, purchase, this.#credentials, this.#currencyCode);
      // Only a flight can be committed from here. For anything else the credit would be spent on nothing.
      if (!request) return void this.#overlays.failure(notFinished);

      const finishing = { purchase, request, committed: (code: string) => this.#noteCode(code) };
      try {
        await this.#stepChain.run(async () => {
          if (this.isCreditApplied()) await this.#finish.withCreditFile(finishing);
          else await this.#finish.withVoucher(finishing, this.voucher());
          this.#complete(purchase);
        });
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
    heldBooking.note(recordLocator);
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
      if (await this.#catchUp()) this.isCreditApplied.set(isApplied);
    });
  }

  get #isOutdated(): boolean {
    return !!this.#flight && this.#settlement.isOutdated(this.#flight);
  }

  /**
   * A payment that failed half-way may have spent the voucher or the credit, and the airline gives neither back:
   * from here on they count as paid. False where the airline doesn't tell, and no other amount may be shown.
   */
  async #catchUp(): Promise<boolean> {
    const flight = this.#flight;
    if (!flight || !this.#isOutdated) return true;
    try {
      await this.#settlement.reread(flight);
    } catch (failure) {
      this.#report(failure);
      return false;
    }
    if (this.#life.destroyed) return false;
    const { dataBooking, dataSummary } = flight;
    this.#pageState.merge(PAYMENT_HANDOVER, { dataBooking, dataSummary });
    const now = circumstancesOf(this.purchase);
    const paid = this.#asRead().due - now.due;
    this.#asRead.set(now);
    if (paid > 0) {
      if (this.isCreditApplied()) this.#credit.update((credit = 0) => Math.max(0, credit - paid));
      this.isCreditApplied.set(false);
      void this.#overlays.toast('payment.already_paid');
    }
    return true;
  }

  #work<Result>(isCovered: boolean, work: () => Promise<Result>): Promise<Result | undefined> {
    return this.#once.run(async () => {
      const uncover = isCovered ? this.#overlays.cover(calculating) : undefined;
      this.#isWorking.set(true);
      try {
        return await work();
      } finally {
        this.#isWorking.set(false);
        uncover?.();
      }
    });
  }

  #creditAccount(): Observable<number | undefined> {
    return inject(CommitService)
      .RetrieveCreditShell(this.#credentials.signature)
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
