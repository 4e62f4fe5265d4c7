import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { APP_CONFIG, appConfig } from '../config/config';
import { Overlays } from '../overlays/overlays.service';
import { provideCore } from '../provide-core';
import { AuthenticationService } from '../session/authentication.service';
import { CredentialsService } from '../session/credentials.service';
import { withoutToken } from './request-chain';

const overlays = { toast: vi.fn(), alert: vi.fn(() => new Promise(() => {})) };

describe('Request chain', () => {
  let http: HttpClient;
  let backend: HttpTestingController;

  /** Starts the chain on a device that holds these sessions, by their tokens. */
  function start(sessions: { member?: string; guest?: string; festival?: string } = {}): void {
    localStorage.clear();
    sessionStorage.clear();
    vi.clearAllMocks();
    if (sessions.member) localStorage.setItem('credentials', `{"access_token":"${sessions.member}"}`);
    if (sessions.guest) localStorage.setItem('credentialsB2C', `{"access_token":"${sessions.guest}"}`);
    if (sessions.festival)
      localStorage.setItem('credentialsB2C', `{"access_token":"${sessions.festival}","user_id":""}`);
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        { provide: Overlays, useValue: overlays },
        {
          provide: APP_CONFIG,
          useValue: { ...appConfig, production: true, serverUrl: 'https://airline.test' },
        },
      ],
    });
    http = TestBed.inject(HttpClient);
    backend = TestBed.inject(HttpTestingController);
  }

  /** Answers the guest sign-in, once it has got as far as its request. */
  const openGuestSession = (access_token: string) =>
    vi.waitFor(() => backend.expectOne('https://airline.test/oauth/v2.0/token').flush({ access_token }));

  const authorization = (url: string) => backend.expectOne(url).request.headers.get('Authorization');

  afterEach(() => vi.restoreAllMocks());

  it('sends relative addresses to the airline, with the token of the session', () => {
    start({ member: 'sari', guest: 'everybody' });
    http.get('/api/booking/GetOriginRoute').subscribe();
    http.get('HTTPS://elsewhere.test/x').subscribe();
    expect(authorization('https://airline.test/api/booking/GetOriginRoute')).toBe('Bearer sari');
    expect(authorization('HTTPS://elsewhere.test/x')).toBe('Bearer sari');
  });

  it('keeps the token from weather service, partners and strangers', () => {
    start({ member: 'sari' });
    http.get('https://weather.test/now').subscribe();
    http.get('https://news.test/feed', { context: withoutToken() }).subscribe();
    expect(authorization('https://weather.test/now')).toBeNull();
    expect(authorization('https://news.test/feed')).toBeNull();
  });

  it.each([
    { sessions: {}, isOpening: true },
    { sessions: { guest: 'old' }, isOpening: true },
    // After a refusal nobody is left, and the page that would sign a guest in is open already.
    { sessions: {}, isOpening: false },
  ])('lets a change wait for a guest session, but not a list: %o', async ({ sessions, isOpening }) => {
    start(sessions);
    if (isOpening) TestBed.inject(AuthenticationService).loginB2c().subscribe();
    http.post('/api/v2.0/booking/GetSessionId', {}).subscribe();
    http.get('/api/booking/GetOriginRoute').subscribe();
    backend.expectOne('https://airline.test/api/booking/GetOriginRoute');
    backend.expectNone('https://airline.test/api/v2.0/booking/GetSessionId');

    await openGuestSession('everybody');
    expect(authorization('https://airline.test/api/v2.0/booking/GetSessionId')).toBe('Bearer everybody');
  });

  it('sends nothing from a device without a connection', async () => {
    start();
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    const failure = await firstValueFrom(http.get('/x')).catch((error: unknown) => error);
    expect(failure).toMatchObject({ status: 0, error: { isNetwork: true, msg: 'No internet connection' } });
    expect(overlays.toast).toHaveBeenCalledWith(
      'The internet connection appears to be offline',
      expect.anything(),
    );
    backend.verify();
  });

  it('signs everybody out when a session is refused, and still tells the caller', async () => {
    start({ member: 'sari' });
    localStorage.setItem('familyCorpMember', '{}');
    localStorage.setItem('lastLoginMember', 'yesterday');
    const answer = firstValueFrom(http.get('/x')).catch((error: HttpErrorResponse) => error.status);
    backend.expectOne('https://airline.test/x').flush({}, { status: 401, statusText: 'Unauthorized' });
    expect(await answer).toBe(401);
    expect(overlays.toast).toHaveBeenCalledWith('No Session.', expect.anything());
    await vi.waitFor(() => expect(localStorage.length).toBe(0));
    expect(TestBed.inject(Router).url).toBe('/public/bookcustomer');
  });

  it("renews the festival's session once for all that it is refused for, and sends that again", async () => {
    start({ festival: 'old' });
    const refused = { status: 401, statusText: 'Unauthorized' };
    const answers = Promise.all(['/a', '/b'].map((path) => firstValueFrom(http.post(path, {}))));
    const [first, second] = ['/a', '/b'].map((path) => backend.expectOne(`https://airline.test${path}`));
    first!.flush({}, refused);
    await openGuestSession('new');
    second!.flush({}, refused);
    for (const path of ['/a', '/b']) {
      const again = backend.expectOne(`https://airline.test${path}`);
      expect(again.request.headers.get('Authorization')).toBe('Bearer new');
      again.flush(path);
    }
    expect(await answers).toEqual(['/a', '/b']);
    expect(overlays.toast).not.toHaveBeenCalled();
  });

  it('keeps a guest session that was opened while everybody was being signed out', async () => {
    start({ guest: 'old' });
    http.get('/x').subscribe({ error: () => {} });
    backend.expectOne('https://airline.test/x').flush({}, { status: 401, statusText: 'Unauthorized' });
    TestBed.inject(AuthenticationService).loginB2c().subscribe();
    await openGuestSession('new');
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/bookcustomer'));
    await new Promise((resolve) => setTimeout(resolve));
    expect(TestBed.inject(CredentialsService).credentialsb2c?.access_token).toBe('new');
  });

  it.each([
    { path: '/oauth/token', error: 'invalid_grant', member: 'sari', alerts: 1 },
    { path: '/oauth/token', error: 'invalid_grant', member: undefined, alerts: 0 },
    { path: '/oauth/v2.0/token', error: 'invalid_grant', member: 'sari', alerts: 0 },
  ])('asks $alerts times to sign in again after $error from $path, member $member', (row) => {
    start({ member: row.member });
    http.post(row.path, '').subscribe({ error: () => {} });
    const refusal = { status: 400, statusText: 'Bad Request' };
    backend.expectOne(`https://airline.test${row.path}`).flush({ error: row.error }, refusal);
    expect(overlays.alert).toHaveBeenCalledTimes(row.alerts);
  });
});
