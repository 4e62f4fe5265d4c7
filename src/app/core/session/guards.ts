import { inject } from '@angular/core';
import { type CanActivateFn, type Params, RedirectCommand, Router, type UrlTree } from '@angular/router';
import { finalize } from 'rxjs';
import { RoutePaths } from '../constants/route-paths';
import { Logger } from '../log/logger';
import { somethingBad } from '../overlays/messages';
import { Overlays } from '../overlays/overlays.service';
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
    return context.home(HOME_MEMBER_PATH);
  }
  if (!context.hasYoungGuest) context.signGuestIn(url, { cover: true });
  return true;
};

/** Pages that members and guests share, and that need a valid session from the start: waits for a guest's. */
export const AuthenticationCommonGuard: CanActivateFn = async (_route, { url }) => {
  const context = new GuardContext('AuthenticationCommonGuard');
  if (context.isFirst) return context.welcome(url);
  return context.isMember || (await context.ensureGuest()) || context.refuse(url);
};

/** Pages that links from outside open. They never wait. */
export const AuthenticationItinGuard: CanActivateFn = (_route, { url }) => {
  const context = new GuardContext('AuthenticationItinGuard');
  if (!context.isMember && !context.hasGuest) context.signGuestIn(url);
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
    // A link that has started the app finds the welcome page open already.
    if (this.#router.url.startsWith(WELCOME_PATH)) return this.home(WELCOME_PATH, { redirect });
    return this.#router.createUrlTree([WELCOME_PATH], { queryParams: { redirect } });
  }

  /** Opens a guest session unless there is a young one. Resolves to whether there is one that can be used. */
  async ensureGuest(): Promise<boolean> {
    if (this.hasYoungGuest) return true;
    // There may be no page to look at yet.
    const uncover = this.#overlays.cover('Please wait...', 2000);
    return this.#authentication.refreshB2C().finally(uncover);
  }

  /** Redirects to the public home, with the address that was wanted. */
  refuse(redirect: string): RedirectCommand {
    this.log.debug('Not authenticated, redirecting and adding redirect url...');
    return this.home(HOME_PUBLIC_PATH, { redirect });
  }

  /** Redirects to a home or the welcome page, in place of the requested page. */
  home(path: string, queryParams: Params = {}): RedirectCommand {
    return new RedirectCommand(this.#router.createUrlTree([path], { queryParams }), { replaceUrl: true });
  }

  /**
   * Opens a guest session behind the page at `url`, unless that is under way. With a cover, the traveller sees
   * when it takes long or fails.
   */
  signGuestIn(url: string, { cover = false } = {}): void {
    if (this.#authentication.isSigningGuestIn) return;
    const uncover = cover ? this.#overlays.cover('Please wait...', 2000) : () => {};
    this.#authentication
      .loginB2c()
      .pipe(finalize(uncover))
      .subscribe({
        next: () => this.log.debug('login to b2c'),
        error: (failure) => {
          if (this.hasGuest && isOutage(failure)) return;
          this.log.debug('error auth b2c, redirecting to home customer...');
          if (cover) void this.#overlays.inform(somethingBad);
          // A navigation from the home to itself would run its guard again, and so on for ever.
          if (!url.startsWith(HOME_PUBLIC_PATH))
            void this.#router.navigateByUrl(HOME_PUBLIC_PATH, { replaceUrl: true });
        },
      });
  }

  /** For pages that no longer exist: ends all sessions and goes to the public home. */
  turnAway(): RedirectCommand {
    firstLoad.set('true');
    void this.#signOut.removeMember();
    this.#authentication.logoutB2c();
    void this.#overlays.inform(somethingBad);
    return this.home(HOME_PUBLIC_PATH);
  }

  /**
   * For shared tracking links, which open at once, even before the welcome page was ever shown. A guest
   * session is opened in the background.
   */
  track(): true {
    firstLoad.set('true');
    if (!this.isMember) void this.#authentication.refreshB2C();
    this.log.debug(this.isMember ? 'authenticated user' : 'refresh b2c');
    return true;
  }
}
