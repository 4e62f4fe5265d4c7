/*
 * Walks through a real router, Ionic outlets and the browser's own history, and checks that
 * `TrueHistory` keeps the address, the history and the pages in the outlet in step. A test calls
 * `start` for a fresh application, opens pages with `walk`, and then returns by the browser or by
 * `navigateBack`. What "back" reaches next shows whether an entry was reused or added.
 * `hasHandover` and `mayLeave` steer the guards of "/list", "/detail" and "/payment" while a test
 * runs. The visited paths lie in `sessionStorage`, so they outlive the application but not the
 * test.
 */
import { PlatformLocation } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationEnd, provideRouter, Router, withRouterConfig } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, firstValueFrom } from 'rxjs';
import { moment } from '../../../testing/moment';
import { BrowserHistory } from '../../platform/browser-history';
import { OutsideLink } from '../outside-link';
import { toRoadStart } from '../page-state/needs-handover';
import type { AuthCredentials } from '../session/auth-credentials';
import { CredentialsService } from '../session/credentials.service';
import { injectEntryState } from './entry-state';
import { InnerPages } from './inner-pages';
import { TrueHistory } from './true-history';

@Component({ template: '' })
class Page {}

@Component({ imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
class Outlet {}

/**
 * What the guard answers when a step of the road is entered. False sends the traveller to
 * "/search", and a promise keeps the navigation waiting until it is resolved.
 */
let hasHandover: boolean | Promise<boolean>;
let mayLeave: boolean;

/**
 * Resets both switches before the routes are built. The guards read them at each navigation, so a
 * test can change them at any time after this call.
 */
function start() {
  hasHandover = mayLeave = true;
  const handover = () => hasHandover || toRoadStart(inject(Router).parseUrl('/search'));
  const step = { component: Page, canActivate: [handover], canDeactivate: [() => mayLeave] };
  TestBed.configureTestingModule({
    providers: [
      // The one that `TestBed` provides isn't the browser's history.
      { provide: PlatformLocation, useExisting: BrowserHistory },
      { provide: NavController, useClass: TrueHistory },
      provideRouter(
        [
          ...['home', 'search', 'trip', ''].map((path) => ({
            path,
            component: Page,
          })),
          ...['list', 'detail', 'payment'].map((path) => ({ path, ...step })),
          {
            path: 'members',
            component: Outlet,
            children: ['book', 'flights', 'summary'].map((path) => ({ path, component: Page })),
          },
        ],
        withRouterConfig({ canceledNavigationResolution: 'computed' }),
      ),
    ],
  });
  const router = TestBed.inject(Router);
  const pages = TestBed.inject(NavController);
  // The router's first navigation would do this, but none is started here. Without it the router
  // wouldn't hear of steps in the browser's history.
  router.setUpLocationChangeListener();
  const arrival = () => firstValueFrom(router.events.pipe(filter((event) => event instanceof NavigationEnd)));
  const back = async () => {
    // Listens before the step is taken, since an arrival that has already happened isn't repeated.
    // The pause after it lets a second navigation finish, such as the one that `TrueHistory`
    // starts on arrival at the start of a road.
    const arrived = arrival();
    history.back();
    await arrived;
    await moment();
    return location.pathname;
  };
  return { pages, back, router };
}

async function walk(pages: NavController, ...addresses: string[]): Promise<void> {
  // One after the other, because a navigation that starts while another is under way cancels it.
  for (const address of addresses) await pages.navigateForward(address);
}

/** Opens a view without an address over the page. */
const fill = () =>
  void TestBed.inject(InnerPages).during(
    () => new Promise(() => {}),
    () => {},
  );

const signIn = (user_id?: string) =>
  TestBed.inject(CredentialsService).setCredentials(user_id ? ({ user_id } as AuthCredentials) : undefined);

beforeEach(() => sessionStorage.clear());

it('goes back where the page stands, and not to a copy of it', async () => {
  const { pages, back } = start();
  await walk(pages, '/home', '/search', '/list', '/detail');
  // The place is looked up by path alone, so "/search" is found although the query differs. The
  // entry is then replaced by the address with its query, and the one before it is still "/home".
  await pages.navigateBack('/search?from=CGK');
  expect(location.pathname + location.search).toBe('/search?from=CGK');
  expect(await back()).toBe('/home');
});

it('stays on the page to which the browser returns before the one behind it has opened', async () => {
  const { pages, router } = start();
  await walk(pages, '/home', '/list', '/detail');
  let open = (_isReady: boolean) => {};
  // The step back to "/list" now waits at its guard while the browser already shows that address.
  // The step forward to "/detail" comes before the answer, which must then no longer open "/list".
  hasHandover = new Promise((resolve) => (open = resolve));
  for (const step of [-1, 1]) {
    history.go(step);
    await moment();
  }
  open(true);
  await moment();
  expect([location.pathname, router.url]).toEqual(['/detail', '/detail']);
});

it('finds what an entry keeps on the way back, unless told otherwise', async () => {
  const { pages } = start();
  const { read, take } = TestBed.runInInjectionContext(() =>
    injectEntryState<{ mode: string; ask: boolean }>(),
  );
  await walk(pages, '/home');
  await pages.navigateForward('/search', { state: { mode: 'miles', ask: true } });
  // `take` also removes the value from the entry, which is why `ask` is missing after the return
  // while `mode` is still there.
  expect(take('ask')).toBe(true);
  await walk(pages, '/list', '/detail');
  expect(read().mode).toBeUndefined();
  await pages.navigateBack('/search');
  expect([read().mode, read().ask]).toEqual(['miles', undefined]);
  await walk(pages, '/list');
  // A state given by the caller comes after the kept one in `navigateBack` and replaces it as a
  // whole.
  await pages.navigateBack('/search', { state: { mode: 'festival' } });
  expect(read().mode).toBe('festival');
  // "/trip" isn't in the history, so it replaces the current entry and must not get its state.
  await pages.navigateBack('/trip');
  expect(read().mode).toBeUndefined();
});

it('goes back past what had filled the pages on the way, and the page itself', async () => {
  const { pages, back } = start();
  await walk(pages, '/home', '/search');
  fill();
  await walk(pages, '/list');
  fill();
  fill();
  await walk(pages, '/detail');
  // The views over "/search" and "/list" have no path in the list of visited pages. The way back
  // must pass them all, and the second check shows that none is left between "/search" and
  // "/home".
  await pages.navigateBack('/search');
  expect(location.pathname).toBe('/search');
  expect(await back()).toBe('/home');
});

it('leaves a page by one step back when a reload has taken what filled it', async () => {
  const { pages } = start();
  await walk(pages, '/home', '/search');
  fill();
  // Stands for a reload: the services and the open view are gone, while the browser's history and
  // `sessionStorage` remain.
  TestBed.resetTestingModule();
  const { back, router } = start();
  // A reloaded page starts on the entry it already has, so this navigation must not add one.
  await router.navigateByUrl('/search', { replaceUrl: true });
  expect(await back()).toBe('/home');
});

it.each(['before the step back that closes it', 'as that step closes it'])(
  'ends the way forward at a page that a sheet changes %s, and leaves it by one step more',
  async (when) => {
    const { pages, back } = start();
    const steps = TestBed.inject(BrowserHistory);
    await walk(pages, '/home', '/search', '/list');
    // Puts "/list" ahead of the current page, so that there is a way forward to end.
    await back();
    const change = () => steps.endHere();
    steps.cover(() => {
      if (when.startsWith('as')) queueMicrotask(change);
    });
    if (when.startsWith('before')) change();
    await moment();
    // The step back closes the sheet and stays on the page. The step forward must then find no
    // "/list".
    for (const step of [-1, 1]) {
      history.go(step);
      await moment();
      expect(location.pathname).toBe('/search');
    }
    expect(await back()).toBe('/home');
  },
);

it('takes the place of a page that was opened without the one before', async () => {
  const { pages, back } = start();
  await walk(pages, '/home', '/detail');
  await pages.navigateBack('/list');
  expect(await back()).toBe('/home');
});

it('leads from a step that has lost its hand-over to the one start of its road', async () => {
  const { pages, back } = start();
  await walk(pages, '/home', '/search', '/list', '/detail', '/trip');
  hasHandover = false;
  // "/detail" refuses, and its guard leads to "/search" in place of it. On arrival `TrueHistory`
  // finds the earlier "/search" and steps back to it. Without that step, the next "back" would
  // reach "/list" instead of "/home".
  expect(await back()).toBe('/search');
  expect(await back()).toBe('/home');
});

it('leads "back" from the start of a road to the page over which a link was opened', async () => {
  const { pages, back, router } = start();
  await walk(pages, '/search', '/trip');
  hasHandover = false;
  // The same redirect must not step back to the earlier "/search" here, since that would drop
  // "/trip", the page the traveller was on when the link came.
  await router.navigateByUrl('/detail', { info: new OutsideLink('/detail') });
  await moment();
  expect(location.pathname).toBe('/search');
  expect(await back()).toBe('/trip');
  expect(await back()).toBe('/search');
});

it('keeps the history when a page may not be left', async () => {
  const { pages, back, router } = start();
  await walk(pages, '/home', '/search');
  fill();
  await walk(pages, '/payment');
  mayLeave = false;
  // Not by `back`, which waits for an arrival: a refused navigation has none.
  history.back();
  await moment();
  expect([location.pathname, await pages.navigateBack('/home'), router.url]).toEqual([
    '/payment',
    false,
    '/payment',
  ]);
  // The router undoes a refused step by another step in the history, which takes effect later.
  // Hence the address is checked again.
  await moment();
  mayLeave = true;
  expect(location.pathname).toBe('/payment');
  expect(await back()).toBe('/search');
});

it('shows nobody else what a member had opened', async () => {
  const { pages, back } = start();
  signIn('sari');
  await walk(pages, '/home', '/trip?pnr=SARI01', '/search', '/list');
  signIn();
  // The entry of "/search" carries the member who opened it. Nobody is signed in now, so "/" takes
  // its place. The same happens to "/trip" for another member, while "/home" opens for its own.
  expect(await back()).toBe('/');
  signIn('budi');
  expect(await back()).toBe('/');
  signIn('sari');
  expect(await back()).toBe('/home');
});

it.each([
  ['a former member', 'sari', undefined],
  ['a guest who has signed in', undefined, 'sari'],
])('drops the pages of %s, which the way back would show again', async (_, before, after) => {
  const { pages, router } = start();
  const outlet = TestBed.createComponent(Outlet).nativeElement as HTMLElement;
  signIn(before);
  await walk(pages, '/members/flights', '/trip');
  // The first match is the shell of the member pages, which the outlet keeps in the document while
  // "/trip" covers it.
  const [members] = outlet.querySelectorAll('ng-component');
  expect(members!.isConnected).toBe(true);
  signIn(after);
  // The same page again, as after a refused session: no other is shown.
  await router.navigateByUrl('/trip', { onSameUrlNavigation: 'reload' });
  await walk(pages, '/home');
  // The next page shown after the change of member gets the direction "root", for which the outlet
  // drops the older ones. It does so after its transition, so this waits.
  await vi.waitFor(() => expect(members!.isConnected).toBe(false));
});

it('keeps the pages from which the browser steps forward', async () => {
  const { pages, back } = start();
  const outlet = TestBed.createComponent(Outlet).nativeElement as HTMLElement;
  await walk(pages, '/home', '/search', '/list', '/detail');
  const [home, search] = outlet.querySelectorAll('ng-component');
  for (const address of ['/list', '/search']) expect(await back()).toBe(address);
  for (const address of ['/list', '/detail']) {
    history.forward();
    await vi.waitFor(() => expect(location.pathname).toBe(address));
    // Gives the outlet time to destroy the page that is left. Checked at once, a page about to be
    // dropped would still be connected.
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  expect([home!.isConnected, search!.isConnected]).toEqual([true, true]);
});

it('keeps the pages of a shell below the one to which the browser returns from outside', async () => {
  const { pages, back } = start();
  const outlet = TestBed.createComponent(Outlet).nativeElement as HTMLElement;
  await walk(pages, '/members/book', '/members/flights', '/members/summary');
  // The nested selector skips the shell itself and finds the pages inside it, in the order in
  // which they were opened.
  const [, flights] = outlet.querySelectorAll('ng-component ng-component');
  await walk(pages, '/trip');
  // The first step makes two outlets show a page for one navigation: the outer one drops "/trip",
  // and the shell's must drop nothing. The second step then needs the page of "/members/flights"
  // that was kept.
  for (const address of ['/members/summary', '/members/flights']) {
    expect(await back()).toBe(address);
    await new Promise((resolve) => setTimeout(resolve, 500));
  }
  expect(flights!.isConnected).toBe(true);
});
