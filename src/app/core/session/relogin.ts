import { inject, Injectable } from '@angular/core';
import type { OutsideLink } from '../outside-link';
import { Overlays } from '../overlays/overlays.service';
import { injectLinkToHere } from '../link-to-here';
import { PaymentAtWork } from '../payment-at-work';
import { storedText } from '../storage/stored';
import { CredentialsService } from './credentials.service';
import { SignOut } from './sign-out.service';

/** Ends a member's session that can't be renewed. Fetched only then, to keep it out of the first load. */
@Injectable({ providedIn: 'root' })
export class Relogin {
  readonly #credentials = inject(CredentialsService);
  readonly #overlays = inject(Overlays);
  readonly #payment = inject(PaymentAtWork);
  readonly #signOut = inject(SignOut);
  readonly #linkToHere = injectLinkToHere();

  /**
   * Signs out a member whose refresh token was refused, and follows the link that has led to this page again, for
   * a guest. Asks first, unless the link opens a page for guests: nobody needs to sign in for that.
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
    // The link of an activation works only once, and its page shows nothing of a member.
    if (pathnameOf(link) !== '/activation') followAgain(link);
  }
}

/** Whether guests may see what a link opens. The bare address of the app leads members to their home. */
function isOpenToGuests(link?: OutsideLink): boolean {
  return !!link && !/^\/(members\b|$)/.test(pathnameOf(link));
}

/** The link that has begun a visit is a whole URL, with its host. */
function pathnameOf({ address }: OutsideLink): string {
  return new URL(address, location.origin).pathname;
}

/** Loads the app anew, since the current page may still show what it knows of a former member. */
function followAgain({ address, mark }: OutsideLink): void {
  if (mark) storedText(mark).set('true');
  // Without its state, `TrueHistory` doesn't take the entry for that of the former member.
  history.replaceState(null, '', address);
  location.reload();
}
