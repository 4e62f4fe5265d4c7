/*
 * Sells a sample flight for each of three aircraft, loads its seats through a session and draws
 * the maps in a grid that wraps to the screen's width. The sessions are dropped after loading;
 * only the segments reach the template.
 */
import { Component, inject, Injector, resource, runInInjectionContext } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { AirplaneSeatComponent } from '../map/airplane-seat.component';
import { SeatSegmentSession } from '../session/seat-segment-session';
import { seatStepPolicy } from '../selection/seat-design.component';
import { SampleTrip } from '../../travel/sample-trip';

/** The three aircraft as Her Journey sees them, with every look that a seat can have. */
@Component({
  selector: 'app-seat-maps-gallery',
  imports: [AirplaneSeatComponent, IonContent],
  template: `
    <ion-content>
      <div>
        @for (cabin of cabins.value(); track cabin.planeType) {
          <airplane-seat [seatInfo]="cabin" />
        }
      </div>
    </ion-content>
  `,
  styles: `
    div {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 420px), 1fr));
      align-items: start;
    }
  `,
})
export default class SeatMapsGallery {
  readonly #trip = inject(SampleTrip);
  readonly #injector = inject(Injector);

  protected readonly cabins = resource({
    loader: async () => {
      const cabins = [];
      // A session holds one booking at a time.
      for (const planeType of ['320', '330', 'ATR']) {
        const segment = await this.#trip.sellFlight({ planeType, RequestType: 'Hjn' });
        // By now an await has ended the injection context, so it is set up again for whatever the
        // session's constructor injects.
        await runInInjectionContext(
          this.#injector,
          () => new SeatSegmentSession(segment, seatStepPolicy),
        ).load();
        cabins.push(segment);
      }
      // The maps appear together, once the last one has loaded. Until then the resource has no
      // value and the loop draws nothing.
      return cabins;
    },
  });
}
