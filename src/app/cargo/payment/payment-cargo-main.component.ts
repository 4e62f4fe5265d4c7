import { afterNextRender, Component, DestroyRef, inject, Injector, signal } from '@angular/core';
import { DomSanitizer, type SafeResourceUrl } from '@angular/platform-browser';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { Logger } from '../../core/log/logger';
import { PageStateService } from '../../core/page-state/page-state.service';
import { Device } from '../../platform/device';
import { InAppBrowser } from '../../platform/in-app-browser';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { CARGO_RESULT, SAVED_INSURANCE } from '../handovers';
import { type GatewayPage, PaymentGateway } from './payment-gateway';

const log = new Logger('PaymentCargoMainComponent');

/**
 * Shows the gateway's page in a frame. After the payment, the gateway opens the completion page. On phones
 * its page opens over the app instead: the native container blocks forms that lead from a frame to a bank.
 */
@Component({
  selector: 'app-payment-cargo-main',
  imports: [
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PageHeaderComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  template: `
    <app-page-header pageTitle="page.cargo.insurance.label.title" leave="close" (back)="handleBackButton()" />
    <ion-content>
      @if (urlEspay(); as address) {
        <iframe
          id="sgoplus-iframe"
          scrolling="no"
          [title]="'page.cargo.insurance.label.gateway' | translate"
          [src]="address"
        ></iframe>
      } @else if (hasFailed()) {
        <div class="page"><app-load-failed (retry)="open()" /></div>
      } @else {
        <app-waiting />
      }
    </ion-content>
    <ion-footer>
      <div class="foot">
        <ion-button expand="block" fill="outline" (click)="handleBackButton()">{{
          'Back' | translate
        }}</ion-button>
      </div>
    </ion-footer>
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      height: 320px;
      min-height: 100%;
      border: 0;
    }
  `,
  // The gateway navigates the whole tab. "Back" from there would restore this page with its old frame.
  host: { '(window:pageshow)': '$event.persisted && handleBackButton()' },
})
export class PaymentCargoMainComponent {
  readonly #gateway = inject(PaymentGateway);
  readonly #injector = inject(Injector);
  readonly #sanitizer = inject(DomSanitizer);
  readonly #isPhone = inject(Device).isPhone;
  readonly #inApp = inject(InAppBrowser);
  readonly #navigation = inject(NavController);
  readonly #escort = new AbortController();
  readonly #pageState = inject(PageStateService);
  readonly #insurance = this.#pageState.read(SAVED_INSURANCE)!.savedInsurance;

  protected readonly urlEspay = signal<SafeResourceUrl | undefined>(undefined);
  protected readonly hasFailed = signal(false);
  protected readonly handleBackButton = injectLeave('/cargo');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#escort.abort());
    void this.open();
  }

  protected async open(): Promise<void> {
    this.hasFailed.set(false);
    try {
      const page = await this.#gateway.open(this.#insurance.id);
      if (this.#isPhone) return await this.#openOverTheApp(page);
      // Safe to trust: the gateway's script has just returned this address.
      this.urlEspay.set(this.#sanitizer.bypassSecurityTrustResourceUrl(page.address));
      afterNextRender(page.receiveForm, { injector: this.#injector });
    } catch (failure) {
      log.error(failure);
      this.hasFailed.set(true);
    }
  }

  /** Closing the gateway's page counts as a return: the next page tells whether the insurance is paid. */
  async #openOverTheApp({ address, paymentId: id, returnAddress }: GatewayPage): Promise<void> {
    const closesAt = (next: string) => next.startsWith(returnAddress);
    const isBack = await this.#inApp.open(address, { closesAt, signal: this.#escort.signal });
    if (!isBack) return;
    // The shipment may be insured by now. Without its old record, "back" leads to the look-up.
    this.#pageState.clear(CARGO_RESULT);
    const way = { queryParams: { id }, replaceUrl: true };
    await this.#navigation.navigateForward('/cargo/payment/complete', way);
  }
}
