import { Component, computed, input, output, untracked } from '@angular/core';
import type { SeatZone } from 'contract/seats';
import { Logger } from '../../core/log/logger';
import type { SeatData } from '../../travel/seats/seat-segment';
import { AirframeComponent } from './airframe.component';
import { CabinGridComponent } from './cabin-grid.component';
import { CabinSkeletonComponent } from './cabin-skeleton.component';
import { cabinOf } from './cabins';
import { floorPlan } from './floor-plan';
import { SeatLookup, type SeatMapSeat } from './seat-rows';

const log = new Logger('AirplaneSeatComponent');

export interface SeatChange {
  seatChoosen: SeatMapSeat;
}

/**
 * The seat map of one segment. It reports taps and decides nothing. Each record of seat data is read once: another
 * record makes a new map, in which a picked seat stays marked only if a passenger has it. An aircraft that it doesn't
 * know is not drawn.
 */
@Component({
  selector: 'airplane-seat',
  imports: [AirframeComponent, CabinGridComponent, CabinSkeletonComponent],
  template: `
    @if (cabin(); as cabin) {
      <app-airframe [cabin]="cabin">
        @if (isLoading()) {
          <app-cabin-skeleton [cabin]="cabin"><ng-content /></app-cabin-skeleton>
        } @else {
          <app-cabin-grid
            [cabin]="cabin"
            [sections]="sections()"
            [additionalNotAvailableSeat]="additionalNotAvailableSeat()"
            [party]="party()"
            (changeSeat)="changeSeatFromChild($event)"
          />
        }
      </app-airframe>
    }
  `,
  styles: ':host { display: block }',
})
export class AirplaneSeatComponent {
  readonly seatInfo = input.required<SeatData>();
  /** Whether the seats are still loading. The aircraft is shown already, with the host's content in it. */
  readonly isLoading = input(false);
  /** The seats of the booking's other passengers, which are blocked. */
  readonly additionalNotAvailableSeat = input<readonly (string | undefined)[]>();
  /** Makes every charge zero. */
  readonly freeSeat = input(false);
  /** A zone whose fee the host waives. Its seats are shown as free, but their records keep the charge. */
  readonly freeZone = input<SeatZone>();
  /** The names of the booking's passengers by their seats, so that a family finds where it sits. */
  readonly party = input<ReadonlyMap<string, string>>();
  /** Has no effect: the mark follows the taps. */
  readonly seatConfirm = input<string>();
  readonly changeSeat = output<SeatChange>();

  protected readonly cabin = computed(() => cabinOf(this.seatInfo().planeType));
  protected readonly sections = computed(() => {
    const seatInfo = this.seatInfo();
    log.debug('init', seatInfo.planeType);
    const lookup = new SeatLookup(seatInfo, untracked(this.freeSeat));
    return floorPlan(this.cabin()!, lookup, untracked(this.freeZone));
  });

  protected changeSeatFromChild(event: SeatChange): void {
    log.debug('choosenseat', event);
    this.changeSeat.emit({ seatChoosen: event.seatChoosen });
  }
}
