import { Component, input } from '@angular/core';
import type { RescheduleFlightEntry } from '../../travel/flights/reschedule-state';
import { FlightRowComponent } from './flight-row.component';

/** A journey in a change of flights, both where it is ticked and where it is compared with the new one. */
@Component({
  selector: 'app-reschedule-flight',
  imports: [FlightRowComponent],
  template: `
    @let shown = flight();
    <app-flight-row
      [heading]="day()"
      [note]="shown.fligtNumber"
      [from]="shown.depart"
      [to]="shown.arrival"
      [departure]="shown.std"
      [arrival]="shown.sta"
      [above]="shown.flyTime"
      [below]="shown.stopCount"
      [cities]="[shown.departName, shown.arrivalName]"
    />
  `,
})
export class RescheduleFlightComponent {
  readonly flight = input.required<RescheduleFlightEntry>();
  /** The day of departure, in the host's format. */
  readonly day = input.required<string>();
}
