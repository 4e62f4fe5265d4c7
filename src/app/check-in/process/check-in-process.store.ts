import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { CheckinPassengerResponse } from 'contract/check-in';
import { catchError, firstValueFrom, map } from 'rxjs';
import { isRefusal } from '../../api/failures';
import { getNowDate } from '../../core/dates/calendar';
import { errorBody } from '../../core/http/api-error-body';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import { isPastCutOff } from '../../travel/bookings/check-in-window';
import { CheckInService } from '../check-in.service';
import { CHECKIN_FLOW } from '../checkin-flow';
import { CHECKIN_SELECTION, type CheckinEntry } from '../step-handovers';

/** The airline's result code for a flight that takes no more check-ins. */
const closedCode = 58649;

/**
 * The third step: checks in the chosen passengers. The requests go on when the page is left: otherwise,
 * somebody could be checked in without a seat.
 */
@Injectable()
export class CheckInProcessStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #client = inject(CheckInService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #selection = this.#pageState.read(CHECKIN_SELECTION)!;
  readonly #isTooLate = this.#selection.some(({ departure }) => isPastCutOff(departure, getNowDate()));
  readonly #isLoading = signal(true);
  /** Check-ins and seats that have failed. One that comes after the wait still changes the view. */
  readonly #failures = signal<readonly { entry: CheckinEntry; failure: unknown }[]>([]);

  /** The names of the passengers for whom something has failed. */
  readonly incomplete = computed(() => namesIn(this.#failures().map(({ entry }) => entry)));
  readonly isAnyComplete = computed(() => this.incomplete().length < namesIn(this.#selection).length);
  readonly view = computed(() => {
    if (this.#isLoading()) return 'waiting';
    // Without a refusal, somebody may be checked in all the same. Another try finds out.
    if (!this.#failures().every(({ failure }) => isRefusal(failure))) return 'unclear';
    return this.isAnyComplete() ? 'success' : 'failure';
  });

  readonly messageError = computed(() =>
    errorBody(this.#failures().at(-1)?.failure).statusCode === closedCode && this.#isTooLate
      ? 'Checkin closed'
      : 'Contact our customer service if you can not check-in or if you have an International flight',
  );

  async start(): Promise<void> {
    // Replaces the selection: going back opens the same booking, and going forward checks in nobody again.
    this.#pageState.replace(CHECKIN_HANDOVER, checkinOf(this.#selection[0].recordLocator));
    await this.#process(this.#selection);
  }

  /** Tries only what has failed. The others are checked in, or their requests are still running. */
  async retry(): Promise<void> {
    const failed = this.#failures().map(({ entry }) => entry);
    this.#failures.set([]);
    await this.#process(failed);
  }

  goToBoardingPass(): void {
    const address = `${this.#flow.pages.passList}?pnr=${this.#selection[0].recordLocator}`;
    void this.#navigation.navigateForward(address, { replaceUrl: true });
  }

  goToMyBooking(): void {
    void this.#navigation.navigateRoot(this.#flow.pages.home, { replaceUrl: true });
  }

  async #process(entries: readonly CheckinEntry[]): Promise<void> {
    this.#isLoading.set(true);
    await this.#flow.processingOrder(entries.map((entry) => () => this.#checkIn(entry)));
    this.#isLoading.set(false);
  }

  /** Settles with the answer to the check-in, without waiting for the seat. */
  async #checkIn(entry: CheckinEntry): Promise<void> {
    const fail = (failure: unknown) => this.#failures.update((before) => [...before, { entry, failure }]);
    const segment = { segmentSellKey: entry.SegmentSellKey, RecordLocator: entry.recordLocator };
    const findsSeat = this.#client
      .checkInPax({ Name: entry.Name, ...segment })
      .pipe(map((told) => entry.isHaveSeat || isSeated(told, entry)));
    try {
      if (await firstValueFrom(findsSeat)) return;
    } catch (failure) {
      fail(failure);
      throw failure;
    }
    this.#client
      .seatcheckIn({
        PassengerNumbers: [entry.PassengerNumbers],
        PassengerIds: [entry.PassengerIds],
        ...segment,
        isHaveSeat: false,
      })
      // The answer may have been lost, or another device faster. Checking in again returns the seats.
      .pipe(catchError((failure: unknown) => findsSeat.pipe(map((isThere) => isThere || fail(failure)))))
      .subscribe({ error: fail });
  }
}

/** Returns each passenger's name once, however many flights they have. Namesakes count separately. */
function namesIn(entries: readonly CheckinEntry[]): string[] {
  const names = entries.map(({ PassengerNumbers, Name }) => [PassengerNumbers, Name] as const);
  return [...new Map(names).values()].map(({ FirstName, LastName }) => `${FirstName} ${LastName}`);
}

function isSeated({ segments }: CheckinPassengerResponse, { PassengerNumbers }: CheckinEntry): boolean {
  const seats = segments.flatMap(({ paxSeats }) => paxSeats);
  return seats.some((seat) => seat.passengerNumber === PassengerNumbers && !!seat.unitDesignator);
}
