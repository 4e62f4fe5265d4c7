/*
 * Drives the interceptors of `provideCore` from the first request to the last answer, with a fake
 * backend in place of the network. `start` fills the storage with sessions and builds the
 * injector; a test then sends requests, answers them with `flush` and, where a session is opened
 * or renewed, answers that request too. In many cases the order of these answers decides which way
 * the chain takes. The `overlays` stub, the storage and the session show what the traveller is
 * left with.
 */
import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { createEnvironmentInjector, EnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { START_CONFIG, startConfig } from '../config/start-config';
import { Overlays } from '../overlays/overlays.service';
import { ANY_HANDOVER } from '../page-state/handover';
import { PageStateService } from '../page-state/page-state.service';
import { provideCore } from '../provide-core';
import { AuthenticationService } from '../session/authentication.service';
import { CredentialsService } from '../session/credentials.service';
import { Relogin } from '../session/relogin';
import { SignOut } from '../session/sign-out.service';
import { withoutToken } from '../request-context';

/**
 * The question stays open by default, as its promise never settles. A case that needs the
 * traveller's reply sets one for the next call.
 */
const overlays = {
  toast: vi.fn(),
  alert: vi.fn((): Promise<unknown> => new Promise(() => {})),
  closeAll: vi.fn(),
};

describe('Request chain', () => {
  let http: HttpClient;
  let backend: HttpTestingController;

  /** Starts the chain on a device that holds these sessions, by their tokens. */
  function start(sessions: { member?: string; guest?: string; festival?: string } = {}): void {
    // The storage has to be filled before anything is injected, so that the services find these
    // sessions when they start.
    localStorage.clear();
    sessionStorage.clear();
    vi.clearAllMocks();
    if (sessions.member)
      localStorage.setItem('credentials', `{"access_token":"${sessions.member}","user_id":"sari"}`);
    if (sessions.guest) localStorage.setItem('credentialsB2C', `{"access_token":"${sessions.guest}"}`);
    // Uses the guest's key, so a case can't hold a guest and a festival session at once: this one
    // would replace the other.
    if (sessions.festival)
      localStorage.setItem('credentialsB2C', `{"access_token":"${sessions.festival}","user_id":""}`);
    // `START_CONFIG` comes after `provideCore`, as the last provider of a token wins. The route
    // `**` matches any address, so that the navigation after a sign-out succeeds.
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        { provide: Overlays, useValue: overlays },
        {
          provide: START_CONFIG,
          useValue: { ...startConfig, production: true, serverUrl: 'https://airline.test' },
        },
      ],
    });
    http = TestBed.inject(HttpClient);
    backend = TestBed.inject(HttpTestingController);
  }

  /** Answers the guest sign-in, once it has got as far as its request. */
  const openGuestSession = (access_token: string) =>
    vi.waitFor(() => backend.expectOne('https://airline.test/oauth/v2.0/token').flush({ access_token }));

  const refused = { status: 401, statusText: 'Unauthorized' };
  const renewal = 'https://airline.test/oauth/token';
  // `expectOne` throws as long as the request isn't there, and `waitFor` tries again until it is.
  const renewMember = () =>
    vi.waitFor(() =>
      backend.expectOne(renewal).flush({
        access_token: 'new',
        'as:org_code': 'ZV',
        'as:user_id': 'sari',
        'as:navitaire_token': 'next',
      }),
    );

  const authorization = (url: string) => backend.expectOne(url).request.headers.get('Authorization');

  // Puts `navigator.onLine` back, or the cases after the offline one would send nothing.
  afterEach(() => vi.restoreAllMocks());

  it('sends relative addresses to the airline, with the token of the session', () => {
    start({ member: 'sari', guest: 'everybody' });
    http.get('/api/booking/GetOriginRoute').subscribe();
    // The capitals show that the scheme is matched in either case; otherwise the server's address
    // would be put in front.
    http.get('HTTPS://elsewhere.test/x').subscribe();
    expect(authorization('https://airline.test/api/booking/GetOriginRoute')).toBe('Bearer sari');
    expect(authorization('HTTPS://elsewhere.test/x')).toBe('Bearer sari');
  });

  it('keeps the token from weather service, partners and strangers', () => {
    start({ member: 'sari' });
    http.get('https://weather.test/now').subscribe();
    // This address gets no token because of the mark in its context. The one above carries no mark
    // and is known by its address, since another absolute address, `elsewhere.test`, does get the
    // token.
    http.get('https://news.test/feed', { context: withoutToken() }).subscribe();
    expect(authorization('https://weather.test/now')).toBeNull();
    expect(authorization('https://news.test/feed')).toBeNull();
  });

  it.each([
    { sessions: {}, isOpening: true },
    { sessions: { guest: 'old' }, isOpening: true },
    // After a refusal there is no session left, and the open page won't sign a guest in again.
    { sessions: {}, isOpening: false },
  ])('lets a change wait for a guest session, but not a list: %o', async ({ sessions, isOpening }) => {
    start(sessions);
    // With the guest `old` a token is there already, yet the POST waits for the sign-in under way.
    // Without this line the POST itself has to bring the sign-in about.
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

  it.each([
    { fault: 'is refused again', isRenewed: true, toasts: ['No Session.'] },
    { fault: "can't be renewed", isRenewed: false, toasts: [] },
  ])('leaves nothing of a member whose session $fault, and still tells the caller', async (row) => {
    start({ member: 'sari' });
    const keys = ['familyCorpMember', 'lastLoginMember', 'recent_hotel_data', 'valesport_PNR'];
    for (const key of keys) localStorage.setItem(key, '{}');
    for (const key of ['last14DaysTripKey', 'heldPNR', 'HOTELCHECKOUTABC123'])
      sessionStorage.setItem(key, '{}');
    const pageState = TestBed.inject(PageStateService);
    pageState.replace(ANY_HANDOVER, { flights: ['CGKDPS'] });

    // `catch` is attached at once and turns the failure into its status, so the rejection is
    // handled while the test still waits for other things.
    const answer = firstValueFrom(http.get('/x')).catch((error: HttpErrorResponse) => error.status);
    backend.expectOne('https://airline.test/x').flush({}, refused);
    if (row.isRenewed) {
      await renewMember();
      // The repeat is sent past the `catchError` of the renewal, so this second 401 isn't renewed
      // again but goes on to the caller.
      (await vi.waitFor(() => backend.expectOne('https://airline.test/x'))).flush({}, refused);
    } else {
      // The reply has to be ready before the renewal is refused, as that brings the question up.
      // Confirming it leads to the end of the session.
      overlays.alert.mockResolvedValueOnce('confirm');
      backend
        .expectOne(renewal)
        .flush({ error: 'invalid_grant' }, { status: 400, statusText: 'Bad Request' });
    }
    // The caller gets 401 in both cases: a renewal refused with 400 is no outage, so the first
    // failure is passed on instead of that one.
    expect(await answer).toBe(401);
    expect(overlays.toast.mock.calls.map(([text]: unknown[]) => text)).toEqual(row.toasts);
    await vi.waitFor(() => expect(localStorage.length + sessionStorage.length).toBe(0));
    expect(pageState.peek(ANY_HANDOVER)).toEqual({});
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/bookcustomer'));
  });

  it.each([
    { session: { festival: 'old' }, renew: () => openGuestSession('new') },
    { session: { guest: 'old' }, renew: () => openGuestSession('new') },
    { session: { member: 'old' }, renew: () => renewMember() },
  ])('renews $session once for all that it is refused for, and sends that again', async (row) => {
    start(row.session);
    const answers = Promise.all(['/a', '/b'].map((path) => firstValueFrom(http.post(path, {}))));
    const [first, second] = ['/a', '/b'].map((path) => backend.expectOne(`https://airline.test${path}`));
    first!.flush({}, refused);
    await row.renew();
    // `/b` must be refused after the new token is in place. It was sent with `old` and then finds
    // `new`, so it is repeated with that at once and asks for no renewal of its own.
    await vi.waitFor(() =>
      expect(TestBed.inject(CredentialsService).activeCredentials?.access_token).toBe('new'),
    );
    second!.flush({}, refused);
    for (const path of ['/a', '/b']) {
      const again = backend.expectOne(`https://airline.test${path}`);
      expect(again.request.headers.get('Authorization')).toBe('Bearer new');
      again.flush(path);
    }
    expect(await answers).toEqual(['/a', '/b']);
    expect(overlays.toast).not.toHaveBeenCalled();
  });

  it("renews a member's session also when their company refuses to answer", async () => {
    start({ member: 'old' });
    const answer = firstValueFrom(http.get('/x'));
    backend.expectOne('https://airline.test/x').flush({}, refused);
    // Another `as:org_code` than in `renewMember`: with this one a request for the company's data
    // follows, whose 401 mustn't spoil the renewal.
    backend.expectOne(renewal).flush({
      access_token: 'new',
      'as:user_id': 'sari',
      'as:org_code': 'NUSA',
      'as:navitaire_token': 'next',
    });
    const ofCompany = ({ url }: { url: string }) => url.includes('GetDetilFamilyMemberByEmail');
    (await vi.waitFor(() => backend.expectOne(ofCompany))).flush({}, refused);
    (await vi.waitFor(() => backend.expectOne('https://airline.test/x'))).flush('sent again');
    expect(await answer).toBe('sent again');
    expect(overlays.toast).not.toHaveBeenCalled();
  });

  it.each([
    { fault: 'refuses', status: 400, caller: 401, alerts: 1 },
    { fault: "can't be reached", status: 503, caller: 503, alerts: 0 },
    { fault: 'is behind a firewall that refuses', status: 403, caller: 403, alerts: 0 },
  ])('keeps the member while the airline $fault to renew the session', async ({ status, caller, alerts }) => {
    start({ member: 'sari' });
    const answers = ['/a', '/b'].map((path) =>
      firstValueFrom(http.post(path, {})).catch((error: HttpErrorResponse) => error.status),
    );
    // Both are refused before the renewal is answered, and `expectOne` then finds a single
    // renewal: the two calls share it.
    for (const path of ['/a', '/b']) backend.expectOne(`https://airline.test${path}`).flush({}, refused);
    backend.expectOne(renewal).flush({ error: 'invalid_grant' }, { status, statusText: 'No' });
    // 503 and 403 count as outages and reach both callers as they are. A 400 doesn't, so the
    // callers get their own 401, and the question that comes up stays open, which leaves the
    // member signed in.
    expect(await Promise.all(answers)).toEqual([caller, caller]);
    await vi.waitFor(() => expect(overlays.alert).toHaveBeenCalledTimes(alerts));
    expect(overlays.toast).not.toHaveBeenCalled();
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(true);
    // The app must not send anything more: it would be refused, too, and start all this again.
    backend.verify();
  });

  it('sends a list again that still went out on the session of before, once a guest is signed in', async () => {
    start({ guest: 'old' });
    // Lets the chain see the token `old` once. It remembers the last token, and the list below
    // goes out on that after the session is gone, as a GET doesn't wait for a new one.
    http.get('/x').subscribe();
    backend.expectOne('https://airline.test/x').flush({});
    TestBed.inject(AuthenticationService).logoutB2c();
    const answer = firstValueFrom(http.get('/list'));
    backend.expectOne('https://airline.test/list').flush({}, refused);
    await openGuestSession('new');
    backend.expectOne('https://airline.test/list').flush('stations');
    expect(await answer).toBe('stations');
    expect(overlays.toast).not.toHaveBeenCalled();
  });

  it('keeps the session when a stranger refuses, who has never seen it', () => {
    start({ member: 'sari' });
    http.get('https://news.test/feed', { context: withoutToken() }).subscribe({ error: () => {} });
    backend.expectOne('https://news.test/feed').flush({}, refused);
    backend.verify();
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(true);
  });

  it("sends a guest's own token while a member is signed in from another tab", () => {
    start({ guest: 'everybody' });
    // Creates the service while the storage holds a guest alone. The member written next, as by
    // another tab, stays unknown to this one: `setItem` fires no storage event in its own window.
    TestBed.inject(CredentialsService);
    localStorage.setItem('credentials', '{"access_token":"sari","user_id":"sari"}');
    http.get('/x').subscribe();
    expect(authorization('https://airline.test/x')).toBe('Bearer everybody');
    void TestBed.inject(SignOut).endAllSessions();
    expect(localStorage.getItem('credentials')).toContain('sari');
  });

  it('keeps a guest session that was opened while everybody was being signed out', async () => {
    start({ guest: 'old' });
    void TestBed.inject(SignOut).endAllSessions();
    TestBed.inject(AuthenticationService).loginB2c().subscribe();
    await openGuestSession('new');
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/public/bookcustomer'));
    // Gives the sign-out one more turn of the event loop, so that a late clearing would show in
    // the line below.
    await new Promise((resolve) => setTimeout(resolve));
    expect(TestBed.inject(CredentialsService).credentialsb2c?.access_token).toBe('new');
  });

  it.each([
    { path: '/oauth/token', error: 'invalid_grant', member: 'sari', alerts: 1 },
    { path: '/oauth/token', error: 'invalid_grant', member: undefined, alerts: 0 },
    { path: '/oauth/v2.0/token', error: 'invalid_grant', member: 'sari', alerts: 0 },
  ])('asks $alerts times to sign in again after $error from $path, member $member', async (row) => {
    start({ member: row.member });
    http.post(row.path, '').subscribe({ error: () => {} });
    const refusal = { status: 400, statusText: 'Bad Request' };
    backend.expectOne(`https://airline.test${row.path}`).flush({ error: row.error }, refusal);
    await vi.waitFor(() => expect(overlays.alert).toHaveBeenCalledTimes(row.alerts));
  });

  it('asks a member to sign in again also after a question that could not be shown', async () => {
    start({ member: 'sari' });
    overlays.alert.mockRejectedValueOnce(new Error('Not loaded'));
    const ask = () => TestBed.inject(SignOut).ending.run(() => TestBed.inject(Relogin).ask());
    await expect(ask()).rejects.toThrow('Not loaded');
    // Not awaited, as the stub leaves this second question open. It has to come up in spite of the
    // failed one, which mustn't block `ending`.
    void ask();
    expect(overlays.alert).toHaveBeenCalledTimes(2);
  });

  // The second column counts the questions, and the third lists the refresh tokens of the renewals
  // sent after the refusal.
  it.each([
    ['before', 0, ['good']],
    ['when', 1, []],
  ])(
    'goes on with a member who has signed in again in another tab %s this one asks for it',
    async (moment, questions, renewedWith) => {
      start({ member: 'sari' });
      const credentials = TestBed.inject(CredentialsService);
      // Writes what another tab would and has this one take it over, as no storage event comes
      // here.
      const signInElsewhere = () => {
        localStorage.setItem('credentials', '{"access_token":"new","refresh_token":"good","user_id":"sari"}');
        credentials.takeRenewal();
      };
      if (moment === 'when')
        overlays.alert.mockImplementationOnce(async () => {
          // The wait lets the question be open first, so that the sign-in comes while it is being
          // read.
          await new Promise((read) => setTimeout(read));
          signInElsewhere();
          return 'confirm';
        });
      TestBed.inject(AuthenticationService)
        .refreshSignature()
        .subscribe({ error: () => {} });
      const question = backend.expectOne(renewal);
      if (moment === 'before') signInElsewhere();
      question.flush({ error: 'invalid_grant' }, { status: 400, statusText: 'Bad Request' });
      await vi.waitFor(() => expect(TestBed.inject(SignOut).isUnderWay()).toBe(false));
      expect(overlays.alert).toHaveBeenCalledTimes(questions);
      const tokenOf = (body: unknown) => new URLSearchParams(body as string).get('refresh_token');
      // The refused renewal was taken by `expectOne` and isn't in this list. `before` leaves one,
      // sent with `good`, and `when` leaves none.
      expect(backend.match(renewal).map(({ request }) => tokenOf(request.body))).toEqual(renewedWith);
      expect(credentials.credentials?.refresh_token).toBe('good');
      expect(localStorage.getItem('credentials')).toContain('good');
    },
  );

  it('stands once, for all pages together', () => {
    start();
    // The core is already in TestBed's injector, so a second one below it has to be turned down.
    expect(() => createEnvironmentInjector([provideCore()], TestBed.inject(EnvironmentInjector))).toThrow(
      'The core has already been loaded.',
    );
  });
});
