/*
 * Shows a short notice whose link opens the travel requirements in the in-app browser, while its
 * button closes the sheet without an answer. The link and the click handler share one address,
 * built once from the configuration and the campaign parameters.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../../core/config/config';
import { OpenSheet } from '../../../core/overlays/open-sheet';
import { InAppBrowser } from '../../../platform/in-app-browser';

/**
 * Appended after a "?", so the configured address must not carry a query of its own.
 */
const campaign = 'utm_source=inapps&utm_medium=CTA&utm_campaign=informasi_update_covid';

/** Links to the airline's page on travel requirements, with a rhyme that only works in Indonesian. */
@Component({
  selector: 'app-covid-info-modal',
  imports: [IonButton, TranslatePipe],
  template: `
    <div class="page prompt" lang="id">
      <p>
        {{ 'covid19.modal_info.message_first_line' | translate }}<br />
        {{ 'covid19.modal_info.message_second_line' | translate }}
        <a [href]="address" (click)="klikUrl($event)"
          ><u>{{ 'covid19.modal_info.click_here' | translate }}</u></a
        >
      </p>
      <ion-button expand="block" (click)="sheet.close()">{{
        'covid19.modal_info.button' | translate
      }}</ion-button>
    </div>
  `,
})
export class CovidInfoModalComponent {
  readonly #browser = inject(InAppBrowser);
  protected readonly sheet = inject(OpenSheet);
  protected readonly address = `${inject(APP_CONFIG).webPages.travelRequirements}?${campaign}`;

  protected klikUrl(event: Event): void {
    // Without this the webview would follow the href itself and leave the app's page. The sheet
    // stays open.
    event.preventDefault();
    void this.#browser.open(this.address);
  }
}
