/*
 * Shows the passengers and the contact of a festival booking, and watches how long the traveller
 * may take over them. The page gets its own store and submission, while the countdown comes from
 * the passenger step of the route and can outlive the page. Each entry of the page hands over to
 * the store. When the countdown reaches zero, an alert opens, and its button leaves through the
 * submission's way back.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import personAddOutline from 'ionicons/svg/person-add-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { filter } from 'rxjs';
import { PASSENGER_STEP } from '../../../booking/passengers/passenger-step';
import { PassengerSubmission } from '../../../booking/passengers/passenger-submission.service';
import { PassengersStore } from '../../../booking/passengers/passengers.store';
import { paxTypeDesc } from '../../../booking/passengers/rules/passenger-entry';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { trail } from '../../../shared/header/trails';
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { WaitingComponent } from '../../../shared/loader/waiting.component';

/** Who flies on the festival's ticket, and whom the airline writes to. Both come from the claim. */
@Component({
  selector: 'app-contact-bnv',
  imports: [
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    PageHeaderComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  templateUrl: './contact-bnv.component.html',
  providers: [PassengersStore, PassengerSubmission],
})
export class ContactBnvComponent {
  readonly #overlays = inject(Overlays);
  readonly #countdown = inject(PASSENGER_STEP).countdown;
  protected readonly store = inject(PassengersStore);
  protected readonly submission = inject(PassengerSubmission);

  protected readonly trail = trail('booking', 'Contact');
  protected readonly paxTypeDesc = paxTypeDesc;

  constructor() {
    addIcons({ chevronForwardOutline, personAddOutline, personOutline });
    // The step may come without a countdown, hence the optional call. Of 2, 1, 0 only the 0 passes
    // the filter. The subscription must end with the page: the countdown lives on, and would open
    // the alert for a page that is gone.
    this.#countdown?.observable$
      .pipe(
        filter((seconds) => !seconds),
        takeUntilDestroyed(),
      )
      .subscribe(() => void this.#expire());
  }

  /**
   * Ionic keeps a page alive beneath the one opened on top of it, so this runs again on a return,
   * when the constructor does not.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  /** Tells that the time is over. A tap outside the alert keeps the traveller on the page. */
  async #expire(): Promise<void> {
    const answer = await this.#overlays.alert({
      header: 'checkout.expired.header',
      subHeader: 'checkout.expired.text',
      buttons: [{ text: 'checkout.expired.back', role: 'back' }],
      backdropDismiss: true,
    });
    if (answer === 'back') await this.submission.handleBackButton();
  }
}
