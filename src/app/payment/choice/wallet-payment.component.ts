/*
 * Lets the traveller pick an e-wallet, asks the airline for the payment and shows the terms with
 * the answer. The list knows wallets only by name, and `chosen` turns that name back into the full
 * record with the code and kind that the request needs. The request runs inside `store.next`, so a
 * second click can't send it twice at once, and a failure leaves the page as it was.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { PaymentService } from '../../api/payment.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { walletLogo } from '../purchase/logos';
import type { Wallet } from '../purchase/payment-method-handover';
import { addressedTo } from '../steps/engine/gateway';
import { walletRequest } from '../steps/engine/payment-requests';
import type { StepHandover } from '../steps/engine/step-handover';
import { wallet } from '../steps/pay-steps';
import { WpTermComponent } from '../steps/terms/step-views';
import { ChoicePageComponent } from './choice-page.component';
import { ChoiceView } from './choice-view';
import { provideChoice } from './choice.store';
import { OptionListComponent } from './option-list.component';

/** The gateway identifies wallets without a code by their kind. */
const walletKind: readonly Wallet[] = [
  { name: 'linkaja', desc: 'LinkAja', kindType: 1 },
  { name: 'ovo', desc: 'OVO', kindType: 2, code: '503~OVO' },
  { name: 'dana', desc: 'DANA', kindType: 3, code: '008~DANAPAY' },
  { name: 'indodana', desc: 'INDODANA', kindType: 4 },
  { name: 'gopay', desc: 'GOPAY', kindType: 5 },
].map((kind) => ({ ...kind, checked: false, enable: true }));

/** The choice of an e-wallet. Only for a booking that is already held, since this page holds none. */
@Component({
  selector: 'app-wallet-payment',
  imports: [ChoicePageComponent, OptionListComponent, TranslatePipe, WpTermComponent],
  template: `
    @if (store.showsTerms()) {
      <app-wp-term (backButton)="store.handleBackButton()" />
    } @else {
      @let heading =
        ('page.book.label.flight_payment_with' | translate) +
        ' ' +
        ('page.book.label.flight_payment_wallet' | translate);
      <app-choice-page [heading]="heading" [validation]="!!chosen()" (next)="next()">
        <app-option-list class="card" [label]="heading" [options]="options" [(chosen)]="name" />
      </app-choice-page>
    }
  `,
  providers: provideChoice({ from: 'WP', channel: 'wallet', step: wallet, header: 'fare' }),
})
export class WalletPaymentComponent extends ChoiceView {
  readonly #payments = inject(PaymentService);
  readonly #credentials = inject(CredentialsService);

  /**
   * Only what the list shows. `code` and `kindType` stay in `walletKind`, where `chosen` finds
   * them by name. Setting `enable` to false there disables a wallet here.
   */
  protected readonly options = walletKind.map(({ name, desc, enable }) => ({
    name,
    desc,
    imageUrl: walletLogo(name),
    isAvailable: enable,
  }));
  protected readonly name = signal<string | undefined>(undefined);
  /**
   * For `dana` this is the record with kind 3 and code `008~DANAPAY`. With no name yet, `find`
   * gives undefined, which keeps the page's button off.
   */
  protected readonly chosen = computed(() => walletKind.find(({ name }) => name === this.name()));

  protected next(): void {
    const chosen = this.chosen();
    // The record is read once, before the request, so a later change in the list can't alter what
    // is sent or stored.
    if (chosen) void this.store.next(() => this.#start(chosen));
  }

  /** Passes on the hub's whole hand-over, from which the terms settle voucher, credit and miles. */
  async #start(chosen: Wallet): Promise<StepHandover> {
    const { handover, otherData } = this.store;
    // A wallet without a code passes undefined: `gopay` is sent with its kind, 5, alone.
    const request = walletRequest(handover, this.#credentials, chosen.code, chosen.kindType);
    // A rejection, such as for a booking that isn't held, goes up to `store.next`, which reports
    // it and doesn't show the terms.
    const answer = await firstValueFrom(this.#payments.doEWalletBanking(request));
    // The order matters: the keys after the spread replace those of the hub. `selectedPayType` is
    // a copy with `checked` set, so the shared `walletKind` record stays unchecked. The address to
    // go to comes from the answer itself, not from the configuration as with online debit.
    return {
      ...handover,
      selectedPayType: { ...chosen, checked: true },
      ebankingResponse: addressedTo(answer.callbackUrl, answer),
      selectedBundles: handover.selectedBundles ?? [null, null],
      otherData,
    };
  }
}
