/*
 * Asks for a voucher number during a payment and looks it up while a spinner covers the form. A
 * voucher that can be used closes the sheet, and the role it closes with tells `VoucherSheets`
 * whether to ask for a mailed code. If the look-up finds none, the sheet stays open with the
 * number still in it.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FieldDirective } from '../../shared/forms/field.directive';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { LoaderComponent } from '../../shared/loader/loader.component';
import { PAYMENT_HANDOVER } from '../../travel/payment/payment-handover';
import { PaymentEvents } from '../steps/engine/payment-events';
import { injectVoucherLookup, needsCode } from './voucher-lookup';

/** Takes the number of a voucher, and closes with it: "confirm", or "confirm-OTP" if it needs a mailed code. */
@Component({
  selector: 'app-voucher-payment',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IonInput,
    LoaderComponent,
    PageHeaderComponent,
    SubmitButtonComponent,
  ],
  template: `
    @let isLoading = voucherForm().submitting();
    @if (isLoading) {
      <app-comps-loader isLoading color="primary" />
    }
    <div [class.waiting]="isLoading">
      <app-page-header pageTitle="Payment" leave="close" (back)="sheet.close('cancel')" />
      <div class="page">
        <form class="card stack" [appForm]="voucherForm">
          <ion-input
            appField="Your Voucher"
            takes="code"
            autocomplete="off"
            enterkeyhint="go"
            [formField]="voucherForm.voucherNumber"
          />
          <app-submit-button>Redeem</app-submit-button>
        </form>
      </div>
    </div>
  `,
  styles: `
    /* The sheet keeps its height under the spinner. */
    .waiting {
      visibility: hidden;
    }
    app-comps-loader {
      position: absolute;
      inset: 0;
      display: grid;
      place-items: center;
    }
  `,
})
export class VoucherTermComponent {
  readonly #lookUp = injectVoucherLookup();

  protected readonly sheet = inject(OpenSheet);
  /**
   * An empty number is invalid. The action returns the promise of `#redeem`, so `submitting()`
   * stays true until the look-up has ended, and the template shows the spinner for just that long.
   */
  protected readonly voucherForm = form(
    signal({ voucherNumber: '' }),
    (fields) => required(fields.voucherNumber),
    {
      submission: { action: () => this.#redeem() },
    },
  );

  constructor() {
    // Runs as the sheet is created, so the start is reported before any number is entered, with
    // the handover that the page state holds then.
    inject(PaymentEvents).startOverHub('voucher', inject(PageStateService).peek(PAYMENT_HANDOVER));
  }

  async #redeem(): Promise<void> {
    const voucher = await this.#lookUp(this.voucherForm.voucherNumber().value());
    // Both roles carry the voucher. Kind "2COV19" with booking code "R7KD2M" closes with
    // "confirm-OTP"; kind "GIFT" with the same booking code closes with "confirm".
    if (voucher) this.sheet.close(needsCode(voucher) ? 'confirm-OTP' : 'confirm', voucher);
  }
}
