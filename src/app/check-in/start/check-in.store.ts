/*
 * Finds out whether a booking can go on to the choice of passengers. populateData reads the
 * handover and loads a fresh copy of the booking into `record`, from which `refusals` follows.
 * Success and failure both end in #loaded, which may skip this page, and a failure goes through
 * #handleError as well. showCheckPax hands the next two journeys over and navigates. One Visit
 * ties the request and the message after a failure to the current stay.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { computed, inject, Injectable, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BookingRecord } from 'contract/reservation';
import { getNowDate } from '../../core/dates/calendar';
import { errorBody } from '../../core/http/api-error-body';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Visit } from '../../core/visit';
import { nextTwo } from '../../travel/bookings/booked-flights';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, type CheckinHandover } from '../../travel/bookings/checkin-handover';
import { CHECKIN_FLOW } from '../checkin-flow';
import { type NoticeName, noticePaths } from '../notices/notice-paths';
import { CHECK_PAX_HANDOVER } from '../step-handovers';
import { isCheckedInOrBoarded, refusalsOf } from '../../travel/bookings/check-in-eligibility';

const log = new Logger('CheckInComponent');

/** The first step: whether a booking can be checked in, and the traveller's two acceptances. */
@Injectable()
export class CheckInStore {
  readonly #flow = inject(CHECKIN_FLOW);
  readonly #lookup = inject(BookingLookup);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #report = injectFailureReport({ silent: [0, 500, 504] });
  readonly #opened = signal<CheckinHandover | undefined>(undefined);
  readonly #visit = new Visit();

  readonly code = computed(() => this.#opened()?.upcomingSchedule.recordLocator);
  /** Stays while the same booking is loaded again. */
  readonly record = signal<BookingRecord | undefined>(undefined);
  readonly isLoading = signal(true);
  readonly checkboxstatus = signal<readonly boolean[]>([false, false]);
  readonly validation = computed(() => this.checkboxstatus().every(Boolean));
  /**
   * An empty list means either that nothing stands against check-in or that no booking is there
   * yet. Only `record` tells the two apart.
   */
  readonly refusals = computed(() => {
    const booking = this.record()?.bookingInfo.booking;
    return booking ? refusalsOf(booking, this.#flow.start.unpaidNotice, getNowDate()) : [];
  });

  populateData(): void {
    const opened = this.#pageState.read(CHECKIN_HANDOVER);
    if (!opened) return;
    const code = opened.upcomingSchedule.recordLocator;
    // Ionic may have kept the page from the check-in of another booking.
    if (code !== this.code()) this.record.set(undefined);
    // Has to follow the comparison above, because `code` derives from this signal. Set earlier,
    // both codes would be equal and the record of another booking would stay.
    this.#opened.set(opened);
    // Begins before the request is tied to the visit, so an answer to an earlier load can't
    // overwrite this one.
    this.#visit.begin();
    this.checkboxstatus.set([false, false]);
    this.isLoading.set(true);
    const finding = this.#lookup.find(code, { session: 'fresh', paths: 'plain' });
    finding.pipe(this.#visit.whileItLasts()).subscribe({
      next: ({ record }) => {
        this.record.set(record);
        this.#loaded();
      },
      error: (failure: unknown) => {
        // Runs up to its first `await` before #loaded is called. The record of an earlier load of
        // the same booking survives the failure, and #loaded then judges that one.
        void this.#handleError(failure);
        this.#loaded();
      },
    });
  }

  leave(): void {
    this.#visit.end();
  }

  checkedStatus(row: number, isAccepted: boolean): void {
    // Makes a new array, since a signal wouldn't notice a change inside the old one. With [false,
    // true], row 0 accepted gives [true, true], and `validation` becomes true.
    this.checkboxstatus.update((rows) => rows.map((was, place) => (place === row ? isAccepted : was)));
  }

  showNotice(notice: NoticeName): void {
    void this.#navigation.navigateForward(`${this.#flow.pages.notices}/${noticePaths[notice]}`);
  }

  showCheckPax(options?: { replaceUrl: boolean }): void {
    const opened = this.#opened();
    const booking = this.record()?.bookingInfo.booking;
    // With a single journey left, `back` becomes null instead of undefined, and the next page
    // lists one journey.
    const [there, back = null] = nextTwo(booking?.journeys ?? []);
    if (!opened || !booking || !there) return;
    // The handover is stored before the navigation, because the next page reads it on entering.
    // The fields after the spread win over any of the same name in `opened`.
    this.#pageState.replace(CHECK_PAX_HANDOVER, {
      ...opened,
      passengersItem: booking.passengers,
      journeysItem: there,
      journeysItemReturn: back,
      getBookingInfoResponseJourneys: booking.journeys,
    });
    void this.#navigation.navigateForward(this.#flow.pages.passengers, options);
  }

  #loaded(): void {
    this.isLoading.set(false);
    const [there, back] = nextTwo(this.record()?.bookingInfo.booking.journeys ?? []);
    // Replaces this page, which would send a traveller who comes back to it forward again.
    if (this.#flow.start.skipsWhenCheckedIn && isCheckedInOrBoarded(there) && isCheckedInOrBoarded(back))
      this.showCheckPax({ replaceUrl: true });
  }

  async #handleError(failure: unknown): Promise<void> {
    log.error('Could not load Itinerary information: ', errorBody(failure).statusMessage);
    // Only an HTTP response with status 500 gets past this line. Any other failure is reported and
    // leads nowhere.
    if (!(failure instanceof HttpErrorResponse) || failure.status !== 500) return this.#report(failure);
    // Taken before the wait, so that it stands for the present visit. If the traveller leaves
    // while the message is open, nothing navigates afterwards.
    const isAwaited = this.#visit.watch();
    // The text of the status, which isn't sent any more since HTTP/2.
    await this.#overlays.inform('Internal Server Error');
    // Without a record, `refusals` is empty too, but showCheckPax then returns without navigating.
    // So this leads on only if an earlier load of the same booking has succeeded.
    if (isAwaited() && !this.refusals().length) this.showCheckPax();
  }
}
