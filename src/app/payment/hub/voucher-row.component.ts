/*
 * Shows one of two buttons, depending on whether the hub's bill holds a voucher: one enters a
 * voucher, the other shows its value and cancels it. The row keeps no state of its own. Both
 * clicks go to the hub's store, and the row changes once the bill's voucher does.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import ticketOutline from 'ionicons/svg/ticket-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PriceComponent } from '../../shared/price.component';
import { isMilesVoucher } from '../purchase/vouchers';
import { PaymentHubStore } from './hub.store';
import { MethodRowComponent } from './method-row.component';

/** The button to enter a voucher, or the applied voucher. */
@Component({
  selector: 'app-voucher-row',
  imports: [IconComponent, MethodRowComponent, PriceComponent, TranslatePipe],
  template: `
    @if (store.bill.voucher(); as voucher) {
      <button type="button" class="tile" (click)="store.cancelVoucher()">
        <span class="pic"><app-icon name="ticket-outline" /></span>
        <span class="gains">
          <small class="muted">{{ 'page.book.label.get_voucher' | translate }}</small>
          <span><b>Voucher</b>&ngsp;<app-price size="small" [amount]="voucher.voucherAvailable" /></span>
          @if (givesMore()) {
            <small>{{ 'page.book.label.voucher.freebag' | translate }}</small>
            <small>{{ 'page.book.label.voucher.freeseat' | translate }}</small>
          }
          <span class="for-readers">{{ 'page.book.label.voucher_cancel' | translate }}</span>
        </span>
        <app-icon class="muted" name="close-outline" />
      </button>
    } @else {
      <button app-method-row icon="ticket-outline" (click)="store.enterVoucher()">
        {{ 'page.book.label.voucher_label' | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .pic {
      font-size: 22px;
    }
    .gains {
      display: grid;
      text-align: start;
    }
  `,
})
export class VoucherRowComponent {
  /**
   * Not provided here, so it comes from an injector above: the row has to stand within a hub that
   * shares its store.
   */
  protected readonly store = inject(PaymentHubStore);
  /**
   * False without a voucher, so isMilesVoucher is asked only about an existing one. It decides
   * whether the lines on the free bag and free seat appear.
   */
  protected readonly givesMore = computed(() => {
    const voucher = this.store.bill.voucher();
    return !!voucher && isMilesVoucher(voucher);
  });

  /**
   * The template asks for these icons as close-outline and ticket-outline, so a renamed import has
   * to be matched there.
   */
  constructor() {
    addIcons({ closeOutline, ticketOutline });
  }
}
