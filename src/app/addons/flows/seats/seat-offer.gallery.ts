/*
 * Opens the seat invitation as a sheet as soon as this otherwise empty component is created.
 */
import { Component } from '@angular/core';
import { injectSheets } from '../../../core/overlays/sheets';
import { MmbInfoModalComponent } from './mmb-info-modal.component';

@Component({ selector: 'app-seat-offer-gallery', template: '' })
export default class SeatOfferGallery {
  constructor() {
    void injectSheets().open(MmbInfoModalComponent, { TypeModal: 'SEAT' }, { cssClass: 'fitted' });
  }
}
