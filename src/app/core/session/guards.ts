import { inject } from '@angular/core';
import { type CanActivateFn, type Params, RedirectCommand, Router, type UrlTree } from '@angular/router';
import { finalize } from 'rxjs';
import { RoutePaths } from '../constants/route-paths';
import { Logger } from '../log/logger';
import { somethingBad } from '../overlays/messages';
import { Overlays } from '../overlays/overlays.service';
import { pathOf } from '../path-of';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { isOutage, isStale } from './session-age';
import { firstLoad, sessionStore } from './session-storage';
import { SignOut } from './sign-out.service';

const { HOME_MEMBER_PATH, HOME_PUBLIC_PATH, WELCOME_PATH } = RoutePaths;

/** Members only. Guests go to the public home, which keeps the address for after the sign-in. */
export const AuthenticationGuard: CanActivateFn = (_route, { url }) => {
  const context = new GuardContext('AuthenticationGuard');
  if (context.isFirst) return context.welcome(url);
  if (!context.isMember) return context.refuse(url);
  context.log.info('Authenticated');
  return true;
};

/** Pages of guests, which open at once while a guest session is being opened or renewed. */
export const AuthenticationB2cGuard: CanActivateFn = (_route, { url }) => {
  const context = new GuardContext('AuthenticationB2cGuard');
  // By the address, which stays the same however the routes are nested.
  const [, area] = url.split(/[/?#;]/);
  if (area === 'benefit') return context.turnAway();
  if (area === 'tracking') return context.track();
  if (context.isFirst) return context.welcome(url);
  if (context.isMember) {
    context.log.debug('authenticated user');
    return context.redirect(HOME_MEMBER_PATH);
  }
  if (!context.hasYoungGuest) context.signGuestIn(url);
  return true;
};

/** Pages that members and guests share, and that need a valid session from the start: waits for a guest's. */
export const AuthenticationCommonGuard: CanActivateFn = async (_route, { url }) => {
  const context = new GuardContext('AuthenticationCommonGuard');
  if (context.isFirst) return context.welcome(url);
  return context.isMember || (await context.ensureGuest()) || context.refuse(url);
};

/**
 * Pages that links from outside open. They never wait, and stay if no guest session can be opened: a booking can
 * be read without one, and each request that needs one tries again.
 */
export const AuthenticationItinGuard: CanActivateFn = () => {
  const context = new GuardContext('AuthenticationItinGuard');
  if (!context.hasGuest) context.openGuest();
  return true;
};

/** The state and the actions that the guards share. */
class GuardContext {
  readonly #credentials = inject(CredentialsService);
  readonly #authentication = inject(AuthenticationService);
  readonly #overlays = inject(Overlays);
  readonly #router = inject(Router);
  readonly #signOut = inject(SignOut);
  readonly log: Logger;

  readonly isFirst = firstLoad.get() === undefined;
  readonly isMember = this.#credentials.isAuthenticated();
  readonly hasGuest = this.#credentials.isB2CAuthenticated();
  readonly hasYoungGuest = this.hasGuest && !isStale(sessionStore.guestSince.get());

  constructor(guard: string) {
    this.log = new Logger(guard);
  }

  /** Redirects to the welcome page, which leads on to the address that was wanted. */
  welcome(redirect: string): RedirectCommand | UrlTree {
    this.log.debug('Redirecting to welcome page...');
    return this.redirect(WELCOME_PATH, { redirect });
  }

  /** Opens a guest session unless there is a young one. Resolves to whether there is one that can be used. */
  async ensureGuest(): Promise<boolean> {
    if (this.hasYoungGuest) return true;
    // There may be no page to look at yet.
    const uncover = this.#overlays.cover('Please wait...', 2000);
    return this.#authentication.refreshB2C().finally(uncover);
  }

  /** Redirects to the public home, with the address that was wanted. */
  refuse(redirect: string): RedirectCommand | UrlTree {
    this.log.debug('Not authenticated, redirecting and adding redirect url...');
    return this.redirect(HOME_PUBLIC_PATH, { redirect });
  }

  /** Redirects so that "back" leads to the page from which the refused one was opened, such as a booking. */
  redirect(path: string, queryParams: Params = {}): RedirectCommand | UrlTree {
    const address = this.#router.createUrlTree([path], { queryParams });
    // A page that is open already gets no second entry in the history.
    return pathOf(this.#router.url) === path ? new RedirectCommand(address, { replaceUrl: true }) : address;
  }

  /** Opens a guest session behind a page that works without one. */
  openGuest(): void {
    if (!this.isMember) void this.#authentication.refreshB2C();
  }

  /** Opens a guest session behind the page at `url`. If this fails, leads home, unless that page was left. */
  signGuestIn(url: string): void {
    // Joins a sign-in that is under way, without a second cover.
    const { isSigningGuestIn } = this.#authentication;
    const uncover = isSigningGuestIn ? () => {} : this.#overlays.cover('Please wait...', 2000);
    this.#authentication
      .loginB2c()
      .pipe(finalize(uncover))
      .subscribe({
        next: () => this.log.debug('login to b2c'),
        error: (failure) => {
          if (this.hasGuest && isOutage(failure)) return;
          const navigation = this.#router.currentNavigation();
          const { extractedUrl, finalUrl = extractedUrl, trigger, extras } = navigation ?? {};
          // Another page may be open by now. If it needs the session, its own guard has joined this sign-in.
          if (String(finalUrl ?? this.#router.url) !== url) return;
          this.log.debug('error auth b2c, redirecting to home customer...');
          void this.#overlays.inform(somethingBad);
          // A navigation from the home to itself would run its guard again, and so on for ever.
          if (url.startsWith(HOME_PUBLIC_PATH)) return;
          // While the page is loading, the current entry may still be that of the page before.
          const replaceUrl = trigger !== 'imperative' || extras?.replaceUrl;
          void this.#router.navigateByUrl(HOME_PUBLIC_PATH, { replaceUrl });
        },
      });
  }

  /** For pages that no longer exist: ends all sessions and goes to the public home. */
  turnAway(): RedirectCommand | UrlTree {
    firstLoad.set('true');
    void this.#signOut.removeMember();
    this.#authentication.logoutB2c();
    void this.#overlays.inform(somethingBad);
    return this.redirect(HOME_PUBLIC_PATH);
  }

  /**
   * For shared tracking links, which open at once, even before the welcome page was ever shown. A guest
   * session is opened in the background.
   */
  track(): true {
    firstLoad.set('true');
    this.openGuest();
    this.log.debug(this.isMember ? 'authenticated user' : 'refresh b2c');
    return true;
  }
}
