import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import type { BnvInfoRequest, BnvRefusal } from 'contract/promo';
import { firstValueFrom } from 'rxjs';
import { PromoService } from '../../../api/promo.service';
import { injectFailureReport } from '../../../core/http/failure-report';
import { failureToast, Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { Visit } from '../../../core/visit';
import { FESTIVAL_CLAIM, festivalPages } from '../handovers';
import { FestivalSession } from '../session';

/** The reasons for a refusal, which are the same in every language. */
const refusals: Record<BnvRefusal['statusMessage'], string> = {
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
  readonly #reportFailure = injectFailureReport({
    silent: [],
    text: ({ statusMessage }) => statusMessage || false,
    toast: { duration: 2000 },
  });

  async next(claim: BnvInfoRequest): Promise<void> {
    const visit = this.#visit.begin();
    try {
      const guest = await this.#session.guest();
      const answer = await firstValueFrom(this.#promoService.getBVN(claim));
      // A traveller who has left the page keeps the session of the new one.
      if (visit.isOver) return;
      if (answer.statusCode === 0) return this.#refuse(refusals[answer.statusMessage]);
      this.#session.open(guest, answer);
      this.#pageState.replace(FESTIVAL_CLAIM, answer);
      await this.#navigation.navigateForward(festivalPages.search);
    } catch (failure) {
      this.#reportFailure(failure);
    }
  }

  leave(): void {
    this.#visit.end();
  }

  #refuse(reason: string | undefined): void {
    if (reason) void this.#overlays.toast(reason, { ...failureToast, duration: 5000 });
  }
}
