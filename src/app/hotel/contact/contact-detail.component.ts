/*
 * Shows the contact page of a hotel order and ties it to Ionic's page events. The guests, the
 * requests and the order itself live in the store, which is provided here, so each instance of the
 * page has its own. The class adds the parts that need the view: the icons, the trail, the way
 * out, and the radio group, whose value follows the store's `choice`.
 */
import { afterRenderEffect, Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonRadio } from '@ionic/angular/ion-radio';
import { IonRadioGroup } from '@ionic/angular/ion-radio-group';
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import personAddOutline from 'ionicons/svg/person-add-outline.svg' with { loader: 'text' };
import personOutline from 'ionicons/svg/person-outline.svg' with { loader: 'text' };
import { injectLeave } from '../../core/routing/leave';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { SkeletonComponent } from '../../shared/loader/skeleton.component';
import { PriceComponent } from '../../shared/price.component';
import { hotelSearch } from '../steps';
import { ContactDetailStore } from './contact-detail.store';
import { HotelPersonComponent } from './hotel-person.component';

/** Asks who will stay in the room, and for special requests. */
@Component({
  selector: 'app-contact-detail',
  imports: [
    HotelPersonComponent,
    IconComponent,
    IonButton,
    IonContent,
    IonFooter,
    IonRadio,
    IonRadioGroup,
    PageHeaderComponent,
    PriceComponent,
    SkeletonComponent,
  ],
  templateUrl: './contact-detail.component.html',
  styles: 'aside button.row { width: 100% }',
  providers: [ContactDetailStore],
  host: { class: 'screen' },
})
export class ContactDetailComponent {
  protected readonly store = inject(ContactDetailStore);
  protected readonly trail = trail('hotelRoom', 'Contact');
  /** Leads to the search, since the room is kept only for this order. */
  protected readonly leaveBooking = injectLeave(hotelSearch);
  /**
   * Undefined while the template renders no radio group, hence the check in the effect below.
   */
  protected readonly choices = viewChild(IonRadioGroup);

  constructor() {
    addIcons({ chevronForwardOutline, personAddOutline, personOutline });
    // The template would set the value before it enables the chosen option, which Tab would then skip.
    afterRenderEffect(() => {
      // Both signals are read inside the effect, so it runs again when the group appears and when
      // the guests change, such as after `withPerson` moves `choice` from 1 to 2.
      const choices = this.choices();
      if (choices) choices.value = this.store.guests().choice;
    });
  }

  ionViewWillEnter(): void {
    this.store.enter();
  }

  /**
   * Ends the visit, so that a failure that comes in afterwards isn't reported over another page.
   */
  ionViewWillLeave(): void {
    this.store.leave();
  }
}
