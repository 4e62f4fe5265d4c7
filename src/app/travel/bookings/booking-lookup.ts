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
import { CredentialsService } from '../../core/session/credentials.service';

/** The guests' paths answer without a session. */
type Paths = 'plain' | 'b2c';

/** What else the airline tells of a booking. */
interface Companions<On extends Paths> {
  /** The guests' path answers null where the plain one fails. */
  stations: On extends 'b2c' ? StationDetailsResponse | null : StationDetailsResponse;
  ticket: CorporateTicket;
  miles: MilesSummary;
}
type Companion = keyof Companions<Paths>;

/** How one flow finds a booking by its code. */
export interface Lookup<On extends Paths, With extends Companion> {
  /**
   * `reading` signs with the running session, unless something is being bought there: a session leaves what it was
   * working on, and works on this booking from then on. For that there is a `fresh` one, which stays, or the one that has
   * just changed the booking. `none` is for what is asked in the middle of a purchase, and to add a trip to a list.
   */
  session: 'reading' | 'none' | 'fresh' | { signature: string };
  paths: On;
  /** Asked at the same time as the booking. */
  beside?: readonly With[];
  /** Asked once the booking is there and the name is on it. */
  afterwards?: readonly With[];
}

export type FoundBooking<On extends Paths = 'plain', With extends Companion = never> = {
  /** As it was sent: the code as typed, and the session that now holds the booking. */
  request: BookingLookupRequest & { RecordLocator: string };
  record: BookingRecord;
  booking: Booking;
  /** Who asks: some bookings allow a member more. */
  isGuest: boolean;
} & Pick<Companions<On>, With>;

/** The booking exists, and nobody on it has that last name. */
export class WrongLastName extends Error {}

/** Letter case doesn't count, blanks do. Infants have no booking of their own. */
function hasLastName({ passengers }: Booking, lastName: string): boolean {
  return passengers.some(({ names }) => names[0]?.lastName.toUpperCase() === lastName.toUpperCase());
}

@Injectable({ providedIn: 'root' })
export class BookingLookup {
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #sessions = inject(BookingService);
  readonly #credentials = inject(CredentialsService);

  /** Fails as its calls fail, and with `WrongLastName` if a name is given that isn't on the booking. */
  find<On extends Paths, With extends Companion = never>(
    RecordLocator: string,
    { session, paths, beside = [], afterwards = [] }: Lookup<On, With>,
    lastName?: string,
  ): Observable<FoundBooking<On, With>> {
    return this.#signing(session).pipe(
      switchMap((sign) => {
        const request = {
          RecordLocator,
          // Asked for each attempt: a read that is refused goes out again with the signature of the renewed session.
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

  /** How a booking stands after a call that has failed, or whose answer was lost. Null if the airline doesn't say. */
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
