/*
 * Shows a titled sheet with an empty body and a footer button that closes it.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageHeaderComponent } from '../../shared/header/page-header.component';

/** The sheet for the seat rules. The airline has given it no text so far. */
@Component({
  selector: 'app-info-seat',
  imports: [IonButton, IonContent, IonFooter, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="page.seat.titleInfo" leave="none" />
    <ion-content />
    <ion-footer>
      <div class="foot"><ion-button expand="block" (click)="close()">Close</ion-button></div>
    </ion-footer>
  `,
})
export class InfoSeatComponent {
  readonly #sheet = inject(OpenSheet);

  close(): void {
    // Passes neither a role nor data, unlike the sheet that confirms a seat, because there is
    // nothing here for the opener to act on.
    this.#sheet.close();
  }
}
