/*
 * Runs the tab shell with the real router and Ionic's outlet, around empty pages that note when
 * they are entered and left. Most tests move with `go`, which waits until the new page has been
 * entered, and then look at the tabs, the bar or the noted events. The pages reach the tests
 * through two variables of this module, because the router creates them and the tests never hold
 * one. Bar and menu react with a delay, so many checks wait first.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { ActivatedRoute, provideRouter, Router, RouteReuseStrategy, type Routes } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { provideTranslateService } from '@ngx-translate/core';
import { moment } from '../../../testing/moment';
import { publicTabs, TABS } from './tabs';
import { RouteReuseByConfigStrategy } from '../../core/routing/route-reuse';
import { underMenu } from '../more/under-menu';
import { TabsService } from './tabs.service';
import { ShellComponent } from './shell.component';

let events: string[];
/**
 * `go` puts the resolver of its promise here. Until then it does nothing, so that a page can also
 * be entered without `go`.
 */
let entered = () => {};

@Component({ template: '' })
class Page {
  /**
   * Only the part of the address that the page's own route has matched: 'bookcustomer' for
   * '/public/bookcustomer'.
   */
  readonly #name = inject(ActivatedRoute).snapshot.url.join('/');

  ionViewWillEnter(): void {
    events.push(`enter ${this.#name}`);
    // Comes after the event is noted, so that the list is complete when `go` continues.
    entered();
  }
  ionViewWillLeave(): void {
    events.push(`leave ${this.#name}`);
  }
}

/**
 * The wildcards give every address a page. The inbox has a route of its own, so going there from
 * another tab page changes the route and not just the address.
 */
const routes: Routes = [
  {
    path: 'public',
    component: ShellComponent,
    providers: [{ provide: TABS, useValue: publicTabs }],
    children: [
      { path: 'inbox', component: Page },
      { path: '**', component: Page },
    ],
  },
  { path: '**', component: Page },
];

/**
 * Ionic's outlet calls the `ionView` methods of its pages, which Angular's own doesn't.
 */
@Component({ imports: [IonRouterOutlet], template: '<ion-router-outlet />' })
class Root {}

describe('The tab shell', () => {
  beforeEach(() => {
    events = [];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideRouter(routes),
        provideTranslateService(),
        { provide: RouteReuseStrategy, useClass: RouteReuseByConfigStrategy },
      ],
    });
    // Must exist before the first navigation. Without an outlet no page would be entered, and `go`
    // would wait forever.
    TestBed.createComponent(Root);
  });

  /** Goes to another page, and waits until Ionic has entered it and the shell has closed its menu. */
  async function go(url: string, info?: unknown): Promise<void> {
    // Made before navigating, since the page may be entered while the navigation is still going
    // on.
    const shown = new Promise<void>((resolve) => (entered = resolve));
    await TestBed.inject(Router).navigateByUrl(url, { info });
    await shown;
    await moment();
  }

  // No translations are loaded, so the tabs show the keys of their texts and are found by them.
  const tab = (name: string) =>
    [...document.querySelectorAll<HTMLElement>('[role=tab]')].find((tab) => tab.textContent.includes(name))!;
  const bar = () => document.querySelector<HTMLElement>('ion-tab-bar')!;

  // The root outlet holds the shell and not the page inside it. The page hears of leaving and
  // coming back only if the shell passes it on.
  it('tells its page when the traveller leaves for a page outside and comes back', async () => {
    await go('/public/bookcustomer');
    await go('/outside');
    await go('/public/bookcustomer');
    expect(events).toEqual([
      'enter bookcustomer',
      'leave bookcustomer',
      'enter outside',
      'leave outside',
      'enter bookcustomer',
    ]);
  });

  // The shell comes back with another page than it was left with. A second 'enter bookcustomer'
  // would mean that the old page was told first.
  it('tells nothing to the page before when the traveller comes back to another one', async () => {
    await go('/public/bookcustomer');
    await go('/outside');
    await go('/public/inbox');
    expect(events.filter((event) => event.startsWith('enter'))).toEqual([
      'enter bookcustomer',
      'enter outside',
      'enter inbox',
    ]);
  });

  // An undefined `current` means that no tab is marked. The last two cases differ in their
  // capitals, which count, and the slash in the query doesn't hide the page's name.
  it.each([
    { url: '/public/bookcustomer?TypePage=1', current: 'tabs.title.home', hidden: false },
    { url: '/public/homequickbook', current: 'tabs.title.home', hidden: false },
    { url: '/public/flight-credit', current: 'tabs.title.activity', hidden: false },
    { url: '/public/flight', current: 'tabs.title.activity', hidden: false },
    { url: '/public/book/payment', current: undefined, hidden: true },
    { url: '/public/x/managePaymentDetail?a=/b', current: undefined, hidden: true },
    { url: '/public/x/managepaymentdetail', current: undefined, hidden: false },
  ])('$url', async ({ url, current, hidden }) => {
    await go(url);
    expect(document.querySelector('[aria-selected=true]')?.textContent.trim()).toBe(current);
    // The bar follows half a second late. Without this wait, the cases that expect it to stay
    // would pass before it could have gone.
    await new Promise((resolve) => setTimeout(resolve, 500));
    await vi.waitFor(() => expect(bar().hidden).toBe(hidden));
  });

  // The login page hides the bar and is opened at 0 ms, the inbox shows it again and is opened at
  // 300. So the bar goes at 500 and returns at 800. The steps look at 499, 500, 799 and 800.
  it('lets the bar follow half a second after each page, in their order', async () => {
    const { hidden } = TestBed.inject(TabsService);
    // Set before the first page, so that the bar's delay runs on this clock. `setTimeout` stays
    // real and isn't held up by it.
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
    onTestFinished(() => void vi.useRealTimers());
    await go('/public/login');
    vi.advanceTimersByTime(300);
    await go('/public/inbox');
    // Moves the clock first, then reads the signal.
    const seen = [199, 1, 299, 1].map((time) => (vi.advanceTimersByTime(time), hidden()));
    expect(seen).toEqual([false, true, true, false]);
  });

  // Both cases open the same page. Only the `info` of the navigation tells whether the menu stays
  // marked or gives way to the page's own tab.
  it.each([
    { by: 'the menu itself', info: underMenu, current: 'tabs.title.more' },
    { by: 'anything else', info: undefined, current: 'tabs.title.home' },
  ])('marks $current when $by opens a page under the More menu', async ({ info, current }) => {
    await go('/public/inbox');
    tab('tabs.title.more').click();
    const marked = () => document.querySelector('[aria-selected=true]');
    await vi.waitUntil(marked);
    await go('/public/bookcustomer', info);
    await vi.waitFor(() => expect(marked()).toBe(tab(current)));
  });

  // Navigates without `go`, so the menu is opened while Ionic may still be bringing in the page.
  // The 300 ms give a late arrival time to close it by mistake.
  it('keeps the More menu open when the page under it was only slow to arrive', async () => {
    await TestBed.inject(Router).navigateByUrl('/public/inbox');
    tab('tabs.title.more').click();
    await vi.waitUntil(() => tab('tabs.title.more').matches('[aria-selected=true]'));
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(tab('tabs.title.more').matches('[aria-selected=true]')).toBe(true);
  });

  // The page is chosen right after the click, without waiting for the menu. The pause afterwards
  // lets a menu that arrives late show itself.
  it('opens no More menu over a page that was chosen while it was being fetched', async () => {
    await go('/public/inbox');
    tab('tabs.title.more').click();
    await go('/public/bookcustomer');
    await new Promise((resolve) => setTimeout(resolve, 300));
    expect(document.querySelector('app-more-menus')).toBeNull();
  });

  // Settings and menu each take one step in the history. The address is the inbox's at the end, so
  // neither step back has left the page.
  it("goes back from the More menu's settings to its services, and from there to the page", async () => {
    // The other tests have left their menus open in the same window.
    history.replaceState(null, '');
    await go('/public/inbox');
    tab('tabs.title.more').click();
    const settings = await vi.waitUntil(() =>
      [...document.querySelectorAll<HTMLElement>('app-more-menus button')].find(({ textContent }) =>
        textContent.includes('Settings'),
      ),
    );
    settings.click();
    await vi.waitUntil(() => document.querySelector('app-language-selector'));
    history.back();
    await vi.waitUntil(() => !document.querySelector('app-language-selector'));
    expect(tab('tabs.title.more').ariaSelected).toBe('true');
    // Lets the first step back settle before the next one.
    await moment();
    history.back();
    await vi.waitUntil(() => !document.querySelector('app-more-menus'));
    expect(TestBed.inject(Router).url).toBe('/public/inbox');
  });

  // Opens the menu within the half second before the login page hides the bar. The service then
  // does report it as hidden, but the open menu must win.
  it('keeps the bar under a More menu that was opened just before the bar would go', async () => {
    await go('/public/login');
    tab('tabs.title.more').click();
    await vi.waitUntil(() => tab('tabs.title.more').matches('[aria-selected=true]'));
    await vi.waitUntil(TestBed.inject(TabsService).hidden);
    // Renders the change of the signal. Otherwise the check could see the bar as it was before.
    TestBed.tick();
    expect(bar().hidden).toBe(false);
  });

  // The account tab has to carry the `redirect` of the current address over to the sign-in.
  it('keeps the page that a guest wanted to see on the way to the sign-in', async () => {
    await go('/public/login');
    // Both addresses match the same wildcard route, so a new page isn't sure to be entered, and
    // `go` might wait in vain.
    await TestBed.inject(Router).navigateByUrl('/public/bookcustomer?redirect=%2Fmembers%2Faccount');
    tab('tabs.title.account').click();
    await vi.waitFor(() =>
      expect(TestBed.inject(Router).url).toBe('/public/login?redirect=%2Fmembers%2Faccount'),
    );
  });
});
