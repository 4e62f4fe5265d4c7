/*
 * Drives the booking service, and the holds of `CommitService`, against a fake HTTP backend, so
 * that each test decides which answer arrives and when. Subscribing puts a request into the
 * backend at once; the test takes it out by its URL, flushes a success or a failure, and then
 * checks the credentials, the emitted values or the requests that follow. `beforeEach` builds the
 * services anew, so the sessions noted as sold or unheld start out empty in each test. Somebody
 * has to be signed in by the time a session request is answered, because signing throws otherwise.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import type { BookingCommitRequest } from 'contract/commit';
import type { SellFlightsRequest } from 'contract/sale';
import type { AuthCredentials } from '../core/session/auth-credentials';
import { CredentialsService } from '../core/session/credentials.service';
import { BookingService } from './booking.service';
import { CommitService } from './commit.service';

/**
 * Just the two fields that these tests depend on; the cast hides the rest. The token 'old' makes a
 * replaced signature visible.
 */
const person = (user_id: string) => ({ user_id, navitaire_token: 'old' }) as AuthCredentials;

let booking: BookingService;
let credentials: CredentialsService;
let backend: HttpTestingController;

beforeEach(() => {
  // Emptied before the services are injected, so that they can't start from what an earlier test
  // stored.
  localStorage.clear();
  sessionStorage.clear();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting()],
  });
  booking = TestBed.inject(BookingService);
  credentials = TestBed.inject(CredentialsService);
  backend = TestBed.inject(HttpTestingController);
});

describe('getSessionBooking', () => {
  const openSession = () => {
    // `firstValueFrom` subscribes immediately, so the request is already waiting when `answer`
    // looks for it.
    const session = firstValueFrom(booking.getSessionBooking());
    return {
      session,
      answer: () => backend.expectOne('/api/v2.0/booking/GetSessionId').flush({ sessionId: 'new' }),
    };
  };

  it('signs everything that follows with the new session', async () => {
    credentials.setCredentialsB2c(person('guest'));
    const { session, answer } = openSession();
    answer();
    expect(await session).toEqual({ sessionId: 'new' });
    expect(credentials.credentialsb2c?.navitaire_token).toBe('new');
  });

  // A is the older request and B the newer; '-' fails the newer one. With B then A, request 2
  // signs first and A is dropped, since 1 < 2. With A then B, both sign and B stays. A failed
  // request never gets to sign, so the older answer still counts.
  it.each([
    { newer: 'answered first', answers: ['B', 'A'], signs: 'B' },
    { newer: 'answered last', answers: ['A', 'B'], signs: 'B' },
    { newer: 'failed', answers: ['-', 'A'], signs: 'A' },
  ])('signs with the newest request, $newer, whatever an older one is answered', ({ answers, signs }) => {
    credentials.setCredentialsB2c(person('guest'));
    // Each subscription takes its own number, as the service defers the call. The empty error
    // handler keeps the 500 from surfacing as an unhandled error.
    for (let count = 0; count < 2; count++) booking.getSessionBooking().subscribe({ error: () => {} });
    const [older, newer] = backend.match('/api/v2.0/booking/GetSessionId');
    for (const sessionId of answers)
      if (sessionId === '-') newer!.flush({}, { status: 500, statusText: 'Failed' });
      else (sessionId === 'A' ? older! : newer!).flush({ sessionId });
    expect(credentials.signature).toBe(signs);
  });

  // The service looks for a signed-in user when the answer arrives, not when the request is sent,
  // so credentials set in between are enough.
  it('serves a guest whose sign-in was still under way', async () => {
    const { session, answer } = openSession();
    credentials.setCredentialsB2c(person('guest'));
    answer();
    await session;
    expect(credentials.credentialsb2c?.navitaire_token).toBe('new');
  });
});

describe('ClearBooking', () => {
  const url = '/api/booking/ClearBookingSession';

  afterEach(() => vi.useRealTimers());

  /** Answers one attempt after the other with these statuses, and skips the waits between them. */
  function clear(...statuses: number[]) {
    // Has to precede the subscription, or the waits between attempts would run on the real clock.
    vi.useFakeTimers();
    credentials.setCredentials(person('sari'));
    const seen: unknown[] = [];
    booking.ClearBooking('own').subscribe({
      next: (signature) => seen.push(signature),
      error: ({ status }: { status: number }) => seen.push(status),
      complete: () => seen.push('end'),
    });
    const waits = statuses.map((status) => {
      const failed = Date.now();
      // The first attempt is open already. After a failure there is none until the timer of the
      // next one fires; `match` then returns an empty list where `expectOne` would throw.
      let attempt = backend.match(url).at(0);
      if (!attempt) {
        vi.advanceTimersToNextTimer();
        attempt = backend.expectOne(url);
      }
      attempt.flush({}, { status, statusText: 'Answer' });
      // The clock is faked and moves only with the timers, so the difference is exactly the wait:
      // 0 for the first attempt.
      return Date.now() - failed;
    });
    // Fires whatever is still scheduled, so that `verify` would catch an attempt too many.
    vi.runAllTimers();
    backend.verify();
    return { seen, waits };
  }

  it('waits longer after each failure, and gives up after the fourth', () => {
    const recovered = clear(500, 500, 500, 200);
    expect(recovered.waits).toEqual([0, 1000, 2000, 3000]);
    expect(recovered.seen).toEqual(['own', 'end']);
    expect(clear(500, 500, 500, 503).seen).toEqual([503]);
  });

  // `emptySession` depends on this: completing without a value is what lets it move on to opening
  // a new session.
  it('ends without a value when the request is wrong', () => {
    expect(clear(400).seen).toEqual(['end']);
  });
});

// The second sale has to empty the session first. By the time that is refused, the user id differs
// from the one noted at the start, so the service neither opens a session nor sells, and `verify`
// finds no request left.
it('sells nothing to whoever signs in while the flights of before are taken back', () => {
  credentials.setCredentials(person('sari'));
  const choose = () =>
    booking.SellFlights({ Signature: 'own' } as SellFlightsRequest).subscribe({ error: () => {} });
  choose();
  backend.expectOne('/api/booking/SellFlights').flush({});
  choose();
  credentials.setCredentials(person('budi'));
  backend.expectOne('/api/booking/ClearBookingSession').flush({}, { status: 400, statusText: 'Refused' });
  backend.verify();
});

it('gives back the flights of a sale whose answer was lost, also in a session that was opened for it', () => {
  credentials.setCredentials(person('sari'));
  const fail = (call: string, status: number) =>
    backend.expectOne(`/api/booking/${call}`).flush({}, { status, statusText: 'Failed' });
  const choose = () =>
    booking.SellFlights({ Signature: 'own' } as SellFlightsRequest).subscribe({ error: () => {} });
  // A sale is noted before it is sent, so 'own' counts as sold despite the 503. The next one
  // therefore tries to empty it, is refused, opens 'new' and notes that as well before it fails.
  choose();
  fail('SellFlights', 503);
  choose();
  fail('ClearBookingSession', 400);
  backend.expectOne('/api/v2.0/booking/GetSessionId').flush({ sessionId: 'new' });
  fail('SellFlights', 503);

  booking.giveBackFlights().subscribe();
  const requests = backend.match('/api/booking/ClearBookingSession');
  // The order is that in which the sessions were first noted.
  expect(requests.map(({ request }) => request.body)).toEqual([{ Signature: 'own' }, { Signature: 'new' }]);
});

// A hold takes the session off the unheld list, and only a refusal (400) of a hold that took it
// off puts it back. For [503, 400], the first hold removes it and the 503 doesn't restore it; the
// second finds nothing to remove, so its 400 restores nothing: 0 requests.
it.each([
  { sale: 200, holds: [], asks: 1 },
  // The flights may be sold.
  { sale: 503, holds: [], asks: 1 },
  { sale: 200, holds: ['under way'], asks: 0 },
  { sale: 200, holds: [400], asks: 1 },
  { sale: 200, holds: [400, 200], asks: 0 },
  { sale: 200, holds: [503], asks: 0 },
  // The first hold may have taken effect, and be the reason why the second is refused.
  { sale: 200, holds: [503, 400], asks: 0 },
])('gives flights back $asks times after a sale ($sale) and holds ($holds)', ({ sale, holds, asks }) => {
  credentials.setCredentials(person('sari'));
  const Signature = 'own';
  booking.SellFlights({ Signature } as SellFlightsRequest).subscribe({ error: () => {} });
  backend.expectOne('/api/booking/SellFlights').flush({}, { status: sale, statusText: 'Answer' });
  for (const status of holds) {
    TestBed.inject(CommitService)
      .holdBooking({ Signature } as BookingCommitRequest)
      .subscribe({ error: () => {} });
    const hold = backend.expectOne('/api/booking/BookingCommitPWA');
    // 'under way' isn't a number, so that hold stays unanswered.
    if (typeof status === 'number') hold.flush({}, { status, statusText: 'Answer' });
  }

  const search = vi.fn();
  // The first call clears the list, so the second must send nothing and still emit. The requests
  // of both are counted together below.
  for (let count = 0; count < 2; count++) booking.giveBackFlights().subscribe(search);
  const requests = backend.match('/api/booking/ClearBookingSession');
  expect(requests).toHaveLength(asks);
  // Even a 401 must not keep the search from starting. With no request to answer, this does
  // nothing.
  requests.at(0)?.flush({}, { status: 401, statusText: 'Over' });
  expect(search).toHaveBeenCalledTimes(2);
});

it.each([
  { who: 'guest', sent: true },
  { who: 'member', sent: false },
])('holds the booking of a $who with IsBundling $sent', ({ who, sent }) => {
  if (who === 'guest') credentials.setCredentialsB2c(person(who));
  else credentials.setCredentials(person(who));
  // Kept in a variable because `CommitService` changes the caller's own object, which the last
  // expectation checks.
  const request = { IsBundling: false } as BookingCommitRequest;
  TestBed.inject(CommitService).holdBookingB2c(request).subscribe();
  const { request: sale } = backend.expectOne('/api/booking/BookingCommitPWAB2C');
  expect(sale.body).toEqual({ IsBundling: sent, AppSource: 'NAVIRA-WEB' });
  expect(request).toEqual(sale.body);
});
