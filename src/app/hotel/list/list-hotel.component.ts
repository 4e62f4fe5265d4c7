/*
 * Shows the hotels held by its own `ListHotelStore` and ties that store to the page's coming and
 * going. Each entry lets the store compare the stay with the search behind its hotels, and each
 * exit ends the visit there, so that a search failing afterwards isn't reported.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { injectLeave } from '../../core/routing/leave';
import { EmptyStateComponent } from '../../shared/empty/empty-state.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { PictureComponent } from '../../shared/picture.component';
import { PriceComponent } from '../../shared/price.component';
import { HotelBonesComponent } from '../pieces/hotel-bones.component';
import { HotelStarsComponent } from '../pieces/hotel-stars.component';
import { StaySummaryComponent } from '../popup/stay-summary.component';
import { hotelSearch } from '../steps';
import { ListHotelStore } from './list-hotel.store';

/** The hotels of a search, as the back end sorts them. */
@Component({
  selector: 'app-list-hotel',
  imports: [
    EmptyStateComponent,
    HotelBonesComponent,
    HotelStarsComponent,
    IonContent,
    PageHeaderComponent,
    PictureComponent,
    PriceComponent,
    StaySummaryComponent,
    TranslatePipe,
  ],
  providers: [ListHotelStore],
  templateUrl: './list-hotel.component.html',
  styleUrl: './list-hotel.component.css',
})
export class ListHotelComponent {
  protected readonly store = inject(ListHotelStore);

  protected readonly trail = trail('hotel', 'Hotel');
  protected readonly handleBackButton = injectLeave(hotelSearch);

  /**
   * Runs at each entry, not once: Ionic keeps a page alive beneath those pushed over it, so this
   * is where a stay changed on a later page is noticed.
   */
  ionViewWillEnter(): void {
    this.store.buildData();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }
}
