import { afterNextRender, Component, output } from '@angular/core';
import { LoaderComponent } from '../../../../shared/loader/loader.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';

/** Leads on at once, since the map has tabs for passengers. It makes Angular create a new map each time. */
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
