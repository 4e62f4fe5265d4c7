import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Booking } from 'contract/reservation';
import { APP_CONFIG } from '../../core/config/config';
import { BookingStatusEnum } from '../../core/constants/enums';
import { dateTostring } from '../../core/dates/calendar';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { CopyComponent } from './copy.component';

const statuses: Partial<Record<BookingStatusEnum, { text: string; look: string }>> = {
  [BookingStatusEnum.HOLD]: { text: 'HOLD', look: 'amber' },
  [BookingStatusEnum.CONFIRMED]: { text: 'CONFIRMED', look: '' },
  [BookingStatusEnum.HOLD_CANCELED]: { text: 'HOLD CANCELED', look: 'red' },
};

/** What is left to pay on a booking and until when, and the codes that a bank or a cashier asks for. */
@Component({
  selector: 'app-order-status',
  imports: [CopyComponent, PictureComponent, PriceComponent, TranslatePipe],
  templateUrl: './order-status.component.html',
  styles: '.facts { grid-template-columns: 1fr 1fr } .facts dd { min-height: 24px }',
  host: { class: 'stack' },
})
export class OrderStatusComponent {
  readonly #config = inject(APP_CONFIG);

  readonly booking = input.required<Booking>();
  /** The traveller has chosen to pay into the bank's virtual account. */
  readonly isBCAVA = input(false);

  protected readonly order = computed(() => {
    const { bookingInfo, bookingHold, bookingSum, numericRecordLocator } = this.booking();
    const isHeld = bookingInfo.bookingStatus === BookingStatusEnum.HOLD;
    return {
      isOpen: isHeld || bookingSum.balanceDue > 0,
      status: statuses[bookingInfo.bookingStatus],
      date: dateTostring(bookingInfo.bookingDate, 'DD MMM YYYY'),
      holdDate: isHeld && bookingHold && dateTostring(bookingHold.holdDateTime, 'DD MMM YYYY HH:mm'),
      virtualAccount: this.#config.bcavano + numericRecordLocator,
    };
  });
}
