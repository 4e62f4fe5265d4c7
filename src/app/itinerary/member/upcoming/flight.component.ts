/*
 * Connects the page of upcoming flights to a store that is created and destroyed with it. The
 * constructor starts the first load, which also fetches the flown trips; a pull or a return to the
 * page goes through `refresh`, which asks again for the upcoming flights and for the recent
 * purchases below them. The data and the actions on a booking live in the store, and the class
 * itself keeps no state of its own.
 */
import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { PageTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { refreshOnReturn } from '../../../travel/bookings/payer-is-back';
import { EmptyScreenWays } from '../../../travel/empty-screen-ways';
import { RecentBuyComponent } from '../../lists/recent-buy.component';
import { TripCardComponent } from '../../lists/trip-card.component';
import { TripsHeaderComponent } from '../../lists/trips-header.component';
import { injectListSwitch } from '../list-switch';
import { TripsLoadingComponent } from '../trips-loading.component';
import { UpcomingFlightsStore } from './upcoming-flights.store';

/** A member's upcoming flights, by booking. A tap on one asks what to do with it. */
@Component({
  selector: 'app-flight',
  imports: [
    EmptyScreenComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoadFailedComponent,
    RecentBuyComponent,
    TripCardComponent,
    TripsHeaderComponent,
    TripsLoadingComponent,
  ],
  templateUrl: './flight.component.html',
  styles: `
    /* The content has its own padding, as in every empty card. */
    app-comps-empty-screen {
      padding: 0;
    }
  `,
  providers: [UpcomingFlightsStore],
})
export class FlightComponent {
  /**
   * Undefined as long as the template hasn't created the list, hence the optional call in
   * `refresh`.
   */
  private readonly recent = viewChild(RecentBuyComponent);

  protected readonly store = inject(UpcomingFlightsStore);
  protected readonly ways = inject(EmptyScreenWays);
  protected readonly togglePast = injectListSwitch('upcoming');
  protected readonly emptyKind = PageTypeEnum.UPCOMING;

  /**
   * Ionic calls this by its name each time the page is about to be entered, so it can't be
   * renamed.
   */
  readonly ionViewWillEnter = refreshOnReturn(() => this.refresh());

  constructor() {
    this.store.getUpcomingFlight();
  }

  /**
   * Without a refresher when the traveller returns to the page. With one, its spinner is ended by
   * the store's callback, which also runs after a failed request.
   */
  protected refresh(refresher?: IonRefresher): void {
    this.store.doRefresh(() => void refresher?.complete());
    this.recent()?.refresh();
  }
}
