/*
 * Shows the passengers of one leg with their baggage and meals. Everything comes from the
 * hand-over, which is read once when the page is created, so the page makes no calls. The leg
 * gives only the title, while the rows and entries are taken from the segment to which the leg
 * belongs.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { HeaderComponent } from '../../shared/header/header.component';
import { flightOf } from '../../travel/bookings/booked-flights';
import { AirlineStripComponent } from '../airline-strip.component';
import { baggageEntries, mealEntries, passengerRows } from '../passengers/passenger-rows';
import { PassengerComponent } from '../passengers/passenger.component';
import { PASSENGER_DETAIL_HANDOVER } from './handovers';

/** What each passenger has on one leg of a booking. */
@Component({
  selector: 'app-flight-itinerary-passenger-detail',
  imports: [AirlineStripComponent, HeaderComponent, IonContent, PassengerComponent],
  template: `
    <app-header pageTitle="Passenger Detail" (backButtonEmitter)="handleBackButton()" />
    <ion-content>
      <div class="page">
        <app-airline-strip class="card">
          <h2 translate="no">{{ leg.departureStation }}-{{ leg.arrivalStation }} | {{ flight }}</h2>
        </app-airline-strip>
        <app-tpl-passenger [order]="1" [paxs]="paxs" [bagssr]="bagssr" [mealssr]="mealssr" />
      </div>
    </ion-content>
  `,
  styles: 'h2 { font-size: var(--t-m) }',
})
export class PassengerDetailComponent {
  /**
   * The hand-over must be in the page state before this page is created, as the fields below read
   * from it at once.
   */
  readonly #handover = inject(PageStateService).read(PASSENGER_DETAIL_HANDOVER)!;

  /**
   * Comes before `flight`, which is worked out from it: field initializers run from top to bottom.
   */
  protected readonly leg = this.#handover.legsItem;
  protected readonly flight = flightOf(this.leg);
  /**
   * Rows need both the passengers and the segment, since what a passenger has booked is kept per
   * segment and not per leg.
   */
  protected readonly paxs = passengerRows(this.#handover.passengersItem, this.#handover.segmentsItem);
  protected readonly bagssr = baggageEntries(this.#handover.segmentsItem);
  /**
   * The path is where "back" leads if there is no page to return to.
   */
  protected readonly handleBackButton = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
  protected readonly mealssr = mealEntries(this.#handover.segmentsItem);
}
