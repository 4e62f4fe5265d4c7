import { inject, Injectable, Injector } from '@angular/core';
import { type ActivatedRouteSnapshot, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { Device } from '../../platform/device';
import { RoutePaths } from '../constants/route-paths';
import { OneAtATime } from '../one-at-a-time';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import { type Outcome, PaymentAtWork } from '../payment-at-work';
import { AuthenticationService } from './authentication.service';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';

/** Ends sessions on this device. Whoever uses the app next must find nothing of the last traveller. */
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

  /** Ends a refused session, once for all refused requests. */
  readonly ending = new OneAtATime();
  /** True while a refused session is being ended. Further refusals aren't reported then. */
  readonly isUnderWay = this.ending.isRunning;

  /** Signs the member out and goes to `next`, or else to the public home. */
  async signOutMember(next?: string): Promise<void> {
    if (this.#payment.ended) await this.#payment.ended.finally(this.#overlays.cover());
    void this.removeMember();
    // `next` may be this page, which still shows the member. Reloading the home would only open a session.
    const options = { replaceUrl: true, onSameUrlNavigation: next ? 'reload' : 'ignore' } as const;
    await this.#navigation.navigateRoot(next ?? RoutePaths.HOME_PUBLIC_PATH, options);
    // Again, because the page that was left may have written to the page state.
    this.#pageState.forget();
  }

  /** After a refused session: nobody stays signed in, not even the guest account. */
  async endAllSessions(): Promise<void> {
    await this.ending.run(() => this.end());
  }

  /** Removes the member and their data, but not a guest's session. Doesn't navigate. */
  async removeMember(): Promise<void> {
    // Not for a guest: another tab may have signed a member in, whose stored data must stay.
    if (this.#credentials.isAuthenticated()) this.#authentication.logout();
    this.#pageState.forget();
    sessionStorage.clear();
    sessionStore.hotels.remove();
    // Ends the member's push messages on a phone. In a browser, only the sign-in of another member does.
    if (!this.#isPhone) return;
    const { Analytics } = await import('../analytics/analytics.service');
    this.#injector.get(Analytics).signOut();
  }

  /** Signs everybody out, and leads to what the current page has booked, or else to the public home. */
  async end(): Promise<void> {
    // Without a session, nothing is left to end, and the page must not be loaded again for ever.
    if (!this.#credentials.activeCredentials) return;
    const refusedGuest = this.#credentials.credentialsb2c;
    const isMember = this.#credentials.isAuthenticated();
    void this.#overlays.closeAll();
    const outcome = outcomeOf(this.#router.routerState.snapshot.root);
    if (this.#payment.ended) await this.#payment.ended;
    // Before the guest session is removed: without one, the guards of the public home would open another.
    await this.signOutMember(outcome?.(isMember));
    // A guest session that was opened in the meantime is a good one.
    if (this.#credentials.credentialsb2c === refusedGuest) this.#credentials.setCredentialsB2c();
  }
}

/** The `outcome` in the data of the innermost route, set for pages that book something. */
function outcomeOf({ firstChild, data }: ActivatedRouteSnapshot): Outcome | undefined {
  return firstChild ? outcomeOf(firstChild) : (data['outcome'] as Outcome | undefined);
}
