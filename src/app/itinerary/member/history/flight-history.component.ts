import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { TripCardComponent } from '../../lists/trip-card.component';
import { TripOpener } from '../../lists/trip-opener';
import { TripsHeaderComponent } from '../../lists/trips-header.component';
import { TripRatingFlow } from '../../rating/trip-rating-flow';
import { injectListSwitch } from '../list-switch';
import { TripsLoadingComponent } from '../trips-loading.component';
import { FlightHistoryStore } from './flight-history.store';

/** The "Past" side of the members' "My Booking": paid bookings, each with a button to rate it. */
@Component({
  selector: 'app-activity-history',
  imports: [
    EmptyStateComponent,
    IonContent,
    LoadFailedComponent,
    TripCardComponent,
    TripsHeaderComponent,
    TripsLoadingComponent,
  ],
  template: `
    <app-trips-header [isPast]="true" (togglePast)="togglePast($event)" />
    <ion-content>
      <div class="page wide">
        @if (store.cards().length) {
          <div class="grid">
            @for (card of store.cards(); track card.entry.recordLocator) {
              <app-trip-card
                offersRating
                [trip]="card.trip"
                (open)="opener.show(card.entry)"
                (rate)="rating.ratingFlight(card.entry)"
              />
            }
          </div>
        }
        @if (store.isLoading()) {
          <app-trips-loading />
        } @else if (store.isIncomplete()) {
          <app-load-failed (retry)="store.getHistoriesFlight()" />
        } @else if (!store.cards().length) {
          <app-empty-state class="card" lang="en" heading="No Trip Found" />
        }
      </div>
    </ion-content>
  `,
  providers: [FlightHistoryStore, TripOpener, TripRatingFlow],
})
export class FlightHistoryComponent {
  protected readonly store = inject(FlightHistoryStore);
  protected readonly opener = inject(TripOpener);
  protected readonly rating = inject(TripRatingFlow);
  protected readonly togglePast = injectListSwitch('past');

  /** The page stays open below others, on which trips are booked, paid and added. */
  ionViewWillEnter(): void {
    this.store.getHistoriesFlight();
  }
}
