/*
 * Shows the look-up form of check-in and ties its search to the page's life in the Ionic outlet.
 * Each page instance provides its own `CheckinLookupStore`, which holds the search, while the
 * flow's `lookup` settings decide whether that search outlives leaving the page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { BookingCodeFieldsComponent } from '../../itinerary/lookup/booking-code-fields.component';
import { FormDirective } from '../../shared/forms/form.directive';
import { SubmitButtonComponent } from '../../shared/forms/submit-button.component';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { CHECKIN_FLOW } from '../checkin-flow';
import { WaitingComponent } from '../../shared/loader/waiting.component';
import { CheckinLookupStore } from './checkin-lookup.store';

/** The check-in tab: asks for a booking's code and a last name on it. */
@Component({
  selector: 'app-checkin-home',
  imports: [
    BookingCodeFieldsComponent,
    FormDirective,
    HeaderComponent,
    IconComponent,
    IonContent,
    PictureComponent,
    SubmitButtonComponent,
    TranslatePipe,
    WaitingComponent,
  ],
  templateUrl: './checkin-home.component.html',
  styles: 'app-picture { justify-self: center }',
  providers: [CheckinLookupStore],
})
export class CheckinHomeComponent {
  protected readonly manner = inject(CHECKIN_FLOW).lookup;
  protected readonly store = inject(CheckinLookupStore);

  constructor() {
    addIcons({ airplaneOutline, chevronForwardOutline });
  }

  /**
   * Ionic calls this before the transition. Destruction would be too late a moment, since the
   * outlet can keep a page alive beneath the one that follows it.
   */
  ionViewWillLeave(): void {
    this.store.search.end();
  }

  /**
   * Runs once the transition is over. `publicFlow` sets `forgetsOnLeaving` and `memberFlow`
   * doesn't, so only a member finds the search as it was.
   */
  ionViewDidLeave(): void {
    if (this.manner.forgetsOnLeaving) this.store.search.forget();
  }
}
