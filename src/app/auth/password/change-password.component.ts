import { Component, inject, signal } from '@angular/core';
import { apply, form } from '@angular/forms/signals';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import { errorBody } from '../../core/http/api-error-body';
import { Logger } from '../../core/log/logger';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthenticationService } from '../../core/session/authentication.service';
import { FormDirective } from '../../shared/forms/form.directive';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { PasswordService } from '../password.service';
import { injectUnderCover } from '../../core/overlays/under-cover';
import { blankPassword, newPasswordRules, passwordRule } from './new-password';
import { NewPasswordComponent } from './new-password.component';

const log = new Logger('ChangePasswordComponent');

/** Gives a member another password. It ends the session: the next sign-in takes the new one. */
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
    <app-auth-page heading="page.changepass.label.title" (back)="leave(accountPath)">
      <form class="stack" [appForm]="changePassForm">
        <app-password-field
          name="page.changepass.label.currpass"
          hint="page.changepass.label.currpass.desc"
          [field]="changePassForm.oldPassword"
        />
        <app-new-password [fields]="changePassForm" />
        <app-submit-button>{{ 'button.save' | translate }}</app-submit-button>
      </form>
    </app-auth-page>
  `,
})
export class ChangePasswordComponent {
  readonly #passwords = inject(PasswordService);
  readonly #authentication = inject(AuthenticationService);
  readonly #overlays = inject(Overlays);
  readonly #underCover = injectUnderCover();
  readonly #navigation = inject(NavController);
  readonly #translate = inject(TranslateService);

  protected readonly accountPath = RoutePaths.ACCOUNT_PATH;
  protected readonly changePassForm = form(
    signal({ oldPassword: '', ...blankPassword }),
    (fields) => {
      passwordRule(fields.oldPassword);
      apply(fields, newPasswordRules);
    },
    { submission: { action: () => this.#changePass() } },
  );

  protected leave(address: string): void {
    void this.#navigation.navigateBack(address, { replaceUrl: true });
  }

  async #changePass(): Promise<void> {
    const request = this.changePassForm().value();
    try {
      await this.#underCover(this.#passwords.changePassword(request));
      void this.#signOut();
    } catch (failure) {
      const { statusMessage, errorMessage } = errorBody(failure);
      log.debug('Change password error: ', statusMessage);
      void this.#overlays.failure(errorMessage || ErrorCode[71836].translateCode);
    }
  }

  async #signOut(): Promise<void> {
    await this.#overlays.inform(this.#text('alert.msg.redirect.login'), {
      header: this.#text('alert.title.info'),
      subHeader: this.#text('messages.success.changepass'),
    });
    this.#authentication.logout();
    this.leave(RoutePaths.HOME_PUBLIC_PATH);
  }

  #text(key: string): string {
    return this.#translate.instant(key) as string;
  }
}
