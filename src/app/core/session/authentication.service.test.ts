/*
 * Tests signing in, renewing and signing out, by what reaches the back end, the credentials in
 * memory and the browser's storage. The first group answers each request by hand through `serve`,
 * which fixes the answers and shows which paths were asked. The second sends its requests to a
 * simulated airline whose accounts, faults and delays a test can change. Many tests start an
 * operation and change the member or the storage before it ends, so the order of their lines is
 * part of what they check.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { holdAnswer, useAirline } from '../../../testing/airline';
import { moment } from '../../../testing/moment';
import { appConfig } from '../config/config';
import { Overlays } from '../overlays/overlays.service';
import { PaymentAtWork } from '../payment-at-work';
import { provideCore } from '../provide-core';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { SessionCalls } from './session-calls';
import { sessionStore } from './session-storage';

/**
 * Answers by path, for a member of the airline's own organisation. `serve` can replace them one by
 * one, and a path that isn't listed fails with status 500.
 */
const answers: Record<string, unknown> = {
  '/oauth/v2.0/token': {
    access_token: 'a',
    'as:user_id': 'sari',
    'as:org_code': 'ZV',
    'as:navitaire_token': 'n1',
  },
  '/api/v2.0/account/profileorvane/all': { profile: { firstName: 'Sari' }, loyalty: { cardNumber: 'TM1' } },
  '/api/v2.0/account/profile/all': { profile: { firstName: 'Other' } },
  '/api/v2.0/account/passenger': { firstName: 'SARI' },
};

describe('AuthenticationService', () => {
  let service: AuthenticationService;
  let credentials: CredentialsService;
  let backend: HttpTestingController;
  let asked: string[];

  // The browser ciphers a sign-in in a thread of its own, for which `serve` wouldn't wait.
  beforeAll(() => import('./crypto.service'));

  beforeEach(() => {
    // Takes the browser's ciphers away, so that no step of a sign-in runs where `serve` can't see
    // it.
    vi.spyOn(crypto, 'subtle', 'get').mockReturnValue(undefined as never);
    localStorage.clear();
    sessionStorage.clear();
    asked = [];
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideHttpClientTesting(),
        provideRouter([]),
        { provide: Overlays, useValue: {} },
      ],
    });
    service = TestBed.inject(AuthenticationService);
    credentials = TestBed.inject(CredentialsService);
    backend = TestBed.inject(HttpTestingController);
  });

  afterEach(() => vi.restoreAllMocks());

  /** Lets the back end answer one request after the other until nothing more is asked. */
  async function serve(changed: Record<string, unknown> = {}): Promise<void> {
    // Counts rounds without a request. A request sets the count to 0 and the loop makes it 1, so
    // four empty rounds after the last one end the loop, or five if nothing is asked at all.
    for (let idle = 0; idle < 5; idle++) {
      for (const request of backend.match(() => true)) {
        idle = 0;
        const [path] = request.request.url.split('?');
        asked.push(path!);
        const answer = { ...answers, ...changed }[path!];
        // A test can make a path fail by naming it with the value undefined, which overrides the
        // default answer.
        if (answer === undefined) request.flush({}, { status: 500, statusText: 'Down' });
        else request.flush(answer as object);
      }
      // Lets the code that waits for an answer run on and send its next request before the next
      // round looks.
      await new Promise((resolve) => setTimeout(resolve));
    }
  }

  const login = { username: 'sari@skyvale.test', password: 'x' };

  it('signs a private member in without asking for a company', async () => {
    // A card left in the storage must not make the new member one of that programme: the answer
    // brings another card, and this one has to go.
    localStorage.setItem('LoyaltyHX', '{"cardNumber":"of somebody in another tab"}');
    // Subscribes at once, so the sign-in is under way when `serve` starts. Awaiting it here would
    // wait for answers that nobody gives.
    const signedIn = firstValueFrom(service.login(login));
    await serve();
    await signedIn;
    // The company's server is missing from the list, since "ZV" is the airline's own code.
    expect(asked).toEqual([
      '/oauth/v2.0/token',
      '/api/v2.0/account/profileorvane/all',
      '/api/v2.0/account/profile/all',
      '/api/v2.0/account/passenger',
    ]);
    expect(credentials.userDetails?.FirstName).toBe('Sari');
    expect([credentials.isMemberTrailMiles(), credentials.isMemberHXMiles()]).toEqual([true, false]);
    expect(localStorage.getItem('LoyaltyHX')).toBeNull();
  });

  // The token is always granted to "sari". Searches stay if the storage names the same member or
  // none, and go if it names another.
  it.each([
    { before: 'another member', stored: { credentials: '{"user_id":"budi"}' }, hotels: null },
    { before: 'the same member', stored: { credentials: '{"user_id":"sari"}' }, hotels: '[]' },
    { before: 'a guest', stored: {}, hotels: '[]' },
  ])('finds the hotels that $before has searched: $hotels', async ({ stored, hotels }) => {
    Object.assign(localStorage, { recent_hotel_data: '[]', ...stored });
    const signedIn = firstValueFrom(service.login(login));
    await serve();
    await signedIn;
    expect(localStorage.getItem('recent_hotel_data')).toBe(hotels);
  });

  // The code "NUSA" alone makes `mapAuthResponse` call the account corporate. The company's answer
  // then decides: an inactive or missing partner turns that to false, both in the result and in
  // the stored credentials.
  it.each([
    { partner: { Status: 'ACTIVE' }, corporate: true },
    { partner: { Status: 'inactive' }, corporate: false },
    { partner: undefined, corporate: false },
  ])(
    'treats an account with the company $partner as corporate: $corporate',
    async ({ partner, corporate }) => {
      const signedIn = firstValueFrom(service.login(login));
      await serve({
        '/oauth/v2.0/token': { access_token: 'a', 'as:org_code': 'NUSA' },
        '/corporate/Restful/GetDetilFamilyMemberByEmail': { items: { PertnerItem: partner } },
      });
      expect((await signedIn).is_corporate).toBe(corporate);
      expect(credentials.credentials?.is_corporate).toBe(corporate);
      expect(localStorage.getItem('familyCorpMember')).not.toBeNull();
    },
  );

  it('reports nothing if the browser can’t end the push messages of the member before', async () => {
    // Leaves a mark of another member's push messages, so that this sign-in has some to end.
    sessionStore.pushMember.set('budi');
    const signedIn = firstValueFrom(service.login(login));
    await serve();
    // This browser has no service worker. An error that nobody caught would fail the run.
    expect((await signedIn).user_id).toBe('sari');
  });

  it('keeps a member signed in when only the rest of the sign-in fails', async () => {
    // The failure is caught from the start, because it happens while `serve` is still running and
    // would else count as an unhandled rejection.
    const failure = firstValueFrom(service.login(login)).catch((error: { status: number }) => error.status);
    await serve({ '/api/v2.0/account/passenger': undefined });
    expect(await failure).toBe(500);
    // The token was granted and stored before the passenger's data failed, so the member stays
    // signed in although `login` reports an error.
    expect(credentials.isAuthenticated()).toBe(true);
  });

  it('refuses a renewal that brings the old booking session, and stores nothing of it', async () => {
    void firstValueFrom(service.login(login));
    await serve();
    const renewal = firstValueFrom(service.refreshSignature()).catch((error: Error) => error.message);
    // The access token is new, but the booking session is still "n1" as after the sign-in. The
    // renewal must fail as a whole, and "a" remains stored.
    await serve({ '/oauth/token': { access_token: 'b', 'as:org_code': 'ZV', 'as:navitaire_token': 'n1' } });
    expect(await renewal).toBe('Error signature');
    expect(credentials.credentials?.access_token).toBe('a');
  });

  it('renews the session of a corporate member while the server of their company is away', async () => {
    // Uses one text for both tokens, so that "b" also brings a booking session other than that of
    // "a" and isn't refused.
    const grant = (token: string) => ({
      access_token: token,
      'as:org_code': 'NUSA',
      'as:navitaire_token': token,
    });
    void firstValueFrom(service.login(login));
    await serve({
      '/oauth/v2.0/token': grant('a'),
      '/corporate/Restful/GetDetilFamilyMemberByEmail': { items: { PertnerItem: { Status: 'ACTIVE' } } },
    });
    const renewal = firstValueFrom(service.refreshSignature());
    // Answers the token alone, as soon as it is asked for, and leaves the request to the company
    // open.
    await vi.waitFor(() => backend.expectOne('/oauth/token').flush(grant('b')));
    // Another tab may need the new session before that server answers.
    expect(localStorage.getItem('credentials')).toContain('"access_token":"b"');
    // The company's server now fails with 500, as its path has no answer here. The renewal
    // succeeds all the same, and the account keeps the corporate mark from the sign-in.
    await serve();
    expect(await renewal).toMatchObject({ access_token: 'b', is_corporate: true });
  });
});

describe('At the airline', () => {
  const airline = useAirline();
  const sari = { username: 'sari@skyvale.test', password: appConfig.loginTestPass };
  const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

  // Has no testing backend for HTTP, unlike the group above: here the simulated airline answers.
  function start() {
    TestBed.configureTestingModule({
      providers: [provideCore(), provideRouter([]), { provide: Overlays, useValue: {} }],
    });
    return {
      service: TestBed.inject(AuthenticationService),
      calls: TestBed.inject(SessionCalls),
      credentials: TestBed.inject(CredentialsService),
    };
  }

  it('grants a token for unciphered fields', async () => {
    const answer = await firstValueFrom(start().calls.validateUser(sari.username, sari.password));
    expect(answer['as:email']).toBe(sari.username);
  });

  it('opens the guest session on the account that it is given', async () => {
    const { service, credentials } = start();
    // A refused password gives false and not an error. The guest session that follows is kept
    // apart from a member's, so `isAuthenticated` stays false.
    expect(await service.refreshB2C({ ...sari, password: 'wrong' })).toBe(false);
    expect(await service.refreshB2C(sari)).toBe(true);
    expect([credentials.credentialsb2c?.email, credentials.isAuthenticated()]).toEqual([
      sari.username,
      false,
    ]);
  });

  // The ages lie on both sides of the limit: a session of 15.9 minutes is kept and one of 16.1 is
  // renewed. Without an age nothing is written after the sign-in, and the session is renewed too.
  it.each([
    { age: undefined, isRenewed: true },
    { age: 15.9, isRenewed: false },
    { age: 16.1, isRenewed: true },
  ])("renews a member's session of $age minutes: $isRenewed, and only once", async ({ age, isRenewed }) => {
    const { service, credentials } = start();
    // Nobody is signed in yet, so there is nothing to renew. Later the answer is true for a
    // renewed session as well as for one that is young enough.
    expect(await service.refreshMemberSignatureByTime()).toBe(false);
    const first = await firstValueFrom(service.login({ ...sari }));
    if (age) localStorage.setItem('lastLoginMember', minutesAgo(age));
    expect(await service.refreshMemberSignatureByTime()).toBe(true);
    const { access_token } = credentials.credentials!;
    expect(access_token !== first.access_token).toBe(isRenewed);
    // A renewal notes its time, so a second call right after it must keep the token.
    await service.refreshMemberSignatureByTime();
    expect(credentials.credentials?.access_token).toBe(access_token);
  });

  it('brings nothing back of a member who signs out while a renewal is under way', async () => {
    const { service, credentials } = start();
    await firstValueFrom(service.login({ ...sari }));
    service.credentialDetail();
    // The request has started when `logout` clears the storage. Its answer comes later and must
    // fail instead of writing the credentials back.
    const renewal = firstValueFrom(service.refreshSignature());
    service.logout();
    await expect(renewal).rejects.toThrow();
    expect(credentials.isAuthenticated()).toBe(false);
    expect([localStorage.getItem('credentials'), localStorage.getItem('userDetail')]).toEqual([null, null]);
  });

  it.each(['guest', 'member'])(
    'opens a new session for a %s after a sign-out during the last request',
    async (who) => {
      const { service, credentials } = start();
      if (who === 'member') await firstValueFrom(service.login({ ...sari }));
      const member = credentials.credentials;
      const older = service.refreshSignature();
      service.logout();
      // Restores the same credentials, so nothing but the sign-out separates the two requests. A
      // renewal from before it must not be shared with whoever comes after.
      credentials.setCredentials(member);
      expect(service.refreshSignature()).not.toBe(older);
    },
  );

  it('leaves a member what is theirs whom another tab has signed in before this one signs out', async () => {
    const { service, credentials } = start();
    await firstValueFrom(service.login({ ...sari, username: 'andi@skyvale.test' }));
    const theirs = {
      credentials: '{"user_id":"budi"}',
      lastLoginMember: minutesAgo(1),
      familyCorpMember: '{"items":{}}',
      userDetail: '{"FirstName":"Budi"}',
      LoyaltyTrailMiles: '{"cardNumber":"TM2"}',
      autoFillMember: '{"firstName":"BUDI"}',
      recent_flight_data_member: '[]',
      recent_buy_data_member: '[]',
    };
    // Replaces all that this tab has stored, as if another member had signed in elsewhere. The tab
    // still holds its own member in memory, and `logout` must clear that without touching the
    // storage.
    localStorage.clear();
    Object.assign(localStorage, theirs);
    service.logout();
    expect({ ...localStorage }).toEqual(theirs);
    expect([credentials.isAuthenticated(), credentials.autoFillMember]).toEqual([false, undefined]);
  });

  it('keeps the saved documents of a member until the profile has another name', async () => {
    const { service, credentials } = start();
    await firstValueFrom(service.login({ ...sari }));
    const { profile } = airline().world.identity.accounts.find(sari.username)!;
    // Changes the airline's own record, which the next request reads. A new phone number leaves
    // the saved documents alone, whereas a new last name means that they may no longer fit.
    profile.phoneNumber = '8999';
    await firstValueFrom(service.retrieveUserDetailTrailMiles());
    expect(credentials.autoFillMember).toBeDefined();
    profile.lastName = 'Hartono';
    await firstValueFrom(service.retrieveUserDetail());
    expect(credentials.autoFillMember).toBeUndefined();
  });

  it('gives a member nothing that was asked for the one before', async () => {
    const { service, credentials } = start();
    await firstValueFrom(service.login({ ...sari }));
    // Keeps the answer back until `answer` is called. The request belongs to the first member, and
    // by the time it is answered the second has signed in, so it must fail and leave name and card
    // as they are.
    const answer = holdAnswer('profileorvane');
    const answered = firstValueFrom(service.retrieveUserDetailTrailMiles());
    await firstValueFrom(service.login({ ...sari, username: 'sutrisno@skyvale.test' }));
    const card = credentials.loyaltyTrailMiles;
    answer();
    await expect(answered).rejects.toThrow();
    expect(credentials.userDetails?.FirstName).toBe('Sutrisno');
    expect(credentials.loyaltyTrailMiles).toEqual(card);
  });

  it('signs nobody in who has left the sign-in before the airline answers', async () => {
    const { service, credentials } = start();
    const answer = holdAnswer('/oauth/v2.0/token');
    const attempt = service.login({ ...sari }).subscribe();
    // Gives the request time to leave, so that the sign-in is given up while the airline is
    // working on it and not before.
    await moment();
    attempt.unsubscribe();
    answer();
    await moment();
    expect(credentials.isAuthenticated()).toBe(false);
  });

  it('lets a guest who is paying sign in once that has its answer', async () => {
    const { service, credentials } = start();
    let answer = () => {};
    // Reports a payment that lasts until `answer` is called. The sign-in has to wait for it, which
    // the check after 50 milliseconds shows.
    void TestBed.inject(PaymentAtWork).during(new Promise<void>((resolve) => (answer = resolve)));
    const signIn = firstValueFrom(service.login({ ...sari }));
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(credentials.isAuthenticated()).toBe(false);
    answer();
    await signIn;
    expect(credentials.isAuthenticated()).toBe(true);
  });

  it.each([503, 401])(
    "stays signed in, and takes nobody else's company, when the own one answers %i",
    async (status) => {
      const { service, credentials } = start();
      const andi = { ...sari, username: 'andi@skyvale.test' };
      // Leaves a company in memory and storage, which the next member would inherit if the failed
      // request didn't clear it or the sign-out had left it.
      await firstValueFrom(service.login(andi));
      expect(credentials.familyCorpMember).toBeDefined();
      service.logout();
      airline().faults.add({ path: 'GetDetilFamilyMemberByEmail', status });
      const signIn = firstValueFrom(service.login({ ...sari, username: 'yusuf@skyvale.test' }));
      // The error reaches the caller, but even a 401 from the company's server doesn't end the
      // session, because the airline itself has granted it.
      await expect(signIn).rejects.toMatchObject({ status });
      expect([credentials.isAuthenticated(), credentials.familyCorpMember]).toEqual([true, undefined]);
    },
  );

  it('keeps a young guest session for the tab, and lets its time begin anew', async () => {
    const { service } = start();
    const { access_token } = await firstValueFrom(service.loginB2c());
    // Makes the session almost old enough to be renewed. It must be kept with the same token, and
    // its time set to now in both stores, or it would run out a moment later.
    localStorage.setItem('lastB2CLogin', minutesAgo(15.9));
    expect(await service.refreshB2C()).toBe(true);
    expect(JSON.parse(sessionStorage.getItem('credentialsB2C')!)).toMatchObject({ access_token });
    for (const store of [localStorage, sessionStorage])
      expect(Date.parse(store.getItem('lastB2CLogin')!)).toBeGreaterThan(Date.parse(minutesAgo(1)));
  });

  it("doesn't take a session for young whose renewal has failed", async () => {
    const { service } = start();
    await firstValueFrom(service.login({ ...sari }));
    // Fails the renewal but not the sign-in, which uses another path. If the time were noted
    // before the answer, the next call would take the old session for a fresh one.
    airline().faults.add({ path: '/oauth/token', status: 500 });
    expect(await service.refreshMemberSignatureByTime()).toBe(false);
    expect(localStorage.getItem('lastLoginMember')).toBeNull();
  });
});
