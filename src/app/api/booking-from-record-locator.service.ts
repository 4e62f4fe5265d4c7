import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { catchError, firstValueFrom, map, type Observable, of, retry, throwError } from 'rxjs';
import type { PerkPass, PerkPassClaimInfo, PerkPassClaimRequest } from 'contract/promo';
import type {
  BookingLookupRequest,
  BookingRecord,
  CorporateTicket,
  MilesSummary,
  StationDetailsResponse,
} from 'contract/reservation';
import type { StationName } from 'contract/routes';
import type { Sent } from 'contract/sent';
import type { TripRating, TripRatingRequest } from 'contract/trips';
import { skipSessionWait } from '../core/request-context';
import { isRefusal } from './failures';
import { wholeBooking, wholeStations } from './whole-booking';

/**
 * Reads one complete booking: by its code, or the one that the session is building ("from state").
 * Passengers, journeys and segments have the same order in the booking and in its station details. The
 * guests' look-ups don't wait for a session, so that a link opens its booking one round trip sooner.
 */
@Injectable({ providedIn: 'root' })
export class BookingFromRecordLocatorService {
  readonly #http = inject(HttpClient);

  /** The caller must also compare a last name: the code alone doesn't entitle anybody to see the booking. */
  getBookingByRecordLocator(booking: BookingLookupRequest): Observable<BookingRecord> {
    return this.#booking('GetBookingByRecordLocator', booking);
  }

  getBookingByRecordLocatorB2C(booking: BookingLookupRequest): Observable<BookingRecord> {
    return this.#booking('GetBookingByRecordLocatorForB2c', booking, { context: skipSessionWait() });
  }

  getBookingFromState(signature: string): Observable<BookingRecord> {
    return this.#booking('GetBookingFromStateAll', ofSession(signature)).pipe(retry(2));
  }

  /** Whether the airline no longer knows a session, so that a new one is needed. */
  isOver(signature: string): Promise<boolean> {
    return firstValueFrom(this.getBookingFromState(signature)).then(() => false, isRefusal);
  }

  getBookingFromStateb2c(signature: string): Observable<BookingRecord> {
    return this.#booking('GetBookingFromStateAllForB2c', ofSession(signature));
  }

  getStationDetail(booking: BookingLookupRequest): Observable<StationDetailsResponse> {
    return this.#stations('GetStationDetails', booking);
  }

  /** Null after a refusal. */
  getStationDetailB2C(booking: BookingLookupRequest): Observable<StationDetailsResponse | null> {
    return this.#stations('GetStationDetailsForB2C', booking, { context: skipSessionWait() }).pipe(
      catchError((failure: unknown) => (isRefusal(failure) ? of(null) : throwError(() => failure))),
    );
  }

  getstationdetailfromstate(signature: string): Observable<StationDetailsResponse> {
    return this.#stations('GetStationDetailsFromState', ofSession(signature));
  }

  getstationdetailfromstateB2c(signature: string): Observable<StationDetailsResponse> {
    return this.#stations('GetStationDetailsFromStateForB2C', ofSession(signature));
  }

  isCorpTicket(booking: BookingLookupRequest): Observable<CorporateTicket> {
    return this.#http.post<CorporateTicket>('/api/common/IsCorporateTicket', booking, {
      context: skipSessionWait(),
    });
  }

  /** 0 miles for a booking that was paid with money. */
  GetMileagePaymentInfo(recordLocator: string): Observable<MilesSummary> {
    return this.#http.get<MilesSummary>('/api/loyalty/GetMileagePaymentInfo', {
      params: { pnr: recordLocator },
    });
  }

  GetStationName(code: string): Observable<StationName> {
    return this.#http.get<StationName>('/api/common/GetStationName', { params: { code } });
  }

  sendRatingRequest(rating: TripRatingRequest): Observable<unknown> {
    return this.#http.post('/api/common/InsertRateTrips', rating);
  }

  /** An empty list for a flight that isn't rated yet. */
  getRateTrips(recordLocator: string, departure: string, arrival: string): Observable<TripRating[]> {
    return this.#http.get<TripRating[]>('/api/common/GetRateTrips', {
      params: { PNR: recordLocator, Departure: departure, Arrival: arrival },
    });
  }

  getPerkPass(id: string): Observable<PerkPass> {
    return this.#http.get<PerkPass>('/api/common/GetPerkPass', { params: { Id: id } });
  }

  claimPerkPass(claim: PerkPassClaimRequest): Observable<unknown> {
    return this.#http.post('/api/common/ClaimPerkPass', claim);
  }

  getClaimPerkPass({ Email, PerkPassId }: PerkPassClaimRequest): Observable<PerkPassClaimInfo> {
    return this.#http.get<PerkPassClaimInfo>('/api/common/GetClaimPerkPass', {
      params: { Email, PerkPassId },
    });
  }

  #booking(call: string, booking: BookingLookupRequest, options = {}): Observable<BookingRecord> {
    return this.#http
      .post<Sent<BookingRecord>>(`/api/booking/${call}`, booking, options)
      .pipe(map(wholeBooking));
  }

  #stations(call: string, booking: BookingLookupRequest, options = {}): Observable<StationDetailsResponse> {
    return this.#http
      .post<Sent<StationDetailsResponse>>(`/api/booking/${call}`, booking, options)
      .pipe(map(wholeStations));
  }
}

function ofSession(signature: string): BookingLookupRequest {
  return { RecordLocator: null, Signature: signature };
}
