import { Component, inject, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { HeaderComponent } from '../../../shared/header/header.component';
import { LoaderComponent } from '../../../shared/loader/loader.component';
import { StationNames } from '../../schedule/find/station-names';
import { FlightDetailComponent } from '../../schedule/list/flight-detail.component';
import type { JourneyCard } from './journey-cards';
import { SoldJourneyComponent } from './sold-journey.component';
import { TripSummaryStore } from './trip-summary.store';

/** The flights of a booking, without their prices: after the sale, after a reschedule, or to read them again. */
@Component({
  selector: 'app-trip-summary',
  imports: [
    FlightDetailComponent,
    HeaderComponent,
    IonButton,
    IonContent,
    IonFooter,
    LoaderComponent,
    SoldJourneyComponent,
    TranslatePipe,
  ],
  templateUrl: './trip-summary.component.html',
  styleUrl: './trip-summary.component.css',
  providers: [StationNames, TripSummaryStore],
})
export class TripSummaryComponent {
  protected readonly store = inject(TripSummaryStore);
  private readonly content = viewChild.required(IonContent);

  constructor() {
    // Created now, so that the names are loaded when the details open.
    inject(StationNames);
    this.store.buildData();
  }

  ionViewWillEnter(): void {
    this.store.buildData();
    if (this.store.nextStep() === 'passengers') this.#fetchPassengers();
  }

  protected showDetails(card: JourneyCard): void {
    this.store.showDetail(card);
    void this.content().scrollToTop();
  }

  /** Loads the passengers' page in advance. Otherwise, the button to it would seem dead while it loads. */
  #fetchPassengers(): void {
    void Promise.all([
      import('../../passengers/passengers.routes'),
      import('../../passengers/contact.component'),
    ]).catch(() => undefined);
  }
}
