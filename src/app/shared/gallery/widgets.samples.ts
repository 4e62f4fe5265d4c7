/*
 * Gives a template live examples of headers, countdowns, a wizard, the language selector and
 * alerts. Sample values are set up once as fields, while the two methods open sheets on demand
 * through one shared opener.
 */
import { Component, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonInput } from '@ionic/angular/ion-input';
import { TimerCountdownHoursComponent } from '../countdown/timer-countdown-hours.component';
import { TimerCountdownComponent } from '../countdown/timer-countdown.component';
import { HeaderComponent } from '../header/header.component';
import { PageHeaderComponent } from '../header/page-header.component';
import { trail } from '../header/trails';
import { LanguageSelectorComponent } from '../language-selector.component';
import { AlertComponent } from '../sheets/alert.component';
import { ComingSoon } from '../sheets/coming-soon.component';
import { TncModalComponent } from '../sheets/tnc-modal.component';
import { SimpleWizard } from '../wizard/simple-wizard.component';
import { WizardStep } from '../wizard/wizard-step.component';
import { injectSheets } from '../../core/overlays/sheets';

@Component({
  selector: 'app-widgets-samples',
  imports: [
    HeaderComponent,
    IonButton,
    IonInput,
    LanguageSelectorComponent,
    PageHeaderComponent,
    SimpleWizard,
    TimerCountdownComponent,
    TimerCountdownHoursComponent,
    WizardStep,
  ],
  templateUrl: './widgets.samples.html',
})
export class WidgetsSamples {
  readonly #sheets = injectSheets();
  protected readonly alerts = inject(AlertComponent);
  /**
   * Four steps, of which the second is active. The compiler rejects a step that the booking flow
   * doesn't have.
   */
  protected readonly booking = trail('booking', 'Contact');
  protected readonly step = signal(1);
  /**
   * In milliseconds, 90,061,000 is 86,400,000 + 3,600,000 + 60,000 + 1,000: one day, one hour, one
   * minute and one second from the component's creation, so every unit starts above zero.
   */
  protected readonly deadline = Date.now() + 90_061_000;

  protected showComingSoon(): void {
    // A tap on the backdrop doesn't close this sheet, so it needs its own way out.
    void this.#sheets.open(ComingSoon, { data: 'restaurant' }, { backdropDismiss: false });
  }

  protected showTerms(): void {
    const terms =
      '<p>Miles are taken from your account at once.</p><ul><li>An award is valid for a year.</li></ul>';
    // Twelve copies of the terms make the content long enough to show how the sheet copes with
    // much text.
    void this.#sheets.open(TncModalComponent, {
      title: 'AWD-20',
      subtitle: 'Lounge for two',
      content: terms.repeat(12),
      isSubmitable: true,
      submitText: 'Redeem with 2,500 miles',
      bannerUrl: '/pictures/lounge.svg',
    });
  }
}
