/*
 * Asks one of three questions, chosen by TypeModal, and reports the answer by closing its own
 * sheet. The e-mail form starts from the emailRapid input and starts again if that input changes.
 * A valid submission closes with "confirm" and the form's whole value, so the form's field name is
 * also the name in the answer.
 */
import { Component, inject, input, linkedSignal } from '@angular/core';
import { form, FormField, validate } from '@angular/forms/signals';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import closeOutline from 'ionicons/svg/close-outline.svg' with { loader: 'text' };
import { isValidEmail } from '../../../core/dates/form-values';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { SentencePipe } from '../../../core/texts/sentence.pipe';
import { FieldDirective } from '../../../shared/forms/field.directive';
import { FormDirective } from '../../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../../shared/forms/submit-button.component';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PictureComponent } from '../../../shared/picture.component';
import { PriceComponent } from '../../../shared/price.component';

export type RapidTestModalType = 'RAPID_EMAIL' | 'RAPID_BOOKING' | 'PCRSWAB';

/**
 * Both fields are optional because an answer fills at most one: the offer of a rapid test sets
 * isRapidAgree, the e-mail form sets emailRapid, and "learn" comes with an empty record.
 */
export interface HealthAnswer {
  /**
   * False is an explicit refusal and still arrives with the role "confirm", so the role alone
   * doesn't mean consent.
   */
  isRapidAgree?: boolean;
  emailRapid?: string;
}

/** The three questions of the health services. Each closes with a role and a small record. */
@Component({
  selector: 'app-rapid-test-modal',
  imports: [
    FieldDirective,
    FormDirective,
    FormField,
    IconComponent,
    IonButton,
    IonInput,
    PictureComponent,
    PriceComponent,
    SentencePipe,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './rapid-test-modal.component.html',
  styles: 'ion-input { text-align: start }',
})
export class RapidTestModalComponent {
  protected readonly sheet = inject(OpenSheet);

  /**
   * Required, so whoever creates the component has to bind it, as the opener does through its
   * sheet properties.
   */
  readonly TypeModal = input.required<RapidTestModalType>();
  /** Rupiah: what a rapid test for everybody costs. */
  readonly price = input<number>();
  /** The address that the field starts with. */
  readonly emailRapid = input<string>();

  /** An empty field is valid here: the opener has to check it. */
  protected readonly fields = form(
    linkedSignal(() => ({ emailRapid: this.emailRapid() ?? '' })),
    (fields) =>
      validate(fields.emailRapid, ({ value }) =>
        !value() || isValidEmail(value())
          ? undefined
          : { kind: 'email', message: 'page.register.error.emailValid' },
      ),
    { submission: { action: (fields) => Promise.resolve(this.sheet.close('confirm', fields().value())) } },
  );

  constructor() {
    addIcons({ closeOutline });
  }
}
