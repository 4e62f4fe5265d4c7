/*
 * Shows the legs of one journey and leads on to the passengers of a chosen leg. The journey is
 * read from the page state once, on creation, and made into cards. Choosing a leg replaces the
 * stored hand-over with the one for the next page, while this page goes on with what it has read.
 * If there was nothing to read, it gives way to the itinerary.
 */
import { Component, inject, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { NavController } from '@ionic/angular/nav-controller';
import airplaneOutline from 'ionicons/svg/airplane-outline.svg' with { loader: 'text' };
import alarmOutline from 'ionicons/svg/alarm-outline.svg' with { loader: 'text' };
import chevronForwardOutline from 'ionicons/svg/chevron-forward-outline.svg' with { loader: 'text' };
import { FlightRowComponent } from '../../booking/schedule/flight-row.component';
import { RoutePaths } from '../../core/constants/route-paths';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { HeaderComponent } from '../../shared/header/header.component';
import { addIcons, IconComponent } from '../../shared/icon/icon.component';
import { itineraryOr } from '../../travel/bookings/itinerary-or';
import { FLIGHT_DETAIL_HANDOVER, type FlightDetailHandover, PASSENGER_DETAIL_HANDOVER } from './handovers';
import { legCards } from './legs';

/** One journey of a booking, leg by leg. */
@Component({
  selector: 'app-flight-itinerary-flight-detail',
  imports: [FlightRowComponent, HeaderComponent, IconComponent, IonContent],
  templateUrl: './flight-detail.component.html',
  styleUrl: './flight-detail.component.css',
})
export class FlightDetailComponent implements OnInit {
  readonly #pageState = inject(PageStateService);
  readonly #navigation = inject(NavController);

  /**
   * May be missing, as the route has no guard for it.
   */
  protected readonly journey = this.#pageState.read(FLIGHT_DETAIL_HANDOVER);
  /**
   * Without a journey there are no cards, so the page can still be created before `ngOnInit`
   * leaves it.
   */
  protected readonly legs = legCards(this.journey?.legsData.legs ?? [], this.journey?.allFlightRoute);
  protected readonly handleBackButton = injectWayBack(RoutePaths.HOME_PUBLIC_PATH);
  readonly #itinerary = itineraryOr(RoutePaths.HOME_PUBLIC_PATH)();

  constructor() {
    addIcons({ airplaneOutline, alarmOutline, chevronForwardOutline });
  }

  /** Not in a guard: on the way back from the passengers, the page needs no hand-over any more. */
  ngOnInit(): void {
    // `replaceUrl` keeps this address out of the history. Otherwise the way back would lead here
    // and straight away again.
    if (!this.journey) void this.#navigation.navigateRoot(this.#itinerary, { replaceUrl: true });
  }

  /**
   * `place` counts the legs of the whole journey and must exist in both lists, which run side by
   * side. For a through flight, `segment` holds the same segment at 0 and 1, so the second row
   * gives that segment with its second leg.
   */
  protected showPassengerDetail(
    { legsData, passengersItem, recordLocator }: FlightDetailHandover,
    place: number,
  ): void {
    // Stored before the navigation, since the guard of the next page looks for it.
    this.#pageState.replace(PASSENGER_DETAIL_HANDOVER, {
      segmentsItem: legsData.segment[place]!,
      legsItem: legsData.legs[place]!,
      passengersItem,
    });
    void this.#navigation.navigateForward(['/itinerary/flight-detail/passenger-detail'], {
      queryParams: { bc: recordLocator, segmentIdx: place },
    });
  }
}
