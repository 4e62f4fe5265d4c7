/*
 * Shows the unpaid membership with the way to pay that was chosen on the page before, and opens
 * the payment page for it. The membership comes from a store of this page's own, which asks the
 * airline again, while the chosen tile arrives in the state of the navigation. Paying writes the
 * membership to the page state and passes on only what the payment page needs of the tile.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import cardOutline from 'ionicons/svg/card-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import flashOutline from 'ionicons/svg/flash-outline.svg' with { loader: 'text' };
import laptopOutline from 'ionicons/svg/laptop-outline.svg' with { loader: 'text' };
import receiptOutline from 'ionicons/svg/receipt-outline.svg' with { loader: 'text' };
import { SportPaths } from '../../core/constants/sport-paths';
import { OneAtATime } from '../../core/one-at-a-time';
import { injectEntryState } from '../../core/routing/entry-state';
import { injectLeave } from '../../core/routing/leave';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { type PendingMembership, pendingMembershipPayment } from '../../travel/payment/membership-handover';
import { CommonService } from '../common.service';
import { PriceFootComponent } from '../price-foot.component';
import type { ChannelTile } from './channel-sections';
import { injectMembershipPayment } from './membership-payment';
import { PendingMissingComponent } from './pending-missing.component';
import { PendingMembershipStore } from './pending-membership.store';

/** The last look at a membership before its payment. */
@Component({
  selector: 'app-valesport-payment-summary',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    PageHeaderComponent,
    PendingMissingComponent,
    PriceFootComponent,
    TranslatePipe,
  ],
  templateUrl: './valesport-payment-summary.component.html',
  styles: `
    .name {
      font-size: var(--t-l);
    }
    dl {
      display: grid;
      gap: var(--s2);
    }
    .terms b {
      color: var(--green-700);
    }
  `,
  providers: [PendingMembershipStore],
})
export class ValeSportPaymentSummaryComponent {
  /**
   * Created here because it injects its services, which works only while the page is being
   * constructed.
   */
  readonly #pay = injectMembershipPayment();
  readonly #paying = new OneAtATime();

  protected readonly common = inject(CommonService);
  /**
   * Its membership becomes undefined one minute before the time to pay is over: with a limit of
   * 12:00, it is gone at 11:59, even if the page stays open.
   */
  protected readonly store = inject(PendingMembershipStore);
  /**
   * Leads back to the list of ways to pay, where another tile can be chosen.
   */
  protected readonly changePayment = injectLeave(`/${SportPaths.VALESPORT_PAYMENT_PATH}`);
  protected readonly trail = trail('community', 'Payment Summary');
  /** Empty if the page was opened by its address. The payment page then lists the ways to pay. */
  protected readonly method = injectEntryState<ChannelTile>().read();

  /**
   * Ionic calls this hook by its name when the page is about to show, also when it comes back from
   * the stack. A reload keeps the membership on the page until the answer is there.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.store.reload());

  /**
   * The icons of the chosen tile are among these: `card-outline` and `laptop-outline` come from
   * `channelSections`.
   */
  constructor() {
    addIcons({ cardOutline, chevronForwardOutline, flashOutline, laptopOutline, receiptOutline });
  }

  protected async processPayment(pending: PendingMembership): Promise<void> {
    // The name and the logo of the tile stay behind. Without a chosen tile both values are
    // undefined.
    const { channel, wallet } = this.method;
    // The opening is passed as a function, so it starts only when `#paying` calls it. Inside, the
    // membership is stored before the navigation, for the payment page to find it.
    await this.#paying.run(() => this.#pay(pendingMembershipPayment(pending), { channel, wallet }));
  }
}
