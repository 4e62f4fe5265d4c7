import type { AvailabilitySchedule, AvailableJourney } from 'contract/availability';
import type { MilesSummary } from 'contract/reservation';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import type { FlightSearchRequest, PaxCounts } from '../../../travel/search/flight-search-request';

/** The programmes whose miles pay for flights: the parent group's, and the airline's own. */
const programmes = [
  { flag: 'UseMileage', price: 'totalMileageAmount', summary: 'mileageSummary' },
  { flag: 'UseTrailMiles', price: 'totalTrailMilesAmount', summary: 'trailMilesSummary' },
] as const;

/** A programme, by the flag with which a search asks for it. */
export type Programme = (typeof programmes)[number]['flag'];

/** The miles that a member has, as far as they are known. */
export type Balances = Partial<Record<Programme, number>>;

export type MilesCost = Pick<FlightSelectionState, 'mileageSummary' | 'trailMilesSummary'>;

/**
 * The search as it can be paid for. Flights within a budget are priced in rupiah alone, and not every road takes
 * miles: there, a flag that was left on must not reach the list, the sale or the payment.
 */
export function payableSearch(search: FlightSearchRequest, takesMiles: boolean): FlightSearchRequest {
  if (takesMiles && !search.IsDUO) return search;
  return { ...search, UseMileage: false, ...(search.UseTrailMiles && { UseTrailMiles: false }) };
}

/** What journeys cost in each programme that the search pays with. */
export function milesCost(search: FlightSearchRequest, journeys: readonly AvailableJourney[]): MilesCost {
  const cost: MilesCost = {};
  for (const { price, summary } of programmes.filter(({ flag }) => search[flag]))
    cost[summary] = milesSummary(
      journeys.map((journey) => journey[price]),
      search,
    );
  return cost;
}

/** Whether the balances cover the cost. An unknown balance doesn't. */
export function canPay(cost: MilesCost, balances: Balances): boolean {
  return programmes.every(({ flag, summary }) => {
    const [needed, balance] = [cost[summary], balances[flag]];
    return !needed || (balance !== undefined && balance >= needed.redeemMilesTotal);
  });
}

/** From the journeys' prices per passenger. Infants pay too. */
function milesSummary(prices: readonly number[], { Adult, Child, Infant, Elderly }: PaxCounts): MilesSummary {
  const perPassenger = prices.reduce((sum, price) => sum + price, 0);
  return {
    redeemMiles: prices.at(-1) ?? 0,
    redeemMilesTotal: perPassenger * (Adult + Child + Infant + Elderly),
  };
}

/** Leaves out journeys that aren't sold for the miles that the search pays with. */
export function soldForMiles(
  schedules: AvailabilitySchedule[],
  { UseMileage, UseTrailMiles }: FlightSearchRequest,
): AvailabilitySchedule[] {
  // The airline's own programme sells either all journeys or none.
  const journeys = schedules.flatMap(({ journeys }) => journeys);
  if (UseTrailMiles && !journeys.every((journey) => journey.totalTrailMilesAmount > 0)) return [];
  if (!UseMileage) return schedules;
  const left = schedules.map((schedule) => ({
    ...schedule,
    journeys: schedule.journeys.filter((journey) => journey.totalMileageAmount > 0),
  }));
  return left.every(({ journeys }) => journeys.length) ? left : [];
}
