import { Component, inject, signal, viewChild } from '@angular/core';
import type { RedirectCommand } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { PageStateService } from '../../core/page-state/page-state.service';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { heldBooking } from '../purchase/held-booking';
import { PAYMENT_HOST, type PaymentHost } from '../purchase/payment-host';
import { PayChain } from '../steps/engine/pay-chain.service';
import { MmbPaymentRetailComponent } from './mmb-payment-retail.component';
import { MmbPaymentComponent } from './mmb-payment.component';
import { readPurchase } from './purchase';
import { WayOut } from './way-out';

/** The page around a hub, under whichever address a feature gives it. */
@Component({
  selector: 'app-payment-page',
  imports: [MmbPaymentComponent, MmbPaymentRetailComponent],
  template: `
    @if (isOpen()) {
      @if (host.hub === 'retail') {
        <app-mmb-payment-retail #hub (backButton)="goBack()" />
      } @else {
        <app-mmb-payment #hub (backButton)="goBack($event)" />
      }
    }
  `,
  providers: [WayOut],
  host: {
    class: 'screen',
    '(window:pageshow)': 'comeBack($event)',
    '(body:keydown.escape)': 'closeStep($event)',
  },
})
export class PaymentPageComponent {
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #isPaying = inject(PayChain).turn.isRunning;

  readonly #wayOut = inject(WayOut);
  protected readonly hub = viewChild<MmbPaymentComponent | MmbPaymentRetailComponent>('hub');
  protected readonly host = inject(PAYMENT_HOST);
  /** The outlet may keep this page after the traveller has left. The next purchase gets a hub of its own. */
  protected readonly isOpen = signal(true);

  constructor() {
    this.#wayOut.enter();
  }

  ionViewWillEnter(): void {
    if (this.isOpen()) return;
    this.#wayOut.enter();
    this.isOpen.set(!!readPurchase(this.#pageState));
  }

  ionViewDidLeave(): void {
    this.isOpen.set(false);
  }

  /**
   * A bank takes the app's own tab. On the way back from there the browser may show this page as it was left, which
   * would ask for the money again. Loaded anew, it leads to the booking, where the airline says what is paid.
   */
  protected comeBack({ persisted }: PageTransitionEvent): void {
    if (persisted && this.isOpen() && heldBooking.get()) location.reload();
  }

  /** For the route's guard. */
  leave(): boolean | RedirectCommand {
    return this.#wayOut.leave(() => !!this.hub()?.store.backFromChild());
  }

  /** Like "back". What lies over the page has closed first. */
  protected closeStep(press: Event): void {
    if (
      press.defaultPrevented ||
      (press as KeyboardEvent).isComposing ||
      this.#isPaying() ||
      this.#wayOut.isHeld
    )
      return;
    if (this.hub()?.store.backFromChild()) press.preventDefault();
  }

  protected goBack(to: 'BACK' | 'FLIGHTS' = 'BACK'): void {
    if (this.#isPaying()) return;
    const purchase = this.#pageState.peek(PAYMENT_HANDOVER);
    // What is held by now is found on its itinerary.
    const flights = to === 'FLIGHTS' && !purchase.recordLocator && purchase.flightsPage;
    const target: ReturnType<PaymentHost['back']> = flights ? { path: flights } : this.host.back(purchase);
    // As a list: to a plain address the kit would add the word "undefined" for a key without a value.
    void this.#navigation.navigateBack([target.path], { queryParams: target.queryParams, replaceUrl: true });
  }
}
