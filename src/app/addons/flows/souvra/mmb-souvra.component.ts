/*
 * Leads from segment to passenger to the list of souvenirs, switching on the step host's current
 * page. The steps share one store, which is provided here and so lives as long as this page.
 */
import { Component, inject } from '@angular/core';
import { basicTable, injectStepHost } from '../frame/steps/step-host';
import { SouvraListComponent, SouvraPaxComponent, SouvraSegmentComponent } from './souvra-steps';
import { SouvraStore } from './souvra.store';

/** Souvenirs that are brought to the seat, chosen by segment and passenger. */
@Component({
  selector: 'app-mmb-souvra',
  imports: [SouvraListComponent, SouvraPaxComponent, SouvraSegmentComponent],
  providers: [SouvraStore],
  template: `
    @switch (steps.page()) {
      @case ('SEGMENT') {
        <app-souvra-segment (backButton)="steps.handleBackButton($event)" />
      }
      @case ('PAX') {
        <app-souvra-pax (backButton)="steps.handleBackButton($event)" />
      }
      @case ('LIST') {
        <app-souvra-list (backButton)="steps.handleBackButton($event)" />
      }
    }
  `,
  host: { class: 'screen' },
})
export class MmbSouvraComponent {
  readonly #count = inject(SouvraStore).segments.length;

  /**
   * With a single segment there is nothing to choose, so the steps start at the passengers. The
   * store has already selected the first segment.
   */
  protected readonly steps = injectStepHost(
    this.#count > 1 ? 'SEGMENT' : 'PAX',
    basicTable('LIST', this.#count),
  );
}
