/*
 * Asks for a username and has a reset link mailed to it, provided that the account is activated.
 * While the request runs, the form's submitting state makes the page frame show a spinner in place
 * of the fields; the model lives in this class, so the typed username survives that. Success leads
 * on to the notice page. A failure is told through an overlay, and an account that isn't activated
 * is offered a new activation mail as well.
 */
import { Component, inject, signal } from '@angular/core';
import { form, FormField, required } from '@angular/forms/signals';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { AppSource } from '../../core/config/app-source';
import { APP_CONFIG } from '../../core/config/config';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import { errorBody } from '../../core/http/api-error-body';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectOrderUnderCover } from '../../core/overlays/under-cover';
import { FieldDirective } from '../../shared/forms/field.directive';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { notActivated, RegisterService } from '../register.service';
import { ResendActivation } from '../resend-activation.service';
import { ForgetPasswordService } from './forget-password.service';

/** Has a link mailed to somebody who has forgotten the password. */
@Component({
  selector: 'app-forget-password',
  imports: [
    AuthPageComponent,
    FieldDirective,
    FormDirective,
    FormField,
    IonInput,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  template: `
    <app-auth-page
      heading="page.forgetpassword.label.title"
      [isLoading]="forgetPasswordForm().submitting()"
      (back)="login()"
    >
      <form class="stack" [appForm]="forgetPasswordForm">
        <p>
          {{ 'page.forgetpassword.label.titledesc' | translate }}<b translate="no">{{ contact }}</b>
        </p>
        <ion-input
          appField="page.forgetpassword.label.emailorphone"
          type="email"
          autocomplete="username"
          enterkeyhint="send"
          [formField]="forgetPasswordForm.username"
        />
        <app-submit-button>{{ 'page.forgetpassword.label.send' | translate }}</app-submit-button>
      </form>
    </app-auth-page>
  `,
})
export class ForgetPasswordComponent {
  readonly #accounts = inject(RegisterService);
  readonly #passwords = inject(ForgetPasswordService);
  readonly #resendActivation = inject(ResendActivation);
  readonly #overlays = inject(Overlays);
  readonly #order = injectOrderUnderCover();
  readonly #source = inject(AppSource);
  readonly #navigation = inject(NavController);

  protected readonly contact = inject(APP_CONFIG).customerContact;
  /**
   * Only an empty username is refused here; the rules don't check its format. The action returns
   * the promise of #requestLink, so submitting() stays true until the outcome is known and the
   * spinner goes away.
   */
  protected readonly forgetPasswordForm = form(
    signal({ username: '' }),
    (fields) => required(fields.username, { message: 'page.login.validation.required.username' }),
    { submission: { action: () => this.#requestLink() } },
  );

  /**
   * Serves the back button of the page frame and leads to the login page, wherever the traveller
   * came from.
   */
  protected login(): void {
    void this.#navigation.navigateBack(RoutePaths.LOGIN_PATH);
  }

  /** The mail goes out even if the traveller leaves the page, so the outcome is told in any case. */
  async #requestLink(): Promise<void> {
    const { username } = this.forgetPasswordForm().value();
    // The function that asks for the mail is called only if the account is activated. Otherwise
    // the request fails with notActivated, and no reset link is sent.
    const request = this.#accounts.ifActivated(username, () =>
      this.#passwords.ForgetPasswordV2({ Email: username, Source: this.#source.name }),
    );
    try {
      // Has to succeed before the navigation, since the next page says that the mail is on its
      // way.
      await this.#order(request);
      await this.#navigation.navigateForward('/public/forget-password/notif');
    } catch (failure) {
      // Told for every failure, including an account that isn't activated, which then gets the
      // offer below in addition.
      void this.#overlays.failure(resetLinkFault(failure));
      // An identity check against the exported value, as in the login. The offer has its own title
      // and message here, and reports its outcome through the same overlay as the failure.
      if (failure === notActivated)
        void this.#resendActivation.offer(username, (outcome) => this.#overlays.failure(outcome), {
          title: 'page.forgetpassword.resendActivation.title',
          message: 'page.forgetpassword.resendActivation.message',
        });
    }
  }
}

/** Returns the message for a link that couldn't be sent, as a key. */
export function resetLinkFault(failure: unknown): string {
  // Two fields of the body are looked at: an unknown user is named by statusMessage, the other
  // known case by errorCode.
  const { statusMessage, errorCode } = errorBody(failure);
  if (statusMessage === 'SYS_USER_NOT_FOUND') return 'page.forgetpassword.error.notFound';
  // The code supplies its own translation key, so nothing has to be repeated here.
  if (ErrorCode[71831].matches(errorCode)) return ErrorCode[71831].translateCode;
  // Covers whatever the two checks above don't recognise, so the caller always has a key to show.
  return 'page.forgetpassword.error.failed';
}
