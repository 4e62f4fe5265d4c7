import { Component, inject } from '@angular/core';
import { SeatScreenComponent } from '../../../seats/selection/seat-screen.component';
import { SeatStore } from './seat.store';

/** Seats for all passengers of one journey. A tap on a seat assigns it at once. */
@Component({
  selector: 'app-mmb-seat',
  imports: [SeatScreenComponent],
  providers: [SeatStore],
  template: `
    <!-- A new instance for each segment, so that its screen begins at the top. -->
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
  /** The key of connecting flights names only the first, which would be wrong above the second cabin. */
  protected readonly isOneFlight = this.store.handover.seatSegmentData.length === 1;
}
