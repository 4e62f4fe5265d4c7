/*
 * Lists the action sheet's variants as buttons, to open and look at them by hand. An entry of
 * `contents` gives a button its label and, through `open`, the sheet its inputs.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import { CustomActionSheetModalComponent } from './custom-action-sheet-modal.component';

@Component({
  selector: 'app-action-sheet-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page">
        @for (content of contents; track content.name) {
          <ion-button (click)="open(content.inputs)">{{ content.name }}</ion-button>
        }
      </div>
    </ion-content>
  `,
})
export default class ActionSheetGallery {
  readonly #sheets = injectSheets();

  /**
   * The template tracks entries by `name`, so names must differ. The first entry sets no mode and
   * leaves the sheet to its default.
   */
  protected readonly contents = [
    { name: 'Photo source', inputs: { userName: 'sari@example.com' } },
    { name: 'Referral benefits', inputs: { mode: 'REFERAL_INFO' } },
    { name: 'Referral entry', inputs: { mode: 'REFERAL_INPUT', referralCode: 'budi@example.com' } },
    { name: 'Share menu', inputs: { mode: 'SHARE' } },
    { name: 'Promo entry', inputs: { mode: 'PROMO_INPUT' } },
  ];

  /**
   * The loose type means that the compiler doesn't compare these names with the sheet's inputs:
   * rename them in both places.
   */
  protected open(inputs: Record<string, unknown>): void {
    void this.#sheets.open(CustomActionSheetModalComponent, inputs, { cssClass: 'fitted' });
  }
}
