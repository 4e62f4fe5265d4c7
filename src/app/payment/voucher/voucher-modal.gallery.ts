/*
 * Offers one button for each view of the voucher sheet. The name on the button is also what the
 * sheet gets as its `data`, so "search" opens the form and the other two open the samples.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import { VoucherModalComponent } from './voucher-modal.component';

/** Opens the voucher look-up as a home page would, and its two samples. */
@Component({
  selector: 'app-voucher-modal-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page">
        @for (view of ['search', 'voucher', 'detail']; track view) {
          <ion-button (click)="open(view)">Open {{ view }}</ion-button>
        }
      </div>
    </ion-content>
  `,
})
export default class VoucherModalGallery {
  readonly #sheets = injectSheets();

  protected open(data: string): void {
    // A tap beside the sheet doesn't close it, and what it closes with is dropped.
    void this.#sheets.open(VoucherModalComponent, { data }, { backdropDismiss: false });
  }
}
