import { inject, Injectable } from '@angular/core';
import { Overlays } from '../../core/overlays/overlays.service';
import { SignOut } from '../../core/session/sign-out.service';

/** Alerts that many screens have in common. */
@Injectable({ providedIn: 'root' })
export class AlertComponent {
  readonly #overlays = inject(Overlays);
  readonly #signOut = inject(SignOut);

  async presentSimpleAlert(button: string, header: string, message: string): Promise<void> {
    await this.#overlays.alert({ header, message, buttons: [button] });
  }

  /** The only way on is to sign in again: the button signs the member out and opens `target`. */
  async presentAlertRelogin(button: string, header: string, message: string, target?: string): Promise<void> {
    await this.presentSimpleAlert(button, header, message);
    const uncover = this.#overlays.cover('Please wait...');
    await this.#signOut.signOutMember(target || undefined).finally(uncover);
  }
}
