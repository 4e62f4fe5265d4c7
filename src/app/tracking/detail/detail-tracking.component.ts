/*
 * Shows the flight that the tracking page has put into the page state, with its times and
 * passengers. Everything is worked out once, while the component is created, so the handover must
 * be stored before the navigation. The fields build on each other from top to bottom: first the
 * handover, then the flight, then its times. Only the radar is looked up later, on a tap.
 */
import { Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import type { PassengerName } from 'contract/reservation';
import { APP_CONFIG } from '../../core/config/config';
import { dateTostring } from '../../core/dates/calendar';
import { PageStateService } from '../../core/page-state/page-state.service';
import { injectWayBack } from '../../core/routing/way-back';
import { Device } from '../../platform/device';
import { SystemBrowser } from '../../platform/system-browser';
import { PageHeaderComponent } from '../../shared/header/page-header.component';
import { fullName } from '../../shared/passenger-name';
import { PictureComponent } from '../../shared/picture.component';
import { RouteLineComponent } from '../../shared/route-line.component';
import { TRACKING_HANDOVER } from '../flights/tracked-booking';
import { radarAddress } from './radar';

/**
 * Takes the first of the names and needs at least one: an empty list would throw.
 */
const nameOf = ([name]: PassengerName[]) => `${name!.title} ${fullName(name!)}`;

/** A flight that is in the air, and who is on it. */
@Component({
  selector: 'app-detail-tracking',
  imports: [IonButton, IonContent, PageHeaderComponent, PictureComponent, RouteLineComponent],
  templateUrl: './detail-tracking.component.html',
  styleUrl: './detail-tracking.component.css',
})
export class DetailTrackingComponent {
  readonly #config = inject(APP_CONFIG);
  readonly #browser = inject(SystemBrowser);
  /**
   * Without a handover this is undefined, and the flight below throws while the page is created.
   */
  readonly #tracked = inject(PageStateService).read(TRACKING_HANDOVER)!;

  protected readonly isWeb = !inject(Device).isPhone;
  protected readonly back = injectWayBack('/');
  protected readonly flight =
    this.#tracked.upcomingSchedules[0].journeyHistories[this.#tracked.journeyIndex]!;
  protected readonly times = Object.entries({
    Departure: this.flight.deptime,
    Arrival: this.flight.arrTime,
  }).map(([label, time]) => ({
    label,
    day: dateTostring(time, 'DD MMM YYYY', 'en'),
    time: dateTostring(time, 'h:mm A'),
  }));
  /**
   * An infant has no entry of its own in the booking but hangs on a passenger. It gets a row right
   * after that passenger, so one adult with an infant gives two rows.
   */
  protected readonly passengers = this.#tracked.book.bookingInfo.booking.passengers.flatMap(
    ({ names, passengerTypeInfo, infant }) => [
      { name: nameOf(names), type: passengerTypeInfo.paxType },
      ...(infant ? [{ name: nameOf(infant.names), type: 'INF' }] : []),
    ],
  );

  /**
   * A flight number without a blank, such as "ZV680", has no address, and the tap then does
   * nothing.
   */
  protected showTracking(): void {
    const address = radarAddress(this.#config.urlFlightRadar, this.flight.flightNo);
    if (address) void this.#browser.open(address);
  }
}
