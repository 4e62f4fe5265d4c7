import { inject, Injectable, Injector } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Device } from '../../platform/device';
import { RoutePaths } from '../constants/route-paths';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';

/** Every way in which a session ends on this device. Whoever uses the app next finds nothing of the last traveller. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #injector = inject(Injector);
  readonly #isPhone = inject(Device).isPhone;
  readonly #overlays = inject(Overlays);

  /** What the airline refuses meanwhile is no news. */
  isAskingToRelogin = false;

  /** As the member wishes. */
  async member(next: string = RoutePaths.HOME_PUBLIC_PATH): Promise<void> {
    this.#authentication.logout();
    this.#forget();
    await this.#navigation.navigateRoot(next, { replaceUrl: true }).catch(() => false);
    // The page that was left has put its things in order.
    this.#pageState.forget();
  }

  /** After a refused session: nobody stays signed in, not even the guest account. */
  async everybody(): Promise<void> {
    const refusedGuest = this.#credentials.credentialsb2c;
    this.#overlays.closeAll();
    // The guards of the public home still see the guest session while they decide.
    await this.member();
    sessionStore.memberSince.remove();
    this.#credentials.setFamilyMember();
    // A guest session that was opened in the meantime is a good one.
    if (this.#credentials.credentialsb2c === refusedGuest) this.#credentials.setCredentialsB2c();
    // Browsers don't report it, and their first load does without what would.
    if (this.#isPhone)
      void import('../analytics/analytics.service').then(({ Analytics }) =>
        this.#injector.get(Analytics).signOut(),
      );
  }

  /** Tells a member, once for all that was refused, that the session can't be renewed. */
  async askToRelogin(): Promise<void> {
    if (this.isAskingToRelogin) return;
    this.isAskingToRelogin = true;
    try {
      await this.#overlays.alert({
        header: 'Unauthorized',
        message: 'Please Relogin to continue',
        buttons: ['Relogin'],
      });
      await this.everybody();
    } finally {
      this.isAskingToRelogin = false;
    }
  }

  #forget(): void {
    this.#pageState.forget();
    sessionStorage.clear();
    sessionStore.hotels.remove();
  }
}
