import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BookedPassenger, BookedSegment } from 'contract/reservation';
import { getNowDate } from '../../core/dates/calendar';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { CHECKIN_HANDOVER } from '../../travel/bookings/checkin-handover';
import { CHECKIN_FLOW } from '../checkin-flow';
import {
  CHECK_PAX_HANDOVER,
  CHECKIN_SELECTION,
  type CheckinEntry,
  type CheckPaxHandover,
} from '../step-handovers';
import { entriesOf, type Standing, standingOf } from './passenger-rules';

/** A passenger on one journey. */
export interface PassengerRow {
  passenger: BookedPassenger;
  standing: Standing;
  /** What a tick adds to the selection. */
  entries: CheckinEntry[];
}

/** The second step: who is checked in, and for which journey. */
@Injectable()
export class CheckPaxStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #wayBack = injectWayBack(this.#flow.pages.start);
  readonly #opened = signal<CheckPaxHandover | undefined>(undefined);
  /** In the order of ticking. */
  readonly #ticked = signal<readonly PassengerRow[]>([]);

  readonly schedules = computed(() => this.#opened()?.journeyHistories ?? []);
  readonly journeys = computed(() => {
    const opened = this.#opened();
    return opened ? journeysOf(opened, getNowDate()) : [];
  });
  readonly ischecked = computed(() => this.#ticked().length > 0);

  populateData(): void {
    this.#opened.set(this.#pageState.read(CHECK_PAX_HANDOVER));
    this.#ticked.set([]);
  }

  isTicked(row: PassengerRow): boolean {
    return this.#ticked().includes(row);
  }

  choosePaxToCheckin(row: PassengerRow, isTicked: boolean): void {
    this.#ticked.update((rows) => [...rows.filter((other) => other !== row), ...(isTicked ? [row] : [])]);
  }

  getCheckedvalue(): void {
    const [first, ...others] = this.#ticked().flatMap(({ entries }) => entries);
    if (!first) return;
    this.#pageState.replace(CHECKIN_SELECTION, [first, ...others]);
    // In place of this page, whose boxes are out of date from here on.
    void this.#navigation.navigateForward(this.#flow.pages.process, {
      skipLocationChange: true,
      replaceUrl: true,
    });
  }

  getBoardingPass(journeyIndex: number): void {
    const { upcomingSchedule, recordLocator } = this.#opened()!;
    this.#pageState.replace(CHECKIN_HANDOVER, { upcomingSchedule, journeyIndex, recordLocator });
    void this.#navigation.navigateForward(this.#flow.pages.passList, { skipLocationChange: true });
  }

  handleBackButton(): void {
    const { passengers, pages } = this.#flow;
    if (passengers.backToLookup) void this.#navigation.navigateBack(pages.lookup, { replaceUrl: true });
    else void this.#wayBack();
  }
}

function journeysOf(
  opened: CheckPaxHandover,
  now: Date,
): { segments: BookedSegment[]; rows: PassengerRow[] }[] {
  const { journeysItem, journeysItemReturn, passengersItem = [] } = opened;
  return [journeysItem, ...(journeysItemReturn ? [journeysItemReturn] : [])].map((journey) => ({
    segments: journey.segments,
    rows: passengersItem.map((passenger) => ({
      passenger,
      standing: standingOf(journey, passenger.passengerNumber, now),
      entries: entriesOf(opened, journey, passenger),
    })),
  }));
}
