/*
 * Sends a claim and, if it is granted, opens a session for it, stores the answer for the next page
 * and goes there. A refusal is an ordinary answer and ends in a toast, while a failed request ends
 * in the catch. A visit spans one attempt, and once leave() has ended it, a late answer or failure
 * changes nothing.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BnvInfoRequest } from 'contract/promo';
import { firstValueFrom } from 'rxjs';
import { PromoService } from '../../../api/promo.service';
import { injectFailureReport } from '../../../core/http/failure-report';
import { somethingBad } from '../../../core/overlays/messages';
import { failureToast, Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { Visit } from '../../../core/visit';
import { FESTIVAL_CLAIM, festivalPages } from '../handovers';
import { FestivalSession } from '../session';

/** The reasons for a refusal, which are the same in every language. */
const refusals: Partial<Record<string, string>> = {
  55041: 'You are not eligible to claim this promo',
  55042: 'You already claimed this promo',
  55043: 'Sorry or system is busy, try again later',
  55044: 'Your email is not valid',
};

/** Claims a ticket, and goes on to its flights. */
@Injectable()
export class ClaimStore {
  readonly #promoService = inject(PromoService);
  readonly #session = inject(FestivalSession);
  readonly #pageState = inject(PageStateService);
  readonly #overlays = inject(Overlays);
  readonly #navigation = inject(NavController);
  readonly #visit = new Visit();
  readonly #report = injectFailureReport({ toast: { duration: 2000 } });

  async next(claim: BnvInfoRequest): Promise<void> {
    const visit = this.#visit.begin();
    try {
      // Comes before the claim, so if no guest can be had, nothing has been claimed yet.
      const guest = await this.#session.guest();
      const answer = await firstValueFrom(this.#promoService.getBVN(claim));
      // A traveller who has left the page keeps the session of the new one.
      if (visit.isOver) return;
      // Status 0 is the refusal, and its reason is in statusMessage: "55042" gives "You already
      // claimed this promo", and an unlisted code gives the general message.
      if (answer.statusCode === 0) {
        const reason = refusals[answer.statusMessage] ?? somethingBad;
        return await this.#overlays.toast(reason, { ...failureToast, duration: 5000 });
      }
      this.#session.open(guest, answer);
      // Must come before the navigation, because the guard of the search page lets nobody in
      // without a handover in the page state.
      this.#pageState.replace(FESTIVAL_CLAIM, answer);
      await this.#navigation.navigateForward(festivalPages.search);
    } catch (failure) {
      if (!visit.isOver) this.#report(failure);
    }
  }

  leave(): void {
    // Doesn't cancel the request. The airline may still grant the claim, but next() then ignores
    // the answer.
    this.#visit.end();
  }
}
