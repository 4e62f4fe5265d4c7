/*
 * Ties the first page of the hotel flow to its store, which holds the values of the form, the
 * recent searches and the state of a running search. The store belongs to this component, so its
 * memory of having searched lasts as long as this instance of the page.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import businessOutline from 'ionicons/svg/business-outline.svg' with { loader: 'text' };
import { injectLeaveToSearch } from '../../core/session/own-search';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { HotelBonesComponent } from '../pieces/hotel-bones.component';
import { BookingHotelStore } from './booking-hotel.store';
import { SearchGridComponent } from './search-grid.component';

/** Where a hotel booking begins. */
@Component({
  selector: 'app-booking-hotel',
  imports: [
    HotelBonesComponent,
    IconComponent,
    IonContent,
    PageHeaderComponent,
    PictureComponent,
    SearchGridComponent,
    TranslatePipe,
  ],
  providers: [BookingHotelStore],
  templateUrl: './booking-hotel.component.html',
  styleUrl: './booking-hotel.component.css',
})
export class BookingHotelComponent {
  protected readonly store = inject(BookingHotelStore);

  protected readonly trail = trail('hotel', 'Hotel');
  protected readonly handleBackButton = injectLeaveToSearch();

  constructor() {
    addIcons({ businessOutline });
  }

  ionViewWillEnter(): void {
    // Called at every entry, so a return from the list shows the search as the later pages left
    // it.
    this.store.enter();
  }

  ionViewWillLeave(): void {
    // Ends the visit, so a search that fails after the page was left shows no message.
    this.store.leave();
  }
}
