/*
 * Sends one analytics event about the add-on step, then passes on contact details of whoever
 * booked. The service is resolved once, and the returned function takes the step and the names of
 * the contact fields to share. The event goes first, so a booking without a contact still gets its
 * event before the failure is logged.
 */
import { inject } from '@angular/core';
import type { AnalyticsContact } from 'contract/analytics';
import type { Booking, JourneyStationDetail } from 'contract/reservation';
import { Analytics } from '../../../core/analytics/analytics.service';
import { dateTostring } from '../../../core/dates/calendar';
import { Logger } from '../../../core/log/logger';
import type { Trip } from '../../../travel/search/flight-search-request';

const log = new Logger('MmbComponent');

interface AncillaryStep {
  trip: Trip;
  stations: readonly JourneyStationDetail[];
  booking: Booking;
}

/** Reports that the add-ons are done, and who booked. Failures are logged and don't stop the payment. */
export function injectAncillaryReport(): (
  step: AncillaryStep,
  parts: readonly (keyof AnalyticsContact)[],
) => void {
  // Resolved here because the returned function may run later, outside an injection context.
  const analytics = inject(Analytics);
  return (step, parts) => {
    try {
      analytics.track('Ancillary Booking', attributesOf(step));
      const { names, emailAddress: email, homePhone: mobile } = step.booking.bookingContacts[0]!;
      const contact: AnalyticsContact = { ...names[0], email, mobile };
      // Only the fields named in `parts` are passed on; an empty list gives an empty object.
      analytics.setContact(Object.fromEntries(parts.map((part) => [part, contact[part]])));
    } catch (failure) {
      log.error('Not reported', failure);
    }
  };
}

/**
 * For a one-way trip, `false` is spread, which adds no keys, and `stations[1]` is not read.
 */
function attributesOf({ trip, stations, booking }: AncillaryStep) {
  const isReturn = trip === 'RoundTrip';
  return {
    status: true,
    msg: '',
    isReturn,
    ...firstFlight(stations[0]!, ''),
    ...(isReturn && firstFlight(stations[1]!, 'return_')),
    total_passengers: booking.paxCount,
    SSR_Code: '',
  };
}

/**
 * The prefix keeps the two directions apart in one flat object: 'return_' turns `departure_city`
 * into `return_departure_city`.
 */
function firstFlight({ segmentStationDetail }: JourneyStationDetail, prefix: string) {
  const { std, sta, departureName, arrivalName } = segmentStationDetail[0]!;
  return {
    [`${prefix}departure_date`]: dateTostring(std),
    [`${prefix}departure_time`]: dateTostring(std, 'HH.mm'),
    [`${prefix}arrival_date`]: dateTostring(sta),
    [`${prefix}arrival_time`]: dateTostring(sta, 'HH.mm'),
    [`${prefix}departure_city`]: departureName,
    [`${prefix}arrival_city`]: arrivalName,
  };
}
