import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import { isFromOutsidePage } from '../../core/routing/stays-while';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { PayChain } from '../steps/engine/pay-chain.service';
import { restoreHub, STEP_HANDOVER } from '../steps/engine/step-handover';
import { heldBooking } from '../purchase/held-booking';
import { readPurchase } from './purchase';

/**
 * Decides where the traveller goes from the payment page. Its steps replace the hand-over of the page that
 * opened it, so going back restores that, or leads to the itinerary if the booking has been made.
 */
@Injectable()
export class WayOut {
  readonly #router = inject(Router);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #chain = inject(PayChain).turn;
  /** The booking's code on entry, and once it is held. Undefined for a membership, whose state stays. */
  #visit?: { code: string; order?: string };

  enter(): void {
    const kind = readPurchase(this.#pageState)?.kind;
    const needsHelp = kind === 'flight' || kind === 'hotel';
    this.#visit = needsHelp ? { code: this.#code } : undefined;
    heldBooking.note(this.#code);
  }

  /** Whether the purchase is held. It is then paid from its itinerary, not from the list of ways to pay. */
  get isHeld(): boolean {
    const { fromPage } = this.#pageState.peek(STEP_HANDOVER);
    const visit = this.#visit;
    return !!fromPage || (!!visit && (visit.order !== undefined || visit.code !== this.#code));
  }

  /** For the route's guard. `closeStep` goes back from a step to the list, or returns false without one. */
  leave(closeStep: () => boolean): boolean | UrlTree {
    const navigation = this.#router.currentNavigation();
    // A traveller who doesn't see the outcome of a payment may book again.
    if (isFromOutsidePage(navigation) && this.#chain.isRunning()) return false;
    const isBack = navigation?.trigger === 'popstate';
    const handover = this.#pageState.peek(STEP_HANDOVER);
    const [visit, isHeld] = [this.#visit, this.isHeld];
    if (visit && isHeld) {
      // Kept, since "back" may overtake the page's own navigation to the itinerary, and call this again.
      visit.order ??= this.#code;
      // `fromPage` tells the itinerary how the booking is paid. No other page opens with only these keys.
      this.#pageState.replace(STEP_HANDOVER, { fromPage: handover.fromPage, recordLocator: visit.order });
      return isBack ? this.#toItinerary(visit.order) : true;
    }
    if (visit) restoreHub(this.#pageState, handover);
    return !(isBack && !isHeld && closeStep());
  }

  #toItinerary(pnr: string): UrlTree {
    // Removes the pages that the outlet has kept, since they would still work on this booking.
    this.#navigation.setDirection('root');
    return this.#router.createUrlTree(['/public-itinerary'], { queryParams: { pnr } });
  }

  /** Empty until the booking is held. */
  get #code(): string {
    const { recordLocator, paymentStorage } = this.#pageState.peek(STEP_HANDOVER);
    const purchase = paymentStorage ?? this.#pageState.peek(PAYMENT_HANDOVER);
    const codes = [
      recordLocator,
      purchase.recordLocator,
      purchase.dataBooking?.bookingInfo.booking.recordLocator,
    ];
    return codes.find(Boolean) ?? '';
  }
}
