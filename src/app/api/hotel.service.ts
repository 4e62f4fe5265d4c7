import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import {
  concatMap,
  defer,
  map,
  type MonoTypeOperatorFunction,
  type Observable,
  of,
  tap,
  throwError,
} from 'rxjs';
import type {
  BookHotelRequest,
  CommittedHotelOrder,
  FacilityGroup,
  HotelApiEnvelope,
  HotelAvailabilityEntry,
  HotelCart,
  HotelCheckoutRequest,
  HotelCheckoutResult,
  HotelCityEntry,
  HotelDetailRecord,
  HotelId,
  HotelOrder,
  HotelSearchRequest,
  HotelSessionRequest,
  HotelSessionResponse,
  HotelTokenRequest,
  PreBookRequest,
  RoomInfo,
  RoomInfoRequest,
} from 'contract/hotel';
import type { Sent } from 'contract/sent';
import { AppSource } from '../core/config/app-source';
import { PageStateService } from '../core/page-state/page-state.service';
import { onceRenewed } from '../core/request-context';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import { retryHotel, type RetryOptions } from './hotel-retry';

/** The airline's hotel partner: from the search for a hotel to a booking that is paid like a flight. */
@Injectable({ providedIn: 'root' })
export class HotelService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);
  readonly #pageState = inject(PageStateService);
  readonly #credentials = inject(CredentialsService);
  readonly #authentication = inject(AuthenticationService);

  /** The current hotel session; empty before the first. */
  get token(): string {
    return this.#credentials.activeCredentials?.hotel_token ?? '';
  }

  /** Opens a hotel session, which signs the hotel requests that follow as `HotelToken`. */
  hotelGetSession(): Observable<HotelSessionResponse> {
    const body: HotelSessionRequest = { Source: this.#source.name };
    return this.#http.post<HotelSessionResponse>('/api/v2.0/hotel/GetSessionId', body).pipe(
      tap(({ sessionId }) => {
        this.#pageState.changeSignatureHotel(sessionId);
        this.#credentials.updateActive({ hotel_token: sessionId });
      }),
    );
  }

  getHotelAvailability(search: HotelSearchRequest): Observable<HotelApiEnvelope<HotelAvailabilityEntry[]>> {
    return this.#askInSession('GetHotelAvailability', search);
  }

  getAllCity(): Observable<HotelCityEntry[]> {
    return this.#http.get<HotelCityEntry[]>('/api/hotels/GetAllCity');
  }

  getHotelById(hotelId: HotelId): Observable<HotelDetailRecord> {
    return this.#http
      .get<Sent<HotelDetailRecord>>('/api/hotels/GetHotelById', { params: { hotelId } })
      .pipe(map(wholeHotel));
  }

  getHotelFacilities(): Observable<FacilityGroup[]> {
    return this.#http.get<FacilityGroup[]>('/api/hotels/GetHotelFacilityGroup');
  }

  getRoomInfo(stay: RoomInfoRequest): Observable<HotelApiEnvelope<RoomInfo>> {
    return this.#askInSession<Sent<RoomInfo>>('GetRoomInfo', stay).pipe(
      map((envelope) => ({ ...envelope, data: wholeRooms(envelope.data) })),
    );
  }

  /** Reserves a room for a short time. */
  prebookHotel(room: PreBookRequest): Observable<HotelApiEnvelope<HotelCart>> {
    return this.#askInSession('PreBook', room);
  }

  /** Orders the reserved room. */
  bookHotel(order: BookHotelRequest): Observable<HotelApiEnvelope<HotelOrder>> {
    return this.#askInSession('Book', order);
  }

  /** Makes an order binding. The caller must check the answer. */
  bookCommitHotel(hotelToken: string, orderHash: string): Observable<CommittedHotelOrder> {
    const params = { hotelToken, orderHash };
    const context = onceRenewed(({ hotel_token }) => ({ setParams: { hotelToken: hotel_token } }));
    return this.#http.get<CommittedHotelOrder>('/api/hotels/CommitBook', { params, context });
  }

  /** Turns a committed order into a booking that can be paid. The caller must check the answer. */
  checkoutHotel(request: HotelCheckoutRequest): Observable<HotelCheckoutResult> {
    return this.#http.post<HotelCheckoutResult>('/api/hotels/Checkout', request);
  }

  getRefreshToken(): Observable<HotelApiEnvelope> {
    return defer(() => {
      const body: HotelTokenRequest = { Token: this.token };
      return this.#ask('GetRefreshToken', body);
    }).pipe(this.genericRetryStrategyRefreshToken());
  }

  /** For requests that may be repeated. Renews the hotel session if it has ended, else a guest's sign-in. */
  genericRetryStrategy<T>(options?: RetryOptions): MonoTypeOperatorFunction<T> {
    const hotelSession = () => this.getRefreshToken();
    return retryHotel({ account: () => this.#guestAgain(), hotelSession }, options);
  }

  genericRetryStrategyRefreshToken<T>(options?: RetryOptions): MonoTypeOperatorFunction<T> {
    return retryHotel({ account: () => this.#guestAgain() }, options);
  }

  /** Signs a guest in again. A member's sign-in isn't renewed here. */
  #guestAgain(): Observable<unknown> | undefined {
    return this.#credentials.isAuthenticated() ? undefined : this.#authentication.refreshHotelSignature();
  }

  /** A renewed sign-in has a new hotel session, in which the refused call is repeated. */
  #askInSession<Data>(call: string, body: { HotelToken: string }): Observable<HotelApiEnvelope<Data>> {
    const context = onceRenewed(({ hotel_token }) => ({ body: { ...body, HotelToken: hotel_token } }));
    return this.#ask(call, body, { context });
  }

  /** Fails with the whole envelope if that isn't a success, so that screens can show its texts. */
  #ask<Data>(call: string, body: object, options = {}): Observable<HotelApiEnvelope<Data>> {
    return this.#http
      .post<HotelApiEnvelope<Data>>(`/api/hotels/${call}`, body, options)
      .pipe(
        concatMap((envelope) => (envelope.code === 'SUCCESS' ? of(envelope) : throwError(() => envelope))),
      );
  }
}

/** Without further pictures, a hotel and a room still have their main one. */
function wholeHotel(hotel: Sent<HotelDetailRecord>): HotelDetailRecord {
  return { ...hotel, images: hotel.images ?? { imageList: [hotel.mainImageUrl] } };
}

function wholeRooms({ roomList }: Sent<RoomInfo>): RoomInfo {
  return {
    roomList: roomList.map((room) => ({
      ...room,
      images: room.images ?? [room.mainImage],
      smokingPreferences: room.smokingPreferences ?? [],
    })),
  };
}
