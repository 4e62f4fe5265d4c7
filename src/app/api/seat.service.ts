/*
 * Sends seat requests to the booking endpoints as POST calls. Assigning and cancelling go through
 * one private helper, while the seat map has a pipe of its own because its answer is completed
 * before it is handed on.
 */
import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type {
  AssignSeatRequest,
  SeatAvailabilityRequest,
  SeatAvailabilityResponse,
  SeatCancelRequest,
} from 'contract/seats';
import type { Sent } from 'contract/sent';
import type { Acknowledgement } from 'contract/wire';
import { failureAsValue } from './failures';

/** The seat map of a segment, and its seats. The calls never fail: check their values with `isFailure`. */
@Injectable({ providedIn: 'root' })
export class SeatService {
  readonly #http = inject(HttpClient);

  seatAvailibility(
    request: SeatAvailabilityRequest,
  ): Observable<SeatAvailabilityResponse | HttpErrorResponse> {
    // `map` must come before `failureAsValue`. The other way round, a failure that has become a
    // value would run through `wholeCabin` and come out as a copy that looks like a cabin.
    return this.#http
      .post<Sent<SeatAvailabilityResponse>>('/api/booking/GetSeatAvaibility', request)
      .pipe(map(wholeCabin), failureAsValue());
  }

  assignSeat(request: AssignSeatRequest): Observable<Acknowledgement | HttpErrorResponse> {
    return this.#post('AssignSeats', request);
  }

  cancelSeat(request: SeatCancelRequest): Observable<Acknowledgement | HttpErrorResponse> {
    return this.#post('CancelSeat', request);
  }

  #post<Answer>(call: string, request: object): Observable<Answer | HttpErrorResponse> {
    // `Answer` is only asserted, since HttpClient doesn't check the JSON against it.
    return this.#http.post<Answer>(`/api/booking/${call}`, request).pipe(failureAsValue());
  }
}

function wholeCabin(cabin: Sent<SeatAvailabilityResponse>): SeatAvailabilityResponse {
  return { ...cabin, seatByGenders: cabin.seatByGenders ?? [] };
}
