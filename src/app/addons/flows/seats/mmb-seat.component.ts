import { Component, inject } from '@angular/core';
import { SeatScreenComponent } from '../../../seats/selection/seat-screen.component';
import { SeatStore } from './seat.store';

/** Seats for everybody on one journey. A seat is the passenger's from the tap that chooses it. */
@Component({
  selector: 'app-mmb-seat',
  imports: [SeatScreenComponent],
  providers: [SeatStore],
  template: `
    <!-- Each segment gets a screen of its own, which begins at the top. -->
    @for (session of [store.session()]; track session.segment.segmentSellKey) {
      <app-seat-screen
        [session]="session"
        [selectedJourney]="isOneFlight ? store.handover.selectedJourney : undefined"
        [bundlingName]="store.handover.bundlingName"
        [discount]="store.discount()"
        [isHaveNextFlight]="store.isHaveNextFlight()"
        (closed)="store.close()"
        (done)="store.isHaveNextFlight() ? store.nextFlight() : store.saveSeat()"
      />
    }
  `,
  host: { class: 'screen' },
})
export class MmbSeatComponent {
  protected readonly store = inject(SeatStore);
  /** The key of a connection names its first flight, which would be the wrong name for the second cabin. */
  protected readonly isOneFlight = this.store.handover.seatSegmentData.length === 1;
}
