/*
 * Leads from a segment to a passenger and on to the seat map. The passenger page takes its segment
 * from SEAT_SEGMENT and wraps it in a session. A tap on a passenger with a seat removes that seat
 * here, while one without is passed on under SEAT_CHOICE. The rows are a snapshot of the segment's
 * records and have to be rebuilt after every change.
 */
import { Component, inject, signal } from '@angular/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { SeatSegmentSession } from '../../../seats/session/seat-segment-session';
import type { SeatPassenger } from '../../../travel/seats/seat-segment';
import { FlightBandComponent } from '../frame/steps/flight-band.component';
import { PassengerListComponent, type PassengerRow } from '../frame/steps/passenger-list.component';
import { SEAT_CHOICE, SEAT_SEGMENT } from '../seats/steps/seat-handovers';
import { SeatSegmentComponent } from '../seats/steps/seat-segment.component';
import { SeatStepPageComponent } from '../seats/steps/seat-step-page.component';
import { injectManagePages } from './manage-pages';
import { pageSeatPolicy } from './page-seat-policy';

// The older hub's pages before the seat map: one to choose a segment, one to choose a passenger.

@Component({
  selector: 'app-seat',
  imports: [SeatSegmentComponent],
  template: `
    <app-seat-segment
      from="from"
      (backButton)="$event.type === 'FORWARD' ? pages.open('seat/seatpassenger') : pages.back()"
    />
  `,
})
export class SeatComponent {
  /**
   * The step reports both directions through one event: FORWARD opens the passenger page, and
   * other types leave by the way back.
   */
  protected readonly pages = injectManagePages();
}

@Component({
  selector: 'app-seat-passengger',
  imports: [FlightBandComponent, PassengerListComponent, SeatStepPageComponent],
  template: `
    <app-seat-step-page pageTitle="page.seat.passengertitle" (back)="pages.back()">
      <app-passenger-list [rows]="rows()" [isLoading]="session.isCancelling()" (chosen)="serve($event)">
        <app-flight-band [segments]="[session.segment]" />
      </app-passenger-list>
    </app-seat-step-page>
  `,
})
export class SeatPassenggerComponent {
  readonly #pageState = inject(PageStateService);

  protected readonly pages = injectManagePages();
  protected readonly session = new SeatSegmentSession(
    this.#pageState.read(SEAT_SEGMENT)!.seatSegment,
    pageSeatPolicy,
  );
  /**
   * Set by hand, because the passengers are plain records: a new `unitDesignator` notifies no
   * signal, so a computed would keep the old rows. It must follow `session`, which it reads.
   */
  protected readonly rows = signal(this.#rowsNow());

  /** The page stays open below the seat map. On return, it must show the seat that was assigned there. */
  ionViewWillEnter(): void {
    this.rows.set(this.#rowsNow());
  }

  protected async serve(selectedPax: SeatPassenger): Promise<void> {
    if (selectedPax.unitDesignator) {
      // Awaited so that the rows are built from the records as they are after the removal.
      await this.session.remove(selectedPax.passenggerNumber);
      this.rows.set(this.#rowsNow());
    } else {
      // Has to come before the navigation, since the next route's guard and the page's own fields
      // need these keys.
      this.#pageState.merge(SEAT_CHOICE, { selectedPax, selectedSegment: this.session.segment });
      this.pages.open('seat/seatpassenger/seatdesignator');
    }
  }

  #rowsNow(): PassengerRow<SeatPassenger>[] {
    // The action matches the branch that `serve` takes, as both test the same field. A passenger
    // in 12A gets `holds: '12A'` and 'cancel'; one without a seat gets 'add' and no `holds`.
    return this.session.segment.passenggers.map((passenger) =>
      passenger.unitDesignator
        ? { passenger, holds: passenger.unitDesignator, action: 'cancel' }
        : { passenger, action: 'add' },
    );
  }
}
