import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ControlsGallery } from './controls.gallery';
import { FlightsGallery } from './flights.gallery';
import { PiecesGallery } from './pieces.gallery';
import { StatesGallery } from './states.gallery';
import { WidgetsGallery } from './widgets.gallery';

@Component({
  selector: 'app-gallery',
  imports: [ControlsGallery, FlightsGallery, IonContent, PiecesGallery, StatesGallery, WidgetsGallery],
  template: `
    <ion-content>
      <div class="hero"><h1>Gallery</h1></div>
      <div class="page wide">
        <section class="card">
          <p>What screens are built from. Take a piece as it is; a second one of its kind is never needed.</p>
        </section>
        <app-flights-gallery />
        <app-pieces-gallery />
        <app-controls-gallery />
        <app-widgets-gallery />
        <app-states-gallery />
      </div>
    </ion-content>
  `,
})
export class GalleryComponent {}
