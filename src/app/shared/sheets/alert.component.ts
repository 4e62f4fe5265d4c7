import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../../core/constants/route-paths';
import { Overlays } from '../../core/overlays/overlays.service';
import { AuthenticationService } from '../../core/session/authentication.service';

/** The alerts that end in the same way on many screens. */
@Injectable({ providedIn: 'root' })
export class AlertComponent {
  readonly #overlays = inject(Overlays);
  readonly #authentication = inject(AuthenticationService);
  readonly #navigation = inject(NavController);

  async presentSimpleAlert(button: string, header: string, message: string): Promise<void> {
    await this.#overlays.alert({ header, message, buttons: [button] });
  }

  /** The only way on is to sign in again: the button signs the member out and opens `target`. */
  async presentAlertRelogin(button: string, header: string, message: string, target?: string): Promise<void> {
    await this.presentSimpleAlert(button, header, message);
    const uncover = this.#overlays.cover('Please wait...');
    try {
      this.#authentication.logout();
      await this.#navigation.navigateRoot(target || RoutePaths.HOME_PUBLIC_PATH, { replaceUrl: true });
    } finally {
      uncover();
    }
  }
}
