/*
 * Lists the motions of the wizard as cards, to be tried out one by one. A card plays its own
 * motion on itself, so it needs no wizard around it.
 */
import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { play, type WizardAnimation, WizardAnimations } from './wizard-animations';

/** A card for each motion: a tap lets it leave and come back. */
@Component({
  selector: 'app-wizard-animations-gallery',
  imports: [IonContent],
  template: `
    <ion-content>
      <div class="page">
        @for (entry of animations; track entry[0]) {
          <button #card type="button" class="card" (click)="show(card, entry[1])">{{ entry[0] }}</button>
        }
      </div>
    </ion-content>
  `,
})
export default class WizardAnimationsGallery {
  protected readonly animations = Object.entries(WizardAnimations);

  protected async show(card: Element, { enter, leave }: WizardAnimation): Promise<void> {
    // Awaited, since play() cancels what still runs on the element: the entrance would cut the
    // exit off.
    await play(card, leave);
    await play(card, enter);
  }
}
