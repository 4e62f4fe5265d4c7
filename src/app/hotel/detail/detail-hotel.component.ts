/*
 * Shows one hotel and leads on from it: to its rooms, back to the list, to a map, or to a sheet
 * with its facilities. The store loads the hotel on each entry and ends its visit on leaving, so
 * both Ionic hooks are needed. Going on to the rooms writes nothing here, since the chosen hotel
 * is already in the page state, from which the store reads it.
 */
import { Component, computed, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import locationOutline from 'ionicons/svg/location-outline.svg' with { loader: 'text' };
import { APP_CONFIG } from '../../core/config/config';
import { injectSheets } from '../../core/overlays/sheets';
import { I18nService } from '../../core/texts/i18n.service';
import { InAppBrowser } from '../../platform/in-app-browser';
import { LoadFailedComponent } from '../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { trail } from '../../shared/header/trails';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { PictureComponent } from '../../shared/picture.component';
import { HotelStarsComponent } from '../pieces/hotel-stars.component';
import { PageBonesComponent } from '../pieces/page-bones.component';
import { PictureSliderComponent } from '../pieces/picture-slider.component';
import { PriceFooterComponent } from '../pieces/price-footer.component';
import { injectHotelSteps } from '../steps';
import { DetailHotelStore } from './detail-hotel.store';
import { inLanguage } from '../pieces/facility-groups';

/** A hotel with its pictures, location and facilities. */
@Component({
  selector: 'app-detail-hotel',
  imports: [
    HotelStarsComponent,
    IconComponent,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PageBonesComponent,
    PageHeaderComponent,
    PictureComponent,
    PictureSliderComponent,
    PriceFooterComponent,
  ],
  providers: [DetailHotelStore],
  templateUrl: './detail-hotel.component.html',
  styleUrl: './detail-hotel.component.css',
})
export class DetailHotelComponent {
  readonly #browser = inject(InAppBrowser);
  readonly #maps = inject(APP_CONFIG).webPages.maps;
  readonly #sheets = injectSheets();
  readonly #i18n = inject(I18nService);
  protected readonly store = inject(DetailHotelStore);
  readonly #steps = injectHotelSteps();

  protected readonly trail = trail('hotel', 'Hotel');
  protected readonly text = computed(() => inLanguage(this.#i18n.language));

  constructor() {
    addIcons({ locationOutline });
  }

  ionViewWillEnter(): void {
    // Not awaited: `load` reports failed requests itself and shows its progress through
    // `isLoading`.
    void this.store.load();
  }

  ionViewWillLeave(): void {
    this.store.leave();
  }

  protected handleBackButton(): void {
    void this.#steps.back('list');
  }

  protected selectRoom(): void {
    void this.#steps.forward('chooseroom');
  }

  protected gotoLocation(): void {
    // Needs a loaded hotel. The coordinates come longitude first, but the map's query takes
    // latitude first: [106.8, -6.2] becomes `query=-6.2,106.8`.
    const [longitude, latitude] = this.store.hotel()!.geoLocation.coordinates;
    void this.#browser.open(`${this.#maps}/maps/search/?api=1&query=${latitude},${longitude}`);
  }

  protected facilitiesHotel(): void {
    // The import starts at the tap, not with the page. The hotel is passed as a value and not as a
    // signal, so a later load doesn't replace the one in the open sheet.
    const sheet = import('../popup/popup-hotel.component').then((m) => m.PopupHotelComponent);
    void this.#sheets.open(
      sheet,
      { Type: 'HOTEL_FACILITIES', DataHotel: this.store.hotel() },
      { cssClass: 'whole' },
    );
  }
}
