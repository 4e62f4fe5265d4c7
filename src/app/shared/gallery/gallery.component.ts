import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ControlsGallery } from './controls.gallery';
import { FlightsGallery } from './flights.gallery';
import { PiecesGallery } from './pieces.gallery';
import { StatesGallery } from './states.gallery';
import { WidgetsGallery } from './widgets.gallery';

/** Everything that screens are built from, in all its states. */
@Component({
  selector: 'app-gallery',
  imports: [ControlsGallery, FlightsGallery, IonContent, PiecesGallery, StatesGallery, WidgetsGallery],
  template: `
    <ion-content>
      <div class="hero"><h1>What screens are built from</h1></div>
      <div class="page wide">
        <section class="card fields">
          <button class="field"><small>From</small><b>CGK</b></button>
          <button class="field"><small>To</small><b>DPS</b></button>
          <button class="field"><small>Passengers</small><b>2 Adult 1 Child</b></button>
        </section>
        <div class="halves">
          <div class="stack"><app-flights-gallery /><app-pieces-gallery /><app-widgets-gallery /></div>
          <app-controls-gallery />
        </div>
        <app-states-gallery />
      </div>
    </ion-content>
  `,
  styles: `
    .halves {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 400px), 1fr));
      align-items: start;
      gap: var(--s6);
      margin-top: var(--s5);
    }
  `,
})
export class GalleryComponent {}
