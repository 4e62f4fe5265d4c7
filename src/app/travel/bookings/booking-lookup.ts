import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, of, switchMap } from 'rxjs';
import type {
  Booking,
  BookingLookupRequest,
  BookingRecord,
  CorporateTicket,
  MilesSummary,
  StationDetailsResponse,
} from 'contract/reservation';
import { BookingFromRecordLocatorService } from '../../api/booking-from-record-locator.service';
import { BookingService } from '../../api/booking.service';
import { nullOnFailure } from '../../api/failures';
import { meant } from '../../core/meant';
import { CredentialsService } from '../../core/session/credentials.service';
import { noteExtras } from './unpaid-extras';

/** The guests' paths (`b2c`) work without a session. */
type Paths = 'plain' | 'b2c';

/** Further answers of the airline about a booking. */
interface Companions<On extends Paths> {
  /** Null if the guests' call was refused. Any other failure fails the look-up. */
  stations: On extends 'b2c' ? StationDetailsResponse | null : StationDetailsResponse;
  ticket: CorporateTicket;
  miles: MilesSummary;
}
type Companion = keyof Companions<Paths>;

/** How to look a booking up. */
export interface Lookup<On extends Paths, With extends Companion> {
  /**
   * The session that signs the look-up. The airline loads the booking into it, in place of what was being
   * bought there, so `reading` signs with the running session only if no purchase uses it. To go on with the
   * booking, use a `fresh` session, or the one that has just changed the booking. `none` uses no session at
   * all, as during a purchase.
   */
  session: 'reading' | 'none' | 'fresh' | { signature: string };
  paths: On;
  /** Requested together with the booking. */
  beside?: readonly With[];
  /** Requested after the booking, and only if the last name is right. */
  afterwards?: readonly With[];
}

export type FoundBooking<On extends Paths = 'plain', With extends Companion = never> = {
  /** The request as it was sent: the code as typed, and the session that now holds the booking. */
  request: BookingLookupRequest & { RecordLocator: string };
  record: BookingRecord;
  booking: Booking;
  /** Whether a guest has asked. Some bookings allow a member more. */
  isGuest: boolean;
} & Pick<Companions<On>, With>;

/** Thrown if the booking exists, but nobody on it has the given last name. */
export class WrongLastName extends Error {}

/** The booking may have been made with a name as a phone keyboard leaves it. */
const comparable = (name = '') => meant.text(name).toUpperCase();

/** Infants in the record of their adult don't count. */
function hasLastName({ passengers }: Booking, lastName: string): boolean {
  return passengers.some(({ names }) => comparable(names[0]?.lastName) === comparable(lastName));
}

@Injectable({ providedIn: 'root' })
export class BookingLookup {
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #sessions = inject(BookingService);
  readonly #credentials = inject(CredentialsService);

  /** Fails if one of its calls fails, and with `WrongLastName` if nobody on the booking has `lastName`. */
  find<On extends Paths, With extends Companion = never>(
    RecordLocator: string,
    { session, paths, beside = [], afterwards = [] }: Lookup<On, With>,
    lastName?: string,
  ): Observable<FoundBooking<On, With>> {
    return this.#signing(session).pipe(
      switchMap((sign) => {
        const request = {
          RecordLocator,
          // Read for each attempt: a refused call is repeated with the renewed session's signature.
          get Signature() {
            return sign();
          },
        };
        const calls = this.#calls(request, paths);
        const ask = (names: readonly With[]) =>
          Object.fromEntries(names.map((name) => [name, calls[name]()]));

        return forkJoin({ record: calls.record(), ...ask(beside) }).pipe(
          switchMap((first) => {
            const { booking } = first.record.bookingInfo;
            noteExtras(booking);
            if (lastName !== undefined && !hasLastName(booking, lastName)) throw new WrongLastName();
            const later = afterwards.length > 0 ? forkJoin(ask(afterwards)) : of({});
            return later.pipe(
              map(
                (rest) =>
                  ({
                    request: { ...request },
                    booking,
                    isGuest: this.#credentials.countsAsGuest(),
                    ...first,
                    ...rest,
                  }) as FoundBooking<On, With>,
              ),
            );
          }),
        );
      }),
    );
  }

  /** Reads the booking after a call that has failed, or whose answer was lost. Null if this fails, too. */
  current(code: string): Observable<Booking | null> {
    return this.find(code, { session: 'none', paths: 'b2c' }).pipe(
      map(({ booking }) => booking),
      nullOnFailure(),
    );
  }

  #signing(session: Lookup<Paths, never>['session']): Observable<() => string> {
    if (session === 'fresh')
      return this.#sessions.getSessionBooking().pipe(
        map(
          ({ sessionId }) =>
            () =>
              sessionId,
        ),
      );
    if (session === 'reading') return of(() => this.#credentials.readingSignature);
    return of(() => (session === 'none' ? '' : session.signature));
  }

  #calls(request: FoundBooking['request'], paths: Paths) {
    const bookings = this.#bookings;
    const b2c = paths === 'b2c';
    return {
      record: () =>
        b2c ? bookings.getBookingByRecordLocatorB2C(request) : bookings.getBookingByRecordLocator(request),
      stations: () => (b2c ? bookings.getStationDetailB2C(request) : bookings.getStationDetail(request)),
      ticket: () => bookings.isCorpTicket(request),
      miles: () => bookings.GetMileagePaymentInfo(request.RecordLocator),
    };
  }
}
