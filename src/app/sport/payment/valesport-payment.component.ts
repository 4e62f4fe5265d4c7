/*
 * Lists the ways to pay for the unpaid membership and takes the chosen one to the summary. Two
 * sources load side by side: the store brings the membership, and the payment options bring the
 * banks and stores. A promotion can take sections out of the list. The summary page has a store of
 * its own, so only the tile travels there.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import cardOutline from 'ionicons/svg/card-outline.svg' with { loader: 'text' };
import laptopOutline from 'ionicons/svg/laptop-outline.svg' with { loader: 'text' };
import pricetagOutline from 'ionicons/svg/pricetag-outline.svg' with { loader: 'text' };
import { SportPaths } from '../../core/constants/sport-paths';
import { injectLeave } from '../../core/routing/leave';
import { ListPendingComponent } from '../../payment/hub/list-pending.component';
import { MethodRowComponent } from '../../payment/hub/method-row.component';
import { injectPaymentOptions } from '../../payment/purchase/payment-options';
import { bindingPromoCode } from '../../payment/purchase/promotion-link';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons } from '../../shared/icon/icon.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { ProgrammePriceComponent } from '../programme-price.component';
import { channelSections, type ChannelTile } from './channel-sections';
import { PendingMissingComponent } from './pending-missing.component';
import { PendingMembershipStore } from './pending-membership.store';

/** The unpaid membership, and the ways to pay it. */
@Component({
  selector: 'app-valesport-payment',
  imports: [
    IonContent,
    ListPendingComponent,
    MethodRowComponent,
    PageHeaderComponent,
    PendingMissingComponent,
    ProgrammePriceComponent,
    TranslatePipe,
  ],
  templateUrl: './valesport-payment.component.html',
  styles: `
    .due {
      color: var(--red);
    }
  `,
  providers: [PendingMembershipStore],
})
export class ValeSportPaymentComponent {
  readonly #navigation = inject(NavController);
  /**
   * A plain value, read once at creation: the sections don't follow a later change of the
   * promotion.
   */
  readonly #promoCode = bindingPromoCode();

  protected readonly store = inject(PendingMembershipStore);
  protected readonly goBack = injectLeave(`/${SportPaths.VALESPORT_PATH}`);
  protected readonly trail = trail('community', 'Payment');
  protected readonly options = injectPaymentOptions();
  /**
   * Until the groups have loaded, the empty list leaves the banks and stores without tiles, while
   * wallets and cards can be chosen already. The sections are worked out again when the groups
   * arrive. With BNIPROMO, five of the six sections remain.
   */
  protected readonly sections = computed(() => channelSections(this.options.groups() ?? [], this.#promoCode));

  /**
   * Someone may return here after paying, so the membership is asked for again on the way in.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.store.reload());

  constructor() {
    // These are the icons that `channelSections` names in its tiles. A new icon there has to be
    // added here too.
    addIcons({ cardOutline, laptopOutline, pricetagOutline });
  }

  /**
   * The whole tile goes into the state of the browser's history, which can hold plain data but no
   * functions. A tile without a channel, such as the voucher, opens the summary too, and the
   * payment page is then given no chosen way.
   */
  protected goToPaymentSummary(state: ChannelTile): void {
    void this.#navigation.navigateForward(`/${SportPaths.VALESPORT_PAYMENT_SUMMARY_PATH}`, { state });
  }
}
