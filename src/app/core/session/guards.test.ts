/*
 * Drives navigations through the session guards and checks where they end, where "back" leads from
 * there, and how many guest sign-ins they start. A test first describes a device, which start
 * writes to the browser's storage before the services are built from it. Then it navigates and,
 * where the outcome hangs on the sign-in, answers the token request by hand or takes the
 * connection away. Router, guards and session services are the real ones, while the HTTP back end
 * and the overlays are replaced and the clock stands still.
 */
import type { Mock } from 'vitest';
import { Location } from '@angular/common';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, type Routes } from '@angular/router';
import { moment } from '../../../testing/moment';
import { clock } from '../dates/clock';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import { provideCore } from '../provide-core';
import { AuthenticationService } from './authentication.service';
import {
  AuthenticationB2cGuard,
  AuthenticationCommonGuard,
  AuthenticationGuard,
  AuthenticationItinGuard,
} from './guards';
import { needsHandover } from '../page-state/needs-handover';
import { ANY_HANDOVER } from '../page-state/handover';

/**
 * Empty, since the tests look at the address and not at what is shown.
 */
@Component({ template: '' })
class Page {}

/**
 * The pages that guards lead to, such as welcome and members/book, must be here too, or the
 * redirect would match no route. The order counts as well: one test takes public/bookcustomer by
 * its index, 3. The guard of public/tabs runs again on a move between its children, which Angular
 * would otherwise skip.
 */
const routes: Routes = [
  { path: 'welcome', component: Page },
  { path: 'members/book', component: Page },
  { path: 'members/inbox', component: Page, canActivate: [AuthenticationGuard] },
  { path: 'public/bookcustomer', component: Page, canActivate: [AuthenticationB2cGuard] },
  { path: 'public/mybookingcustomer', component: Page, canActivate: [AuthenticationB2cGuard] },
  {
    path: 'public/tabs',
    canActivate: [AuthenticationB2cGuard],
    runGuardsAndResolvers: 'always',
    children: [
      { path: 'inbox', component: Page },
      { path: 'login', component: Page },
    ],
  },
  { path: 'hotel', component: Page, canActivate: [AuthenticationCommonGuard] },
  { path: 'public-itinerary', component: Page, canActivate: [AuthenticationItinGuard] },
  { path: 'tracking', children: [{ path: 'main', component: Page, canActivate: [AuthenticationB2cGuard] }] },
  {
    path: 'benefit',
    children: [{ path: 'promo-book', component: Page, canActivate: [AuthenticationB2cGuard] }],
  },
  {
    path: 'public/schedulecustomer',
    canActivateChild: [needsHandover(ANY_HANDOVER, '/public/bookcustomer')],
    children: [{ path: '', component: Page }],
  },
];

/**
 * Serves for members and guests alike. Only the storage key that it is put under tells them apart.
 */
const session = JSON.stringify({ access_token: 'x' });

describe('Guards', () => {
  let router: Router;
  let overlays: Record<'cover' | 'inform' | 'toast', Mock>;
  let signIns: Mock;

  /** A device whose guest session, if any, is so many minutes old. */
  function start(device: { first?: boolean; member?: boolean; guestAge?: number }): void {
    // Storage outlives a test, and CredentialsService reads it when it is built. So everything
    // must be cleared and stored before the first inject below.
    localStorage.clear();
    sessionStorage.clear();
    // Anew for each test: a sign-in of the test before may still fail, and report it.
    overlays = { cover: vi.fn(() => () => {}), inform: vi.fn(), toast: vi.fn() };
    // Time stands still, so that an age just short of the limit can't pass it while the test runs.
    clock.set(new Date('2027-01-16T10:00:00Z'));
    // Without this entry the device counts as new, and a closed page leads to welcome instead of
    // the guest's home.
    if (!device.first) localStorage.setItem('firstLoad', 'true');
    if (device.member) localStorage.setItem('credentials', session);
    if (device.guestAge !== undefined) {
      localStorage.setItem('credentialsB2C', session);
      // An age of 16 gives 09:44:00, and 15.98 gives 09:44:01.2, the last moments on either side
      // of the limit that the tests try.
      const since = new Date(clock.now().getTime() - device.guestAge * 60_000);
      localStorage.setItem('lastB2CLogin', since.toISOString());
    }
    TestBed.configureTestingModule({
      providers: [
        provideCore(),
        provideHttpClientTesting(),
        provideRouter(routes),
        { provide: Overlays, useValue: overlays },
      ],
    });
    router = TestBed.inject(Router);
    // Only watched, so the sign-in still runs. Those that refreshB2C and whenSignedIn start count
    // too, because they call this same method.
    signIns = vi.spyOn(TestBed.inject(AuthenticationService), 'loginB2c');
  }

  afterEach(() => {
    clock.reset();
    // Also gives navigator.onLine back, which some tests replace and which outlives them.
    vi.restoreAllMocks();
  });

  // The address in "at" is complete, with the page that was refused encoded in its redirect
  // parameter. No request is answered here, so the rows with one sign-in also show that those
  // pages open without waiting for it.
  it.each([
    { to: '/members/inbox', device: { first: true }, at: '/welcome?redirect=%2Fmembers%2Finbox', signIns: 0 },
    {
      to: '/members/inbox?id=7',
      device: { guestAge: 1 },
      at: '/public/bookcustomer?redirect=%2Fmembers%2Finbox%3Fid%3D7',
      signIns: 0,
    },
    { to: '/members/inbox', device: { member: true }, at: '/members/inbox', signIns: 0 },
    { to: '/public/bookcustomer', device: { member: true }, at: '/members/book', signIns: 0 },
    { to: '/public/bookcustomer', device: {}, at: '/public/bookcustomer', signIns: 1 },
    { to: '/public/bookcustomer', device: { guestAge: 15.98 }, at: '/public/bookcustomer', signIns: 0 },
    { to: '/public/bookcustomer', device: { guestAge: 16 }, at: '/public/bookcustomer', signIns: 1 },
    { to: '/hotel', device: { guestAge: 1 }, at: '/hotel', signIns: 0 },
    { to: '/public-itinerary', device: { first: true }, at: '/public-itinerary', signIns: 1 },
    { to: '/public/schedulecustomer', device: { guestAge: 1 }, at: '/public/bookcustomer', signIns: 0 },
  ])('lead from $to on $device to $at', async ({ to, device, at, signIns: expected }) => {
    start(device);
    await router.navigateByUrl(to);
    expect(router.url).toBe(at);
    expect(signIns).toHaveBeenCalledTimes(expected);
  });

  // An empty "back" is the place before the first navigation. It is expected where the page shown
  // instead was open already: the redirect then replaces its entry in the history, rather than
  // putting the same page there twice. From the itinerary, "back" must return to the itinerary and
  // not to the refused page, which would only redirect again.
  it.each([
    { device: { first: true }, from: '/welcome', to: '/members/inbox', back: '' },
    { device: { first: true }, from: '/public-itinerary', to: '/members/inbox', back: '/public-itinerary' },
    { device: { guestAge: 1 }, from: '/public/bookcustomer', to: '/members/inbox', back: '' },
    { device: { guestAge: 1 }, from: '/public-itinerary', to: '/members/inbox', back: '/public-itinerary' },
    {
      device: { member: true },
      from: '/public-itinerary',
      to: '/public/bookcustomer',
      back: '/public-itinerary',
    },
    {
      device: { guestAge: 1 },
      from: '/public-itinerary',
      to: '/public/schedulecustomer',
      back: '/public-itinerary',
    },
  ])(
    'lead "back" from the page shown in place of $to to $back on $device',
    async ({ device, from, to, back }) => {
      start(device);
      const location = TestBed.inject(Location);
      await router.navigateByUrl(from);
      await router.navigateByUrl(to);
      // A row without a redirect would prove nothing about the way back from one.
      expect(router.url).not.toBe(to);
      location.back();
      expect(location.path()).toBe(back);
    },
  );

  it('lead "back" to a booking from the home shown in place of a page that was still loading', async () => {
    start({});
    const location = TestBed.inject(Location);
    // Offline, the sign-in fails by itself, with no request to answer.
    vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
    await router.navigateByUrl('/public-itinerary');
    // The first sign-in must be over, or the next navigation would share it instead of starting
    // its own.
    await vi.waitFor(() => expect(TestBed.inject(AuthenticationService).isSigningGuestIn).toBe(false));
    // Never settles, so the failure of the sign-in meets a navigation that is still under way.
    const loadComponent = () => new Promise<typeof Page>(() => {});
    // Placed ahead of the others, because the router takes the first route that matches.
    router.resetConfig([
      { path: 'public/mybookingcustomer', canActivate: [AuthenticationB2cGuard], loadComponent },
      ...routes,
    ]);
    // Not awaited, since the page never finishes loading. The address below tells when the
    // redirect has come.
    void router.navigateByUrl('/public/mybookingcustomer');
    await vi.waitFor(() => expect(router.url).toBe('/public/bookcustomer'));
    location.back();
    expect(location.path()).toBe('/public-itinerary');
  });

  // Follows the rule of refreshB2C: after a failed sign-in, an old session is good enough only if
  // there is one and the failure is an outage. So 400 leads away despite the old session, and 503
  // does where none is stored.
  it.each([
    { device: {}, status: 200, at: '/hotel' },
    { device: { guestAge: 16 }, status: 200, at: '/hotel' },
    { device: { guestAge: 16 }, status: 400, at: '/public/bookcustomer?redirect=%2Fhotel' },
    // An old session will do while the airline can't be reached, or a firewall throttles.
    { device: { guestAge: 16 }, status: 503, at: '/hotel' },
    { device: { guestAge: 16 }, status: 429, at: '/hotel' },
    { device: {}, status: 503, at: '/public/bookcustomer?redirect=%2Fhotel' },
  ])(
    'let a guest wait for a good session on $device: $status leads to $at',
    async ({ device, status, at }) => {
      start(device);
      // Awaited only after the answer, because this page holds the navigation until the sign-in
      // has ended.
      const opened = router.navigateByUrl('/hotel');
      // The request goes out some steps after the navigation starts. Until then expectOne throws,
      // and waitFor tries again.
      await vi.waitFor(() => {
        TestBed.inject(HttpTestingController)
          .expectOne('/oauth/v2.0/token')
          .flush({ access_token: 'new' }, { status, statusText: '' });
      });
      await opened;
      expect(router.url).toBe(at);
    },
  );

  // The first two rows differ only in the old session, which keeps the booking page open while
  // there is no connection.
  it.each([
    { device: { guestAge: 16 }, at: '/public/mybookingcustomer' },
    { device: {}, at: '/public/bookcustomer' },
    // A booking can be read without a session.
    { device: {}, to: '/public-itinerary', at: '/public-itinerary' },
  ])(
    'lead without a connection on $device to $at',
    async ({ device, to = '/public/mybookingcustomer', at }) => {
      start(device);
      vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
      await router.navigateByUrl(to);
      await vi.waitFor(() => expect(TestBed.inject(AuthenticationService).isSigningGuestIn).toBe(false));
      // A redirect may follow the end of the sign-in. Without this pause, an address that is about
      // to change could pass.
      await moment();
      expect(router.url).toBe(at);
    },
  );

  // The sign-in begins with the first page and fails on the second, so the page shown at that
  // moment decides what happens: one that needs a session gives way to the guest's home with one
  // notice, while the others stay without any.
  it.each([
    // Bookings and flights can be read without a session.
    { first: '/public/tabs/inbox', then: '/public-itinerary', at: '/public-itinerary', informed: 0 },
    { first: '/public/tabs/inbox', then: '/tracking/main', at: '/tracking/main', informed: 0 },
    { first: '/public/tabs/inbox', then: '/public/tabs/login', at: '/public/bookcustomer', informed: 1 },
    { first: '/public/bookcustomer', then: '/public/tabs/login', at: '/public/bookcustomer', informed: 1 },
    { first: '/public-itinerary', then: '/public/tabs/inbox', at: '/public/bookcustomer', informed: 1 },
  ])('lead from $first and $then to $at if the sign-in fails', async ({ first, then, at, informed }) => {
    start({});
    await router.navigateByUrl(first);
    await router.navigateByUrl(then);
    // As expectOne accepts exactly one request, this also shows that both pages share a sign-in.
    await vi.waitFor(() => {
      TestBed.inject(HttpTestingController)
        .expectOne('/oauth/v2.0/token')
        .flush({}, { status: 500, statusText: 'Down' });
    });
    await moment();
    expect(router.url).toBe(at);
    expect(overlays.inform).toHaveBeenCalledTimes(informed);
  });

  it('ask only once for a home that a device without a connection never gets to see', async () => {
    start({});
    const loadComponent = () => Promise.reject(new Error('offline'));
    // Angular refuses a route with both a component and a loader, so the component is taken out.
    router.resetConfig([{ ...routes[3], component: undefined, loadComponent }]);
    await expect(router.navigateByUrl('/public/bookcustomer')).rejects.toThrow('offline');
    await vi.waitFor(() => {
      TestBed.inject(HttpTestingController)
        .expectOne('/oauth/v2.0/token')
        .flush({}, { status: 500, statusText: 'Down' });
    });
    await moment();
    // If the failed sign-in led to this home again, its guard would start another sign-in, and
    // that could go round without end.
    expect(signIns).toHaveBeenCalledOnce();
  });

  it('open a step of the booking with something in hand', async () => {
    start({ guestAge: 1 });
    // An empty object will do: that something was handed over counts, not what it holds. Without
    // it, this address leads to the guest's home, as in the first table.
    TestBed.inject(PageStateService).storage = {};
    await router.navigateByUrl('/public/schedulecustomer');
    expect(router.url).toBe('/public/schedulecustomer');
  });

  it('open a shared tracking link on a new device, even when the guest sign-in fails', async () => {
    start({ first: true });
    const opened = router.navigateByUrl('/tracking/main');
    await vi.waitFor(() => {
      TestBed.inject(HttpTestingController)
        .expectOne('/oauth/v2.0/token')
        .flush({}, { status: 500, statusText: 'Down' });
    });
    await opened;
    expect(router.url).toBe('/tracking/main');
    // The device started without this entry, so the visit itself has written it, although no
    // session came of it.
    expect(localStorage.getItem('firstLoad')).toBe('true');
  });

  it('turn a member away from a closed campaign, of whom nothing is left', async () => {
    start({ member: true });
    const pageState = TestBed.inject(PageStateService);
    // Leaves something in each of three places: the page state in memory, session storage and
    // local storage. All of them are looked at below.
    pageState.storage = { flights: ['CGKDPS'] };
    sessionStorage.setItem('heldPNR', '{}');
    localStorage.setItem('familyCorpMember', '{}');
    await router.navigateByUrl('/benefit/promo-book');
    // The guest's home, where a member would be sent on to members/book. So the member is signed
    // out by the time its guard runs.
    expect(router.url).toBe('/public/bookcustomer');
    // Only firstLoad survives, so the device isn't taken for a new one afterwards.
    expect([Object.keys(localStorage), sessionStorage.length]).toEqual([['firstLoad'], 0]);
    expect(pageState.peek(ANY_HANDOVER)).toEqual({});
    expect(overlays.inform).toHaveBeenCalledOnce();
  });
});
