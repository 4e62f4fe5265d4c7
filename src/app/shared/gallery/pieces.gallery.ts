/*
 * Registers six outline icons with Ionicons while the component is being constructed, so that they
 * are known by name before its external template renders the first icon element.
 */
import { Component } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { addIcons } from 'ionicons';
import {
  alertCircleOutline,
  briefcaseOutline,
  chevronForwardOutline,
  happyOutline,
  optionsOutline,
  sparklesOutline,
} from 'ionicons/icons';

@Component({
  selector: 'app-pieces-gallery',
  imports: [IonIcon],
  templateUrl: './pieces.gallery.html',
})
export class PiecesGallery {
  constructor() {
    addIcons({
      alertCircleOutline,
      briefcaseOutline,
      chevronForwardOutline,
      happyOutline,
      optionsOutline,
      sparklesOutline,
    });
  }
}
