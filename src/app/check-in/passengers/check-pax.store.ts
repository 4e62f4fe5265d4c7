/*
 * Carries the choice of passengers from one handover in the page state to the next. populateData
 * reads what the first step has left, `journeys` makes rows of it, and the ticks collect those
 * rows. getCheckedvalue flattens them into entries and stores these before it opens the process
 * page, which reads them. populateData has to run first, also for getBoardingPass, which takes the
 * booking code from the handover.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { getNowDate } from '../../core/dates/calendar';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { CHECKIN_FLOW } from '../checkin-flow';
import { CHECK_PAX_HANDOVER, CHECKIN_SELECTION, type CheckPaxHandover } from '../step-handovers';
import { journeysOf, type PassengerRow } from './passenger-rules';

/** The second step: the choice of passengers to check in for each journey. */
@Injectable()
export class CheckPaxStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #opened = signal<CheckPaxHandover | undefined>(undefined);
  /** In the order of ticking. */
  readonly #ticked = signal<readonly PassengerRow[]>([]);

  readonly handleBackButton = injectWayBack(this.#flow.pages.start);
  /** All flights of the booking. */
  readonly schedules = computed(() =>
    (this.#opened()?.getBookingInfoResponseJourneys ?? []).flatMap(({ segments }) => segments),
  );
  /**
   * A computed keeps its result between reads, so the rows stay the same objects. isTicked
   * compares by identity and depends on that.
   */
  readonly journeys = computed(() => {
    const opened = this.#opened();
    return opened ? journeysOf(opened, getNowDate()) : [];
  });
  readonly ischecked = computed(() => this.#ticked().length > 0);

  populateData(): void {
    this.#opened.set(this.#pageState.read(CHECK_PAX_HANDOVER));
    // The old ticks refer to rows of the previous handover, which no longer occur in `journeys`.
    this.#ticked.set([]);
  }

  isTicked(row: PassengerRow): boolean {
    return this.#ticked().includes(row);
  }

  choosePaxToCheckin(row: PassengerRow, isTicked: boolean): void {
    // Removing the row before adding it prevents duplicates. With [a, b], ticking a gives [b, a],
    // and unticking it gives [b].
    this.#ticked.update((rows) => [...rows.filter((other) => other !== row), ...(isTicked ? [row] : [])]);
  }

  getCheckedvalue(): void {
    // Splitting off the first entry guarantees that the selection handed over is never empty.
    const [first, ...others] = this.#ticked().flatMap(({ entries }) => entries);
    if (!first) return;
    this.#pageState.replace(CHECKIN_SELECTION, [first, ...others]);
    // Replaces this page, whose checkboxes are out of date from now on.
    void this.#navigation.navigateForward(this.#flow.pages.process, { replaceUrl: true });
  }

  getBoardingPass(): void {
    void this.#navigation.navigateForward(
      `${this.#flow.pages.passList}?pnr=${this.#opened()!.upcomingSchedule.recordLocator}`,
    );
  }
}
