/*
 * Puts the chooser behind a single button, to try the whole exchange from the opener's side: an
 * input goes in, an address comes out and the router opens it.
 */
import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectSheets } from '../../core/overlays/sheets';
import { type RegisterChoice, RegisterModalComponent } from './register-modal.component';

/** Opens the chooser as a screen would, and follows its answer. */
@Component({
  selector: 'app-register-modal-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page"><ion-button (click)="open()">Open the sheet</ion-button></div>
    </ion-content>
  `,
})
export default class RegisterModalGallery {
  readonly #sheets = injectSheets();
  readonly #router = inject(Router);

  protected async open(): Promise<void> {
    // Without this type the sheet would open with nothing in it.
    const inputs = { TypeModal: 'REG_CHOOSE' };
    const choice = await this.#sheets.ask<RegisterChoice>(RegisterModalComponent, inputs, {
      cssClass: 'fitted',
    });
    // Swiping the sheet down closes it without an answer, and then the screen stays where it is.
    if (choice) await this.#router.navigateByUrl(choice.RegisterPage);
  }
}
