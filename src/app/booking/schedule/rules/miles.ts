import type { AvailabilitySchedule } from 'contract/availability';
import type { MilesSummary } from 'contract/reservation';
import type { PartyCounts } from '../../../travel/search/flight-search-request';

/** What the chosen journeys cost in miles, from their prices per passenger. Infants pay too. */
export function milesSummary(
  prices: readonly number[],
  { Adult, Child, Infant, Elderly }: PartyCounts,
): MilesSummary {
  const perPassenger = prices.reduce((sum, price) => sum + price, 0);
  return {
    redeemMiles: prices.at(-1) ?? 0,
    redeemMilesTotal: perPassenger * (Adult + Child + Infant + Elderly),
  };
}

/** Leaves out what isn't sold for the miles of the parent group's programme. */
export function soldForHalcyraMiles(schedule: AvailabilitySchedule): AvailabilitySchedule {
  return { ...schedule, journeys: schedule.journeys.filter((journey) => journey.totalMileageAmount > 0) };
}

/** The airline's own programme sells a day whole or not at all. */
export function isSoldForTrailMiles(schedules: readonly AvailabilitySchedule[]): boolean {
  return schedules.every(({ journeys }) => journeys.every((journey) => journey.totalTrailMilesAmount > 0));
}
