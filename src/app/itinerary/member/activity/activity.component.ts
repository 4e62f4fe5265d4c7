/*
 * Shows a member's bookings from two sources: `ActivityStore` holds the airline's list, and
 * `RecentBuyComponent` shows what the device keeps. The store loads once, when the page is
 * created, and later refreshes go through `refresh`, which updates both. Opening a card hands the
 * booking's code over in the page state and then navigates.
 */
import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { EmptyStateComponent } from '../../../shared/empty/empty-state.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { refreshOnReturn } from '../../../travel/bookings/payer-is-back';
import { AddTripButtonComponent } from '../../add-trip/add-trip-button.component';
import { RecentBuyComponent } from '../../lists/recent-buy.component';
import { TripCardComponent } from '../../lists/trip-card.component';
import { TripsHeaderComponent } from '../../lists/trips-header.component';
import { CHOSEN_BOOKING } from '../../page/chosen-booking';
import { injectListSwitch } from '../list-switch';
import { TripsLoadingComponent } from '../trips-loading.component';
import { ActivityStore } from './activity.store';

/** The members' "My Booking": what the airline lists for the account, then what this device keeps. */
@Component({
  selector: 'app-activity',
  imports: [
    AddTripButtonComponent,
    EmptyStateComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoadFailedComponent,
    RecentBuyComponent,
    TranslatePipe,
    TripCardComponent,
    TripsHeaderComponent,
    TripsLoadingComponent,
  ],
  templateUrl: './activity.component.html',
  styles: `
    /* Lets the last card scroll above the floating plus. */
    .page {
      padding-bottom: 88px;
    }
    /* The hint to pull down is useless with a mouse. */
    @media (pointer: fine) {
      .hint {
        display: none;
      }
    }
  `,
  providers: [ActivityStore],
})
export class ActivityComponent {
  readonly #navigation = inject(NavController);
  readonly #pageState = inject(PageStateService);
  /**
   * Optional, since the list may not be rendered when a refresh is asked for.
   */
  private readonly recent = viewChild(RecentBuyComponent);

  /**
   * Provided by this component, so each instance of the page has a store of its own, with its own
   * cards and loading state.
   */
  protected readonly store = inject(ActivityStore);
  protected readonly togglePast = injectListSwitch('upcoming');

  /**
   * Ionic calls this by name on the instance when the page is about to be entered, also when it
   * comes back from below another page and the constructor doesn't run again.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.refresh());

  constructor() {
    this.store.load();
  }

  /** Refreshes both lists, since a booking that leaves the airline's may appear in the device's. */
  protected refresh(refresher?: IonRefresher): void {
    // The callback ends the pull-down animation once the store is done. On a return to the page
    // there is no refresher, and it does nothing.
    this.store.doRefresh(() => void refresher?.complete());
    this.recent()?.refresh();
  }

  protected goToItinerary(recordLocator: string): void {
    // Stored before navigating, so that the itinerary page finds the booking when it starts. The
    // address carries no code.
    this.#pageState.replace(CHOSEN_BOOKING, { recordLocator, prev: 'main-history' });
    void this.#navigation.navigateForward('/flight/itinerary');
  }
}
