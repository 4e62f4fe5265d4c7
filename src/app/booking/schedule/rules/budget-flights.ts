/*
 * Serves the search by budget in two ways. For one flight that is already found, it makes a
 * one-way request and then picks the matching journey out of the answer, as a card item with the
 * first traveller's full price. For a whole list, it drops the journeys whose fares for the party
 * reach the budget or whose last flight isn't in class A. The answers passed in stay unchanged,
 * since filtering builds new objects.
 */
import type {
  AvailabilityRequest,
  AvailabilityResponse,
  AvailabilitySchedule,
  AvailableJourney,
  DuoBudgetFlight,
  DuoDestinationEntry,
} from 'contract/availability';
import { getTimeInMinute } from '../../../core/dates/flight-times';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { regularPackage } from '../../../travel/fares/fares';
import { journeyItem, type ScheduleJourneyItem } from './journey-list';

/** The request for the one flight that a search by budget has found. */
export function budgetFlightRequest(
  search: FlightSearchRequest,
  { departureCodeStation, arrivalCodeStation, flightNumber, classOfService }: DuoBudgetFlight,
): AvailabilityRequest & Pick<FlightSearchRequest, 'DepartDesc' | 'ArrDesc' | 'TripInfo'> {
  const { Adult, Child, Infant, Signature, PromoCode, Class, RequestType, TripInfo, Date } = search;
  return {
    ...{ Adult, Child, Infant, Signature, PromoCode, Class, RequestType, TripInfo, Date },
    Departure: departureCodeStation,
    DepartDesc: '',
    Arival: arrivalCodeStation,
    ArrDesc: '',
    Elderly: 0,
    ReturnDate: Date,
    Trip: 'OneWay',
    UseMileage: false,
    IsFlightPlus: false,
    DisplayCurrencyCode: 'IDR',
    FlightNo: flightNumber,
    FareClass: classOfService,
  };
}

/** Finds that flight among the journeys in the airline's answer. */
export function budgetFlight(
  { schedules }: AvailabilityResponse,
  { flightNumber }: DuoBudgetFlight,
): ScheduleJourneyItem | undefined {
  const [schedule] = schedules as [AvailabilitySchedule?];
  // A matching journey gives undefined when it has no info or isn't sold in the regular package,
  // and an item with empty fares when it is fully booked. The search from the end passes over
  // both, so the last match that still has a fare wins.
  const item = schedule?.journeys
    .filter(({ journeySellKey }) => journeySellKey.includes(flightNumber))
    .map((journey) => {
      const info = schedule.info.flightInfo.find(
        ({ journeySellKey }) => journeySellKey === journey.journeySellKey,
      );
      return info && journeyItem(schedule, journey, info, { code: regularPackage });
    })
    .findLast((found) => found?.fares.length);
  // The first traveller's full price, since the budget was compared with it.
  const price = item?.fares.at(0)?.paxFares.at(0)?.totalFixAMount;
  // Overrides the price that journeyItem has set, even with undefined when the first fare lists no
  // passengers, so that a discounted price can't remain.
  return item && { ...item, price: price === undefined ? undefined : { now: price } };
}

/** "1 HOUR 30 MINUTE ": the difference of the local times, since the list doesn't contain the time zones. */
export function getFlightDuration({ std, sta }: Pick<DuoDestinationEntry, 'std' | 'sta'>): string {
  const minutes = getTimeInMinute(std, sta);
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60];
  // A part of zero is left out: 120 minutes give "2 HOUR " and 0 minutes an empty string.
  return [hours && `${hours} HOUR `, rest && `${rest} MINUTE `].filter(Boolean).join('');
}

/** Keeps the journeys that the whole party can pay, in the class that is sold by budget. */
export function withinBudget(
  answer: AvailabilityResponse,
  search: FlightSearchRequest,
): AvailabilityResponse {
  return { schedules: answer.schedules.map((schedule) => affordable(schedule, search)) };
}

function affordable(schedule: AvailabilitySchedule, search: FlightSearchRequest): AvailabilitySchedule {
  // Decided once, on the unfiltered journeys, because both lists are then filtered by position.
  // This needs flightInfo in the same order as journeys: [false, true] drops the first entry of
  // each.
  const isKept = schedule.journeys.map((journey) => isAffordable(journey, search));
  const keep = (_: unknown, index: number) => isKept[index];
  return {
    ...schedule,
    journeys: schedule.journeys.filter(keep),
    info: { ...schedule.info, flightInfo: schedule.info.flightInfo.filter(keep) },
  };
}

function isAffordable({ segments }: AvailableJourney, search: FlightSearchRequest): boolean {
  const fares = segments.map((segment) => segment.fares.at(0));
  // The class is compared on the last flight alone, but no flight may lack a fare. A journey
  // without flights fails here too, as at(-1) is then undefined.
  if (fares.at(-1)?.classOfService !== 'A' || fares.includes(undefined)) return false;
  const count = { ADT: search.Adult, CHD: search.Child, INF: search.Infant, SRC: 0 };
  const total = fares
    .flatMap((fare) => fare?.paxFares ?? [])
    .reduce((sum, { paxType, totalAmount }) => sum + totalAmount * count[paxType], 0);
  // Without a MaxBudget the limit is infinite, so only the class or a missing fare can exclude a
  // journey.
  return total < (search.MaxBudget ?? Infinity);
}
