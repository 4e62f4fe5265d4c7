/*
 * Shows the flight's departure and arrival, and the name of the passenger selected in DiningStore.
 * The package page and the meal page both include it, and it takes no inputs: it has to stand
 * inside a component that provides the store.
 */
import { Component, inject } from '@angular/core';
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { DiningStore } from './dining.store';

/** The passenger and the flight of the package. */
@Component({
  selector: 'app-package-band',
  imports: [IconComponent],
  template: `
    <p class="row between s">
      Menu Package <b translate="no">{{ store.segment.departure }} - {{ store.segment.arrival }}</b>
    </p>
    <h2 class="row" translate="no">
      <app-icon class="s" name="person-outline" />
      {{ store.paxChoosen().firstName }} {{ store.paxChoosen().lastName }}
    </h2>
  `,
  styles: 'h2 { margin-top: var(--s2) }',
  host: { class: 'card dark', lang: 'en' },
})
export class PackageBandComponent {
  protected readonly store = inject(DiningStore);

  constructor() {
    addIcons({ personOutline });
  }
}
