import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  first,
  forkJoin,
  map,
  type Observable,
  of,
  switchMap,
  takeUntil,
  tap,
  timer,
} from 'rxjs';
import type {
  AvailabilityRequest,
  AvailabilityResponse,
  DuoBudgetFlight,
  DuoDestinationEntry,
  DuoDestinationsRequest,
  DuoRequest,
  LowFareRequest,
  LowFareResponse,
  SessionRequest,
  SessionResponse,
  TripSsrPriceRequest,
  TripSsrPriceResponse,
} from 'contract/availability';
import type {
  CancelJourneyRequest,
  ChangedBooking,
  RescheduleRequest,
  SellFlightsRequest,
  UpgradeJourneyRequest,
} from 'contract/sale';
import type { Sent } from 'contract/sent';
import { AppSource } from '../core/config/app-source';
import { onceRenewed, withoutRenewal } from '../core/request-context';
import { CredentialsService } from '../core/session/credentials.service';
import { failIfEmpty, isRefusal, nullOnFailure, retryWithPatience } from './failures';
import { wholeAvailability, wholeLowFares } from './whole-availability';

/**
 * From a search to sold flights: booking sessions, availability and prices, the sale, and later changes of
 * the flights. The steps before and after it have their own clients in this folder:
 *
 * - `RouteService`: stations, destinations, the fares of a calendar
 * - `AddOnService`: passengers, and all that is sold to them besides seats
 * - `CommitService`: the booking gets its code; comments, promotion codes, vouchers
 * - `TripService`: a member's bookings in lists, bags, ratings
 * - `BookingFromRecordLocatorService`: one complete booking
 */
@Injectable({ providedIn: 'root' })
export class BookingService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);
  readonly #credentials = inject(CredentialsService);

  /** The number of the latest session request, and of the one whose session is in use. */
  #asked = 0;
  #signing = 0;
  /** The sessions that may contain sold flights: the answer to a sale may have been lost. */
  readonly #soldIn = new Set<string>();
  /** Those of them whose flights are neither given back nor held. */
  readonly #unheld = new Set<string>();

  /** Opens a session with an empty booking. A late answer can't replace the session of a newer request. */
  getSessionBooking(): Observable<SessionResponse> {
    return defer(() => {
      const request = ++this.#asked;
      const body: SessionRequest = { Source: this.#source.name };
      return this.#http.post<SessionResponse>('/api/v2.0/booking/GetSessionId', body).pipe(
        tap(({ sessionId }) => {
          if (request < this.#signing) return;
          this.#signing = request;
          this.#sign(sessionId);
        }),
      );
    });
  }

  /**
   * Empties a booking session. Emits the signature to go on with, which is that of the renewed session if
   * this one has ended. Completes without a value if the airline refuses.
   */
  ClearBooking(signature: string): Observable<string> {
    return this.#inSession('ClearBookingSession', { Signature: signature }).pipe(retryWithPatience());
  }

  /** Empties a booking session, or opens a new one if the airline refuses. Emits the signature to go on with. */
  emptySession(signature: string): Observable<string> {
    const buyer = this.#credentials.credentials?.user_id;
    // `ClearBooking` also emits nothing after a sign-in or sign-out. Then nothing may be sold.
    const opened = defer(() =>
      buyer === this.#credentials.credentials?.user_id ? this.getSessionBooking() : EMPTY,
    ).pipe(map(({ sessionId }) => sessionId));
    return concat(this.ClearBooking(signature), opened).pipe(first());
  }

  /**
   * Empties the sessions of earlier sales, so that a new search finds their flights and seats free again. Call it
   * once nothing leads back to those purchases. Emits soon, even if the airline refuses.
   */
  giveBackFlights(): Observable<unknown> {
    return defer(() => {
      const requests = [...this.#unheld].map((Signature) =>
        this.#http.post('/api/booking/ClearBookingSession', { Signature }, { context: withoutRenewal() }),
      );
      this.#unheld.clear();
      return forkJoin(requests.map((request) => request.pipe(nullOnFailure())));
    }).pipe(takeUntil(timer(3000)), defaultIfEmpty(null));
  }

  /**
   * Sends a request that holds a session's booking, whose flights are then no longer given back. After a refusal, they
   * are again, unless an earlier hold may have worked: the airline refuses a repeat without the booking's code.
   */
  holdFlights<Answer>(signature: string, hold: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      const wasUnheld = this.#unheld.delete(signature);
      return hold.pipe(
        tap({ error: (failure) => wasUnheld && isRefusal(failure) && this.#unheld.add(signature) }),
      );
    });
  }

  GetAvailabilityWithBundling(search: AvailabilityRequest): Observable<AvailabilityResponse> {
    return this.#search('GetAvailabilityWithBundling', search);
  }

  GetAvailabilityWithBundlingB2c(search: AvailabilityRequest): Observable<AvailabilityResponse> {
    return this.#search('GetAvailabilityWithBundlingForB2C', search);
  }

  /** The cheapest flight of each direction. Refused with "NAV_SCHEDULE_NOT_FOUND" if there is none. */
  getBestPrice(search: AvailabilityRequest): Observable<AvailabilityResponse> {
    return this.#search('GetLowestFareAvailabilityWithBundling', search);
  }

  /** The prices of services on a trip, in the order in which they were requested. */
  GetAvailabilityWithSsr(search: TripSsrPriceRequest): Observable<TripSsrPriceResponse> {
    return this.#http.post<TripSsrPriceResponse>('/api/booking/GetTripAvailabilityWithSsr', search);
  }

  /** Flights of any destination within a budget; an empty list when there is none. */
  GetAvailabilityDUO(search: DuoRequest): Observable<DuoBudgetFlight[] | null> {
    return this.#http.post<DuoBudgetFlight[] | null>('/api/booking/GetAvailabilityDUO', search);
  }

  /** The lowest fare to each destination within the budget of a search that names none. */
  GetDuoAvailabilityWithBundling(search: DuoDestinationsRequest): Observable<DuoDestinationEntry[]> {
    return this.#http.post<DuoDestinationEntry[]>('/api/booking/GetMyDuoAvailabilityWithBundling', search);
  }

  GetLowFareAvailability(days: LowFareRequest): Observable<LowFareResponse> {
    return this.#http
      .post<Sent<LowFareResponse>>('/api/booking/GetLowFareAvailability', days)
      .pipe(map(wholeLowFares));
  }

  /**
   * Sells flights, and emits the signature of the session that contains them. To sell again, it first empties
   * the session: otherwise, both trips could be in one booking.
   */
  SellFlights(sale: SellFlightsRequest): Observable<string> {
    return defer(() => {
      const { Signature } = sale;
      const note = (signature: string) => {
        this.#soldIn.add(signature);
        this.#unheld.add(signature);
      };
      return (this.#soldIn.has(Signature) ? this.emptySession(Signature) : of(Signature)).pipe(
        // Before the sale, whose answer may be lost, and after it, which may have renewed the session.
        tap(note),
        switchMap((empty) => this.#inSession('SellFlights', { ...sale, Signature: empty })),
        tap(note),
      );
    });
  }

  SellFlightsDUO(sale: SellFlightsRequest): Observable<unknown> {
    return this.#http.post('/api/booking/SellFlightDUO', sale);
  }

  SellFlightsB2c(sale: SellFlightsRequest): Observable<unknown> {
    return this.#http.post('/api/booking/SellFlightsForB2C', sale);
  }

  /** Takes one journey out of a booking that isn't held yet. */
  cancelJourney(journey: CancelJourneyRequest): Observable<unknown> {
    return this.#http.post('/api/booking/CancelJourney', journey);
  }

  setReschedule(change: RescheduleRequest): Observable<ChangedBooking> {
    return this.#http.post<ChangedBooking>('/api/booking/Reschedule', change).pipe(failIfEmpty());
  }

  upgradeCrestline(change: UpgradeJourneyRequest): Observable<ChangedBooking> {
    return this.#http.post<ChangedBooking>('/api/booking/UpdateJourney', change).pipe(failIfEmpty());
  }

  /**
   * Sends a call that begins a purchase, and repeats it in the renewed session after a 401. Emits the
   * signature of the session in which it took effect.
   */
  #inSession(call: string, body: { Signature: string }): Observable<string> {
    return defer(() => {
      let { Signature } = body;
      const context = onceRenewed(({ navitaire_token, is_in_use }) => {
        if (is_in_use) throw new Error('Something else has begun in the renewed session');
        Signature = navitaire_token;
        return { body: { ...body, Signature } };
      });
      return this.#http.post(`/api/booking/${call}`, body, { context }).pipe(
        map(() => Signature),
        tap((signature) => {
          // A session that came with the sign-in, as for a festival ticket, was free for look-ups until now.
          if (signature === this.#credentials.readingSignature)
            this.#credentials.updateActive({ is_in_use: true });
        }),
      );
    });
  }

  #search(call: string, search: AvailabilityRequest): Observable<AvailabilityResponse> {
    return this.#http
      .post<Sent<AvailabilityResponse>>(`/api/booking/${call}`, search)
      .pipe(map(wholeAvailability));
  }

  #sign(sessionId: string): void {
    if (!this.#credentials.activeCredentials)
      throw new Error('A booking session without anybody who is signed in');
    this.#credentials.updateActive({ navitaire_token: sessionId, is_in_use: true });
  }
}
