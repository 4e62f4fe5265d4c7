import { Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { TranslatePipe } from '@ngx-translate/core';
import { PageTypeEnum, ScheduleTypeEnum } from '../../../core/constants/enums';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { EmptyScreenWays } from '../../../travel/empty-screen-ways';
import { RecentBuyComponent } from '../../lists/recent-buy.component';
import { TripsHeaderComponent } from '../../lists/trips-header.component';
import { HistoriesFlight } from '../../schedule-card/schedule-card.component';
import { injectListSwitch } from '../list-switch';
import { TripsLoadingComponent } from '../trips-loading.component';
import { UpcomingFlightsStore } from './upcoming-flights.store';

/** A member's coming flights, booking by booking. A tap on one asks what to do with it. */
@Component({
  selector: 'app-flight',
  imports: [
    EmptyScreenComponent,
    HistoriesFlight,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    LoadFailedComponent,
    RecentBuyComponent,
    TranslatePipe,
    TripsHeaderComponent,
    TripsLoadingComponent,
  ],
  templateUrl: './flight.component.html',
  styles: `
    .grid {
      align-items: start;
    }
    section button {
      display: block;
      width: 100%;
    }
    h2 b {
      font-size: var(--t-l);
      letter-spacing: 0.04em;
    }
    h2 span {
      font-weight: 500;
    }
  `,
  providers: [UpcomingFlightsStore],
})
export class FlightComponent {
  private readonly recent = viewChild(RecentBuyComponent);

  protected readonly store = inject(UpcomingFlightsStore);
  protected readonly ways = inject(EmptyScreenWays);
  protected readonly togglePast = injectListSwitch('upcoming');
  protected readonly emptyKind = PageTypeEnum.UPCOMING;
  protected readonly cardKind = ScheduleTypeEnum.UPCOMMING;

  constructor() {
    this.store.getUpcomingFlight();
  }

  protected doRefresh(refresher: IonRefresher): void {
    this.store.doRefresh(() => void refresher.complete());
    this.recent()?.refresh();
  }
}
