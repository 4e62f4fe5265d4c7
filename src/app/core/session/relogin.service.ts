import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { RoutePaths } from '../constants/route-paths';
import { Overlays } from '../overlays/overlays.service';
import { PageStateService } from '../page-state/page-state.service';
import type { AuthCredentials } from './auth-credentials';
import { CredentialsService } from './credentials.service';
import { sessionStore } from './session-storage';
import { SignOut } from './sign-out.service';

/** For a member whose session has ended in the middle of something. No first page needs it. */
@Injectable({ providedIn: 'root' })
export class Relogin {
  readonly #credentials = inject(CredentialsService);
  readonly #signOut = inject(SignOut);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #router = inject(Router);
  /** Who was interrupted, and what gives them back what they had. */
  #interrupted?: { member: AuthCredentials; giveBack: () => void };

  /** Tells that the session can't be renewed, and leads back here after the next sign-in. */
  async ask(): Promise<void> {
    await this.#overlays.alert({
      header: 'Unauthorized',
      message: 'Please Relogin to continue',
      buttons: ['Relogin'],
    });
    const member = this.#credentials.credentials;
    const queryParams = { redirect: this.#router.url };
    this.#navigation.setDirection('root');
    await this.#signOut.leaveTo(this.#router.createUrlTree([RoutePaths.LOGIN_PATH], { queryParams }));
    // Not before: the page that was left has put its things in order. Who goes on as a guest must not find them.
    const giveBack = await this.#setAside();
    if (member) this.#interrupted = { member, giveBack };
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
    return true;
  }

  async #setAside(): Promise<() => void> {
    const pageState = this.#pageState;
    const signatureHotel = await firstValueFrom(pageState.getSignatureHotel);
    const { storage, storageReschedule, storageBooking, storageRegister } = pageState;
    const hotels = sessionStore.hotels.get();
    pageState.forget();
    sessionStore.hotels.remove();
    return () => {
      if (hotels) sessionStore.hotels.set(hotels);
      Object.assign(pageState, { storage, storageReschedule, storageBooking, storageRegister });
      pageState.changeSignatureHotel(signatureHotel);
    };
  }
}
