/*
 * Gives three reasons for tracking, then hands over to the system's prompt and stores its answer
 * in `allowTracking`. `goToPermission` starts the request and closes the sheet without waiting, so
 * the request goes on after the sheet is gone.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import cellular from 'ionicons/svg/cellular.svg' with { loader: 'text' };
import heart from 'ionicons/svg/heart.svg' with { loader: 'text' };
import thumbsUp from 'ionicons/svg/thumbs-up.svg' with { loader: 'text' };
import { allowTracking } from '../../core/analytics/analytics.service';
import { TrackingPermission } from '../../platform/tracking-permission';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { OpenSheet } from '../../core/overlays/open-sheet';

/** Says what tracking is good for, right before iOS asks for the permission. */
@Component({
  selector: 'app-custom-permission-modal',
  imports: [IonButton, IonContent, IonFooter, IconComponent, TranslatePipe],
  templateUrl: './custom-permission-modal.component.html',
  styleUrl: './custom-permission-modal.component.css',
})
export class CustomPermissionModalComponent {
  readonly #permission = inject(TrackingPermission);
  readonly #sheet = inject(OpenSheet);

  /**
   * A new `icon` needs its picture in the constructor's `addIcons` call as well; `text` is a
   * translation key.
   */
  protected readonly reasons = [
    { icon: 'heart', text: 'permission_dialog.desc1' },
    { icon: 'thumbs-up', text: 'permission_dialog.desc2' },
    { icon: 'cellular', text: 'permission_dialog.desc3' },
  ];

  constructor() {
    addIcons({ cellular, heart, thumbsUp });
  }

  protected goToPermission(): void {
    void this.#ask().catch(() => {}); // The next start asks again.
    this.#sheet.close();
  }

  async #ask(): Promise<void> {
    // iOS shows its prompt only to an app that has looked up the status before.
    await this.#permission.status();
    const answer = await this.#permission.request();
    // No answer stores nothing and leaves the consent as it was. 'authorized' stores true, another
    // answer such as 'denied' stores false.
    if (answer) allowTracking.set(answer === 'authorized');
  }
}
