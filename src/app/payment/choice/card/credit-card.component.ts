/*
 * Keeps the typed card and the billing data in two signals, with a form laid over each, and passes
 * both to `CardPayment` when "Next" is pressed. The store runs that payment and decides whether
 * the terms are shown, after which the card's signal is emptied. `CardPayment` is provided by the
 * component itself, so each page has its own.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, maxLength, minLength, readonly, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CredentialsService } from '../../../core/session/credentials.service';
import { FieldDirective } from '../../../shared/forms/field.directive';
import { showFaults } from '../../../shared/forms/show-faults';
import { PictureComponent } from '../../../shared/picture.component';
import { bindingPromoCode } from '../../purchase/promotion-link';
import { CcTermComponent } from '../../steps/terms/step-views';
import { ChoicePageComponent } from '../choice-page.component';
import { ChoiceView } from '../choice-view';
import { provideChoice } from '../choice.store';
import { emptyBilling, emptyCard, months, plans, schemesShown } from './card-form';
import { cardForm, CardPayment } from './card-payment.service';

/**
 * A number of 15 characters passes and one of 14 doesn't.
 */
const shortestNumber = 15;
/**
 * Used for the rule and for the text of its message, so the two can't drift apart.
 */
const shortestCvv = 2;

/** Takes a card's data, for a flight or a hotel. The terms that follow only open the gateway. */
@Component({
  selector: 'app-credit-card',
  imports: [
    CcTermComponent,
    ChoicePageComponent,
    FieldDirective,
    FormField,
    IonInput,
    IonSelect,
    IonSelectOption,
    PictureComponent,
    TranslatePipe,
  ],
  templateUrl: './credit-card.component.html',
  providers: [provideChoice({ from: 'CC', channel: 'card', step: cardForm, header: 'trail' }), CardPayment],
})
export class CreditCardComponent extends ChoiceView {
  readonly #payment = inject(CardPayment);
  /**
   * Must stay above `plans` and `creditCardForm`: fields are initialised in order, and both use it
   * through `#text`.
   */
  readonly #translate = inject(TranslateService);
  /**
   * A copy, so that the shared `emptyCard` stays apart from what is typed.
   */
  readonly #card = signal({ ...emptyCard });
  readonly #billing = signal({ ...emptyBilling });

  protected readonly isGuest = inject(CredentialsService).isB2CAuthenticated();
  protected readonly credits = this.store.hotel ? [] : schemesShown(bindingPromoCode());
  protected readonly months = months;
  protected readonly showFaults = showFaults;
  /**
   * The labels are translated once, when the page is created, and don't follow a later change of
   * language.
   */
  protected readonly plans = plans.map(({ value, words }) => ({
    value,
    label: words.map((word) => this.#text(word)).join(' '),
  }));

  protected readonly creditCardForm = form(this.#card, (card) => {
    for (const field of [card.ccnumber, card.expMonth, card.expYear, card.cvvnumber, card.nameOnCard])
      required(field);
    minLength(card.ccnumber, shortestNumber, { message: 'error ccnumber' });
    maxLength(card.expYear, 4, { message: 'validation.required' });
    minLength(card.cvvnumber, shortestCvv, {
      message: `${this.#text('page.book.label.flight_payment_cc_min_length')} : ${shortestCvv}`,
    });
  });
  /**
   * Has no rule but the read-only country, and `next` doesn't ask whether it is valid.
   */
  protected readonly datab2cCC = form(this.#billing, ({ country }) => readonly(country));

  /**
   * After a failure the terms aren't shown, so the card stays in the form to be corrected.
   */
  protected async next(): Promise<void> {
    if (this.creditCardForm().invalid()) return;
    await this.store.next(() => this.#payment.start(this.#card(), this.#billing()));
    // There is no way back to the form, and no reason to keep a card.
    if (this.store.showsTerms()) this.#card.set({ ...emptyCard });
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
