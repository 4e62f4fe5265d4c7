import type { DuoBudgetFlight, DuoDestinationEntry } from '../../contract/availability.ts';
import { type Day, localText } from '../frame/days.ts';
import { station, stationName } from '../network/stations.ts';
import { type Timetable, flightName, isConnection } from '../network/timetable.ts';
import { budgetClass } from './booking-classes.ts';
import { type Charge, priceOf, sum } from './charges.ts';
import type { FareDesk, Lowest } from './fare-desk.ts';
import type { Terms } from './pricing.ts';

export interface BudgetSearch {
  from: string;
  day: Day;
  /** Rupiah for one adult, taxes included. */
  budget: number;
  terms?: Terms;
}

/** The cheapest direct flight to each destination within a budget, cheapest first. */
export function flightsWithin(desk: FareDesk, timetable: Timetable, search: BudgetSearch): DuoBudgetFlight[] {
  return timetable
    .destinations(search.from)
    .flatMap((to) => cheapestFlight(desk, to, search, beforeDiscount) ?? [])
    .sort((a, b) => a.price - b.price)
    .map(({ flights: [flight], offer }) => ({
      departureCodeStation: flight!.from,
      departureNameStation: stationName(station(flight!.from)),
      arrivalCodeStation: flight!.to,
      arrivalNameStation: stationName(station(flight!.to)),
      flightNumber: flightName(flight!),
      classOfService: offer.fare.code,
    }));
}

/** The price before any discount. It has to fit the budget, since the list of flights shows it. */
function beforeDiscount(charges: readonly Charge[]): number {
  const { total, discount } = priceOf(charges);
  return total + discount;
}

function cheapestFlight(
  desk: FareDesk,
  to: string,
  { from, day, budget, terms }: BudgetSearch,
  priced = sum,
): Lowest | undefined {
  let cheapest: Lowest | undefined;
  for (const flights of desk.itineraries(from, to, day)) {
    if (isConnection(flights)) continue;
    const offer = [...desk.offer(flights, budgetClass, 1), ...desk.offers(flights, 1)][0]!;
    const price = priced(desk.charges(flights, offer.fare, 'ADT', terms).flat());
    if (offer.seatsLeft && price <= Math.min(budget, cheapest?.price ?? Infinity))
      cheapest = { flights, offer, price };
  }
  return cheapest;
}

/** Every destination that can be reached within a budget, with its lowest fare: a budget fare, where one is sold. */
export function destinationsWithin(
  desk: FareDesk,
  timetable: Timetable,
  search: BudgetSearch,
): DuoDestinationEntry[] {
  const { from, day, budget, terms } = search;
  return timetable.destinations(from).flatMap((to) => {
    const [lowest] = [cheapestFlight(desk, to, search), desk.lowest(from, to, day, { terms })]
      .filter((one) => one !== undefined)
      .sort((a, b) => a.price - b.price);
    if (!lowest || lowest.price > budget) return [];
    const { flights, price } = lowest;
    const [first, last] = [flights[0]!, flights.at(-1)!];
    return [
      {
        departureStation: from,
        arrivalStation: to,
        std: localText(first.departure),
        sta: localText(last.arrival),
        price,
      },
    ];
  });
}
