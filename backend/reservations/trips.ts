import type { JourneyHistory, UpcomingFlightEntry } from '../../contract/trips.ts';
import { localText } from '../frame/days.ts';
import { station } from '../network/stations.ts';
import { arrives, departs, flightName } from '../network/timetable.ts';
import { type Booking, type SoldFlight, type SoldJourney, balanceOf, flightsOf, stateOf } from './booking.ts';
import { liftOf } from './lift.ts';
import { stateNames } from './record.ts';

/** Bookings with a flight still to come or in the air, the next departure first. */
export function upcoming(bookings: Booking[], now: number): UpcomingFlightEntry[] {
  return ahead(bookings, now).map((booking) => asEntry(booking, booking.journeys[0]!, now));
}

/** Bookings whose last flight has landed, the latest first. */
export function flown(bookings: Booking[], now: number): UpcomingFlightEntry[] {
  return bookings
    .filter((booking) => stateOf(booking, now) === 'confirmed' && hasFlown(booking, now))
    .sort((a, b) => firstDeparture(b) - firstDeparture(a))
    .map((booking) => asEntry(booking, booking.journeys[0]!, now));
}

/** The upcoming bookings again, with one row for each journey. */
export function activity(bookings: Booking[], now: number): UpcomingFlightEntry[] {
  return ahead(bookings, now).flatMap((booking) =>
    booking.journeys.map((journey) => asEntry(booking, journey, now)),
  );
}

function ahead(bookings: Booking[], now: number): Booking[] {
  return bookings
    .filter((booking) => stateOf(booking, now) !== 'lapsed' && !hasFlown(booking, now))
    .sort((a, b) => firstDeparture(a) - firstDeparture(b));
}

function asEntry(booking: Booking, { flights }: SoldJourney, now: number): UpcomingFlightEntry {
  const state = stateOf(booking, now);
  const [first, last] = [flights[0]!.flight, flights.at(-1)!.flight];
  return {
    recordLocator: booking.code,
    bookingStatus: stateNames[state],
    holdDateTime: state === 'held' ? new Date(booking.holdUntil!).toISOString().slice(0, 19) : '',
    balanceDue: balanceOf(booking),
    journeyHistories: booking.journeys.flatMap((journey, index) =>
      journey.flights.map((sold) => asFlight(booking, sold, index === 0 ? 1 : 2, now)),
    ),
    dep: station(first.from).city,
    arr: station(last.to).city,
    std: localText(first.departure),
    jmlPax: booking.travellers.length,
  };
}

function asFlight(
  booking: Booking,
  { flight }: SoldFlight,
  journeyNumber: 1 | 2,
  now: number,
): JourneyHistory {
  const deptime = localText(flight.departure).replace('T', ' ');
  const lifts = booking.travellers.map(({ number }) => liftOf(booking, number, flight, now));
  const boarded = lifts.includes('Boarded');
  return {
    journeyNumber,
    flightNo: flightName(flight),
    depStation: flight.from,
    depCity: station(flight.from).city,
    deptime,
    flightDate: deptime,
    arrStation: flight.to,
    arrCity: station(flight.to).city,
    arrTime: localText(flight.arrival).replace('T', ' '),
    checkin: boarded || lifts.includes('CheckedIn'),
    onBoard: boarded,
    segmentHistories: [
      {
        departure: flight.from,
        arrival: flight.to,
        flightNo: flightName(flight),
        passenggers: booking.travellers.map(({ name }, index) => ({
          firstName: name.firstName,
          lastName: name.lastName,
          status: lifts[index]!,
        })),
      },
    ],
  };
}

function hasFlown(booking: Booking, now: number): boolean {
  return flightsOf(booking).every(({ flight }) => arrives(flight) < now);
}

function firstDeparture(booking: Booking): number {
  return departs(booking.journeys[0]!.flights[0]!.flight);
}
