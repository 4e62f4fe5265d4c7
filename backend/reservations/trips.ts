/*
 * Turns bookings into the lists of trips that a traveller sees. Bookings are filtered by state and
 * by whether their flights have landed, sorted by the departure of their first flight, and only
 * then turned into rows. One builder makes the rows of all the lists: it describes the whole
 * booking, but takes the route and departure time at the top from one chosen journey. The caller
 * passes `now` through every step, so a row can't mix two moments.
 */
import type { FlownTrip, JourneyHistory, UpcomingFlightEntry } from '../../contract/trips.ts';
import { instantText, localText } from '../frame/days.ts';
import { station } from '../network/stations.ts';
import { arrives, departs, printedName } from '../network/timetable.ts';
import {
  type Booking,
  type SoldJourney,
  balanceOf,
  deadlineOf,
  flightsOf,
  itineraryOf,
  stateOf,
} from './booking.ts';
import { liftOf } from './lift.ts';
import { stateNames } from './record.ts';

/** Bookings with a flight still to come or in the air, the next departure first. */
export function upcoming(bookings: Booking[], now: number): UpcomingFlightEntry[] {
  return ahead(bookings, now).map((booking) => asEntry(booking, booking.journeys[0]!, now));
}

/** Bookings whose last flight has landed, the latest first. */
export function flown(bookings: Booking[], now: number): FlownTrip[] {
  // Only confirmed bookings count as flown. One in another state whose flights have all landed is
  // in neither list, as `ahead` drops it too.
  return bookings
    .filter((booking) => stateOf(booking, now) === 'confirmed' && hasFlown(booking, now))
    .sort((a, b) => firstDeparture(b) - firstDeparture(a))
    .map((booking) => asEntry(booking, booking.journeys[0]!, now))
    .map(({ recordLocator, bookingStatus, journeyHistories }) => ({
      recordLocator,
      bookingStatus,
      journeyHistories,
    }));
}

/** The upcoming bookings again, with one row for each journey. */
export function activity(bookings: Booking[], now: number): UpcomingFlightEntry[] {
  return ahead(bookings, now).flatMap((booking) =>
    booking.journeys.map((journey) => asEntry(booking, journey, now)),
  );
}

function ahead(bookings: Booking[], now: number): Booking[] {
  // `filter` makes a new array, so sorting in place leaves the caller's list in its order.
  return bookings
    .filter((booking) => stateOf(booking, now) !== 'lapsed' && !hasFlown(booking, now))
    .sort((a, b) => firstDeparture(a) - firstDeparture(b));
}

function asEntry(booking: Booking, journey: SoldJourney, now: number): UpcomingFlightEntry {
  const journeyHistories = booking.journeys.map((one) => asJourney(booking, one, now));
  // `indexOf` compares by identity: `journey` has to be an element of `booking.journeys`, since a
  // copy would give -1 and fail here.
  const { depCity, arrCity } = journeyHistories[booking.journeys.indexOf(journey)]!;
  const deadline = deadlineOf(booking, now);
  return {
    recordLocator: booking.code,
    bookingStatus: stateNames[stateOf(booking, now)],
    holdDateTime: deadline ? instantText(deadline).replace('Z', '') : '',
    balanceDue: balanceOf(booking),
    journeyHistories,
    dep: depCity,
    arr: arrCity,
    std: localText(journey.flights[0]!.flight.departure),
    jmlPax: booking.travellers.length,
  };
}

/**
 * The first journey of the booking gets number 1 and any other gets 2.
 */
function asJourney(booking: Booking, journey: SoldJourney, now: number): JourneyHistory {
  const flights = itineraryOf(journey);
  const [first, last] = [flights[0]!, flights.at(-1)!];
  const deptime = localText(first.departure).replace('T', ' ');
  // The journey's check-in flags look at its first flight alone, and one passenger is enough to
  // set them. Boarding implies check-in. The status of each passenger on each flight is in the
  // segments below.
  const lifts = booking.travellers.map(({ number }) => liftOf(booking, number, first, now));
  const boarded = lifts.includes('Boarded');
  return {
    journeyNumber: journey === booking.journeys[0] ? 1 : 2,
    flightNo: flights.map(printedName).join(' / '),
    depStation: first.from,
    depCity: station(first.from).city,
    deptime,
    flightDate: deptime,
    arrStation: last.to,
    arrCity: station(last.to).city,
    arrTime: localText(last.arrival).replace('T', ' '),
    checkin: boarded || lifts.includes('CheckedIn'),
    onBoard: boarded,
    segmentHistories: flights.map((flight) => ({
      departure: flight.from,
      arrival: flight.to,
      flightNo: printedName(flight),
      passenggers: booking.travellers.map(({ name: { firstName, lastName }, number }) => ({
        firstName,
        lastName,
        status: liftOf(booking, number, flight, now),
      })),
    })),
  };
}

function hasFlown(booking: Booking, now: number): boolean {
  // One flight still to land keeps the whole booking among the upcoming ones, so a return trip
  // stays there between its two journeys.
  return flightsOf(booking).every(({ flight }) => arrives(flight) < now);
}

function firstDeparture(booking: Booking): number {
  return departs(booking.journeys[0]!.flights[0]!.flight);
}
