/*
 * Sends requests through the interceptors of `provideCore` while the traveller changes, and checks
 * who still hears the answer. `start` sets up an empty device for a guest or a member; a test then
 * holds a response back, changes the session and lets the response come. `http`, `backend` and the
 * `overlays` stub are shared by the tests, so `start` has to run first in them.
 */
import { HttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom, retry, timer } from 'rxjs';
import { Overlays } from '../overlays/overlays.service';
import { PaymentAtWork } from '../payment-at-work';
import { provideCore } from '../provide-core';
import type { AuthCredentials } from '../session/auth-credentials';
import { AuthenticationService } from '../session/authentication.service';
import { CredentialsService } from '../session/credentials.service';

const overlays = { toast: vi.fn() };
const refused = { status: 401, statusText: 'Unauthorized' };

let http: HttpClient;
let backend: HttpTestingController;

const signIn = (user_id: string) =>
  TestBed.inject(CredentialsService).setCredentials({ user_id, access_token: user_id } as AuthCredentials);

function start(member?: string): void {
  localStorage.clear();
  sessionStorage.clear();
  vi.clearAllMocks();
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideHttpClientTesting(),
      provideRouter([]),
      { provide: Overlays, useValue: overlays },
    ],
  });
  http = TestBed.inject(HttpClient);
  backend = TestBed.inject(HttpTestingController);
  if (member) signIn(member);
}

it.each([
  {
    who: 'a member who signs out',
    member: 'sari',
    then: () => TestBed.inject(AuthenticationService).logout(),
  },
  { who: 'a guest who signs in', then: () => signIn('budi') },
  { who: 'a member after whom another signs in', member: 'sari', then: () => signIn('budi') },
  { who: 'a member whom another tab signs out', member: 'sari', then: () => localStorage.clear() },
])('ends what $who has asked, without an answer or a refusal, and for good', async ({ member, then }) => {
  start(member);
  const heard: unknown[] = [];
  // `/again` fails before the change, so its `retry` repeats it afterwards; the interceptor finds
  // the first sender in the request's context and ends the repeat without sending it. `/answered`
  // and `/refused` get their response after the change.
  for (const path of ['/answered', '/refused', '/again'])
    http
      .get(path)
      .pipe(retry({ delay: () => timer(1) }))
      .subscribe({
        next: (answer) => heard.push(answer),
        error: (failure) => heard.push(failure),
        complete: () => heard.push('end'),
      });
  // Flushed while the sender is still there, so the 500 reaches `retry`. `then` runs in the same
  // turn, before the timer of 1 ms can fire.
  backend.expectOne('/again').flush({}, { status: 500, statusText: 'Failed' });
  then();
  backend.expectOne('/answered').flush('news');
  backend.expectOne('/refused').flush({}, refused);
  await vi.waitFor(() => expect(heard).toEqual(['end', 'end', 'end']));
  backend.verify();
  expect(overlays.toast).not.toHaveBeenCalled();
});

it('tells who pays how it ended, although another tab has signed them out, and signs them in nowhere', async () => {
  start('sari');
  const answer = firstValueFrom(http.post('/hold', {}));
  // A POST waits until a session is there, so it may not have reached the backend yet.
  const sent = await vi.waitFor(() => backend.expectOne('/hold'));
  // With the payment under way `payment.ended` is set, so `isOutdated` isn't asked, and the
  // cleared storage doesn't drop the answer.
  void TestBed.inject(PaymentAtWork).during(answer);
  localStorage.clear();
  sent.flush('booked');
  expect(await answer).toBe('booked');
  TestBed.inject(CredentialsService).updateActive({ is_in_use: true });
  expect(localStorage.getItem('credentials')).toBeNull();
});

it('renews the session of a member who signs in while that of the one before is being renewed', async () => {
  start('sari');
  http.get('/x').subscribe();
  backend.expectOne('/x').flush({}, refused);
  // Kept unanswered until the other member's own renewal is under way. The grant for `sari` then
  // comes first and mustn't serve `budi`, whose `/y` is repeated after the second grant.
  const late = backend.expectOne('/oauth/token');
  TestBed.inject(AuthenticationService).logout();
  signIn('budi');
  const answer = firstValueFrom(http.get('/y'));
  backend.expectOne('/y').flush({}, refused);
  const grant = (user: string) => ({
    access_token: 'new',
    'as:user_id': user,
    'as:org_code': 'ZV',
    'as:navitaire_token': 'next',
  });
  late.flush(grant('sari'));
  backend.expectOne('/oauth/token').flush(grant('budi'));
  backend.expectOne('/y').flush('for budi');
  expect(await answer).toBe('for budi');
});
