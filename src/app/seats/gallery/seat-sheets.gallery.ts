/*
 * Offers a button for each seat sheet, so that they can be opened without a seat map. Each entry
 * pairs a label with a function that opens its sheet on a click, and the two confirmations share a
 * helper that builds the seat.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import type { SeatMapSeat } from '../map/seat-rows';
import { InfoSeatComponent } from '../sheets/info-seat.component';
import { SelectSeatComponent } from '../sheets/select-seat.component';
import { ViewSeatComponent } from '../sheets/view-seat.component';

@Component({
  selector: 'app-seat-sheets-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page">
        @for (sheet of sheets; track sheet.name) {
          <ion-button (click)="sheet.open()">{{ sheet.name }}</ion-button>
        }
      </div>
    </ion-content>
  `,
})
export default class SeatSheetsGallery {
  /**
   * Taken while the component is constructed, because injection isn't possible later in a click
   * handler.
   */
  readonly #open = injectSheets().open;

  protected readonly sheets = [
    { name: 'Drawing of the A320', open: () => this.#open(ViewSeatComponent, { planeType: '320' }) },
    { name: 'Drawing of the ATR', open: () => this.#open(ViewSeatComponent, { planeType: 'ATR' }) },
    { name: 'Rules', open: () => this.#open(InfoSeatComponent) },
    {
      name: 'Confirm 3A',
      // Becomes a seat with a charge of 149,000 in both amount and foreignAmount.
      open: () => this.#confirm({ name: '3A', typeLabel: 'Jade Seat', ssr: 'JZN' }, 149_000),
    },
    {
      name: 'Confirm 11C',
      open: () => this.#confirm({ name: '11C', typeLabel: 'Regular Seat', ssr: 'RZN' }, 75_000),
    },
  ];

  #confirm(kind: Pick<SeatMapSeat, 'name' | 'typeLabel' | 'ssr'>, amount: number) {
    // Both amounts can be equal because the foreign currency is the rupiah as well.
    const serviceCharge = { amount, foreignAmount: amount, foreignCurrencyCode: 'IDR' };
    // The spread brings the name, label and code; the rest is the same for both samples.
    const seat: SeatMapSeat = { ...kind, metadata: null, status: 'seat', serviceCharge };
    return this.#open(SelectSeatComponent, { seat, planeType: '320' }, { cssClass: 'fitted' });
  }
}
