import type { ProductClass } from '../../contract/wire.ts';
import { minute } from '../frame/clock.ts';
import type { Day } from '../frame/days.ts';
import { type Itinerary, extraFlight, isConnection } from '../network/timetable.ts';
import type { World } from '../world.ts';
import type { DemoJourney } from './trips.ts';

/** When the airline opens: the demo trips are dated from there. */
export interface Opening {
  today: Day;
  now: number;
}

/** Seats that must be free, so that the flight can still be booked, or the demo booking upgraded. */
const seatsToSpare = 6;

export function flightsFor(
  world: World,
  journey: DemoJourney,
  cabin: ProductClass,
  { today, now }: Opening,
): Itinerary {
  const [from, to] = journey.route.split('-') as [string, string];
  if ('inMinutes' in journey)
    return [extraFlight(journey.number, from, to, now + journey.inMinutes * minute)];

  const { timetable, inventory } = world;
  // The seats in the table of demo trips are those of an A320.
  const suits = (flights: Itinerary) =>
    flights.every(
      (flight) => flight.aircraft === 'A320' && inventory.seatsLeft(flight, cabin) >= seatsToSpare,
    );
  for (let day = today + journey.inDays; ; day++) {
    const ways = journey.changesPlanes
      ? timetable.itineraries(from, to, day).filter(isConnection)
      : timetable.flights(from, to, day).map((flight) => [flight]);
    const suiting = ways.filter(suits);
    // Takes one from the middle of the day.
    if (suiting.length) return suiting[Math.floor(suiting.length / 2)]!;
    if (day > today + journey.inDays + 7) throw new Error(`No flight suits the demo trip ${journey.route}`);
  }
}
