/*
 * Shows what a flight or hotel booking costs, or nothing when there is no amount to tell. The
 * amounts getter chooses by order: a hotel's price passes through as it stands, while a flight's
 * two sums go through #shown, which takes off the voucher and converts the rest. The voucher is
 * read once at init, whereas the other inputs are read whenever the template evaluates the getter.
 */
import { Component, inject, input, type OnInit } from '@angular/core';
import type { VoucherDetail } from 'contract/payment';
import type { BookingRecord } from 'contract/reservation';
import receiptOutline from 'ionicons/svg/receipt-outline.svg' with { loader: 'text' };
import { CurrencyService } from '../../core/money/currency.service';
import { FigurePipe } from '../../core/money/figure.pipe';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import type { HotelPayment } from '../../travel/payment/hotel-payment';
import type { BookingSum, OtherData } from '../purchase/payment-method-handover';
import { voucherWorth } from '../purchase/vouchers';

/** What a booking that is being paid costs, and how much of that is still due. */
@Component({
  selector: 'app-tpl-hold-itinerary',
  imports: [FigurePipe, IconComponent],
  template: `
    @if (amounts; as amounts) {
      <div class="card tile">
        <span class="pic"><app-icon name="receipt-outline" /></span>
        <p>
          <span class="s muted">Total Amount</span>&ngsp;
          <span class="total" translate="no"
            ><small>{{ amounts.currency }}</small> {{ amounts.total | figure }}</span
          >
          @if (amounts.due !== undefined) {
            &ngsp;<span class="s muted">( {{ amounts.currency }} {{ amounts.due | figure }} )</span>
          }
        </p>
      </div>
    }
  `,
  styles: `
    :host {
      display: contents;
    }
    .pic {
      font-size: 22px;
    }
    .total {
      display: block;
      font-size: var(--t-xl);
      font-weight: 750;
      line-height: 1.25;
    }
    small {
      color: var(--ink-2);
      font-size: var(--t-xs);
      font-weight: 600;
    }
  `,
})
export class HoldItineraryComponent implements OnInit {
  readonly #currency = inject(CurrencyService);

  /** 4 for a flight, 5 for a hotel. */
  readonly order = input(0);
  /** Only for the fees that a voucher waives. The amounts are those of `bookingSum`. */
  readonly booking = input<BookingRecord>();
  /**
   * In rupiah and before the voucher, which #shown takes off.
   */
  readonly bookingSum = input<Pick<BookingSum, 'totalCost' | 'balanceDue'>>();
  /** `shownCurrency`, not the one chosen: until its rate is known the amounts stay rupiah. */
  readonly currencyCode = input<string>();
  readonly otherData = input<Partial<OtherData>>();
  readonly dataHotel = input<HotelPayment>();

  /** The voucher that was applied when the card appeared. */
  #voucher?: VoucherDetail;

  constructor() {
    // The template asks for this icon as receipt-outline, so the key and that name must change
    // together.
    addIcons({ receiptOutline });
  }

  ngOnInit(): void {
    // Inputs have no values yet in the constructor, so the copy is taken here. A voucher that
    // enters otherData later does not change the figures.
    this.#voucher = this.otherData()?.dataVoucher;
  }

  protected get amounts(): { currency?: string; total: number; due?: number } | undefined {
    const rate = this.dataHotel()?.RoomChoosen.rateInfo;
    // Neither voucher, rate nor allowSeePrice touches a hotel. With no due, the template leaves
    // out the bracketed amount; with no rateInfo, there is no card.
    if (this.order() === 5) return rate && { currency: rate.currency, total: rate.price.totalRateWithTax };
    const sum = this.bookingSum();
    // Only an explicit false hides the prices. If otherData or the flag is missing, they are
    // shown.
    if (this.order() !== 4 || !sum || this.otherData()?.allowSeePrice === false) return undefined;
    return {
      currency: this.currencyCode(),
      total: this.#shown(sum.totalCost),
      due: this.#shown(sum.balanceDue),
    };
  }

  /**
   * The voucher's worth is in rupiah, so it comes off before the rate is applied. At rate 1, a
   * balance of 500,000 less a voucher of 600,000 gives -100,000, which is shown as 0.
   */
  #shown(rupiah: number): number {
    return Math.max(
      0,
      (rupiah - (this.#voucher ? voucherWorth(this.#voucher, this.booking()) : 0)) *
        this.#currency.getRateValue,
    );
  }
}
