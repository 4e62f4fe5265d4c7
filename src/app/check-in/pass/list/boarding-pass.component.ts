/*
 * Shows the passengers of a booking's next journeys, each with a way to a pass or to check-in. The
 * booking code comes from the `pnr` query parameter, and each emission of the query hands it to
 * the store, which loads and holds what the page displays. The component provides that store
 * itself, so the data lives as long as the page does.
 */
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { ScheduleTypeEnum } from '../../../core/constants/enums';
import { meant } from '../../../core/meant';
import { AirlineStripComponent } from '../../../itinerary/airline-strip.component';
import { PassengerComponent, type PassengerWays } from '../../../itinerary/passengers/passenger.component';
import { HistoriesFlight } from '../../../itinerary/schedule-card/schedule-card.component';
import { EmptyScreenComponent } from '../../../shared/empty/empty-screen.component';
import { LoadFailedComponent } from '../../../shared/empty/load-failed.component';
import { PageHeaderComponent } from '../../../shared/header/page-header.component';
import { SkeletonComponent } from '../../../shared/loader/skeleton.component';
import { whenPayerReturns } from '../../../travel/bookings/payer-is-back';
import { loadAdvice } from '../../../travel/bookings/load-failure';
import { EmptyScreenWays } from '../../../travel/empty-screen-ways';
import { CHECKIN_FLOW } from '../../checkin-flow';
import { BoardingPassStore } from './boarding-pass.store';

/** The passengers of a booking, each leading to a boarding pass or to check-in. */
@Component({
  selector: 'app-boarding-pass',
  imports: [
    AirlineStripComponent,
    EmptyScreenComponent,
    HistoriesFlight,
    IonButton,
    IonContent,
    IonFooter,
    LoadFailedComponent,
    PageHeaderComponent,
    PassengerComponent,
    SkeletonComponent,
    TranslatePipe,
  ],
  providers: [BoardingPassStore],
  templateUrl: './boarding-pass.component.html',
  styles: '.grid { grid-template-columns: repeat(auto-fit, minmax(min(100%, 340px), 1fr)); gap: var(--s6) }',
})
export class BoardingPassComponent {
  readonly #pages = inject(CHECKIN_FLOW).pages;
  readonly #route = inject(ActivatedRoute);
  readonly #navigation = inject(NavController);

  protected readonly store = inject(BoardingPassStore);
  protected readonly advice = loadAdvice;
  protected readonly ways = inject(EmptyScreenWays);
  protected readonly url: PassengerWays = { checkin: this.#pages.start, bp: this.#pages.pass };
  protected readonly layout = ScheduleTypeEnum.BOARDINGPASS;

  constructor() {
    // Emits at each return, too, and for a link to another booking's passes while these are open.
    const router = inject(Router);
    // `takeUntilDestroyed()` has no argument here, so it must be called in an injection context
    // such as this constructor.
    this.#route.queryParamMap.pipe(takeUntilDestroyed()).subscribe((query) => {
      // Has to be read while the query is being emitted, as the router clears the current
      // navigation once it ends. A browser's forward step counts as `popstate` too.
      const isBack = router.currentNavigation()?.trigger === 'popstate';
      // Coming back to the same code keeps the booking on screen while it is loaded again.
      // Everything else clears it first and shows the document notice.
      this.store.enter(meant.bookingCode(query.get('pnr') ?? ''), isBack);
    });
    // Calls `load` and not `enter`, so the booking stays visible and the notice isn't repeated.
    whenPayerReturns(() => this.store.load());
  }

  protected showUpcommingFlight(): void {
    // With `||`, an empty `redirect` leads to the start page just as a missing one does.
    const address = this.#route.snapshot.queryParamMap.get('redirect') || '/';
    void this.#navigation.navigateRoot(address, { replaceUrl: true });
  }
}
