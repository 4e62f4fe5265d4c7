/*
 * Signs somebody up with the e-mail address and password of their partner account. Submitting the
 * form runs its submission action, which sends both under a cover and then judges the answer. A
 * thrown failure and an answer with an unexpected code are told apart, and both end the attempt
 * with a message. Only the expected code leads on to the step that follows a registration.
 */
import { Component, inject, signal } from '@angular/core';
import { email, form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { TranslatePipe } from '@ngx-translate/core';
import { AppSource } from '../../core/config/app-source';
import { ErrorCode } from '../../core/constants/error-codes';
import type { ApiErrorBody } from '../../core/http/api-error-body';
import { injectFailureReport } from '../../core/http/failure-report';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { FieldDirective } from '../../shared/forms/field.directive';
import { FormDirective } from '../../shared/forms/form.directive';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { RegisterService } from '../register.service';
import { injectRegistered } from './registered';

/** The error code for a HalcyraMiles account that isn't activated. */
const partnerAccountInactive = '72180';

/** Opens an account for somebody who has one with HalcyraMiles. */
@Component({
  selector: 'app-register-halcyramiles',
  imports: [
    AuthPageComponent,
    FieldDirective,
    FormDirective,
    FormField,
    IonInput,
    PasswordFieldComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  template: `
    <app-auth-page leave="none">
      <form class="stack" [appForm]="loginForm">
        <h1>{{ 'page.register.halcyramiles.title' | translate }}</h1>
        <ion-input
          appField="page.register.halcyramiles.label.email"
          called="page.login.label.username"
          type="email"
          autocomplete="username"
          enterkeyhint="next"
          [placeholder]="'page.login.label.username' | translate"
          [formField]="loginForm.username"
        />
        <app-password-field
          name="page.register.halcyramiles.label.password"
          hint="page.login.label.password"
          enterkeyhint="go"
          [field]="loginForm.password"
        />
        <app-submit-button>{{ 'page.register.halcyramiles.submit' | translate }}</app-submit-button>
      </form>
    </app-auth-page>
  `,
})
export class RegisterHalcyramilesComponent {
  readonly #client = inject(RegisterService);
  readonly #source = inject(AppSource);
  readonly #overlays = inject(Overlays);
  readonly #underCover = injectUnderCover();
  readonly #registered = injectRegistered();
  /**
   * The report gets its wording from partnerFault, so the special case of an inactive partner
   * account is decided there and not in the catch block.
   */
  readonly #report = injectFailureReport({ text: partnerFault });

  protected readonly loginForm = form(
    signal({ username: '', password: '' }),
    (fields) => {
      // An empty text passes the e-mail rule, so the field has to be required as well.
      required(fields.username);
      email(fields.username);
      required(fields.password);
    },
    { submission: { action: () => this.#register() } },
  );

  async #register(): Promise<void> {
    const { username, password } = this.loginForm().value();
    // The form calls the address "username", but the request needs it as "email".
    const entry = { email: username, password, Source: this.#source.name };
    try {
      const { code } = await this.#underCover(this.#client.signupNaviraFromHalcyraAcc(entry), 'Process...');
      // A request that succeeds can still carry a refusal: any code but 71600 ends here, before
      // the registration is treated as done.
      if (!ErrorCode[71600].matches(code)) return void this.#overlays.failure('page.register.error.create');
    } catch (failure) {
      return this.#report(failure);
    }
    // Kept outside the try block, so that an error in this last step isn't reported as a refused
    // registration. The password isn't passed on.
    await this.#registered({ email: username, SourceRegistration: 'HALCYRAMILES' });
  }
}

/** Returns the message for a refused registration, as a text or its key. */
function partnerFault({ errorCode, errorMessage }: ApiErrorBody): string {
  // The code is compared as text, so 72180 matches as a number and as a string. It is tested
  // first, hence a message sent along with it is ignored. An empty message falls through to the
  // general key.
  if (String(errorCode) === partnerAccountInactive) return 'page.register.halcyramiles.error.inactive';
  return errorMessage || 'page.register.halcyramiles.error.login';
}
