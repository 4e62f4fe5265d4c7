/*
 * Shows the closing notice of a reset request and leads away from it. The page frame offers a
 * close button, whose event ends in done().
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../core/config/config';
import { StorageKeys } from '../../core/constants/storage-keys';
import { storedText } from '../../core/storage/stored';
import { AuthPageComponent } from '../layout/auth-page.component';
import { wantedAddress } from '../wanted-address';

/** Says that the link to a new password is in the mail. */
@Component({
  selector: 'app-notif-forget',
  imports: [AuthPageComponent, TranslatePipe],
  template: `
    <app-auth-page leave="close" picture="/pictures/no-messages.svg" (back)="done()">
      <h1>{{ 'page.forgetpassword.label.notif.title' | translate }}</h1>
      <p>{{ 'page.forgetpassword.label.notif.desc' | translate }}</p>
      <p class="muted">
        {{ 'page.forgetpassword.label.notif.desc3' | translate }}<b translate="no">{{ contact }}</b>
      </p>
    </app-auth-page>
  `,
})
export class NotifForget {
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);

  protected readonly contact = inject(APP_CONFIG).customerContact;

  /**
   * Clears the stored text first, then opens the address the route asks for, or '/' if there is
   * none.
   */
  protected done(): void {
    storedText(StorageKeys.forgetpasskey).remove();
    // Replaces the notice in the history, so that going back doesn't show it again after it was
    // closed.
    void this.#router.navigateByUrl(wantedAddress(this.#route.snapshot, '/'), { replaceUrl: true });
  }
}
