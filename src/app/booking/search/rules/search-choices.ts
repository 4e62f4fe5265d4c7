import type { RouteStation } from 'contract/routes';
import type { FlightSearchRequest, Trip } from '../../../travel/search/flight-search-request';
import { type CabinCode, TypeCabin } from '../../../core/constants/type-cabin';
import type { CalendarFlightData } from './date-choice';

/* What each choice on the form makes of a search. None changes the search that it is given. */

type Search = FlightSearchRequest;

/** Not every destination can be reached from the new origin, so the traveller chooses that again. */
export function withOrigin(search: Search, { code, name }: RouteStation): Search {
  return { ...search, Departure: code, DepartDesc: name, Arival: null, ArrDesc: null };
}

export function withDestination(search: Search, { code, name, productInfo }: RouteStation): Search {
  return { ...search, Arival: code, ArrDesc: name, TripInfo: productInfo.tripType };
}

/** The other way round; undefined while there is no destination to start from. */
export function reversed(search: Search): Search | undefined {
  const { Departure, DepartDesc, Arival, ArrDesc } = search;
  if (!Arival) return undefined;
  return { ...search, Departure: Arival, DepartDesc: ArrDesc ?? '', Arival: Departure, ArrDesc: DepartDesc };
}

/** A pilgrimage is always a round trip: a one-way trip counts as ordinary travel. */
export function withTrip(search: Search, Trip: Trip): Search {
  return { ...search, Trip, FlightPurpose: Trip === 'OneWay' ? 'Traveling' : search.FlightPurpose };
}

/** Takes over the calendar's answer, which also decides between one way and round trip. */
export function withDates(search: Search, answer: CalendarFlightData): Search {
  const { Type, DepartureDate: Date, ReturnDate, DepartureDateLabel: DateLabel } = answer;
  if (!Date) return search;
  return Type === 'RoundTrip' && ReturnDate
    ? { ...withTrip(search, 'RoundTrip'), Date, ReturnDate }
    : { ...withTrip(search, 'OneWay'), Date, ReturnDate: Date, DateLabel };
}

/** Moves a return that comes before the departure: a teaser or a link may set only the latter. */
export function withPossibleReturn(search: Search): Search {
  return search.ReturnDate < search.Date ? { ...search, ReturnDate: search.Date } : search;
}

/** Only a trip to Jeddah and back can be a pilgrimage. */
export function hasChoiceOfPurpose({ Arival, Trip }: Search): boolean {
  return Arival === 'JED' && Trip === 'RoundTrip';
}

export function isPilgrimage(search: Search): boolean {
  return hasChoiceOfPurpose(search) && search.FlightPurpose === 'Umroh';
}

/** Pilgrims travel without children. */
export function withPurpose(search: Search, FlightPurpose: Search['FlightPurpose']): Search {
  return { ...search, FlightPurpose, ...(FlightPurpose === 'Umroh' && { Child: 0, Infant: 0 }) };
}

/** The two fields that name a cabin. They go into a search together. */
export function cabinFields(ProductClass: CabinCode): Pick<Search, 'ProductClass' | 'Class'> {
  return { ProductClass, Class: TypeCabin[ProductClass] };
}
