/*
 * Turns a search into what its form displays: the two stations, the dates, and the travellers with
 * their counts. Missing stations come out as undefined and a missing day as a dash, so the form
 * can be filled from an incomplete search.
 */
import { dateTostring } from '../../../core/dates/calendar';
import type { Language } from '../../../core/texts/i18n.service';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { placeOf } from '../../../travel/search/place';
import type { Day } from './date-choice';

/** Seniors aren't shown. */
const travellerLabels = [
  ['Adult', 'page.book.label.flight_passenger_adult'],
  ['Child', 'page.book.label.flight_passenger_child'],
  ['Infant', 'page.book.label.flight_passenger_infant'],
] as const;

/** A search as the fields of its form show it. Labels are text keys. */
export function fieldsOf(search: FlightSearchRequest, isDuo: boolean, language: Language) {
  // A flight from a place to itself has to be chosen again.
  const station = (code: string | null, name: string | null) =>
    code && search.Departure !== search.Arival ? { code, city: placeOf(name).city } : undefined;
  // Both days are written first and the return is cut off below. Its presence can't decide that,
  // because a one-way search may carry a return date equal to its departure.
  const dates = [
    { label: 'crestline.common.departure', date: writeDay(search.Date, language) },
    { label: 'page.book.label.flight_calendar_return', date: writeDay(search.ReturnDate, language) },
  ];
  // Types with a count of zero are left out, so two adults and no children give a single entry.
  return {
    origin: station(search.Departure, search.DepartDesc),
    destination: station(search.Arival, search.ArrDesc),
    dates: isDuo || search.Trip === 'OneWay' ? dates.slice(0, 1) : dates,
    travellers: travellerLabels
      .map(([type, label]) => ({ count: search[type], label }))
      .filter(({ count }) => count > 0),
  };
}

/**
 * An absent or empty day becomes "-" and never reaches the formatter.
 */
export function writeDay(day: Day | undefined, language: Language): string {
  return day ? dateTostring(day, 'ddd, DD MMM YYYY', language) : '-';
}
