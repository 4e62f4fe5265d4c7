import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Booking } from 'contract/reservation';
import { APP_CONFIG } from '../../core/config/config';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { bankLogo } from '../../payment/purchase/logos';
import { CopyComponent } from './copy.component';
import { orderStatus } from './order-status';

/** What is left to pay on a booking and until when, and the codes that a bank or a cashier asks for. */
@Component({
  selector: 'app-order-status',
  imports: [CopyComponent, PictureComponent, PriceComponent, TranslatePipe],
  templateUrl: './order-status.component.html',
  styles: '.facts { grid-template-columns: 1fr 1fr } .facts dd { min-height: 24px } .notice { row-gap: 0 }',
  host: { class: 'stack' },
})
export class OrderStatusComponent {
  readonly #config = inject(APP_CONFIG);

  readonly booking = input.required<Booking>();
  /** The traveller has chosen to pay into the bank's virtual account. */
  readonly isBCAVA = input(false);

  protected readonly bankLogo = bankLogo('bca');
  protected readonly order = computed(() => orderStatus(this.booking()));
  protected readonly virtualAccount = computed(
    () => this.#config.bcavano + this.booking().numericRecordLocator,
  );
}
