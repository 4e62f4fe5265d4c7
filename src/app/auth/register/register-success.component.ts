/*
 * Shows the address handed over by the registration, and offers to log in or to have the mail sent
 * again. A resend goes through a guard, then its result code picks one of two toasts.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorCode } from '../../core/constants/error-codes';
import { RoutePaths } from '../../core/constants/route-paths';
import { OneAtATime } from '../../core/one-at-a-time';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { AuthPageComponent } from '../layout/auth-page.component';
import { ResendActivation } from '../resend-activation.service';
import { REGISTER_HANDOVER } from './registered';

/** Tells somebody who has just registered to look for the mail with the activation link. */
@Component({
  selector: 'app-register-success',
  imports: [AuthPageComponent, IonButton, TranslatePipe],
  templateUrl: './register-success.component.html',
})
export class RegisterSuccessComponent {
  readonly #overlays = inject(Overlays);
  readonly #resendActivation = inject(ResendActivation);
  readonly #navigation = inject(NavController);
  /**
   * Guards against a double tap: a second call during a run sends no second mail.
   */
  readonly #resending = new OneAtATime();

  /**
   * The page relies on this handover and has no fallback, so it must be stored before the page
   * opens.
   */
  protected readonly registered = inject(PageStateService).read(REGISTER_HANDOVER)!;

  protected login(): void {
    void this.#navigation.navigateForward(RoutePaths.LOGIN_PATH);
  }

  protected resend(): void {
    void this.#resending.run(async () => {
      const code = await this.#resendActivation.send(this.registered.email);
      // Only 71811 counts as sent. Any other result, such as that of a failed request, gives the
      // "notSent" text.
      const isSent = ErrorCode[71811].matches(code);
      const text = isSent ? 'page.register.success.sent' : 'page.register.success.notSent';
      await this.#overlays.toast(text, { duration: 2000 });
    });
  }
}
