/*
 * Shows one of three views, chosen by the `data` input: a search form, or one of two samples that
 * another component draws. In the search view, the typed number enables the button once it is long
 * enough, and submitting looks the voucher up. A usable voucher closes the sheet, goes into the
 * page state and is followed by a move to the voucher page. Otherwise the sheet stays open for
 * another try.
 */
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { OneAtATime } from '../../core/one-at-a-time';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FieldDirective } from '../../shared/forms/field.directive';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { PictureComponent } from '../../shared/picture.component';
import { FOUND_VOUCHER } from '../../travel/payment/found-voucher';
import { injectVoucherLookup } from './voucher-lookup';
import { VoucherSampleComponent } from './voucher-sample.component';

/** No voucher's number is shorter. */
const shortestCode = 4;

/** Looks a voucher up outside a payment, and leads to the pages that show it. */
@Component({
  selector: 'app-voucher-modal',
  imports: [
    FieldDirective,
    FormField,
    IonButton,
    IonContent,
    IonInput,
    PageHeaderComponent,
    PictureComponent,
    VoucherSampleComponent,
  ],
  template: `
    @let view = data();
    @if (view === 'search') {
      <app-page-header pageTitle="My Voucher" leave="close" (back)="sheet.close()">
        <button slot="end" type="button" hidden (click)="sheet.close('history', { voucher_code: '' })">
          History
        </button>
      </app-page-header>
      <ion-content>
        <div class="page">
          <form class="card stack" novalidate (submit)="$event.preventDefault(); verify()">
            <h2>Voucher Info</h2>
            <ion-input
              id="voucherCode"
              appField="Your Voucher"
              takes="code"
              placeholder="Insert voucher number"
              autocomplete="off"
              enterkeyhint="go"
              [class.active]="isVoucherCode()"
              [formField]="voucherCode"
            />
            <ion-button type="submit" expand="block" [disabled]="!isVoucherCode()"
              >Verify Your Code</ion-button
            >
          </form>
          <app-picture alt="" path="/pictures/voucher.svg" [width]="120" [height]="120" />
        </div>
      </ion-content>
    } @else if (view === 'voucher' || view === 'detail') {
      <app-voucher-sample [view]="view" />
    }
  `,
  styles: `
    ion-input.active {
      --border-color: var(--green);
    }
    app-picture {
      margin: var(--s8) auto 0;
    }
  `,
  host: { class: 'screen' },
})
export class VoucherModalComponent {
  /**
   * Must be created here, as the look-up injects its services, which works only while the
   * component is being built.
   */
  readonly #lookUp = injectVoucherLookup();
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);
  readonly #life = inject(DestroyRef);
  readonly #verifying = new OneAtATime();

  /** The view: "search", or one of the samples, "voucher" and "detail". */
  readonly data = input('');

  protected readonly sheet = inject(OpenSheet);
  /**
   * The whole form is one string, so the template binds `voucherCode` itself and not a field of
   * it.
   */
  protected readonly voucherCode = form(signal(''));
  /**
   * Counts the characters as they stand: "ABC" gives false, "ABCD" gives true. The same signal
   * enables the button and colours the border of the input.
   */
  protected readonly isVoucherCode = computed(() => this.voucherCode().value().length >= shortestCode);

  /**
   * A submit event can come without a tap on the button, so the length is checked here again. The
   * look-up runs through `#verifying`, so that an impatient second submit doesn't close the sheet
   * and navigate twice.
   */
  protected async verify(): Promise<void> {
    if (this.isVoucherCode()) await this.#verifying.run(() => this.#showVoucher());
  }

  async #showVoucher(): Promise<void> {
    // Undefined means that the voucher can't be used. The look-up has told the traveller by then,
    // so there is nothing left to do here.
    const voucher = await this.#lookUp(this.voucherCode().value());
    // If the traveller has closed the sheet meanwhile, the page state may belong to another page.
    if (!voucher || this.#life.destroyed) return;
    this.sheet.close(undefined, voucher);
    // Stored before the navigation, so that the voucher is already there when the next page opens.
    this.#pageState.replace(FOUND_VOUCHER, voucher);
    await this.#navigation.navigateForward('/public/voucher', { replaceUrl: true });
  }
}
