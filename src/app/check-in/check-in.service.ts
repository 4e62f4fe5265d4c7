/*
 * Reads a booking for check-in and sends the two requests that check a passenger in and assign a
 * seat. Both posts take a passenger without `Signature` and get it from `#signed`, whereas
 * `getBooking` is given the signature by its caller. Only `checkInPax` repeats a failed request
 * and evens out the answer, turning a missing `paxSeats` into an empty list.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable, of, retry, throwError } from 'rxjs';
import type {
  CheckinPassengerRequest,
  CheckinPassengerResponse,
  CheckinSeatRequest,
} from 'contract/check-in';
import type { BookingRecord } from 'contract/reservation';
import type { Sent } from 'contract/sent';
import type { Acknowledgement } from 'contract/wire';
import { BookingFromRecordLocatorService } from '../api/booking-from-record-locator.service';
import { isRefusal } from '../api/failures';
import { injectSigned } from '../core/session/signed';

/** The airline's web check-in, open to any session. Refusals reach the caller unchanged. */
@Injectable({ providedIn: 'root' })
export class CheckInService {
  readonly #http = inject(HttpClient);
  readonly #bookings = inject(BookingFromRecordLocatorService);
  readonly #signed = injectSigned();

  getBooking(RecordLocator: string, Signature: string): Observable<BookingRecord> {
    return this.#bookings.getBookingByRecordLocator({ Signature, RecordLocator });
  }

  /** Sent again unless it is refused: once a passenger is checked in, it only returns the seats. */
  checkInPax(passenger: Omit<CheckinPassengerRequest, 'Signature'>): Observable<CheckinPassengerResponse> {
    // Built once per call, outside the retried stream, so a repeat sends the same body and
    // signature.
    const request: CheckinPassengerRequest = this.#signed(passenger);
    return this.#http.post<Sent<CheckinPassengerResponse>>('/api/webcheckin/CheckinPassenger', request).pipe(
      retry({
        count: 1,
        // Throwing here ends the retry with the original failure, so a refusal causes no second
        // request. Any other failure is repeated at once, and `count: 1` lets the error of that
        // second request through.
        delay: (failure: unknown) => (isRefusal(failure) ? throwError(() => failure) : of(true)),
      }),
      map(({ isInfant, segments }) => ({
        isInfant,
        segments: segments.map((segment) => ({ ...segment, paxSeats: segment.paxSeats ?? [] })),
      })),
    );
  }

  seatcheckIn(passenger: Omit<CheckinSeatRequest, 'Signature'>): Observable<Acknowledgement> {
    const request: CheckinSeatRequest = this.#signed(passenger);
    return this.#http.post<Acknowledgement>('/api/webcheckin/AssignSeatAtCheckinPassenger', request);
  }
}
