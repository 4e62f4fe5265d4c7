import type { FlightSearchRequest, RequestType } from '../../../travel/search/flight-search-request';
import { withTrip } from './search-choices';

// Rupiah.
export const minBudget = 300_000;
export const maxBudget = 3_000_000;
export const firstBudget = 500_000;
export const budgetStep = 200_000;

const awards: readonly RequestType[] = ['Mileage', 'TrailMiles'];

/** The nearest amount for which the airline searches. */
export function withinBounds(amount: number): number {
  return Math.min(Math.max(amount, minBudget), maxBudget);
}

/**
 * A search as it is sent for a budget: one way, in economy, paid in rupiah. The form by budget has no control for
 * miles or the premium class, so what was chosen before it opened would be sold without anybody seeing it.
 */
export function byBudget(search: FlightSearchRequest): FlightSearchRequest {
  const budget: FlightSearchRequest = {
    ...withTrip(search, 'OneWay'),
    IsDUO: true,
    RequestType: awards.includes(search.RequestType) ? 'Swivo' : search.RequestType,
    UseMileage: false,
    Class: '',
  };
  if (budget.UseTrailMiles) budget.UseTrailMiles = false;
  delete budget.ProductClass;
  return budget;
}
