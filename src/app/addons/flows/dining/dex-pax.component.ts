/*
 * Lists the flight's passengers with the state of their package, and selects the tapped one in
 * DiningStore before the host moves on. The rows are built once per visit. Since the host creates
 * the page again on each return, a package saved or dropped in the meantime shows up without
 * further updates.
 */
import { Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonFooter } from '@ionic/angular/ion-footer';
import arrowForwardOutline from 'ionicons/svg/arrow-forward-outline.svg' with { loader: 'text' };
import { addIcons, IconComponent } from '../../../shared/icon/icon.component';
import { PriceComponent } from '../../../shared/price.component';
import type { SeatPassenger } from '../../../travel/seats/seat-segment';
import { PassengerListComponent, type PassengerRow } from '../frame/steps/passenger-list.component';
import type { AddOnStepEvent } from '../frame/steps/step-host';
import { StepOfferComponent } from '../frame/steps/step-offer.component';
import { StepPageComponent } from '../frame/steps/step-page.component';
import { normalDiningPrice } from './dining-price';
import { DiningStore } from './dining.store';

/** What the package costs, and who has one. */
@Component({
  selector: 'app-dex-pax',
  imports: [
    IconComponent,
    IonButton,
    IonFooter,
    PassengerListComponent,
    PriceComponent,
    StepOfferComponent,
    StepPageComponent,
  ],
  templateUrl: './dex-pax.component.html',
  host: { class: 'screen' },
})
export class DexPaxComponent {
  protected readonly store = inject(DiningStore);

  readonly backButton = output<AddOnStepEvent>();

  protected readonly normalPrice = normalDiningPrice;
  /**
   * A package needs both dishes and a seat: a passenger with three saved dishes but no seat gets
   * the plain add row.
   */
  protected readonly rows = this.store.segmentSeat.passenggers.map(
    (passenger): PassengerRow<SeatPassenger> =>
      this.store.paxHaveDex(passenger)
        ? { passenger, holds: this.store.isFromMyBooking ? 'Selected' : 'Change', action: 'open' }
        : { passenger, action: 'add' },
  );

  constructor() {
    addIcons({ arrowForwardOutline });
  }

  protected choosePassengger(passenger: SeatPassenger): void {
    // Goes before the event: it also loads the passenger's saved tray, which the next page reads
    // as it is created.
    this.store.choosePassengger(passenger);
    this.backButton.emit({ type: 'FORWARD', from: 'PAX' });
  }

  protected leave(): void {
    this.backButton.emit({ type: 'BACK', from: 'PAX' });
  }
}
