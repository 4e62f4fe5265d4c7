import { Component, DestroyRef, inject, signal } from '@angular/core';
import { form } from '@angular/forms/signals';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import type { ResetConfirmationRequest } from 'contract/account';
import { firstValueFrom } from 'rxjs';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import { errorBody } from '../../core/http/api-error-body';
import { Overlays } from '../../core/overlays/overlays.service';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { ForgetPasswordService } from './forget-password.service';
import { blankPassword, newPasswordRules } from './new-password';
import { NewPasswordComponent } from './new-password.component';

/** Sets a new password. The link that was mailed for a forgotten one opens this page. */
@Component({
  selector: 'app-reset-password',
  imports: [AuthPageComponent, FormDirective, NewPasswordComponent, SubmitButtonComponent, TranslatePipe],
  template: `
    <app-auth-page
      heading="page.changepass.label.title"
      [isLoading]="changePassForm().submitting()"
      (back)="navigation.navigateBack(loginPath)"
    >
      <form class="stack" [appForm]="changePassForm">
        <app-new-password [fields]="changePassForm" />
        <app-submit-button>{{ 'button.save' | translate }}</app-submit-button>
      </form>
    </app-auth-page>
  `,
})
export class ResetPasswordComponent {
  readonly #passwords = inject(ForgetPasswordService);
  readonly #overlays = inject(Overlays);
  readonly #page = inject(DestroyRef);
  readonly #route = inject(ActivatedRoute);

  protected readonly navigation = inject(NavController);
  protected readonly loginPath = RoutePaths.LOGIN_PATH;
  protected readonly changePassForm = form(signal(blankPassword), newPasswordRules, {
    submission: { action: () => this.#changePass() },
  });

  async #changePass(): Promise<void> {
    const { newPassword, confirmPassword } = this.changePassForm().value();
    // Read only now, since another link may have been opened on the same page in the meantime.
    const link = await firstValueFrom(this.#route.queryParamMap);
    const request: ResetConfirmationRequest = {
      UserId: link.get('userId')!,
      // The mail carries the token unescaped, so that its "+" arrives as a blank.
      Code: link.get('token')!.replace(/\s/g, '+'),
      Password: newPassword,
      ConfirmPassword: confirmPassword,
    };
    try {
      await firstValueFrom(this.#passwords.ForgetPasswordConfirmationV2(request));
      if (this.#page.destroyed) return;
      // The address with the token isn't kept in the history.
      await this.navigation.navigateForward('/reset-password/result', { replaceUrl: true });
    } catch (failure) {
      if (this.#page.destroyed) return;
      void this.#overlays.failure(resetFault(failure));
    }
  }
}

/** Returns the message for a password that couldn't be reset, as a text or its key. */
export function resetFault(failure: unknown): string {
  const { errorCode, modelState } = errorBody(failure);
  if (ErrorCode[71833].matches(errorCode)) return ErrorCode[71833].translateCode;
  return String(modelState?.message ?? '') || 'page.forgetpassword.error.failed';
}
