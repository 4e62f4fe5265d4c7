import { inject, Injectable, Injector } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Device } from '../../platform/device';
import { RoutePaths } from '../constants/route-paths';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';

/** Every way in which a session ends on this device. */
@Injectable({ providedIn: 'root' })
export class SignOut {
  readonly #authentication = inject(AuthenticationService);
  readonly #credentials = inject(CredentialsService);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #router = inject(Router);
  readonly #injector = inject(Injector);
  readonly #isPhone = inject(Device).isPhone;
  readonly #overlays = inject(Overlays);

  /** What the airline refuses meanwhile is no news. */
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
    await this.leaveTo(this.#router.parseUrl(RoutePaths.HOME_PUBLIC_PATH));
  }

  /** Signs everybody out, but keeps what the pages have left each other. */
  async leaveTo(next: UrlTree): Promise<void> {
    const refusedGuest = this.#credentials.credentialsb2c;
    this.#overlays.closeAll();
    this.#authentication.logout();
    // The guards of the public home still see the guest session while they decide.
    await this.#router.navigateByUrl(next, { replaceUrl: true }).catch(() => false);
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

  /** Whoever uses the app next finds no page of the last traveller, no trip half booked, nor who was to fly. */
  #forget(): void {
    this.#pageState.forget();
    sessionStorage.clear();
    sessionStore.hotels.remove();
    this.#navigation.setDirection('root');
  }
}
