import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../constants/route-paths';
import { Analytics } from '../analytics/analytics.service';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import type { AuthCredentials } from './auth-credentials';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';

/** Every way in which a session ends on this device. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #router = inject(Router);
  readonly #analytics = inject(Analytics);
  /** A member whose session has ended in the middle of something, and what gives it back to them. */
  #interrupted?: { member: AuthCredentials; giveBack: () => void };

  isAskingToRelogin = false;

  /** As the member wishes. Whoever uses the app next finds nothing of theirs. */
  member(next: string = RoutePaths.HOME_PUBLIC_PATH): Promise<boolean> {
    this.#authentication.logout();
    this.#forget();
    return this.#navigation.navigateRoot(next, { replaceUrl: true });
  }

  /** After a refused session: nobody stays signed in, not even the guest account. */
  async everybody(): Promise<void> {
    this.#forget();
    await this.#end(this.#router.parseUrl(RoutePaths.HOME_PUBLIC_PATH));
  }

  async #end(next: UrlTree): Promise<void> {
    const refusedGuest = this.#credentials.credentialsb2c;
    this.#authentication.logout();
    // The guards of the public home still see the guest session while they decide.
    await this.#router.navigateByUrl(next, { replaceUrl: true }).catch(() => false);
    sessionStore.memberSince.remove();
    this.#credentials.setFamilyMember();
    // A guest session that was opened in the meantime is a good one.
    if (this.#credentials.credentialsb2c === refusedGuest) this.#credentials.setCredentialsB2c();
    this.#analytics.signOut();
  }

  /** Tells a member whose session can't be renewed, once for all that was refused, and leads back here afterwards. */
  async relogin(): Promise<void> {
    if (this.isAskingToRelogin) return;
    this.isAskingToRelogin = true;
    await this.#overlays.alert({
      header: 'Unauthorized',
      message: 'Please Relogin to continue',
      buttons: ['Relogin'],
    });
    const member = this.#credentials.credentials;
    const queryParams = { redirect: this.#router.url };
    this.#navigation.setDirection('root');
    await this.#end(this.#router.createUrlTree([RoutePaths.LOGIN_PATH], { queryParams }));
    // Not before: the page that was left has put its things in order. Who goes on as a guest must not find them.
    const giveBack = this.#pageState.setAside();
    if (member) this.#interrupted = { member, giveBack };
    this.isAskingToRelogin = false;
  }

  /** Lets the same member go on where their session ended. Anybody else begins with empty hands. */
  resume({ user_id }: AuthCredentials): boolean {
    const interrupted = this.#interrupted;
    this.#interrupted = undefined;
    if (interrupted?.member.user_id !== user_id) {
      this.#pageState.forget();
      return false;
    }
    interrupted.giveBack();
    // Their booking goes on in the session in which it was begun.
    const { navitaire_token } = interrupted.member;
    if (this.#pageState.storage) this.#credentials.updateActive({ navitaire_token });
    return true;
  }

  /** Whoever uses the app next finds no page of the last traveller, no trip half booked, nor who was to fly. */
  #forget(): void {
    this.#pageState.forget();
    sessionStorage.clear();
    sessionStore.hotels.remove();
    this.#navigation.setDirection('root');
  }
}
