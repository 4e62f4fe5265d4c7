/*
 * Lets a traveller search for a booking and then either tells why rapid tests can't be added to it
 * or passes it on to the manage page. The form works on `search`, whose `find` asks the booking
 * lookup and whose `goOn` gets the result. The result reaches the next page through the page
 * state, under a key that is cleared on each entry here.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import { RoutePaths } from '../core/constants/route-paths';
import { Overlays } from '../core/overlays/overlays.service';
import { PageStateService } from '../core/page-state/page-state.service';
import { injectWayBack } from '../core/routing/way-back';
import { HealthDocStore } from '../core/storage/health-doc-store';
import { BookingSearch } from '../itinerary/lookup/booking-search';
import { FindBookingComponent } from '../itinerary/lookup/find-booking.component';
import { lookupToast } from '../itinerary/lookup/lookup-report';
import { PageHeaderComponent } from '../shared/header/page-header.component';
import { obstacleTo } from '../travel/bookings/allowance';
import { buildKey, buildReqBooking } from '../travel/bookings/booked-search';
import { BookingLookup, type FoundBooking } from '../travel/bookings/booking-lookup';
import { isSoldRapidTests, RAPID_TEST_LOOKUP } from './rapid-lookup';

const notSoldHere = 'Please contact our call center to buy rapid test';

/** Looks up the booking for which a traveller wants rapid tests. */
@Component({
  selector: 'app-rapidtest-customer',
  imports: [FindBookingComponent, IonContent, PageHeaderComponent],
  template: `
    <app-page-header pageTitle="Rapid Test" (back)="back()" />
    <ion-content>
      <div class="page">
        <app-find-booking [search]="search" />
      </div>
    </ion-content>
  `,
})
export class RapidTestComponent {
  readonly #lookup = inject(BookingLookup);
  readonly #navigation = inject(NavController);
  readonly #overlays = inject(Overlays);
  readonly #pageState = inject(PageStateService);

  protected readonly search = new BookingSearch({
    // In a new session, since another tab may be booking a flight in the current one.
    find: ({ pnr, lastname }) =>
      this.#lookup.find(pnr, { session: 'fresh', paths: 'plain', beside: ['ticket'] }, lastname),
    goOn: (found) => this.#goOn(found),
  });
  protected readonly back = injectWayBack(RoutePaths.HOME_MEMBER_PATH);

  constructor() {
    // Runs once per instance, unlike the hooks below: Ionic can keep a page alive and enter it
    // again without constructing it.
    HealthDocStore.deleteAll();
  }

  /**
   * Also runs on the way back from the manage page, so an earlier booking doesn't linger while a
   * new one is looked up.
   */
  ionViewWillEnter(): void {
    this.#pageState.clear(RAPID_TEST_LOOKUP);
  }

  /**
   * The page may stay in Ionic's stack after it is left, so the search is ended here rather than
   * on destruction.
   */
  ionViewWillLeave(): void {
    this.search.end();
    this.search.forget();
  }

  #goOn(found: FoundBooking<'plain', 'ticket'>): Promise<unknown> {
    const { booking, request } = found;
    // Whether tests are sold for the booking is decided first. If not, `obstacleTo` isn't asked
    // and the call center text is shown. A falsy obstacle lets the traveller continue.
    const obstacle = isSoldRapidTests(booking) ? obstacleTo('rapidTest', found) : notSoldHere;
    if (obstacle) return this.#overlays.toast(obstacle, lookupToast);
    // Has to come before the navigation, so that the state is filled when the next page starts.
    this.#pageState.replace(RAPID_TEST_LOOKUP, {
      getBooking: booking,
      requestBooking: buildReqBooking(booking, request.Signature),
      keySelected: buildKey(booking),
    });
    return this.#navigation.navigateForward('/public/rapidtest/manage');
  }
}
