/*
 * Handles the moment when a booking has been found: analytics are told first, and then a hotel
 * order is sent on to its own page. The reporting is a side effect that must not hold up the
 * traveller, so a failure while the report is being built or sent is logged and dropped. `report`
 * can also be called alone, without any navigation.
 */
import { inject, Injectable } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Analytics } from '../../core/analytics/analytics.service';
import { Logger } from '../../core/log/logger';
import type { FoundBooking } from '../../travel/bookings/booking-lookup';
import { entriesPerJourney } from '../../travel/bookings/schedule-entries';
import { bookingSuccess, bookingSuccessAttributes } from './booking-success';
import { isHotelOrder } from './itinerary';

const log = new Logger('PublicItineraryComponent');

/** Reports an opened booking to analytics. For a hotel order, also opens the hotel's own itinerary. */
@Injectable({ providedIn: 'root' })
export class BookingArrival {
  readonly #navigation = inject(NavController);
  readonly #analytics = inject(Analytics);

  /** Resolves to false if the hotel's itinerary can't be opened. */
  async announce(found: FoundBooking<'b2c', 'stations'>): Promise<boolean> {
    this.report(found);
    if (!isHotelOrder(found.booking)) return true;
    // `replaceUrl` takes the current page out of the history, so that going back doesn't lead to
    // it and forward again.
    const options = { queryParams: { pnr: found.request.RecordLocator }, replaceUrl: true };
    return this.#navigation.navigateForward('/hotel/public-itin-hotel', options);
  }

  report({ booking, stations }: FoundBooking<'b2c', 'stations'>): void {
    if (!stations) return;
    try {
      // Without station details an empty list is passed on, so the journeys can still be turned
      // into entries.
      const schedules = entriesPerJourney(booking.journeys, stations[0]?.journeyStationDetail ?? []);
      const attributes = bookingSuccessAttributes(schedules, booking.paxCount);
      if (attributes) this.#analytics.track(bookingSuccess, attributes);
    } catch (failure) {
      log.debug('Booking not reported', failure);
    }
  }
}
