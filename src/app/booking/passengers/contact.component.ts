/*
 * Shows the passengers as rows and leaves the work to two services. The component provides both
 * itself, so they are created with the page and end with it. The store holds the entries, from
 * which `rows` is derived again whenever they change. The step that the route provides decides
 * whether the first row is locked.
 */
import { Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import idCardOutline from 'ionicons/svg/id-card-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import personAddOutline from 'ionicons/svg/person-add-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { InAppBrowser } from '../../platform/in-app-browser';
import { RefusedDirective } from '../../shared/forms/refused.directive';
import { TickBoxComponent } from '../../shared/forms/tick-box.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PASSENGER_STEP } from './passenger-step';
import { PassengerSubmission } from './passenger-submission.service';
import { PassengersStore } from './passengers.store';
import { passengerRow } from './rules/passenger-row';

/** The passenger step: a row for each passenger, the terms, and the way on to the extras. */
@Component({
  selector: 'app-contact',
  imports: [
    HeaderComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    RefusedDirective,
    TickBoxComponent,
    TranslatePipe,
  ],
  templateUrl: './contact.component.html',
  styleUrl: './contact.component.css',
  providers: [PassengersStore, PassengerSubmission],
})
export class ContactComponent {
  readonly #browser = inject(InAppBrowser);
  readonly #config = inject(APP_CONFIG);
  readonly #sheet = inject(PASSENGER_STEP).editing.sheet;

  protected readonly store = inject(PassengersStore);
  protected readonly submission = inject(PassengerSubmission);
  /**
   * Just the row at index 0 can be locked, and only if the step's sheet asks for it; each later
   * row gets false.
   */
  protected readonly rows = computed(() =>
    this.store
      .paxes()
      .map((entry, index) => passengerRow(entry, index === 0 && this.#sheet.locksFirstPassenger)),
  );

  constructor() {
    addIcons({ idCardOutline, personOutline, personAddOutline });
  }

  /**
   * Ionic keeps a page alive under the pages opened on top of it, so the constructor doesn't run
   * again on the way back. This hook does, which lets the store notice that other flights were
   * chosen meanwhile.
   */
  ionViewWillEnter(): void {
    this.store.enter();
  }

  protected privacyPolicy(): void {
    void this.#browser.open(this.#config.webPages.privacyPolicy);
  }
}
