import { computed, DestroyRef, inject, Injectable, type Provider, signal } from '@angular/core';
import type { PaymentOptionGroup } from 'contract/payment';
import { isRefusal } from '../../api/failures';
import { CurrencyService } from '../../core/money/currency.service';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectEntryState } from '../../core/routing/entry-state';
import { injectStillHere } from '../../core/routing/still-here';
import { CredentialsService } from '../../core/session/credentials.service';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { injectPaymentReport } from '../purchase/failed-payment';
import { type FlightPurchase, holdRequest } from '../purchase/hold-request';
import { PAYMENT_METHOD_HANDOVER } from '../purchase/payment-method-handover';
import { injectPaymentOptions, type PaymentOptions } from '../purchase/payment-options';
import { Settlement } from '../purchase/settlement.service';
import { PayChain } from '../steps/engine/pay-chain.service';
import { VoucherSheets } from '../voucher/voucher-sheets.service';
import { BillStore } from './bill.store';
import { type Channel, channels, type PaymentEntry } from './channels';
import { Finish } from './finish.service';
import { PAYMENT_HUB, type PaymentHub } from './hubs';
import type { ListedMethod } from './offers';
import { type Choice, flightStepHandover, membershipStepKeys } from './step-handover';
import type { ViewName } from './views';

const calculating = 'Calculating payment...';
const notFinished = 'Failed to finish payment';
/** Milliseconds before the credit changes, so that the cover is seen: the list below changes with it. */
const creditPause = 1000;

export function providePaymentHub(hub: PaymentHub): Provider[] {
  return [{ provide: PAYMENT_HUB, useValue: hub }, BillStore, PaymentHubStore, Finish, VoucherSheets];
}

/** The state of a hub: the list of ways to pay a purchase, or the view in its place. */
@Injectable()
export class PaymentHubStore {
  readonly #hub = inject(PAYMENT_HUB);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #vouchers = inject(VoucherSheets);
  readonly #finish = inject(Finish);
  readonly #settlement = inject(Settlement);
  readonly #report = injectPaymentReport({ text: () => notFinished });
  readonly #stepChain = inject(PayChain).turn;
  readonly #life = inject(DestroyRef);
  readonly #watchPage = injectStillHere();
  /** Shared by all actions that change what is due, and by the finish. */
  readonly #once = new OneAtATime();
  readonly #isWorking = signal(false);
  readonly #lists: PaymentOptions[] = [];

  readonly bill = inject(BillStore);
  readonly page = signal<'PAYMENT' | 'PAYMENT_DETAIL' | ViewName>('PAYMENT');
  /** Also true while a payment of an earlier page is running, since what it spends changes the list. */
  readonly isLoading = computed(
    () => this.#isWorking() || this.#vouchers.isSendingCode() || this.#stepChain.isRunning(),
  );
  readonly isBusy = this.#once.isRunning;

  constructor() {
    // An earlier visit may have left the purchase half paid.
    if (!this.#stepChain.isRunning() && this.bill.isOutdated) void this.#work(() => this.bill.catchUp());
    const { channel, wallet } = injectEntryState<PaymentEntry>().read();
    if (channel && !this.isLoading()) void this.choose(channel, wallet);
  }

  /** Requests the airline's banks or stores, if the hub needs them. Call it in an injection context. */
  listOf<List>(method: ListedMethod, pick: (groups: PaymentOptionGroup[]) => List) {
    const options = this.#hub.asksFor(method, this.bill.circumstances()) ? injectPaymentOptions() : undefined;
    if (options) this.#lists.push(options);
    const answer = computed(() => {
      const groups = options?.groups();
      return groups && pick(groups);
    });
    return { answer, hasFailed: () => !!options?.hasFailed() };
  }

  /** Reloads every list that has failed. Mostly both have, and one tap should do. */
  reloadLists(): void {
    for (const list of this.#lists) if (list.hasFailed()) list.reload();
  }

  async choose(channel: Channel, selectedPayType?: Choice['selectedPayType']): Promise<void> {
    if (this.isBusy() || this.page() !== 'PAYMENT') return;
    if (this.bill.mustCatchUp && !(await this.#work(() => this.bill.catchUp()))) return;
    const choice: Choice = {
      channel,
      selectedPayType,
      currencyCode: this.#currencyCode,
      otherData: this.bill.otherData(),
      dataVoucher: this.bill.voucher(),
      creditUsed: this.bill.isCreditApplied() ? this.bill.creditUsed() : undefined,
    };
    const { kind, handover } = this.bill.purchase;
    if (kind === 'membership')
      this.#pageState.merge(PAYMENT_METHOD_HANDOVER, membershipStepKeys(handover, choice));
    if (kind === 'flight') {
      const keys = flightStepHandover(this.#hub.name, this.#withCode(handover), this.#credentials, choice);
      this.#pageState.replace(PAYMENT_METHOD_HANDOVER, keys);
    }
    this.page.set(channels[channel].view);
  }

  /** Goes back to the list. Returns whether there was a view in its place. */
  backFromChild(): boolean {
    const isOpen = this.page() !== 'PAYMENT';
    this.page.set('PAYMENT');
    // The step may have spent the voucher or credit.
    if (isOpen && this.bill.mustCatchUp) void this.#work(() => this.bill.catchUp());
    return isOpen;
  }

  enterVoucher(): Promise<void> {
    return this.#once.run(async () => {
      if (await this.bill.catchUp())
        this.bill.voucher.set(await this.#vouchers.enter(this.#hub, this.bill.signature));
    });
  }

  cancelVoucher(): Promise<void> {
    return this.#once.run(async () => {
      if ((await this.#vouchers.confirmCancel()) && (await this.bill.catchUp()))
        this.bill.voucher.set(undefined);
    });
  }

  async paymentWithCreditFile(): Promise<void> {
    if (this.bill.isCreditApplied()) return;
    if (this.bill.remainingCredit() > 0) await this.#switchCredit(true);
    else await this.#overlays.toast('You do not have credit(s) in your account', { duration: 2000 });
  }

  cancelPaymentWithCreditFile(): Promise<void> {
    return this.#switchCredit(false);
  }

  /** Goes on when the traveller leaves the page, but then no longer touches the page state. */
  finishPayment(): Promise<void> {
    const isCovered = this.bill.isCreditApplied();
    const finish = async () => {
      // A payment of an earlier page may still be at work on the same booking.
      if (this.page() !== 'PAYMENT' || this.#stepChain.isRunning()) return;
      const { kind, handover } = this.bill.purchase;
      const purchase = kind === 'flight' ? this.#withCode(handover) : undefined;
      const request =
        purchase && holdRequest(this.#hub.name, purchase, this.#credentials, this.#currencyCode);
      // Only a flight can be committed from here. For anything else the credit would be spent on nothing.
      if (!request) return void this.#overlays.failure(notFinished);

      const committed = (code: string) => {
        request.RecordLocator = code;
        this.#noteCode(code);
      };
      const finishing = { purchase, request, committed };
      const isHere = this.#watchPage();
      try {
        await this.#stepChain.run(async () => {
          // The airline refuses a voucher or credit that has nothing to pay.
          const isDue = this.bill.circumstances().due > 0;
          if (isDue && this.bill.isCreditApplied()) await this.#finish.withCreditFile(finishing);
          else await this.#finish.withVoucher(finishing, isDue ? this.bill.voucher() : undefined);
          this.#complete(purchase);
        });
      } catch (failure) {
        // A booking that this page itself has paid isn't closed: the next try finishes it.
        const isHeld = !!purchase.recordLocator && !this.#settlement.hasSpent(purchase);
        await this.#report(failure, isHeld);
        // If the voucher or credit has paid only a part, the list must offer the rest.
        if (isRefusal(failure) && isHere() && this.bill.mustCatchUp) await this.bill.catchUp();
      }
    };
    return this.#work(finish, { isCovered });
  }

  get #currencyCode(): string {
    return this.#currency.currency ?? this.#currency.defaultCurrency;
  }

  /** Adds the code that an earlier step may have noted after its hold, to prevent a second booking. */
  #withCode(purchase: FlightPurchase): FlightPurchase {
    return { ...purchase, recordLocator: this.#pageState.peek(PAYMENT_HANDOVER).recordLocator };
  }

  #noteCode(recordLocator: string): void {
    if (this.bill.purchase.kind !== 'flight' || this.#life.destroyed) return;
    this.bill.purchase.handover.dataBooking.bookingInfo.booking.recordLocator = recordLocator;
    this.#pageState.merge(PAYMENT_HANDOVER, { recordLocator });
  }

  #complete(purchase: FlightPurchase): void {
    if (this.#life.destroyed) return;
    const paymentStorage = this.#withCode(purchase);
    this.#pageState.merge(PAYMENT_METHOD_HANDOVER, { fromPage: 'atm', paymentStorage });
    this.page.set(this.#hub.completion);
  }

  #switchCredit(isApplied: boolean): Promise<void> {
    const change = async () => {
      await new Promise((resolve) => setTimeout(resolve, creditPause));
      if (await this.bill.catchUp()) this.bill.isCreditApplied.set(isApplied);
    };
    return this.#work(change, { isCovered: true });
  }

  #work<Result>(work: () => Promise<Result>, { isCovered = false } = {}): Promise<Result | undefined> {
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
}
