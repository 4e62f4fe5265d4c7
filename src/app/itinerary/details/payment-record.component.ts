/*
 * Lists the open balance of a booking and below it the payments made so far. Both come from the
 * payment record hand-over, which is read once when the page is created. The payments and their
 * methods arrive as two parallel lists and are joined here by position. With neither a balance nor
 * payments, the page shows no card at all.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import checkmarkCircle from 'ionicons/svg/checkmark-circle.svg' with { loader: 'text' };
import hourglassOutline from 'ionicons/svg/hourglass-outline.svg' with { loader: 'text' };
import { RoutePaths } from '../../core/constants/route-paths';
import { dateTostring } from '../../core/dates/calendar';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PriceComponent } from '../../shared/price.component';
import { PAYMENT_RECORD_HANDOVER } from './handovers';

/** What is still due on a booking, and its payments, each in the currency in which it was made. */
@Component({
  selector: 'app-flight-itinerary-payment-record',
  imports: [IconComponent, IonContent, PageHeaderComponent, PriceComponent],
  template: `
    <app-page-header pageTitle="Payment Record" (back)="back()" />
    <ion-content>
      <div class="page">
        @if (balanceDue || payments.length) {
          <ul class="card list">
            @if (balanceDue) {
              <li class="row">
                <b class="grow">Pending Payment</b>&ngsp;
                <app-price [amount]="balanceDue" />
                <app-icon class="due" name="hourglass-outline" />
              </li>
            }
            @for (payment of payments; track $index) {
              <li class="row">
                <p class="grow">
                  <b>{{ payment.method }}</b>&ngsp;
                  <small class="muted">{{ payment.time }}</small>
                </p>
                &ngsp;
                <app-price [shown]="payment.collectedAmount" [code]="payment.collectedCurrencyCode" />
                <app-icon name="checkmark-circle" />
              </li>
            }
          </ul>
        }
      </div>
    </ion-content>
  `,
  styles: `
    li {
      min-height: 44px;
    }
    small {
      display: block;
    }
    app-icon {
      color: var(--green);
    }
    .due {
      color: var(--amber);
    }
  `,
})
export class PaymentRecordComponent {
  /**
   * Has to be there before the page is created, because `balanceDue` and `payments` are computed
   * from it right away.
   */
  readonly #record = inject(PageStateService).read(PAYMENT_RECORD_HANDOVER)!;

  /**
   * The hand-over may lack the sum. The result is then undefined, which hides the pending row just
   * as a balance of 0 does.
   */
  protected readonly balanceDue = this.#record.bookingSum?.balanceDue;
  /**
   * The payment at index 1 gets the method at index 1, so neither list may be sorted or filtered
   * before this point. If the list of methods is shorter, the row stays and its method is empty.
   * The spread comes first, so that `method` and `time` win over fields of the same name.
   */
  protected readonly payments = this.#record.paymentsItem.map((payment, place) => ({
    ...payment,
    method: this.#record.paymentInfoItem.at(place)?.paymentMethodDesc,
    time: dateTostring(payment.createdDate, 'HH:mm | DD MMM YYYY', 'en'),
  }));
  protected readonly back = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);

  constructor() {
    // The template asks for these icons by their names with hyphens, "checkmark-circle" and
    // "hourglass-outline".
    addIcons({ checkmarkCircle, hourglassOutline });
  }
}
