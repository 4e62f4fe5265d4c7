import type { PromoAvailabilityEntry, PromoDataEntry } from '../../contract/promo.ts';
import type { Day } from '../frame/days.ts';
import { isInternational } from '../network/stations.ts';
import { isConnection, type Timetable } from '../network/timetable.ts';

/** On this route, some flights include a theme park ticket. They are sold for vouchers and credit only. */
export const parkRoute = ['SUB', 'DPS'] as const;
/** On this one, connections include more baggage. They are sold likewise. */
export const baggageRoute = ['DPS', 'KUL'] as const;

/** The highest economy class: on sale as long as the flight has seats. */
const youthClass = 'K';
const youthTag = '#PromoYoungra';

/** Flights of the theme-park promotion ("Rozuz") and connections of the free-baggage one ("BXV"). */
export function promotedFlights(
  timetable: Timetable,
  promotion: string,
  from: string,
  to: string,
  day: Day,
): PromoAvailabilityEntry[] {
  const isOn = (route: readonly string[]) => route.includes(from) && route.includes(to);
  const itineraries = timetable.itineraries(from, to, day);
  const entry = (flights: readonly { number: number }[]) => ({
    flightNoAvailabilities: flights.map(({ number }) => ({ flightNo: `${number}` })),
  });
  switch (promotion.toUpperCase()) {
    case 'ROZUZ':
      return isOn(parkRoute) ? itineraries.filter(([flight]) => flight!.number % 3 === 0).map(entry) : [];
    case 'BXV':
      // Both flights of a connection must carry the promotion.
      return isOn(baggageRoute) ? itineraries.filter(isConnection).map(entry) : [];
    default:
      return [];
  }
}

/** Domestic flights on which young travellers get a present. */
export function youthFlights(timetable: Timetable, from: string, to: string, day: Day): PromoDataEntry[] {
  if (isInternational(from, to)) return [];
  return timetable
    .flights(from, to, day)
    .filter(({ number }) => number % 4 === 0 || number % 4 === 1)
    .map(({ number }) => ({ flightNumber: `${number}`, classOfServices: youthClass, tag: youthTag }));
}
