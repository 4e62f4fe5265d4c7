import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { BookingRecord } from 'contract/reservation';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../icon/icon.component';
import { PriceComponent } from '../price.component';

/** The booking whose payment is still on its way, with what the bank asks for. */
@Component({
  selector: 'app-payment-status',
  imports: [IconComponent, PriceComponent, TranslatePipe],
  templateUrl: './payment-status.component.html',
  styleUrl: './payment-status.component.css',
})
export class PaymentStatusComponent {
  readonly booking = input<BookingRecord>();
  /** The traveller asks for the booking's itinerary. */
  readonly opened = output<void>();

  constructor() {
    addIcons({ chevronForwardOutline });
  }
}
