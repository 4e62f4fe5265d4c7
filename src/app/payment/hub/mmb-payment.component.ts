/*
 * Lists the ways to pay and lets the traveller apply a voucher or credit first. PaymentHubStore,
 * set up with mainPaymentHub, works out what is on offer for the purchase and tracks which page is
 * open. The component adds the airline's stores and banks, and the logos that its template needs.
 * The focus directive on the same element reads the same PaymentHubStore, and acts once its page
 * is PAYMENT again and nothing is loading.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import cardOutline from 'ionicons/svg/card-outline.svg' with { loader: 'text' };
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import laptopOutline from 'ionicons/svg/laptop-outline.svg' with { loader: 'text' };
import walletOutline from 'ionicons/svg/wallet-outline.svg' with { loader: 'text' };
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PriceComponent } from '../../shared/price.component';
import { bcaLogo, walletLogo } from '../purchase/logos';
import { atmBanks, stores } from '../purchase/payment-options';
import { wallets } from './channels';
import { PaymentHubStore, providePaymentHub } from './hub.store';
import { mainPaymentHub } from './hubs';
import { KeepFocusDirective } from './keep-focus.directive';
import { ListPendingComponent } from './list-pending.component';
import { MethodRowComponent } from './method-row.component';
import { NoChannelComponent } from './no-channel.component';
import { PaymentViewComponent } from './payment-view.component';
import { VoucherRowComponent } from './voucher-row.component';

/** Where the traveller chooses how to pay a flight, its add-ons, a hotel or a membership. */
@Component({
  selector: 'app-mmb-payment',
  imports: [
    HeaderComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    ListPendingComponent,
    LoaderComponent,
    MethodRowComponent,
    NoChannelComponent,
    PaymentViewComponent,
    PriceComponent,
    TranslatePipe,
    VoucherRowComponent,
  ],
  templateUrl: './mmb-payment.component.html',
  styleUrls: ['../payment-view.css', './hub.css'],
  providers: [providePaymentHub(mainPaymentHub)],
  hostDirectives: [KeepFocusDirective],
})
export class MmbPaymentComponent {
  /** Emits "FLIGHTS" when the traveller wants to choose another flight, and "SIGN_IN" to pay as a member. */
  readonly backButton = output<'BACK' | 'FLIGHTS' | 'SIGN_IN'>();

  readonly store = inject(PaymentHubStore);
  /**
   * These imported values are repeated as members because an Angular template can reach the
   * members of its class, but not the imports of the module.
   */
  protected readonly wallets = wallets;
  protected readonly walletLogo = walletLogo;
  protected readonly bcaLogo = bcaLogo;
  /**
   * Stores and banks are two separate lists, so either can load or fail while the other ways to
   * pay stay usable. Both initializers call the store field, which has to be declared before them.
   */
  protected readonly stores = this.store.listOf('RETAIL', stores);
  protected readonly banks = this.store.listOf('ATM', atmBanks);

  constructor() {
    // Icons are registered in camel case and named in kebab case, just as the method row adds
    // chevronForwardOutline and draws "chevron-forward-outline".
    addIcons({ cardOutline, checkmarkCircle, closeOutline, laptopOutline, walletOutline });
  }
}
