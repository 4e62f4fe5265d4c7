import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import flashOutline from 'ionicons/svg/flash-outline.svg' with { loader: 'text' };
import receiptOutline from 'ionicons/svg/receipt-outline.svg' with { loader: 'text' };
import { OneAtATime } from '../../core/one-at-a-time';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { refreshOnReturn } from '../../travel/bookings/payer-is-back';
import { type PendingMembership, pendingMembershipPayment } from '../../travel/payment/membership-handover';
import { CommonService } from '../common.service';
import { NavigationService } from '../navigation.service';
import { PriceFootComponent } from '../price-foot.component';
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
  ],
  templateUrl: './valesport-payment-summary.component.html',
  styles: `
    dl {
      display: grid;
      gap: var(--s2);
    }
    .miles {
      display: flex;
      align-items: center;
      justify-content: center;
      gap: var(--s1);
    }
    .terms b {
      color: var(--green-700);
    }
  `,
  providers: [PendingMembershipStore],
})
export class ValeSportPaymentSummaryComponent {
  readonly #pay = injectMembershipPayment();
  readonly #paying = new OneAtATime();

  protected readonly common = inject(CommonService);
  protected readonly store = inject(PendingMembershipStore);
  protected readonly way = inject(NavigationService);
  protected readonly trail = trail('community', 'Payment Summary');

  readonly ionViewWillEnter = refreshOnReturn(() => this.store.reload());

  constructor() {
    addIcons({ chevronForwardOutline, flashOutline, receiptOutline });
  }

  protected async processPayment(pending: PendingMembership): Promise<void> {
    await this.#paying.run(() => this.#pay(pendingMembershipPayment(pending)));
  }
}
