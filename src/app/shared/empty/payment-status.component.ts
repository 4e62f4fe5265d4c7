import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { PageHeaderComponent } from '../header/page-header.component';
import { PriceComponent } from '../price.component';

/** The part of a booking's record that the panel shows. Hotels and memberships have no more. */
export interface PendingBooking {
  bookingInfo: {
    booking: { recordLocator?: string; numericRecordLocator?: string; bookingSum?: { balanceDue?: number } };
  };
}

/** A booking whose payment hasn't arrived yet, with the numbers that the bank asks for. */
@Component({
  selector: 'app-payment-status',
  imports: [IonButton, PageHeaderComponent, PriceComponent, TranslatePipe],
  templateUrl: './payment-status.component.html',
  styleUrl: './payment-status.component.css',
})
export class PaymentStatusComponent {
  readonly booking = input<PendingBooking>();
  /** The currency of the amount, if it isn't rupiah. */
  readonly currency = input<string>();
  /** If false, the main action is in the content, and the button for the itinerary is less prominent. */
  readonly isUnderWay = input(true);
  /** Emitted when the traveller wants to see the booking's itinerary. */
  readonly opened = output<void>();
}
