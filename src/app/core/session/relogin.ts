import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { BrowserHistory } from '../../platform/browser-history';
import { OutsideLink } from '../outside-link';
import { Overlays } from '../overlays/overlays.service';
import { storedText } from '../storage/stored';
import { CredentialsService } from './credentials.service';
import { PaymentAtWork } from './payment-at-work';
import { SignOut } from './sign-out.service';

/** Ends a member's session that can't be renewed. Fetched only then, to keep it out of the first load. */
@Injectable({ providedIn: 'root' })
export class Relogin {
  readonly #credentials = inject(CredentialsService);
  readonly #history = inject(BrowserHistory);
  readonly #overlays = inject(Overlays);
  readonly #payment = inject(PaymentAtWork);
  readonly #router = inject(Router);
  readonly #signOut = inject(SignOut);

  /**
   * Tells the member that their refresh token was refused. Not if a link has just led to a page that is open to
   * guests, since nobody needs to sign in for it. Either way, the link is then followed again, for a guest.
   */
  async ask(refused?: string): Promise<void> {
    // The member may have signed in again in another tab: that session can be renewed, and serves this one too.
    const isOver = () => this.#credentials.credentials?.refresh_token === refused;
    const isForGuests = () => isOpenToGuests(this.#linkToHere());
    if (!isOver()) return;
    if (!isForGuests()) {
      const answer = await this.#overlays.alert({
        header: 'Unauthorized',
        message: 'Please Relogin to continue',
        buttons: [{ text: 'Relogin', role: 'confirm' }],
      });
      // After "back", or a link to a members' page, the next refused request asks again.
      if (!isOver() || (answer !== 'confirm' && !isForGuests())) return;
    }
    const link = this.#linkToHere();
    if (!link || this.#payment.ended) return this.#signOut.end();
    await this.#signOut.removeMember();
    followAgain(link);
  }

  /** Returns the link that has led to the current page, or undefined if the traveller came there within the app. */
  #linkToHere(): OutsideLink | undefined {
    const { extras, previousNavigation } = this.#router.lastSuccessfulNavigation() ?? {};
    if (extras?.info instanceof OutsideLink) return extras.info;
    return previousNavigation === null ? new OutsideLink(this.#history.firstAddress) : undefined;
  }
}

/** Whether guests may see what a link opens. The bare address of the app leads members to their home. */
function isOpenToGuests(link?: OutsideLink): boolean {
  return !!link && !/^\/(members\/.*)?$/.test(new URL(link.address, location.origin).pathname);
}

/** Loads the app anew, since the current page may still show what it knows of a former member. */
function followAgain({ address, mark }: OutsideLink): void {
  if (mark) storedText(mark).set('true');
  // Without its state, `TrueHistory` doesn't take the entry for that of the former member.
  history.replaceState(null, '', address);
  location.reload();
}
