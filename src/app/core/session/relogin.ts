import { inject, Injectable } from '@angular/core';
import { Overlays } from '../overlays/overlays.service';
import { injectLinkToHere } from '../outside-link';
import { CredentialsService } from './credentials.service';
import { PaymentAtWork } from './payment-at-work';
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
   * Tells the member that their refresh token was refused. Not if a link has just led to a page that is open to
   * guests, since nobody needs to sign in for it. Either way, the link is then followed again, for a guest.
   */
  async ask(refused?: string): Promise<void> {
    // The member may have signed in again in another tab: that session can be renewed, and serves this one too.
    const isOver = () => this.#credentials.credentials?.refresh_token === refused;
    const isForGuests = () => !!this.#linkToHere()?.isForGuests;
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
    link.followAgain();
  }
}
