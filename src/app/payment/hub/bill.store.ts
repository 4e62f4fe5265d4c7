import { computed, DestroyRef, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { VoucherDetail } from 'contract/payment';
import { catchError, EMPTY, map, type Observable } from 'rxjs';
import { CommitService } from '../../api/commit.service';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import type { OtherData } from '../purchase/payment-method-handover';
import { Settlement } from '../purchase/settlement.service';
import { signatureOf } from '../purchase/signature';
import { isMilesVoucher, voucherWorth } from '../purchase/vouchers';
import { PAYMENT_HUB } from './hubs';
import { creditUsed } from './offers';
import { circumstancesOf, readPurchase } from './purchase';

const log = new Logger('BillStore');

/** The price of a purchase, and how much of it a voucher or the member's credit pays. Amounts are rupiah. */
@Injectable()
export class BillStore {
  readonly #hub = inject(PAYMENT_HUB);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #currency = inject(CurrencyService);
  readonly #overlays = inject(Overlays);
  readonly #settlement = inject(Settlement);
  readonly #report = injectFailureReport();
  readonly #life = inject(DestroyRef);

  /** Never undefined, since the route's guard requires a purchase. */
  readonly purchase = readPurchase(this.#pageState)!;
  readonly signature = signatureOf(
    this.purchase.kind === 'hotel' ? {} : this.purchase.handover,
    this.#credentials,
  );
  readonly #flight = this.purchase.kind === 'flight' ? this.purchase.handover : undefined;
  readonly #asRead = signal(circumstancesOf(this.purchase));

  readonly voucher = signal<VoucherDetail | undefined>(undefined);
  readonly #credit = linkedSignal(toSignal(this.#hub.hasCreditFile ? this.#creditAccount() : EMPTY));
  readonly isCreditApplied = signal(false);

  readonly circumstances = computed(() => {
    const voucher = this.voucher();
    return {
      ...this.#asRead(),
      voucher: voucher && voucherWorth(voucher, this.#flight?.dataBooking),
      credit: this.#credit(),
      isCreditApplied: this.isCreditApplied(),
    };
  });
  readonly offers = computed(() => this.#hub.offers(this.circumstances()));
  readonly creditUsed = computed(() => creditUsed(this.circumstances()));
  readonly remainingCredit = computed(() => (this.#credit() ?? 0) - this.creditUsed());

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

  /** The amount in the header, in that currency. Applied credit is a way to pay, and doesn't lower it. */
  readonly getBalanceDue = computed(() => {
    if (this.purchase.kind === 'hotel') return this.purchase.handover.DataCommit.myorder.total;
    const { due, voucher = 0 } = this.circumstances();
    return Math.max(0, due - voucher) * this.#currency.getRateValue;
  });

  constructor() {
    this.#life.onDestroy(() => {
      // Not after an attempt to redeem the voucher, which has told the traveller its outcome.
      if (this.#flight && this.voucher() && !this.isOutdated)
        void this.#overlays.toast('payment.voucher_unused');
    });
  }

  /** Whether a failed payment may have spent the voucher or the credit since the amount due was read. */
  get isOutdated(): boolean {
    return !!this.#flight && this.#settlement.isOutdated(this.#flight);
  }

  /**
   * Whether the amounts must be read again before the next payment. Not while bags or seats of a miles voucher are
   * missing: the next try gives them, and until then, the old amounts hold.
   */
  get mustCatchUp(): boolean {
    const [flight, voucher] = [this.#flight, this.voucher()];
    if (!flight || !this.isOutdated) return false;
    return !voucher || !isMilesVoucher(voucher) || this.#settlement.hasWaived(flight);
  }

  /**
   * Reads again what is due, less a voucher or credit that a failed payment has spent. Resolves to false if
   * that fails: then the amounts on the page must not change.
   */
  async catchUp(): Promise<boolean> {
    const flight = this.#flight;
    if (!flight || !this.isOutdated) return true;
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
      // Credit that leaves something due is used up.
      if (this.isCreditApplied())
        this.#credit.update((credit = 0) => (now.due > 0 ? 0 : Math.max(0, credit - paid)));
      this.isCreditApplied.set(false);
      this.voucher.set(undefined);
      void this.#overlays.toast('payment.already_paid');
    } else if (this.isCreditApplied() && !this.#settlement.hasSpent(flight)) {
      // The airline has refused the credit. While it was applied, it could hide all other ways to pay.
      this.#credit.set(undefined);
      this.isCreditApplied.set(false);
    }
    return true;
  }

  #creditAccount(): Observable<number | undefined> {
    return inject(CommitService)
      .RetrieveCreditShell(this.signature)
      .pipe(
        map((shell) => shell?.account?.foreignAmount),
        // The other ways to pay work without it.
        catchError((failure: unknown) => {
          log.error(failure);
          return EMPTY;
        }),
      );
  }
}
