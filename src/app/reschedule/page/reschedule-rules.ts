import type { BookedJourney, Booking, StationDetailsResponse } from 'contract/reservation';
import { getFlightNumberByLegs, getStopCountByLegs, showFlightTime } from '../../core/dates/flight-times';
import type { CalendarFlightData } from '../../booking/search/rules/date-choice';
import { isOpen } from '../../travel/bookings/allowance';
import { isPremium, packageOf } from '../../travel/bookings/sold-as';
import type { RescheduleFlightEntry, SegmentServices } from '../../travel/flights/reschedule-state';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import { isZone } from '../../travel/seats/seat-segment';

/** A journey of the booking, to be ticked. */
export interface RescheduleFlightRow extends RescheduleFlightEntry {
  journey: BookedJourney;
  canReschedule: boolean;
}

export function buildResc({ journeys }: Booking, stations: StationDetailsResponse): RescheduleFlightRow[] {
  return journeys.map((journey, place) => {
    const { segments } = journey;
    const [first, last] = [segments[0]!, segments.at(-1)!];
    const names = stations.at(0)?.journeyStationDetail.at(place)?.segmentStationDetail;
    const legs = segments.map(({ legs }) => ({ legs: legs.map(({ flightDesignator }) => flightDesignator) }));
    const offsets = [first.legs[0].legInfo.deptLTV, last.legs.at(-1)!.legInfo.arrvLTV] as const;
    return {
      depart: first.departureStation,
      departName: names?.at(0)?.departureName ?? '',
      arrival: last.arrivalStation,
      arrivalName: names?.at(-1)?.arrivalName ?? '',
      std: first.std,
      sta: last.sta,
      fligtNumber: getFlightNumberByLegs(legs),
      flyTime: showFlightTime(first.std, last.sta, ...offsets),
      stopCount: getStopCountByLegs(segments),
      journey,
      canReschedule: isOpen(journey),
      isChecked: false,
    };
  });
}

/**
 * Why two journeys can't move together, as the key of a message. A search has only one way there and one way
 * back, and a single package: a journey with another would lose its own.
 */
export function whyOneAtATime(rows: readonly RescheduleFlightRow[]): string | undefined {
  if (rows.length > 2) return 'reschedule.alone.many';
  const packages = rows.filter(({ canReschedule }) => canReschedule).map(({ journey }) => packageOf(journey));
  return new Set(packages).size > 1 ? 'reschedule.alone.packages' : undefined;
}

/** The days on which the ticked journeys are to be flown: none, one or two. */
export function newDays(search: FlightSearchRequest, rows: readonly RescheduleFlightRow[]): string[] {
  const ticked = rows.filter(({ isChecked }) => isChecked);
  if (ticked.length > 1) return [search.Date, search.ReturnDate];
  return ticked.map((row) => (row === rows[0] ? search.Date : search.ReturnDate));
}

/** Takes over the picked days. A single day applies to whichever journey is ticked. */
export function withDays(search: FlightSearchRequest, days: CalendarFlightData): FlightSearchRequest {
  const Date = days.DepartureDate!;
  return days.Type === 'RoundTrip'
    ? { ...search, Trip: 'RoundTrip', Date, ReturnDate: days.ReturnDate! }
    : { ...search, Trip: 'OneWay', Date, ReturnDate: Date };
}

/** The search for replacements of the ticked journeys. At least one must be ticked. */
export function searchFor(
  search: FlightSearchRequest,
  rows: readonly RescheduleFlightRow[],
): FlightSearchRequest {
  const [first, ...others] = rows.filter(({ isChecked }) => isChecked);
  const last = others.at(-1);
  return {
    ...search,
    Trip: last ? 'RoundTrip' : 'OneWay',
    Departure: first!.depart,
    DepartDesc: first!.departName,
    Arival: last?.depart ?? first!.arrival,
    ArrDesc: last?.departName ?? first!.arrivalName,
    Date: newDays(search, rows)[0]!,
  };
}

/** Searches for premium fares to replace a premium journey: economy would be a loss without a refund. */
export function inOwnCabin(search: FlightSearchRequest, journey: BookedJourney): FlightSearchRequest {
  return isPremium(journey) ? { ...search, ProductClass: 'CE' } : search;
}

/** The services that move to the new flights, by segment. Seats are lost, and their zones with them. */
export function getSegmentSsrs(ticked: readonly Pick<RescheduleFlightRow, 'journey'>[]): SegmentServices[] {
  return ticked.flatMap(({ journey }, journeyIndex) =>
    journey.segments.map(({ paxSSRs }) => ({
      journeyIndex,
      ssrPaxes: [...new Set(paxSSRs.map(({ passengerNumber }) => passengerNumber))].map((paxNumber) => ({
        paxNumber,
        ssrChoosen: paxSSRs
          .filter(({ passengerNumber }) => passengerNumber === paxNumber)
          .map(({ ssrCode }) => ssrCode)
          .filter((code) => !isZone(code)),
      })),
    })),
  );
}
