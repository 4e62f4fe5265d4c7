import { inject, Injectable } from '@angular/core';
import { RedirectCommand, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import { isUnasked } from '../../core/routing/stays-while';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { PayChain } from '../steps/engine/pay-chain.service';
import { restoreHub, STEP_HANDOVER } from '../steps/engine/step-handover';
import { heldBooking } from '../purchase/held-booking';
import { readPurchase } from './purchase';

/**
 * Payment works in the hand-over of the page that opened it. Whoever goes back finds that page's own again, or the
 * itinerary if the booking has been made in the meantime.
 */
@Injectable()
export class WayOut {
  readonly #router = inject(Router);
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #chain = inject(PayChain).turn;
  /** The purchase on the page, and its order once there is one. A membership keeps its state, and needs no help. */
  #visit?: { code: string; order?: string };

  enter(): void {
    const kind = readPurchase(this.#pageState)?.kind;
    const needsHelp = kind === 'flight' || kind === 'hotel';
    this.#visit = needsHelp ? { code: this.#code } : undefined;
    heldBooking.note(this.#code);
  }

  /** What is held is paid from its itinerary: no way leads back to the list of ways to pay. */
  get isHeld(): boolean {
    const { fromPage } = this.#pageState.peek(STEP_HANDOVER);
    const visit = this.#visit;
    return !!fromPage || (!!visit && (visit.order !== undefined || visit.code !== this.#code));
  }

  /** `closeStep` answers whether there was one to close: going back leads from there to the list of ways to pay. */
  leave(closeStep: () => boolean): boolean | RedirectCommand {
    const navigation = this.#router.currentNavigation();
    // Whoever doesn't see the outcome of a payment books again.
    if (isUnasked(navigation) && this.#chain.isRunning()) return false;
    const isBack = navigation?.trigger === 'popstate';
    const handover = this.#pageState.peek(STEP_HANDOVER);
    const [visit, isHeld] = [this.#visit, this.isHeld];
    if (visit && isHeld) {
      // Known from then on: "back" may overtake the page's own way to the itinerary, and be asked about here after it.
      visit.order ??= this.#code;
      // The itinerary asks how the booking is paid. No other page opens with just that.
      this.#pageState.replace(STEP_HANDOVER, { fromPage: handover.fromPage, recordLocator: visit.order });
      return isBack ? this.#toItinerary(visit.order) : true;
    }
    if (visit) restoreHub(this.#pageState, handover);
    return !(isBack && !isHeld && closeStep());
  }

  #toItinerary(pnr: string): RedirectCommand {
    // The pages that the outlet has kept would still work on this booking.
    this.#navigation.setDirection('root');
    const itinerary = this.#router.createUrlTree(['/public-itinerary'], { queryParams: { pnr } });
    return new RedirectCommand(itinerary, { replaceUrl: true });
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
