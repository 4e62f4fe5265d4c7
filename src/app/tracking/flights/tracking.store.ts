/*
 * Turns a tracking code into a booking with its flights, and opens the details of one that is in
 * the air. Each code goes through one stream that sets the loading state, looks the booking up and
 * stores the result in signals for the page. A newer code drops a lookup that is still running.
 * Failures end inside the lookup, where it is decided whether the page keeps its booking, loses it
 * or reports that nothing could be loaded.
 */
import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, map, type Observable, of, Subject, switchMap, tap } from 'rxjs';
import type { BookingRecord, SegmentStationDetail } from 'contract/reservation';
import { isRefusal } from '../../api/failures';
import { clock } from '../../core/dates/clock';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { I18nService } from '../../core/texts/i18n.service';
import { injectLookupReport, lookupToast, wrongLastName } from '../../itinerary/lookup/lookup-report';
import { BookingLookup, WrongLastName } from '../../travel/bookings/booking-lookup';
import { hasLapsed, isPaid } from '../../travel/bookings/made-booking';
import { entriesPerSegment } from '../../travel/bookings/schedule-entries';
import { TrackingLink } from '../../travel/bookings/tracking-link';
import { isAllowSeeTrack, TRACKING_HANDOVER, type UpcomingSchedule } from './tracked-booking';

interface TrackedBooking {
  /** The code from the address. Kept with its booking, so that a shared link shows the same as the page. */
  paramCode: string;
  book: BookingRecord;
  schedule: UpcomingSchedule;
  /** In the order of the schedule's entries. */
  flights: SegmentStationDetail[];
}

/** The booking that a tracking code names. */
@Injectable()
export class TrackingStore {
  readonly #lookup = inject(BookingLookup);
  readonly #link = inject(TrackingLink);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #texts = inject(I18nService);
  readonly #report = injectLookupReport({ unknownCode: wrongLastName });
  readonly #codes = new Subject<string>();

  /**
   * Starts as true, so the page shows a skeleton and not an empty screen before the first code
   * arrives.
   */
  readonly #isLoading = signal(true);
  readonly #hasFailed = signal(false);
  readonly #tracked = signal<TrackedBooking | undefined>(undefined);
  readonly isLoading = this.#isLoading.asReadonly();
  /** Whether there is nothing to show because the airline couldn't be asked. */
  readonly hasFailed = this.#hasFailed.asReadonly();
  readonly tracked = this.#tracked.asReadonly();

  constructor() {
    // Errors have to be caught within the lookup: one that reached this chain would end it, and
    // later codes would load nothing. The same code is looked up again too, only without a
    // skeleton.
    this.#codes
      .pipe(
        tap((code) => {
          // Back from a flight's details, the flights are still there.
          this.#isLoading.set(code !== this.#tracked()?.paramCode);
          this.#hasFailed.set(false);
        }),
        switchMap((code) => this.#buildTrackingData(code)),
        switchMap(async (tracked) => {
          // The page is about to show its empty screen, so the texts for it are awaited. If they
          // can't be loaded, the page still has to leave the loading state.
          if (!tracked) await this.#texts.complete().catch(() => undefined);
          return tracked;
        }),
        takeUntilDestroyed(),
      )
      .subscribe((tracked) => {
        // The booking is set before loading ends, so the two signals never announce a finished
        // load with the former booking.
        this.#tracked.set(tracked);
        this.#isLoading.set(false);
      });
  }

  /**
   * Without a code there is nothing to load, and the start page takes the place of this address.
   */
  load(code: string | null): void {
    if (code) this.#codes.next(code);
    else void this.#navigation.navigateRoot('/', { replaceUrl: true });
  }

  /**
   * Needs a loaded booking and a position in its list. The flight must have left and not yet
   * landed: with departure at 02:00 and arrival at 02:55 UTC, 02:30 opens the details, while 02:00
   * and 02:55 only give the message.
   */
  showActivity(journeyIndex: number): void {
    const { book, schedule, flights } = this.#tracked()!;
    if (!isAllowSeeTrack(flights[journeyIndex]!, clock.now()))
      return this.#refuse('This flight has not take off yet or it has just landed');
    // Stored before navigating, because the details page reads the handover while it is created.
    this.#pageState.replace(TRACKING_HANDOVER, { book, upcomingSchedules: [schedule], journeyIndex });
    void this.#navigation.navigateForward('/tracking/activity');
  }

  /** Emits the booking to show: none if it mustn't be shown, and the previous one if a call fails. */
  #buildTrackingData(paramCode: string): Observable<TrackedBooking | undefined> {
    const dataBook = this.#link.read(paramCode);
    // An unreadable code gives no booking and no message, just the empty screen.
    if (!dataBook) return of(undefined);
    // A code made for a member's own booking carries no last name, and the lookup then gets none
    // to compare.
    const lastName = 'lastname' in dataBook ? dataBook.lastname : undefined;

    return this.#lookup
      .find(dataBook.pnr, { session: 'reading', paths: 'b2c', beside: ['stations'] }, lastName)
      .pipe(
        map(({ record: book, booking, stations }) => {
          // Thrown so that missing stations count as a failed call below, not as a booking without
          // flights.
          if (!stations) throw new Error('The flights of a booking are missing');
          if (!isPaid(booking)) {
            // Returning undefined after the message also takes away a booking that was shown
            // before.
            this.#refuse(hasLapsed(booking) ? 'err.itinerary.expired' : 'Please finish payment first');
            return undefined;
          }
          // Flattens the journeys into single flights: two journeys with two and one segments get
          // the positions 0, 1 and 2. The entries are made from this same list, so one position
          // fits both.
          const flights =
            stations[0]?.journeyStationDetail.flatMap((journey) => journey.segmentStationDetail) ?? [];
          const journeyHistories = entriesPerSegment(flights);
          const schedule = { recordLocator: dataBook.pnr.toUpperCase(), journeyHistories };
          return { paramCode, book, schedule, flights };
        }),
        catchError((failure: unknown) => {
          // A wrong name is reported and leaves no booking. A refusal, or any failure while a
          // booking is shown, is reported and leaves things as they were. Only a failure with
          // nothing to show sets the failed state, where the page offers a retry instead of a
          // toast.
          const isRefused = failure instanceof WrongLastName;
          if (isRefused || isRefusal(failure) || this.#tracked()) this.#report(failure);
          else this.#hasFailed.set(true);
          return of(isRefused ? undefined : this.#tracked());
        }),
      );
  }

  #refuse(message: string): void {
    void this.#overlays.toast(message, lookupToast);
  }
}
