import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../header/page-header.component';
import { PriceComponent } from '../price.component';

/** As much of a booking's record as the panel shows. Hotels and memberships have no more. */
export interface PendingBooking {
  bookingInfo: {
    booking: { recordLocator?: string; numericRecordLocator?: string; bookingSum?: { balanceDue?: number } };
  };
}

/** The booking whose payment is still on its way, with what the bank asks for. */
@Component({
  selector: 'app-payment-status',
  imports: [IonButton, PageHeaderComponent, PriceComponent, TranslatePipe],
  templateUrl: './payment-status.component.html',
  styleUrl: './payment-status.component.css',
})
export class PaymentStatusComponent {
  readonly booking = input<PendingBooking>();
  /** Of the amount, if that isn't rupiah. */
  readonly currency = input<string>();
  /** Until then, what is placed inside comes first. */
  readonly isUnderWay = input(true);
  /** The traveller asks for the booking's itinerary. */
  readonly opened = output<void>();
}
