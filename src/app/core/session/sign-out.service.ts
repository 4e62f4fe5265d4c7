import { inject, Injectable, Injector } from '@angular/core';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Device } from '../../platform/device';
import { RoutePaths } from '../constants/route-paths';
import { OneAtATime } from '../one-at-a-time';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { type Outcome, PaymentAtWork } from './payment-at-work';
import { sessionStore } from './session-storage';

/** Every way in which a session ends on this device. Whoever uses the app next finds nothing of the last traveller. */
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
  readonly #payment = inject(PaymentAtWork);

  readonly #ending = new OneAtATime();
  /** A session that the airline has refused is about to end: what it refuses meanwhile is no news. */
  readonly isUnderWay = this.#ending.isRunning;

  /** As the member wishes: to the public home, unless `next` is given. */
  async member(next?: string): Promise<void> {
    if (this.#payment.end) await this.#payment.end.finally(this.#overlays.cover());
    this.forget();
    // An itinerary that leads to itself is the former member's until then. The home would ask for a session again.
    const options = { replaceUrl: true, onSameUrlNavigation: next ? 'reload' : 'ignore' } as const;
    await this.#navigation.navigateRoot(next ?? RoutePaths.HOME_PUBLIC_PATH, options).catch(() => false);
    // The page that was left has put its things in order.
    this.#pageState.forget();
  }

  /** After a refused session: nobody stays signed in, not even the guest account. */
  async everybody(): Promise<void> {
    await this.#ending.run(() => this.#end());
  }

  /** Tells a member, once for all that was refused, that the session can't be renewed with this token. */
  async askToRelogin(refused?: string): Promise<void> {
    // The member may have signed in again in another tab: that session can be renewed, and serves this one too.
    const isOver = () => this.#credentials.credentials?.refresh_token === refused;
    await this.#ending.run(async () => {
      if (!isOver()) return;
      await this.#overlays.alert({
        header: 'Unauthorized',
        message: 'Please Relogin to continue',
        buttons: ['Relogin'],
      });
      if (isOver()) await this.#end();
    });
  }

  /** Leaves the page as it is, and a guest's session. */
  forget(): void {
    // A guest may be here beside a member, who is signed in from another tab and stays so.
    if (this.#credentials.isAuthenticated()) this.#authentication.logout();
    this.#pageState.forget();
    sessionStorage.clear();
    sessionStore.hotels.remove();
    // Until then a phone gets the member's push messages. Browsers don't, and their first load does without this.
    if (this.#isPhone)
      void import('../analytics/analytics.service').then(({ Analytics }) =>
        this.#injector.get(Analytics).signOut(),
      );
  }

  async #end(): Promise<void> {
    const refusedGuest = this.#credentials.credentialsb2c;
    void this.#overlays.closeAll();
    const outcome = outcomeOf(this.#router.routerState.snapshot.root);
    if (this.#payment.end) await this.#payment.end;
    // The guards of the public home still see the guest session while they decide.
    await this.member(outcome?.());
    // A guest session that was opened in the meantime is a good one.
    if (this.#credentials.credentialsb2c === refusedGuest) this.#credentials.setCredentialsB2c();
  }
}

/** A page that books says in its route's data where that is seen. */
function outcomeOf({ firstChild, data }: ActivatedRouteSnapshot): Outcome | undefined {
  return firstChild ? outcomeOf(firstChild) : (data['outcome'] as Outcome | undefined);
}
