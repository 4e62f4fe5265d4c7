/*
 * Shows a row for each passenger of a segment and decides what a tap means. Without items, the
 * passenger goes to the parent through `addSsr`; otherwise a question follows, and a yes empties
 * the list that the kind names. Records are changed in place, here and by other pages, so the rows
 * need an explicit refresh.
 */
import { Component, inject, input, linkedSignal, output } from '@angular/core';
import { OneAtATime } from '../../../../core/one-at-a-time';
import { Overlays } from '../../../../core/overlays/overlays.service';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import type { AddOnPassenger, AddOnSegment } from '../../../../travel/add-ons/add-on-segment';
import { FlightBandComponent } from '../../frame/steps/flight-band.component';
import { itemsRow, PassengerListComponent } from '../../frame/steps/passenger-list.component';
import type { ItemKind } from './item-kind';

/** A segment's passengers with the number of their items. A tap on one who has some offers to cancel them. */
@Component({
  selector: 'app-item-passengers',
  imports: [FlightBandComponent, PassengerListComponent],
  template: `
    <app-passenger-list [rows]="rows()" [isLoading]="isLoading()" (chosen)="choosePassengger($event)">
      <app-flight-band [segments]="[segment()]" />
    </app-passenger-list>
  `,
})
export class ItemPassengersComponent {
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #asking = new OneAtATime();

  readonly kind = input.required<ItemKind>();
  readonly segment = input.required<AddOnSegment>();
  readonly isLoading = input(false);
  /** Emitted for a tap on a passenger without items. */
  readonly addSsr = output<AddOnPassenger>();

  /**
   * Follows the inputs like a computed, but can also be set. That is needed because the item lists
   * are plain fields: replacing one notifies no signal, and the old number would stay.
   */
  protected readonly rows = linkedSignal(() => this.#currentRows());

  /** Updates the rows after another page has changed the segment. */
  refresh(): void {
    this.rows.set(this.#currentRows());
  }

  protected async choosePassengger(passenger: AddOnPassenger): Promise<void> {
    if (passenger[this.kind().lines].length) await this.#asking.run(() => this.#cancelSsr(passenger));
    else this.addSsr.emit(passenger);
  }

  async #cancelSsr(passenger: AddOnPassenger): Promise<void> {
    const { status, lines, cancelQuestion } = this.kind();
    if (!(await this.#overlays.confirm(...cancelQuestion))) return;
    // Must precede the refresh and the event, since both read the record. All items of this kind
    // go at once: a passenger with 3 lines is left with none.
    passenger[lines] = [];
    this.refresh();
    this.#pageState.publishUpdate({ status, state: 'delete', data: this.segment() });
  }

  #currentRows() {
    return this.segment().passenggers.map((passenger) => itemsRow(passenger, passenger[this.kind().lines]));
  }
}
