import { Component, inject, signal, viewChild } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';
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
  readonly #router = inject(Router);
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  readonly #isPaying = inject(PayChain).turn.isRunning;

  readonly #wayOut = inject(WayOut);
  protected readonly hub = viewChild<MmbPaymentComponent | MmbPaymentRetailComponent>('hub');
  protected readonly host = inject(PAYMENT_HOST);
  /** Whether the hub exists. The outlet may keep this page, but the next purchase needs a new hub. */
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
   * A bank's page opens in the app's own tab. On the way back, the browser may restore this page as it was,
   * ready to pay again. A reload leads to the booking instead, where the airline says what is paid.
   */
  protected comeBack({ persisted }: PageTransitionEvent): void {
    if (persisted && this.isOpen() && heldBooking.get()) location.reload();
  }

  /** For the route's guard. */
  leave(): boolean | UrlTree {
    return this.#wayOut.leave(() => !!this.hub()?.store.backFromChild());
  }

  /** Goes back from a step to the list, unless an overlay has already used the key. */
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

  protected goBack(to: 'BACK' | 'FLIGHTS' | 'SIGN_IN' = 'BACK'): void {
    if (this.#isPaying()) return;
    const purchase = this.#pageState.peek(PAYMENT_HANDOVER);
    // Once the booking is held, the way back leads to its itinerary.
    const flights = to === 'FLIGHTS' && !purchase.recordLocator && purchase.flightsPage;
    const target: ReturnType<PaymentHost['back']> = flights ? { path: flights } : this.host.back(purchase);
    const { path, queryParams } = target;
    if (to === 'SIGN_IN') {
      const redirect = this.#router.createUrlTree([path], { queryParams }).toString();
      const options = { queryParams: { redirect }, replaceUrl: true };
      return void this.#navigation.navigateForward(RoutePaths.LOGIN_PATH, options);
    }
    // In an array, since beside a plain path Ionic would write a missing parameter as "undefined".
    void this.#navigation.navigateBack([path], { queryParams, replaceUrl: true });
  }
}
