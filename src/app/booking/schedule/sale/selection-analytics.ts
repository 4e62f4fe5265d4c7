/*
 * Sends one analytics event for a selection, with times from the chosen flights and cities and
 * passenger counts from the search.
 */
import type { Analytics } from '../../../core/analytics/analytics.service';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';

/** Reports which flights were chosen. `isNew` is the first time on this device. */
export function trackSelection(
  analytics: Analytics,
  { requestBooking: search, selectedFlight }: FlightSelectionState,
  isNew: boolean,
): void {
  // `back` is undefined for a one-way trip, which leaves out the return fields.
  const [departure, back] = selectedFlight.map(({ flightInfo }) => flightInfo);
  if (!departure) return;
  // The return swaps the two cities of the search. Infants aren't counted: two adults and an
  // infant give a total of 2.
  analytics.track('Flight Select - Selecting Flight Number', {
    departure_date: departure.std,
    departure_time: departure.hourOrigin,
    arrival_date: departure.sta,
    arrival_time: departure.hourDestination,
    departure_city: search.Departure,
    arrival_city: search.Arival,
    // Spelled as in the airline's reports.
    total_passangers: search.Adult + search.Child,
    trip: search.Trip,
    ...(back && {
      return_departure_date: back.std,
      return_departure_time: back.hourOrigin,
      return_arrival_date: back.sta,
      return_arrival_time: back.hourDestination,
      return_departure_city: search.Arival,
      return_arrival_city: search.Departure,
    }),
    is_new: isNew,
  });
}
