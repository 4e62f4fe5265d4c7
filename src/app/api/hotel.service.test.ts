/*
 * Runs `HotelService` against a fake HTTP backend that answers when a test flushes a request.
 * Credentials are real, while the guest sign-in is a stub that emits at once. The first tests call
 * the service's methods; the last group applies its retry operator to a made-up stream of
 * failures, so that attempts can be counted without requests.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import type { HotelSearchRequest, RoomInfoRequest } from 'contract/hotel';
import type { AuthCredentials } from '../core/session/auth-credentials';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import type { RetryOptions } from './hotel-retry';
import { HotelService } from './hotel.service';

const person = (user_id: string) => ({ user_id, hotel_token: 'old' }) as AuthCredentials;
/**
 * Emits synchronously, so a retry that waits for it has run to its end before `subscribe` returns.
 */
const refreshHotelSignature = vi.fn(() => of(person('guest')));

let hotels: HotelService;
let credentials: CredentialsService;
let backend: HttpTestingController;

beforeEach(() => {
  // The stub outlives the test bed, and its count of calls would otherwise run on into the next
  // test.
  refreshHotelSignature.mockClear();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      { provide: AuthenticationService, useValue: { refreshHotelSignature } },
    ],
  });
  hotels = TestBed.inject(HotelService);
  credentials = TestBed.inject(CredentialsService);
  backend = TestBed.inject(HttpTestingController);
});

it("keeps the hotel session with the member's", () => {
  credentials.setCredentials(person('sari'));
  hotels.hotelGetSession().subscribe();
  backend.expectOne('/api/v2.0/hotel/GetSessionId').flush({ sessionId: 'new' });
  expect(localStorage.getItem('credentials')).toContain('"hotel_token":"new"');
});

// The two refusals fail by different paths. The first arrives with status 200, and `#ask` throws
// its envelope; the second is an HTTP 400, which `HttpClient` itself turns into a failure.
// `verify` would find a repeated request still open.
it('fails with the whole refusal of an ended session, and sends nothing again', () => {
  const refusal = { code: 'UNAUTHORIZED', message: 'The hotel session has ended.', errors: [], data: null };
  const failed = vi.fn();
  hotels.getHotelAvailability({ HotelToken: 'old' } as HotelSearchRequest).subscribe({ error: failed });
  backend.expectOne('/api/hotels/GetHotelAvailability').flush(refusal);
  hotels.bookCommitHotel('old', 'order').subscribe({ error: failed });
  backend
    .expectOne('/api/hotels/CommitBook?hotelToken=old&orderHash=order')
    .flush(refusal, { status: 400, statusText: 'Bad Request' });
  expect(failed.mock.calls).toMatchObject([[refusal], [{ status: 400 }]]);
  backend.verify();
});

it('has the main picture of a hotel and of a room without others', () => {
  const [house, room] = [{ mobileUrl: 'house.png' }, { mobileUrl: 'room.png' }];
  const seen: unknown[] = [];
  hotels.getHotelById(1).subscribe(({ images }) => seen.push(images.imageList));
  hotels.getRoomInfo({} as RoomInfoRequest).subscribe(({ data }) => seen.push(data.roomList[0]!.images));
  backend.expectOne('/api/hotels/GetHotelById?hotelId=1').flush({ mainImageUrl: house });
  backend
    .expectOne('/api/hotels/GetRoomInfo')
    .flush({ code: 'SUCCESS', data: { roomList: [{ mainImage: room }] } });
  expect(seen).toEqual([[house], [room]]);
});

describe('A request that may be repeated', () => {
  const ended = { code: 'UNAUTHORIZED' };
  const broken = { status: 500 };

  /** Fails with each of these in turn, and then succeeds. */
  function send(failures: object[], options?: RetryOptions) {
    // A copy, since `shift` below would empty the caller's array.
    const outcomes = [...failures];
    const seen: unknown[] = [];
    // `defer` picks the outcome anew for each subscription, so every retry meets the next failure.
    defer(() => (outcomes.length ? throwError(() => outcomes.shift()) : of('answer')))
      .pipe(hotels.genericRetryStrategy(options))
      .subscribe({ next: (answer) => seen.push(answer), error: (failure) => seen.push(failure) });
    return seen;
  }

  // With three retries by default, a fourth failure ends the stream: 500, 500, 500, 503 gives
  // three sign-ins and then the 503. An excluded status stops before any sign-in, as does a
  // member, for whom `#guestAgain` returns undefined.
  it.each([
    { who: 'guest', failures: [broken, broken, broken], signIns: 3, ends: 'answer' },
    { who: 'guest', failures: [broken, broken, broken, { status: 503 }], signIns: 3, ends: { status: 503 } },
    { who: 'guest', failures: [{ status: 400 }], signIns: 0, ends: { status: 400 } },
    { who: 'member', failures: [broken], signIns: 0, ends: broken },
  ])('signs a $who in anew $signIns times after $failures', ({ who, failures, signIns, ends }) => {
    if (who === 'member') credentials.setCredentials(person(who));
    expect(send(failures, { excludedStatusCodes: [400] })).toEqual([ends]);
    expect(refreshHotelSignature).toHaveBeenCalledTimes(signIns);
  });

  it('has an ended hotel session renewed first', () => {
    credentials.setCredentials(person('sari'));
    const seen = send([ended]);
    const renewal = backend.expectOne('/api/hotels/GetRefreshToken');
    // The retry waits for the renewal: nothing has been emitted yet, and the request carries the
    // token in the credentials.
    expect([seen, renewal.request.body]).toEqual([[], { Token: 'old' }]);
    renewal.flush({ code: 'SUCCESS' });
    expect(seen).toEqual(['answer']);
  });
});
