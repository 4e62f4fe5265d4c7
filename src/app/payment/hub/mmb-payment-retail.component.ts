/*
 * Shows the payment page that has a single shop as its channel. The retailPaymentHub object sets
 * the rules: no credit, no voucher that needs a mailed code, and holdBookingB2c as the closing
 * call. PaymentHubStore loads the airline's retail list, from which the page picks the shop that
 * the purchase names. The focus directive sits on the same element and reads the same
 * PaymentHubStore, to know when the list is back.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import listOutline from 'ionicons/svg/list-outline.svg' with { loader: 'text' };
import storefrontOutline from 'ionicons/svg/storefront-outline.svg' with { loader: 'text' };
import { CurrencyService } from '../../core/money/currency.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons } from '../../shared/icon/icon.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { FLIGHT_PURCHASE } from '../purchase/hold-request';
import { HoldItineraryComponent } from '../steps/hold-itinerary.component';
import { storeNamed } from '../purchase/payment-options';
import { PaymentHubStore, providePaymentHub } from './hub.store';
import { retailPaymentHub } from './hubs';
import { KeepFocusDirective } from './keep-focus.directive';
import { ListPendingComponent } from './list-pending.component';
import { MethodRowComponent } from './method-row.component';
import { NoChannelComponent } from './no-channel.component';
import { PaymentDetailComponent } from './payment-detail.component';
import { PaymentViewComponent } from './payment-view.component';
import { VoucherRowComponent } from './voucher-row.component';

/** The hub for a booking that was found by its code, and is to be paid at the store in the page's address. */
@Component({
  selector: 'app-mmb-payment-retail',
  imports: [
    HoldItineraryComponent,
    IonButton,
    IonContent,
    IonFooter,
    ListPendingComponent,
    LoaderComponent,
    MethodRowComponent,
    NoChannelComponent,
    PageHeaderComponent,
    PaymentDetailComponent,
    PaymentViewComponent,
    TranslatePipe,
    VoucherRowComponent,
  ],
  templateUrl: './mmb-payment-retail.component.html',
  styleUrls: ['../payment-view.css', './hub.css'],
  providers: [providePaymentHub(retailPaymentHub)],
  hostDirectives: [KeepFocusDirective],
})
export class MmbPaymentRetailComponent {
  readonly backButton = output<'BACK'>();

  readonly store = inject(PaymentHubStore);
  protected readonly currency = inject(CurrencyService);
  /**
   * Read once, when the page is created. A flight purchase must be in the page state by then,
   * since the lookup below takes promo from it.
   */
  protected readonly purchase = inject(PageStateService).read(FLIGHT_PURCHASE)!;
  protected readonly trail = trail('booking', 'Payment');
  /**
   * The initializer uses the store field, which therefore has to stay above it. The result is an
   * object even if no shop matches: promo "INDOMART" finds Indomart, while "ATM BNI" finds none.
   */
  protected readonly lookup = this.store.listOf('RETAIL', (groups) => ({
    shop: storeNamed(groups, this.purchase.promo),
  }));

  constructor() {
    addIcons({ listOutline, storefrontOutline });
  }
}
