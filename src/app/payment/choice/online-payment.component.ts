/*
 * Lets the traveller pick the bank for online debit and enter a user ID, then swaps the page for
 * the terms. The bank and the form together decide whether the page may go on. `next` hands both
 * to `OnlineDebit` through the store, which runs one preparation at a time and sets `showsTerms`
 * when there is a hand-over.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldDirective } from '../../shared/forms/field.directive';
import { showFaults } from '../../shared/forms/show-faults';
import { bankLogo } from '../purchase/logos';
import { onlineDebit } from '../steps/pay-steps';
import { OpTermComponent } from '../steps/terms/step-views';
import { ChoicePageComponent } from './choice-page.component';
import { ChoiceView } from './choice-view';
import { provideChoice } from './choice.store';
import { OnlineDebit } from './online-debit.service';
import { OptionListComponent } from './option-list.component';

/**
 * The name does three jobs: it is the option's value, picks the logo, and is what `validation`
 * compares with. The same record goes into the hand-over as the payment type.
 */
const klikBca = { name: 'klikbca', desc: 'Klik BCA' };

/** Online debit: the bank, and the traveller's user ID there. */
@Component({
  selector: 'app-online-payment',
  imports: [
    ChoicePageComponent,
    FieldDirective,
    FormField,
    IonInput,
    OpTermComponent,
    OptionListComponent,
    TranslatePipe,
  ],
  template: `
    @if (store.showsTerms()) {
      <app-op-term (backButton)="store.handleBackButton()" />
    } @else {
      @let heading =
        ('page.book.label.flight_payment_with' | translate) +
        ' ' +
        ('page.book.label.flight_payment_online_debit' | translate);
      <app-choice-page
        [heading]="heading"
        [validation]="validation()"
        (next)="next()"
        (refused)="bank() && showFaults([debitOnlineForm()])"
      >
        <div class="card stack">
          <app-option-list [label]="heading" [options]="debitols" [(chosen)]="bank" />
          @if (bank()) {
            <ion-input
              appField="User ID"
              placeholder="User ID"
              autocapitalize="off"
              [formField]="debitOnlineForm.userid"
              (keyup.enter)="next()"
            />
          }
        </div>
      </app-choice-page>
    }
  `,
  providers: [
    provideChoice({ from: 'OP', channel: 'onlineDebit', step: onlineDebit, header: 'fare' }),
    OnlineDebit,
  ],
})
export class OnlinePaymentComponent extends ChoiceView {
  /**
   * Provided by this component next to the store, so both last as long as the page and work on the
   * same hand-over.
   */
  readonly #debit = inject(OnlineDebit);

  protected readonly debitols = [{ ...klikBca, imageUrl: bankLogo(klikBca.name) }];
  /**
   * Undefined until a bank is chosen. Until then the user ID field isn't shown, and a refused
   * attempt doesn't point at it.
   */
  protected readonly bank = signal<string | undefined>(undefined);
  /**
   * Starts empty and therefore invalid: with `klikbca` chosen and no user ID, `validation` is
   * false and the page marks the field instead of going on.
   */
  protected readonly debitOnlineForm = form(signal({ userid: '' }), ({ userid }) => required(userid));
  /** Any user ID will do: only the bank can check it. */
  protected readonly validation = computed(
    () => this.bank() === klikBca.name && this.debitOnlineForm().valid(),
  );
  /**
   * A template reaches only members of its class, hence the field for an imported function.
   */
  protected readonly showFaults = showFaults;

  protected next(): void {
    // The Enter key in the user ID field calls this directly, past the page's button, so the check
    // is needed here too.
    if (!this.validation()) return;
    void this.store.next(() =>
      this.#debit.start({ ...klikBca, checked: true }, this.debitOnlineForm.userid().value()),
    );
  }
}
