/*
 * Shows the health declaration in a sheet and answers `true` when the traveller goes on. Going on
 * closes the sheet through `OpenSheet`; reading more opens a page in the in-app browser and leaves
 * the sheet as it is.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { APP_CONFIG } from '../../../core/config/config';
import { dateTostring, isDateInRangeAndEquals } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { InAppBrowser } from '../../../platform/in-app-browser';
import { RefusedDirective } from '../../../shared/forms/refused.directive';
import { TickBoxComponent } from '../../../shared/forms/tick-box.component';
import { BrandComponent } from '../../../shared/header/brand.component';
import { BookModalComponent } from './book-modal.component';
import { OpenSheet } from '../../../core/overlays/open-sheet';

/** What travellers declare before they fly under the health rules. The search goes on only with their agreement. */
@Component({
  selector: 'app-health-declaration',
  imports: [BookModalComponent, BrandComponent, IonButton, RefusedDirective, TickBoxComponent, TranslatePipe],
  templateUrl: './health-declaration.component.html',
})
export class HealthDeclarationComponent {
  readonly #sheet = inject(OpenSheet);
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);

  protected readonly points = ['kesehatan', 'peraturan', 'dokumen'];
  /**
   * Starts as false in each new instance, so an earlier agreement isn't carried over.
   */
  protected readonly isHealthCheck = signal(false);
  /**
   * Worked out once, when the component is created: a sheet that stays open past midnight keeps
   * its first answer.
   */
  protected readonly isNotificationShow = isDateInRangeAndEquals(
    dateTostring(clock.now()),
    '2021-07-19',
    '2021-07-25',
  );

  protected nextCovid(): void {
    this.#sheet.close('confirm', true);
  }

  protected covidLearnMore(): void {
    // The path brings its own leading slash, so the configured address must not end in one.
    void this.#browser.open(`${this.#config.webPages.airline}/skyvale-terkait-covid-19/`);
  }
}
