import { afterNextRender, Component, output } from '@angular/core';
import { LoaderComponent } from '../../../../shared/loader/loader.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';

/** The map has tabs for the passengers, so this step leads on at once. It makes the next segment's map a new one. */
@Component({
  selector: 'app-seat-pax',
  imports: [LoaderComponent],
  template: '<app-comps-loader isLoading color="primary" />',
  styles: 'app-comps-loader { margin: auto }',
  host: { class: 'screen' },
})
export class SeatPaxComponent {
  readonly backButton = output<AddOnStepEvent>();

  constructor() {
    afterNextRender(() => this.backButton.emit({ type: 'FORWARD', from: 'PAX' }));
  }
}
