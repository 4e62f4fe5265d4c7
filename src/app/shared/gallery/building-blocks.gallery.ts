import { Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ControlsSamples } from './controls.samples';
import { FlightsSamples } from './flights.samples';
import { PiecesSamples } from './pieces.samples';
import { StatesSamples } from './states.samples';
import { WidgetsSamples } from './widgets.samples';

/** Everything that screens are built from, in all its states. */
@Component({
  selector: 'app-building-blocks-gallery',
  imports: [ControlsSamples, FlightsSamples, IonContent, PiecesSamples, StatesSamples, WidgetsSamples],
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
          <div class="stack"><app-flights-samples /><app-pieces-samples /><app-widgets-samples /></div>
          <app-controls-samples />
        </div>
        <app-states-samples />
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
export default class BuildingBlocksGallery {}
