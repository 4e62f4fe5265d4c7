import type { AvailabilitySchedule, FlightInfo } from 'contract/availability';
import { plainJourneyItem, type ScheduleJourneyItem } from '../../../booking/schedule/rules/journey-list';
import { type FlightPromotions, promotionFlags } from '../../../booking/schedule/rules/promotions';
import { flightKey } from '../../../booking/schedule/sale/sale';
import type { PromotionFlags, SelectedJourneyKey } from '../../../travel/flights/flight-selection';

/** One flight of the list. */
export interface ListedFlight {
  item: ScheduleJourneyItem;
  promotions: PromotionFlags;
  /** Its place in the airline's own list, which sorting doesn't change. */
  index: number;
}

/** The pictures of what comes with a promoted flight. Their descriptions are text keys. */
export const promotionPictures: readonly { flag: keyof PromotionFlags; picture: string; text: string }[] = [
  { flag: 'isBestWestern', picture: 'Logo Pop & FOX-05.png', text: 'festival.hotel' },
  { flag: 'isRozuzPromo', picture: 'logo-dufan-square.png', text: 'festival.park' },
  { flag: 'isBXVPromo', picture: 'bxv.jpeg', text: 'festival.baggage' },
];

type Compare = (a: FlightInfo, b: FlightInfo) => number;

/** The flights of one direction share their time zones, so their times can be compared as texts. */
const byDeparture: Compare = (a, b) => a.std.localeCompare(b.std);
const byArrival: Compare = (a, b) => a.sta.localeCompare(b.sta);
/** A sold-out flight has no price, and comes last. */
const byPrice: Compare = (a, b) => Number(!a.price) - Number(!b.price) || a.price - b.price;

/** The ways to sort the list, by the keys of their names. */
export const sortOrders = {
  'page.book.label.sched_sort_asc_price': byPrice,
  'page.book.label.sched_sort_asc_dep': byDeparture,
  'page.book.label.sched_sort_desc_dep': (a, b) => byDeparture(b, a),
  'page.book.label.sched_sort_asc_arr': byArrival,
  'page.book.label.sched_sort_desc_arr': (a, b) => byArrival(b, a),
} satisfies Record<string, Compare>;
export type SortOrder = keyof typeof sortOrders;

export interface ListOptions {
  /** The position of the direction on the page, from 0. */
  place: number;
  isRoundTrip: boolean;
  promotions: FlightPromotions;
  order?: SortOrder;
}

/** The flights of one direction. Without an order they stand as the airline has sent them. */
export function listFlights(
  schedule: AvailabilitySchedule,
  { place, isRoundTrip, promotions, order }: ListOptions,
): ListedFlight[] {
  const flights = schedule.info.flightInfo.flatMap((flight, index): ListedFlight[] => {
    const journey = schedule.journeys[index];
    if (!journey) return [];
    const flags = promotionFlags(flight, place, isRoundTrip, promotions);
    return [{ item: plainJourneyItem(schedule, journey, flight), promotions: flags, index }];
  });
  return order ? flights.sort((a, b) => sortOrders[order](a.item.info, b.item.info)) : flights;
}

/** A chosen flight, as the steps after the sale know it. */
export function festivalKey(
  { item: { info }, promotions }: ListedFlight,
  { info: { cityOrigin, cityDestination } }: AvailabilitySchedule,
): SelectedJourneyKey {
  const key = flightKey(info, promotions);
  return {
    farekey: info.fareSellKey,
    journeykey: info.journeySellKey,
    ...key,
    departure: cityOrigin,
    arrival: cityDestination,
    return_departure: cityOrigin,
    return_arrival: cityDestination,
    return_arrival_time: key.departure_time,
    return_departure_time: key.arrival_time,
  };
}
