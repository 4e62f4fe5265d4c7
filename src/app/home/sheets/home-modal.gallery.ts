/*
 * Puts a button for each type of home modal on a plain page, so that all three can be opened at
 * will.
 */
import { Component } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { injectHomeModal } from './home-sheets';

/** No control opens the menu, and the other two open only by themselves. */
@Component({
  selector: 'app-home-modal-gallery',
  imports: [IonButton, IonContent],
  template: `
    <ion-content>
      <div class="page">
        <ion-button (click)="open('HOMEB2C')">Menu</ion-button>
        <ion-button (click)="open('UNDERMT')">Maintenance</ion-button>
        <ion-button (click)="open('ZV_ACTIVATE')">Activation</ion-button>
      </div>
    </ion-content>
  `,
})
export default class HomeModalGallery {
  /**
   * Injected once while the component is created. The template then calls the returned function
   * with the type to open.
   */
  protected readonly open = injectHomeModal();
}
