/*
 * Runs LoginStore against a simulated airline and checks where a sign-in leads or what the
 * traveller is told. The overlays are replaced by mocks and the router's navigateByUrl by a spy,
 * so the outcome shows as a toast, an alert or an address. A local signIn helper sets up the
 * injector, session, fault and spy in that order before it calls the store. The last test measures
 * the analytics attributes of a sign-in without the store.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap, provideRouter, Router } from '@angular/router';
import type { Fault } from '../../../../backend/frame/faults';
import { useAirline } from '../../../testing/airline';
import { startSession } from '../../../testing/visitor';
import type { Analytics } from '../../core/analytics/analytics.service';
import { appConfig } from '../../core/config/config';
import { somethingBad } from '../../core/overlays/messages';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import { CredentialsService } from '../../core/session/credentials.service';
import type { SignedInEntry } from '../../travel/member-entries';
import { LoginStore } from './login.store';
import { trackSignIn } from './sign-in-analytics';

const password = appConfig.loginTestPass;

describe('LoginStore', () => {
  const airline = useAirline();
  // Shared by all tests of the block, so the recorded calls have to be cleared between them. The
  // alert answers 'cancel', which declines any offer made through it.
  const overlays = {
    cover: () => () => {},
    toast: vi.fn(),
    alert: vi.fn(async () => 'cancel'),
    closeAll: () => {},
  };

  // Signs in and returns the first address the router was asked to open, or undefined if there was
  // no navigation. The redirect becomes the query parameter of the route, and the fault is what
  // the airline answers for one path.
  async function signIn(username: string, redirect?: string, fault?: Fault): Promise<string | undefined> {
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideRouter([]),
        LoginStore,
        { provide: Overlays, useValue: overlays },
        {
          provide: ActivatedRoute,
          useValue: { snapshot: { queryParamMap: convertToParamMap(redirect ? { redirect } : {}) } },
        },
      ],
    });
    await startSession('guest');
    // Added only after the guest session has started, so the fault can't disturb that step.
    if (fault) airline().faults.add(fault);
    // Stops the real navigation, which would find no match in the empty route list. It has to be
    // in place before signIn, as the store navigates without waiting for the result.
    const open = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
    await TestBed.inject(LoginStore).signIn({ username, password });
    return open.mock.calls[0]?.[0].toString();
  }

  // Clears the calls but keeps the implementations, so the alert still answers 'cancel'.
  beforeEach(() => vi.clearAllMocks());

  // A path within the app is kept with its query, while a missing or foreign address falls back to
  // '/members/book'. Browsers read '//host' as another host, and a backslash like a slash, so the
  // last two rows count as foreign too.
  it.each([
    [undefined, '/members/book'],
    ['/members/account?tab=miles', '/members/account?tab=miles'],
    ['https://elsewhere.test/members', '/members/book'],
    ['//elsewhere.test', '/members/book'],
    ['/\\elsewhere.test', '/members/book'],
  ])('leads on from a sign-in that was asked to open %s', async (redirect, address) => {
    expect(await signIn('sari@skyvale.test', redirect)).toBe(address);
    expect(TestBed.inject(Router).navigateByUrl).toHaveBeenCalledWith(address, {
      replaceUrl: true,
      state: { isShowZVActivation: true } satisfies SignedInEntry,
    });
  });

  // The activation check comes before the login, so this member is still without a session when
  // the alert opens.
  it('offers the activation mail before it asks for a session', async () => {
    expect(await signIn('putri@skyvale.test')).toBeUndefined();
    expect(overlays.alert).toHaveBeenCalledOnce();
    expect(overlays.toast).not.toHaveBeenCalled();
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(false);
  });

  it('says that nobody has this address', async () => {
    expect(await signIn('nobody@skyvale.test')).toBeUndefined();
    expect(overlays.toast).toHaveBeenCalledWith('err.auth.invalidUserPass', expect.anything());
  });

  // The rest of each row becomes the body of the token answer. Comparing the whole list of toasts
  // also proves that each failure is told once: the 401 row would show two if the store repeated
  // what was already reported.
  it.each([
    { status: 400, error_description: '92000', said: ['err.account.notActivated'] },
    { status: 400, error_description: 'Try again in an hour.', said: ['Try again in an hour.'] },
    { status: 401, error_description: '91000', said: ['No Session.'] },
    { status: 504, error_description: undefined, said: [somethingBad] },
    { status: 500, error_description: 'NullReference', said: [somethingBad] },
  ])('answers $status $error_description with $said', async ({ status, said, ...body }) => {
    await signIn('sari@skyvale.test', undefined, { path: '/oauth/v2.0/token', status, body });
    expect(overlays.toast.mock.calls.map(([text]) => text)).toEqual(said);
  });

  // Here the token request succeeds and a later one gets the 401. The member is authenticated by
  // then, which is how the store tells this case from a session that is over.
  it('says that something went wrong when only the company refuses its member', async () => {
    await signIn('andi@skyvale.test', undefined, { path: 'GetDetilFamilyMemberByEmail', status: 401 });
    expect(overlays.toast.mock.calls.map(([text]) => text)).toEqual([somethingBad]);
    expect(TestBed.inject(CredentialsService).isAuthenticated()).toBe(true);
  });
});

// A middle name is dropped, a single name serves as both first and last, and an empty name sets
// neither attribute.
it.each([
  ['Sari Dewi Wulandari', ['Sari', 'Wulandari']],
  ['Sutrisno', ['Sutrisno', 'Sutrisno']],
  ['', []],
])('measures %s with the names %s', (full_name, names) => {
  const attributes = new Map<string, unknown>();
  const analytics: Pick<Analytics, 'trackOnPhone' | 'setUserAttribute'> = {
    trackOnPhone: () => {},
    setUserAttribute: (name, value) => void attributes.set(name, value),
  };
  trackSignIn(analytics as Analytics, { full_name, username: 's@x.test' } as AuthCredentials);
  const keys = ['USER_ATTRIBUTE_USER_FIRST_NAME', 'USER_ATTRIBUTE_USER_LAST_NAME'];
  // Filters by has() so that an attribute set to undefined would show up in the list, unlike one
  // that was never set.
  expect(keys.filter((key) => attributes.has(key)).map((key) => attributes.get(key))).toEqual(names);
});
