/*
 * Derives the status of an order and its virtual account number from the booking, and leaves every
 * decision to the parent. Both values are computed, so they follow when the parent passes in a
 * booking that has been loaded again. Paying and removing extras are announced as outputs; nothing
 * is paid or changed here.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import type { Booking } from 'contract/reservation';
import type { FlightScheduleEntry } from 'contract/trips';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import walletOutline from 'ionicons/svg/wallet-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../../core/config/config';
import { CurrencyService } from '../../../core/money/currency.service';
import { bcaLogo } from '../../../payment/purchase/logos';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';
import { statusLook } from '../../status-look';
import { CopyComponent } from './copy.component';
import { JourneyLineComponent } from './journey-line.component';
import { orderStatus } from './order-status';

/** The most important facts: what is due and until when, the flights, and the codes for a counter. */
@Component({
  selector: 'app-order-status',
  imports: [
    CopyComponent,
    IconComponent,
    IonButton,
    JourneyLineComponent,
    PictureComponent,
    PriceComponent,
    TranslatePipe,
  ],
  templateUrl: './order-status.component.html',
  styleUrl: './order-status.component.css',
  host: { class: 'stack' },
})
export class OrderStatusComponent {
  readonly #config = inject(APP_CONFIG);
  protected readonly money = inject(CurrencyService);

  readonly booking = input.required<Booking>();
  /**
   * Passed in separately, as the entries aren't derived from the booking here.
   */
  readonly schedules = input.required<FlightScheduleEntry[]>();
  /** The traveller has chosen to pay into the bank's virtual account. */
  readonly isBCAVA = input(false);
  /** The currency of a hotel, whose price isn't converted on any page. */
  readonly currency = input<string>();
  /**
   * False unless the parent says otherwise; this component doesn't work it out from the booking.
   */
  readonly hasUnpaidExtras = input(false);
  /**
   * Carries no value, like `removeExtras`: the parent already has the booking it concerns.
   */
  readonly payNow = output();
  readonly removeExtras = output();

  /**
   * This and `statusLook` are imports that the template can reach only through the class.
   */
  protected readonly bcaLogo = bcaLogo;
  protected readonly statusLook = statusLook;
  protected readonly order = computed(() => orderStatus(this.booking()));
  /**
   * The configured `bcavano` comes first and the booking's numeric locator after it, so each
   * booking gets a number of its own.
   */
  protected readonly virtualAccount = computed(
    () => this.#config.bcavano + this.booking().numericRecordLocator,
  );

  constructor() {
    addIcons({ chevronForwardOutline, walletOutline });
  }
}
