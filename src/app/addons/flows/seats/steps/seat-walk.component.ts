/*
 * Switches between the seat steps and gives the map its segment. The full form starts at PAX and
 * moves through the segments of both journeys, while the shorter one starts with a choice and
 * serves that segment alone. On the way to the map, showMap writes the segment's position into the
 * page state. Events from the steps then go to the step host, except MMB from the map, which
 * leaves the flow.
 */
import { Component, inject } from '@angular/core';
import { PageStateService } from '../../../../core/page-state/page-state.service';
import { SeatDesignComponent } from '../../../../seats/selection/seat-design.component';
import { SEAT_STEP_HANDOVER } from '../../../../seats/selection/seat-step-handover';
import { injectFlowExit } from '../../frame/add-on-flow';
import { SegmentWalk } from '../../frame/steps/segment-walk';
import { type AddOnStepEvent, basicTable, injectStepHost, walkingTable } from '../../frame/steps/step-host';
import { SEAT_SEGMENT } from './seat-handovers';
import { SeatPaxComponent } from './seat-pax.component';
import { SeatSegmentComponent } from './seat-segment.component';
import { SEAT_WALK_HANDOVER } from './seat-walk-flow';

/** The host of the seat steps. */
@Component({
  selector: 'app-seat-walk',
  imports: [SeatDesignComponent, SeatPaxComponent, SeatSegmentComponent],
  template: `
    @switch (steps.page()) {
      @case ('SEGMENT') {
        <app-seat-segment (backButton)="steps.handleBackButton($event)" />
      }
      @case ('PAX') {
        <app-seat-pax (backButton)="showMap($event)" />
      }
      @case ('DESIGNSEAT') {
        <app-seat-design (backButton)="$event === 'MMB' ? exit() : steps.handleBackButton($event)" />
      }
    }
  `,
  host: { class: 'screen' },
})
export class SeatWalkComponent {
  readonly #pageState = inject(PageStateService);
  /**
   * The flow has to be handed over before this component is created.
   */
  readonly #handover = this.#pageState.read(SEAT_WALK_HANDOVER)!;
  /**
   * The position here is the journeyIndex of the walk: 0 for the first journey, 1 for the one
   * after it, which may be empty.
   */
  readonly #journeys = [this.#handover.seatSegmentData, this.#handover.seatSegmentReturnData];
  readonly #walk = new SegmentWalk(this.#journeys);

  protected readonly exit = injectFlowExit();
  /**
   * The walk moves on when the table asks for it, so its position is still that of the current
   * segment when showMap reads it.
   */
  protected readonly steps = this.#handover.picksSegment
    ? injectStepHost('SEGMENT', basicTable('DESIGNSEAT', this.#handover.seatSegmentData.length))
    : injectStepHost(
        'PAX',
        walkingTable('DESIGNSEAT', () => this.#walk.moveOn()),
      );

  protected showMap(event: AddOnStepEvent): void {
    // Written before the step changes, so that the map finds it when it is created.
    this.#pageState.merge(SEAT_STEP_HANDOVER, this.#handover.picksSegment ? this.#picked() : this.#reached());
    this.steps.handleBackButton(event);
  }

  #picked() {
    const { seatSegment } = this.#pageState.read(SEAT_SEGMENT)!;
    // Looks the object itself up: the second segment of a journey gives 1. No flight follows, as
    // the others are not served.
    return { indexSegment: this.#handover.seatSegmentData.indexOf(seatSegment), isHaveNextFlight: false };
  }

  #reached() {
    const { journeyIndex, segmentIndex } = this.#walk.stop()!;
    // The segments are replaced as well, because the map may be in the second journey: its first
    // segment is index 0 of that journey's list.
    return {
      seatSegmentData: this.#journeys[journeyIndex],
      indexSegment: segmentIndex,
      isHaveNextFlight: this.#walk.isHaveNextFlight(),
    };
  }
}
