import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BrowserHistory } from '../../platform/browser-history';
import { roadStart } from '../page-state/needs-handover';
import { pathOf } from '../path-of';
import { CredentialsService } from '../session/credentials.service';
import { storedJson } from '../storage/stored';

type Target = Parameters<NavController['navigateBack']>[0];
type Options = Parameters<NavController['navigateBack']>[1];

const addresses = storedJson<string[]>('visitedPages');

/**
 * Goes back by stepping back in the browser's history, so that the page's own back button, the browser's and
 * the phone's all agree. Ionic's `NavController` would open the earlier page as a new entry, and the
 * browser's "back" would then lead to the page that was just left.
 */
@Injectable()
export class TrueHistory extends NavController {
  readonly #router = inject(Router);
  readonly #history = inject(BrowserHistory);
  readonly #credentials = inject(CredentialsService);
  /** Paths by their place in the history. Kept with the tab, which outlives a reload. */
  readonly #visited = addresses.get() ?? [];
  /** The navigation for which an outlet has last shown another page. */
  #shownFor?: number;
  /** The member, if any, who was signed in when an outlet last showed another page. */
  #member?: string;
  protected readonly record = this.#router.events.subscribe((event) => {
    if (event instanceof NavigationStart) this.#guard(event);
    if (event instanceof NavigationEnd) this.#arrive(event.urlAfterRedirects);
  });

  /** Goes to the previous page. Resolves to false if there is none. */
  override pop(): Promise<boolean> {
    const hasPageBefore = this.#history.entry.page > 0;
    if (hasPageBefore) this.#history.back();
    return Promise.resolve(hasPageBefore);
  }

  /** Steps back to the address and its state if it is in the history. If not, it replaces this page. */
  override async navigateBack(url: Target, options: Options = {}): Promise<boolean> {
    return super.navigateBack(url, { state: await this.#rewind(url), ...options, replaceUrl: true });
  }

  /** With `replaceUrl`, steps back to the address first if it is in the history. */
  override async navigateRoot(url: Target, options: Options = {}): Promise<boolean> {
    if (options.replaceUrl) await this.#rewind(url);
    return super.navigateRoot(url, options);
  }

  /**
   * Every outlet calls this before it shows another page. Ionic only guesses the direction of a step in the
   * browser's history. The router treats the step as a replacement, for which the outlet destroys the page
   * that is left. After a step forward, that page must stay for the way back.
   */
  override consumeTransition(): ReturnType<NavController['consumeTransition']> {
    const transition = super.consumeTransition();
    const navigation = this.#router.currentNavigation();
    // The outer outlet has already dropped the page that is left. The shell's outlet must not drop one, too.
    if (navigation && navigation.id === this.#shownFor) navigation.extras.replaceUrl = false;
    this.#shownFor = navigation?.id;
    const opener = this.#member;
    this.#member = this.#credentials.credentials?.user_id;
    // Drops the pages from before a sign-in or a sign-out, which Ionic would show again on the way back.
    if (opener !== this.#member) return { ...transition, direction: 'root' };
    if (navigation?.trigger !== 'popstate' || transition.direction === 'root') return transition;
    const direction = this.#history.entry.page < this.#visited.length ? 'back' : 'forward';
    if (direction === 'forward') navigation.extras.replaceUrl = false;
    return { ...transition, direction, animation: direction };
  }

  /** Leads away from a former member's pages, whose addresses in the history may contain booking codes. */
  #guard({ restoredState, url }: NavigationStart): void {
    const opener = (restoredState as { member?: string } | null | undefined)?.member;
    // Pages below "/members/" are safe: they require a sign-in, and show only the current member's data.
    if (opener && opener !== this.#credentials.credentials?.user_id && !url.startsWith('/members/'))
      void this.#router.navigateByUrl('/', { replaceUrl: true });
  }

  #arrive(url: string): void {
    const member = this.#credentials.credentials?.user_id;
    this.#history.replaceState({ ...(this.#history.getState() as object | null), member }, '', '');
    // Drops the pages ahead. Adds empty places if the list was lost, as after a sign-out in another tab.
    this.#visited.length = this.#history.entry.page;
    this.#visited.push(pathOf(url));
    addresses.set(this.#visited, sessionStorage);
    if (this.#router.currentNavigation()?.extras.info === roadStart && this.#placeOf(url) >= 0)
      void this.navigateBack(url, { onSameUrlNavigation: 'reload' });
  }

  /** The last place of the address in the history before this page, or -1. */
  #placeOf(url: Target): number {
    const address = Array.isArray(url) ? this.#router.createUrlTree(url) : url;
    return this.#visited.slice(0, this.#history.entry.page).lastIndexOf(pathOf(address.toString()));
  }

  /** Steps back to the address and resolves to its state. The router isn't told: it goes there next. */
  async #rewind(url: Target): Promise<object | undefined> {
    const place = this.#placeOf(url);
    if (place < 0) return undefined;
    await this.#history.goTo(place);
    return this.#history.getState() as object;
  }
}
