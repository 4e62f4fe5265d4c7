/*
 * Lets a signed-in member replace the password and then ends the session. The form joins the
 * current password with the pair from new-password, whose rules and fields other forms can reuse.
 * A valid submission sends the whole form value; success leads through a message to the sign-out,
 * while a refusal is reported and leaves both form and session as they are. A separate function
 * turns the refusal into a text or key.
 */
import { Component, inject, signal } from '@angular/core';
import { apply, form } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AccountService } from '../../api/account.service';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import { type ApiErrorBody, errorBody } from '../../core/http/api-error-body';
import { injectFailureReport } from '../../core/http/failure-report';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { injectOrderUnderCover } from '../../core/overlays/under-cover';
import { injectLeave } from '../../core/routing/leave';
import { SignOut } from '../../core/session/sign-out.service';
import { FormDirective } from '../../shared/forms/form.directive';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { blankPassword, newPasswordRules, passwordRule } from './new-password';
import { NewPasswordComponent } from './new-password.component';

const log = new Logger('ChangePasswordComponent');

/** Changes a member's password. Ends the session, so that the member signs in with the new one. */
@Component({
  selector: 'app-account-changepassword',
  imports: [
    AuthPageComponent,
    FormDirective,
    NewPasswordComponent,
    PasswordFieldComponent,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  template: `
    <app-auth-page heading="page.changepass.label.title" (back)="leave()">
      <form class="stack" [appForm]="changePassForm">
        <app-password-field
          name="page.changepass.label.currpass"
          hint="page.changepass.label.currpass.desc"
          hasLock
          [field]="changePassForm.oldPassword"
        />
        <app-new-password [fields]="changePassForm" />
        <app-submit-button>{{ 'button.save' | translate }}</app-submit-button>
      </form>
    </app-auth-page>
  `,
})
export class ChangePasswordComponent {
  readonly #account = inject(AccountService);
  readonly #overlays = inject(Overlays);
  readonly #order = injectOrderUnderCover();
  readonly #signOut = inject(SignOut);
  readonly #report = injectFailureReport({ text: passwordFault });

  protected readonly leave = injectLeave(RoutePaths.ACCOUNT_PATH);
  /**
   * The spread copies blankPassword, and its two field names are what both newPasswordRules and
   * the app-new-password component work on.
   */
  protected readonly changePassForm = form(
    signal({ oldPassword: '', ...blankPassword }),
    (fields) => {
      // The current password has to meet the same pattern as a new one before anything is sent.
      passwordRule(fields.oldPassword);
      apply(fields, newPasswordRules);
    },
    { submission: { action: () => this.#changePass() } },
  );

  async #changePass(): Promise<void> {
    // Carries all three fields, so the repeated password is sent as well.
    const request = this.changePassForm().value();
    try {
      await this.#order(this.#account.changePassword(request));
      // Not awaited, so the submission ends once the password is changed. It also keeps a failure
      // in #end out of the catch below, which would report that the password wasn't changed.
      void this.#end();
    } catch (failure) {
      log.debug('Change password error: ', errorBody(failure).statusMessage);
      this.#report(failure);
    }
  }

  /**
   * Runs only after a successful change. The sign-out waits for the message, so the member learns
   * why the session ends before it does.
   */
  async #end(): Promise<void> {
    await this.#overlays.inform('alert.msg.redirect.login', {
      header: 'alert.title.info',
      subHeader: 'messages.success.changepass',
    });
    await this.#signOut.signOutMember();
  }
}

/** Refusals that the airline names by a code, in place of a sentence. */
const refusals = ['SYS_OLD_PASS_FAILED', 'SYS_REFF_CODE_NOT_EXIST'];

/** Returns the message for a password that wasn't changed, as a text or its key. */
export function passwordFault({ errorMessage }: ApiErrorBody): string {
  // Only the listed codes have a translation under this prefix: 'SYS_OLD_PASS_FAILED' becomes
  // 'messages.error.server.SYS_OLD_PASS_FAILED'. Other messages are passed on as they came.
  if (errorMessage && refusals.includes(errorMessage)) return `messages.error.server.${errorMessage}`;
  // Uses || rather than ??, so that an empty message falls back to the general key too.
  return errorMessage || ErrorCode[71836].translateCode;
}
