import type { RouteStation } from 'contract/routes';
import { dateTostring } from '../../../core/dates/calendar';
import type { FlightSearchRequest, PaxCounts, Trip } from '../../../travel/search/flight-search-request';
import { canBeChosen } from './party-rules';
import { tripInfoOf } from './stations';

/** The query of an address. Not to be trusted, since anybody can write one. */
type Query = Readonly<Record<string, unknown>>;

const trips: readonly Trip[] = ['OneWay', 'RoundTrip'];

/**
 * What a link from outside asks for, without its stations. A value that no search could have counts as absent.
 */
export function searchOfLink(query: Query): Partial<FlightSearchRequest> {
  const source = text(query.source).toLowerCase();
  const search: Partial<FlightSearchRequest> = {
    Date: day(query.startDate),
    ReturnDate: day(query.endDate),
    PromoCode: text(query.promoCode) || undefined,
    Trip: trips.find((trip) => trip.toLowerCase() === text(query.trip).toLowerCase()),
    ...party(query),
    isFromChatbot: source ? source === 'chatbot' : undefined,
  };
  return Object.fromEntries(Object.entries<unknown>(search).filter(([, value]) => value !== undefined));
}

/** Sets the link's stations if the airline serves both. Returns whether it does. */
export function takeStationsOfLink(
  search: FlightSearchRequest,
  query: Query,
  stations: readonly RouteStation[],
): boolean {
  const [from, to] = [text(query.from), text(query.to)];
  const isServed = [from, to].every((code) => stations.some((station) => station.code === code));
  if (isServed) nameStations(Object.assign(search, { Departure: from, Arival: to }), stations);
  return isServed;
}

/** Adds what the chosen stations are called, and whether the trip leads abroad. */
export function nameStations(search: FlightSearchRequest, stations: readonly RouteStation[]): void {
  const origin = stations.find(({ code }) => code === search.Departure);
  const destination = stations.find(({ code }) => code === search.Arival);
  if (origin) search.DepartDesc = origin.name;
  if (destination) search.ArrDesc = destination.name;
  search.TripInfo = tripInfoOf(search, stations);
}

function text(value: unknown): string {
  return typeof value === 'string' ? value : '';
}

/** A day that the calendar has: "2026-02-31" would become another one. */
function day(value: unknown): string | undefined {
  const date = text(value);
  return /^\d{4}-\d\d-\d\d$/.test(date) && dateTostring(date) === date ? date : undefined;
}

function party(query: Query): Partial<PaxCounts> {
  const counts = { Adult: count(query.paxAdt), Child: count(query.paxChd), Infant: count(query.paxInf) };
  const { Adult = 1, Child = 0, Infant = 0 } = counts;
  return canBeChosen({ Adult, Child, Infant, Elderly: 0 }) ? counts : {};
}

function count(value: unknown): number | undefined {
  return /^\d$/.test(text(value)) ? Number(value) : undefined;
}
