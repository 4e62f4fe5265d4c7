/*
 * Shows one of two footers, chosen by `soldOut`: a way back, or the price with a way on. It
 * doesn't navigate itself, but tells the host of a tap through `back` or `choose`.
 */
import { Component, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import type { HotelAvailabilityEntry } from 'contract/hotel';
import { PriceComponent } from '../../shared/price.component';

/** The price of a night and the way on, or the way back if the hotel is sold out. For an `ion-footer`. */
@Component({
  selector: 'app-price-footer',
  imports: [IonButton, PriceComponent],
  template: `
    @if (soldOut()) {
      <ion-button expand="block" fill="outline" (click)="back.emit()">Back</ion-button>
    } @else {
      <div>
        <small class="muted" lang="id">Harga Mulai Dari</small>
        <div>
          <app-price size="large" [shown]="rateInfo().price.rateWithTax" [code]="rateInfo().currency" />
          <span class="s muted">/night</span>
        </div>
      </div>
      <ion-button expand="block" (click)="choose.emit()">Select Room</ion-button>
    }
  `,
  styles: `
    small {
      display: block;
    }
  `,
  host: { class: 'foot', lang: 'en' },
})
export class PriceFooterComponent {
  /**
   * Has to be bound for a sold-out hotel too, although the template then doesn't read it.
   */
  readonly rateInfo = input.required<HotelAvailabilityEntry['rateInfo']>();
  readonly soldOut = input.required<boolean>();
  /**
   * Emitted only while the hotel isn't sold out, as its button is missing otherwise.
   */
  readonly choose = output();
  readonly back = output();
}
