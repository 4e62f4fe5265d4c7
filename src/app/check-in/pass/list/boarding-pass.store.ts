import { computed, inject, Injectable, signal } from '@angular/core';
import type { BookingRecord, StationDetailsResponse } from 'contract/reservation';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { PageTypeEnum } from '../../../core/constants/enums';
import { errorBody } from '../../../core/http/api-error-body';
import { Logger } from '../../../core/log/logger';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { Visit } from '../../../core/visit';
import { nextTwo } from '../../../travel/bookings/booked-flights';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../../travel/bookings/checkin-handover';
import { injectLoadFailure } from '../../../travel/bookings/load-failure';
import { entriesPerJourney } from '../../../travel/bookings/schedule-entries';
import { noteBooking } from '../../../travel/bookings/stored-booking';
import { unpaidNoticeOf } from '../../../travel/bookings/check-in-eligibility';
import { passengerListRows } from './passenger-list-rows';

const log = new Logger('BoardingPassComponent');

/** The next two journeys of a booking, and who is checked in for each. */
@Injectable()
export class BoardingPassStore {
  readonly #lookup = inject(BookingLookup);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #report = injectLoadFailure();
  readonly #visit = new Visit();

  readonly code = signal('');
  readonly getBookingInfoResponse = signal<BookingRecord | undefined>(undefined);
  readonly #stations = signal<StationDetailsResponse>([]);
  readonly journeyStationDetailItem = computed(() => this.#stations()[0]?.journeyStationDetail ?? []);
  readonly failure = signal<unknown>(undefined);
  readonly #booking = computed(() => this.getBookingInfoResponse()?.bookingInfo.booking);
  readonly unpaidNotice = computed(() => {
    const booking = this.#booking();
    return booking && unpaidNoticeOf(booking, PageTypeEnum.PENDING_PAYMENT_B2C);
  });

  /** Shown before the stations have been loaded: until then, a journey's `schedules` are empty. */
  readonly journeys = computed(() => {
    const { journeys = [], passengers = [] } = this.#booking() ?? {};
    return nextTwo(journeys).map((journey) => {
      const place = journeys.indexOf(journey);
      const stations = this.journeyStationDetailItem()[place];
      return {
        place,
        paxs: passengerListRows(passengers, journey),
        schedules: stations ? entriesPerJourney([journey], [stations]) : [],
      };
    });
  });

  /** Starts anew unless somebody only comes back: Ionic may have kept the page from before a check-in. */
  enter(code: string, isBack: boolean): void {
    if (!isBack || code !== this.code()) {
      this.code.set(code);
      this.getBookingInfoResponse.set(undefined);
      this.#stations.set([]);
      void this.#presentAlert();
    }
    this.load();
  }

  load(): void {
    this.#visit.begin();
    this.failure.set(undefined);
    this.#getbooking();
    this.#getstation();
  }

  /** For the start of check-in. Not earlier: a purchase may be under way, whose hand-over this replaces. */
  handOver(): void {
    this.#pageState.replace(CHECKIN_HANDOVER, checkinOf(this.code()));
  }

  #getbooking(): void {
    const finding = this.#lookup.find(this.code(), { session: 'reading', paths: 'b2c' });
    finding.pipe(this.#visit.whileItLasts()).subscribe({
      next: ({ record }) => {
        this.getBookingInfoResponse.set(record);
        // Updates the stored booking, or its traveller would still be reminded to check in.
        noteBooking(record.bookingInfo.booking);
      },
      error: (failure: unknown) => {
        this.failure.set(failure);
        this.#handleError(failure);
      },
    });
  }

  #getstation(): void {
    this.#bookings
      // In no session: that of a purchase would go on with this booking.
      .getStationDetailB2C({ RecordLocator: this.code(), Signature: '' })
      .pipe(this.#visit.whileItLasts())
      .subscribe({
        next: (stations) => this.#stations.set(stations ?? []),
        error: (failure: unknown) => this.#handleError(failure),
      });
  }

  #presentAlert(): Promise<void> {
    return this.#overlays.inform('page.boardingpass.alert.warningdocument.message', {
      buttons: ['page.boardingpass.alert.warningdocument.button'],
      cssClass: 'alertBoardingPassCustomCss',
    });
  }

  #handleError(failure: unknown): void {
    log.error('Could not load Itinerary information: ', errorBody(failure).statusMessage);
    this.#report(failure);
  }
}
