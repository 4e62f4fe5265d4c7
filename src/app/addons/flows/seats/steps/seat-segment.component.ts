/*
 * Lists the segments of a journey and passes the chosen one on through the page state. The list is
 * read from there when the step is created, and the choice is written back under a key of its own.
 * The event that follows tells the host to go on or back.
 */
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import type { SeatSegment } from '../../../../travel/seats/seat-segment';
import { SegmentListComponent } from '../../frame/steps/segment-list.component';
import type { AddOnStepEvent } from '../../frame/steps/step-host';
import { SEAT_SEGMENT, SEAT_SEGMENTS } from './seat-handovers';
import { SeatStepPageComponent } from './seat-step-page.component';

/** Lets the traveller choose a segment. */
@Component({
  selector: 'app-seat-segment',
  imports: [SeatStepPageComponent, SegmentListComponent, TranslatePipe],
  template: `
    <app-seat-step-page
      [from]="from() | translate"
      (back)="backButton.emit({ type: 'BACK', from: 'SEGMENT' })"
    >
      <app-segment-list [segments]="segments" (chosen)="chooseSegment($event)" />
    </app-seat-step-page>
  `,
  host: { class: 'screen' },
})
export class SeatSegmentComponent {
  readonly #pageState = inject(PageStateService);

  /** The word before the price: a key, or a text as it is. */
  readonly from = input('page.manage.label.from');
  readonly backButton = output<AddOnStepEvent>();

  /**
   * Read once. Without a hand-over the list is empty.
   */
  protected readonly segments = this.#pageState.read(SEAT_SEGMENTS)?.seatSegmentData ?? [];

  protected chooseSegment(seatSegment: SeatSegment): void {
    // Must come before the event, since the host reads the choice on the way to the map. It finds
    // the segment's index by identity, so this has to be the object from the list.
    this.#pageState.merge(SEAT_SEGMENT, { seatSegment });
    this.backButton.emit({ type: 'FORWARD', from: 'SEGMENT' });
  }
}
