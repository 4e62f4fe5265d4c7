import { inject, Injectable } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { BrowserHistory } from '../../platform/browser-history';
import { StorageKeys } from '../constants/storage-keys';
import { roadStart } from '../page-state/needs-handover';
import { CredentialsService } from '../session/credentials.service';
import { storedJson } from '../storage/stored';

type Target = Parameters<NavController['navigateBack']>[0];
type Options = Parameters<NavController['navigateBack']>[1];

const addresses = storedJson<string[]>(StorageKeys.visitedPages);

/**
 * The kit opens the page before as if it were a new one: the browser's "back" would then lead to the page that was
 * just left. Here every way back is one in the browser's history, so that all of them agree: the page's own, the
 * browser's and the phone's.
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
  protected readonly record = this.#router.events.subscribe((event) => {
    if (event instanceof NavigationStart) this.#guard(event);
    if (event instanceof NavigationEnd) this.#arrive(event.urlAfterRedirects);
  });

  /** To the page before, whichever that is. Answers whether there was one. */
  override pop(): Promise<boolean> {
    const hasPageBefore = this.#history.entry.page > 0;
    if (hasPageBefore) this.#history.back();
    return Promise.resolve(hasPageBefore);
  }

  /** To where the address stands in the history, with what its entry keeps; or else in place of this page. */
  override async navigateBack(url: Target, options: Options = {}): Promise<boolean> {
    return super.navigateBack(url, { state: await this.#rewind(url), ...options, replaceUrl: true });
  }

  /** `replaceUrl` says that the road to here has ended. */
  override async navigateRoot(url: Target, options: Options = {}): Promise<boolean> {
    if (options.replaceUrl) await this.#rewind(url);
    return super.navigateRoot(url, options);
  }

  /**
   * Every outlet asks this before it shows another page. Of a step in the browser the kit only guesses the direction,
   * and to the router it is a replacement, for which the outlet drops the page that is left: on a step forward that
   * has to stay, to be found by the way back.
   */
  override consumeTransition(): ReturnType<NavController['consumeTransition']> {
    const transition = super.consumeTransition();
    const navigation = this.#router.currentNavigation();
    // The page that is left was the outer outlet's: a shell to which it returns would drop its own, and all below.
    if (navigation && navigation.id === this.#shownFor) navigation.extras.replaceUrl = false;
    this.#shownFor = navigation?.id;
    if (navigation?.trigger !== 'popstate' || transition.direction === 'root') return transition;
    const direction = this.#history.entry.page < this.#visited.length ? 'back' : 'forward';
    if (direction === 'forward') navigation.extras.replaceUrl = false;
    return { ...transition, direction, animation: direction };
  }

  /** What a member has opened stays in the history after the sign-out, and an address may hold a booking's code. */
  #guard({ restoredState, url }: NavigationStart): void {
    const opener = (restoredState as { member?: string } | null | undefined)?.member;
    // The members' own pages ask for a sign-in, and show each member what is theirs.
    if (opener && opener !== this.#credentials.credentials?.user_id && !url.startsWith('/members/'))
      void this.#router.navigateByUrl('/', { replaceUrl: true });
  }

  #arrive(url: string): void {
    const member = this.#credentials.credentials?.user_id;
    this.#history.replaceState({ ...(this.#history.getState() as object | null), member }, '', '');
    // A first page may stand behind others, of which a new tab knows nothing.
    this.#visited.length = this.#history.entry.page;
    this.#visited.push(pathOf(url));
    addresses.set(this.#visited, sessionStorage);
    if (this.#router.currentNavigation()?.extras.info === roadStart && this.#placeOf(url) >= 0)
      void this.navigateBack(url, { onSameUrlNavigation: 'reload' });
  }

  /** Before this page; -1 if the address doesn't stand there. */
  #placeOf(url: Target): number {
    const address = Array.isArray(url) ? this.#router.createUrlTree(url) : url;
    return this.#visited.slice(0, this.#history.entry.page).lastIndexOf(pathOf(address.toString()));
  }

  /** Unheard by the router, which goes there itself right after. Answers with what the entry keeps, if there is one. */
  async #rewind(url: Target): Promise<object | undefined> {
    const place = this.#placeOf(url);
    if (place < 0) return undefined;
    await this.#history.goTo(place);
    return this.#history.getState() as object;
  }
}

export function pathOf(url: string): string {
  return url.split(/[?#]/, 1)[0]!;
}
