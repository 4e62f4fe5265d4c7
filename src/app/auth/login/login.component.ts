/*
 * Binds the sign-in form to the page and hands a valid submission to LoginStore. The form model
 * holds the username and password as one Account, which goes to the store unchanged. The store
 * handles its own failures, so its promise brings no field errors back to the form. This class
 * otherwise only deals with leaving the page and opening the registration.
 */
import { Component, inject, signal } from '@angular/core';
import { email, form, FormField, required } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import refreshCircleOutline from 'ionicons/svg/refresh-circle-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { RoutePaths } from '../../core/constants/route-paths';
import { injectLeave } from '../../core/routing/leave';
import type { Account } from '../../core/session/authentication.service';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { FieldDirective } from '../../shared/forms/field.directive';
import { FormDirective } from '../../shared/forms/form.directive';
import { PasswordFieldComponent } from '../../shared/forms/password-field.component';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { AuthPageComponent } from '../layout/auth-page.component';
import { LoginStore } from './login.store';

/**
 * LoginStore is provided here because it isn't provided in root, so each login page gets a store
 * of its own.
 */
@Component({
  selector: 'app-login',
  imports: [
    AuthPageComponent,
    FieldDirective,
    FormDirective,
    FormField,
    IonButton,
    IconComponent,
    IonInput,
    PasswordFieldComponent,
    RouterLink,
    SubmitButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './login.component.html',
  providers: [LoginStore],
})
export class LoginComponent {
  readonly #store = inject(LoginStore);
  readonly #navigation = inject(NavController);
  readonly #config = inject(APP_CONFIG);

  protected readonly home = injectLeave(RoutePaths.HOME_PUBLIC_PATH);
  /**
   * The fields start out empty in production, and with the configured test account elsewhere. The
   * form counts as submitting until the promise of signIn settles.
   */
  protected readonly loginForm = form(
    signal<Account>({
      username: this.#config.production ? '' : this.#config.loginTestUser,
      password: this.#config.production ? '' : this.#config.loginTestPass,
    }),
    (fields) => {
      // Needed beside the email rule, which accepts an empty value.
      required(fields.username);
      email(fields.username);
      required(fields.password);
    },
    { submission: { action: (login) => this.#store.signIn(login().value()) } },
  );

  constructor() {
    addIcons({ chevronForwardOutline, refreshCircleOutline });
  }

  /**
   * Nothing waits for the navigation, so its promise is dropped on purpose.
   */
  protected register(): void {
    void this.#navigation.navigateForward('/public/register');
  }
}
