import { type Day, type LocalMinute, atMinute, dayAt, dayOf, dayText, weekday } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import { type AircraftType, fleet } from './aircraft.ts';
import { comingSoon, hubs, routeTable, throughFlights } from './route-table.ts';
import { distance, isInternational, localMinute, offset } from './stations.ts';

export const carrier = 'ZV';

/** One flight on one day: plain data, so that a booking can keep and copy it. */
export interface Flight {
  number: number;
  from: string;
  to: string;
  aircraft: AircraftType;
  /** Each in the local time of its own station. */
  departure: LocalMinute;
  arrival: LocalMinute;
  /** Where a through flight lands on its way. */
  via?: string;
}

/** The flights from an origin to a destination, in flying order. */
export type Itinerary = readonly Flight[];

/** A flight as the timetable prints it: the same time on each of its weekdays. */
interface Service {
  number: number;
  from: string;
  to: string;
  aircraft: AircraftType;
  /** Minutes after midnight. */
  leaves: number;
  minutes: number;
  weekdays: ReadonlySet<number>;
  via?: string;
}

const everyDay = [0, 1, 2, 3, 4, 5, 6];
const firstNumber = 100;
const firstDeparture = 5 * 60 + 30;
const lastDeparture = 21 * 60;
/** Minutes between two flights of a journey. */
const shortestChange = { domestic: 50, international: 90 };
/** A journey with a longer change, often overnight, is only offered on a day without any other. */
const longestChange = 5 * 60;
/** Minutes that a through flight stands at its stop. */
const stopover = 45;
/** A journey by way of a hub may be this much longer than the straight line. */
const widestDetour = 1.9;
/** Beside direct flights a few connections are enough. */
const connectionsShown = { besideDirect: 4, alone: 12 };

export class Timetable {
  readonly #byRoute = new Map<string, Service[]>();
  readonly #byNumber = new Map<number, Service>();
  readonly #destinations = new Map<string, string[]>();

  /** `traffic` multiplies the flights of every route: a speed test wants long lists. */
  constructor(traffic = 1) {
    let number = firstNumber;
    for (const [from, to, daily, ...aircraft] of routeTable) {
      const flights = Math.max(1, Math.round(daily * traffic));
      for (let turn = 0; turn < flights; turn++) {
        for (const [origin, destination] of [[from, to] as const, [to, from] as const])
          this.#add(
            plan(number++, origin, destination, aircraft[turn % aircraft.length]!, turn / flights, daily),
          );
      }
    }
    for (const [from, via, to] of throughFlights)
      for (const [origin, destination] of [[from, to] as const, [to, from] as const]) {
        const minutes = flyingTime(origin, via, 'A320') + stopover + flyingTime(via, destination, 'A320');
        this.#add({ ...plan(number++, origin, destination, 'A320', 0, 1), minutes, via });
      }
  }

  #add(service: Service): void {
    const route = service.from + service.to;
    const services = this.#byRoute.get(route) ?? [];
    services.push(service);
    this.#byRoute.set(route, services);
    this.#byNumber.set(service.number, service);
  }

  /** Stations that can be reached with one change at most, and those announced. */
  destinations(from: string): string[] {
    let reached = this.#destinations.get(from);
    if (!reached) {
      const codes = new Set<string>();
      for (const [route] of this.#byRoute) if (route.startsWith(from)) codes.add(route.slice(3));
      for (const hub of hubs)
        if (this.#byRoute.has(from + hub))
          for (const [route] of this.#byRoute) {
            const to = route.slice(3);
            if (route.startsWith(hub) && to !== from && isOnTheWay(from, hub, to)) codes.add(to);
          }
      for (const [one, other] of comingSoon) {
        if (one === from) codes.add(other);
        if (other === from) codes.add(one);
      }
      this.#destinations.set(from, (reached = [...codes]));
    }
    return reached;
  }

  /** Every way from one station to another that begins on a day, direct flights first. */
  itineraries(from: string, to: string, day: Day): Itinerary[] {
    if (comingSoon.some((pair) => pair.includes(from) && pair.includes(to))) return [];
    const direct = this.flights(from, to, day).map((flight) => [flight]);
    const connections = this.#connections(from, to, day);
    const quick = connections.filter(([first, next]) => next.departure <= first.arrival + longestChange);
    if (!direct.length && !quick.length) return connections.slice(0, 1);
    const limit = direct.length ? connectionsShown.besideDirect : connectionsShown.alone;
    return [...direct, ...quick.slice(0, limit)];
  }

  flights(from: string, to: string, day: Day): Flight[] {
    const services = this.#byRoute.get(from + to) ?? [];
    return services.filter(({ weekdays }) => weekdays.has(weekday(day))).map((service) => fly(service, day));
  }

  /** The flight that a segment's sell key names, if there is such a flight. */
  find(key: string): Flight | undefined {
    const [, number, date] = /^ZV(\d+)~(\d{4}-\d{2}-\d{2})~~/.exec(key) ?? [];
    const flight = date ? this.numbered(Number(number), dayOf(date)) : undefined;
    return flight && segmentKey(flight) === key ? flight : undefined;
  }

  numbered(number: number, day: Day): Flight | undefined {
    const service = this.#byNumber.get(number);
    return service?.weekdays.has(weekday(day)) ? fly(service, day) : undefined;
  }

  /** Connections by way of a hub, the quickest first. Each first flight gets the next one onwards. */
  #connections(from: string, to: string, day: Day): [Flight, Flight][] {
    const found: [Flight, Flight][] = [];
    for (const hub of hubs) {
      if (hub === from || hub === to || !isOnTheWay(from, hub, to)) continue;
      const onwards = [...this.flights(hub, to, day), ...this.flights(hub, to, day + 1)];
      const change = isInternational(from, to) ? shortestChange.international : shortestChange.domestic;
      for (const first of this.flights(from, hub, day)) {
        const next = onwards
          .filter(({ departure }) => departure >= first.arrival + change)
          .reduce<Flight | undefined>((a, b) => (a && a.departure <= b.departure ? a : b), undefined);
        if (next) found.push([first, next]);
      }
    }
    return found.sort((a, b) => duration(a) - duration(b));
  }
}

/** Plans the times of a flight. Only its number seeds them, so the timetable is the same at every start. */
function plan(
  number: number,
  from: string,
  to: string,
  aircraft: AircraftType,
  partOfDay: number,
  daily: number,
): Service {
  const random = new Random(`timetable ${number}`);
  const spread = lastDeparture - firstDeparture;
  // A single daily flight may leave at any hour. Several are spread over the day.
  const hour = daily > 1 ? partOfDay + (random.next() * 0.6) / daily : random.next();
  const resting = Math.round((1 - Math.min(daily, 1)) * 7);
  const weekdays = new Set(everyDay);
  while (weekdays.size > 7 - resting) weekdays.delete(random.pick(everyDay));
  return {
    number,
    from,
    to,
    aircraft,
    leaves: toFive(firstDeparture + hour * spread),
    minutes: flyingTime(from, to, aircraft),
    weekdays,
  };
}

function flyingTime(from: string, to: string, aircraft: AircraftType): number {
  return toFive(35 + (distance(from, to) / fleet[aircraft].speed) * 60);
}

function fly({ number, from, to, aircraft, leaves, minutes, via }: Service, day: Day): Flight {
  const departure = atMinute(day, leaves);
  const shift = offset(to) - offset(from);
  return { number, from, to, aircraft, departure, arrival: departure + minutes + shift, ...(via && { via }) };
}

function nonstop(leaving: Omit<Flight, 'arrival' | 'via'>): Flight {
  const { from, to, aircraft, departure } = leaving;
  return { ...leaving, arrival: departure + flyingTime(from, to, aircraft) + offset(to) - offset(from) };
}

/** A flight outside the timetable that leaves at this instant. No search finds it. */
export function extraFlight(number: number, from: string, to: string, instant: number): Flight {
  return nonstop({ number, from, to, aircraft: 'A320', departure: localMinute(from, instant) });
}

/** From each take-off to the next landing: two for a through flight, else the flight itself. */
export function legsOf({ via, ...flight }: Flight): Flight[] {
  if (!via) return [flight];
  const first = nonstop({ ...flight, to: via });
  return [first, { ...flight, from: via, departure: first.arrival + stopover }];
}

function isOnTheWay(from: string, hub: string, to: string): boolean {
  return hub !== to && distance(from, hub) + distance(hub, to) <= widestDetour * distance(from, to);
}

function toFive(minutes: number): number {
  return Math.round(minutes / 5) * 5;
}

/** The instants of take-off and landing, in milliseconds. */
export function departs({ from, departure }: Flight): number {
  return (departure - offset(from)) * 60_000;
}

export function arrives({ to, arrival }: Flight): number {
  return (arrival - offset(to)) * 60_000;
}

/** Minutes from the first departure to the last arrival. */
export function duration(flights: Itinerary): number {
  return (arrives(flights.at(-1)!) - departs(flights[0]!)) / 60_000;
}

export function flightName({ number }: Flight): string {
  return carrier + number;
}

/** "ZV 683", as in station details, lists of trips and statements of miles. */
export function printedName({ number }: Flight): string {
  return `${carrier} ${number}`;
}

/**
 * Names a flight on its day. Screens find the origin between the first "~~" and the next "~", join
 * segments by "^" and journeys by ".", so none of these may occur elsewhere.
 */
export function segmentKey(flight: Flight): string {
  const date = dayText(dayAt(flight.departure));
  return `${flightName(flight)}~${date}~~${flight.from}~${clock(flight.departure)}~${flight.to}~${clock(flight.arrival)}`;
}

export function journeyKey(flights: Itinerary): string {
  return flights.map(segmentKey).join('^');
}

function clock(time: LocalMinute): string {
  const minutes = time % (24 * 60);
  return `${Math.floor(minutes / 60)}`.padStart(2, '0') + `${minutes % 60}`.padStart(2, '0');
}

export function isConnection(journey: Itinerary): boolean {
  return journey.length > 1;
}
