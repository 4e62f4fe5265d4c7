import type {
  AvailabilityRequest,
  AvailabilitySchedule,
  AvailableFare,
  AvailableJourney,
  AvailableSegment,
  FlightInfo,
  PaxFare,
} from '../../contract/availability.ts';
import type { PricedType } from '../../contract/wire.ts';
import { type Day, dayOf, dayText, localText } from '../frame/days.ts';
import { fleet } from '../network/aircraft.ts';
import { distance, station } from '../network/stations.ts';
import {
  type Flight,
  type Itinerary,
  carrier,
  duration,
  flightName,
  journeyKey,
  segmentKey,
} from '../network/timetable.ts';
import { type BookingClass, budgetClass, findClass } from './booking-classes.ts';
import { chargeTypes, isDiscount, sum } from './charges.ts';
import { convert } from './currencies.ts';
import type { FareDesk, Offer, Terms } from './fare-desk.ts';
import { findPromotion } from './promotions.ts';

/** One direction of a search. */
export interface Search {
  from: string;
  to: string;
  day: Day;
  travellers: number;
  terms: Terms;
  currency: string;
  /** One class, or one flight, alone. */
  fare?: BookingClass | undefined;
  flight?: string | undefined;
  /** The journey's own price is that of the premium class. */
  premium: boolean;
  /** Prices in miles are asked for, and this session keeps them. */
  milesSession: string;
}

/** The first direction of a request, and the way back of a round trip. */
export function searches(request: AvailabilityRequest & { Arival: string }): Search[] {
  const budget = request.RequestType === 'Duo';
  const outbound: Search = {
    from: request.Departure,
    to: request.Arival,
    day: dayOf(request.Date),
    travellers: request.Adult + request.Child + request.Elderly,
    terms: { promotion: findPromotion(request.PromoCode) },
    currency: request.DisplayCurrencyCode,
    fare: budget ? budgetClass : findClass(request.FareClass ?? ''),
    flight: request.FlightNo,
    premium: request.ProductClass === 'CE',
    milesSession: request.UseMileage || request.UseTrailMiles ? request.Signature.slice(0, 12) : '',
  };
  if (request.Trip === 'OneWay') return [outbound];
  const day = dayOf(request.ReturnDate || request.Date);
  return [outbound, { ...outbound, from: outbound.to, to: outbound.from, day }];
}

/** What a direction offers, as the wire has it. */
export function schedule(desk: FareDesk, search: Search, itineraries?: Itinerary[]): AvailabilitySchedule {
  const { from, to, day, flight } = search;
  const found = (itineraries ?? desk.itineraries(from, to, day)).filter(
    (flights) => !flight || flights.some((one) => flightName(one) === flight),
  );
  const journeys: AvailableJourney[] = [];
  const flightInfo: FlightInfo[] = [];
  for (const flights of found) {
    const offers = offersFor(desk, flights, search);
    if (!offers.length) continue;
    const journey = asJourney(desk, flights, offers, search);
    journeys.push(journey);
    flightInfo.push(asFlightInfo(desk, flights, journey, search));
  }
  const names = { cityOrigin: station(from).city, cityDestination: station(to).city };
  return {
    departureStation: from,
    arrivalStation: to,
    departureDate: `${dayText(day)}T00:00:00`,
    ...names,
    finalPriceForeignTax: convert(Math.min(...found.map((flights) => taxesOf(desk, flights))) || 0, search.currency),
    info: { ...names, date: dayText(day), flightInfo },
    journeys,
  };
}

function offersFor(desk: FareDesk, flights: Itinerary, { fare, travellers }: Search): Offer[] {
  if (!fare) return desk.offers(flights, travellers);
  const offer = desk.offer(flights, fare, travellers);
  return offer ? [offer] : [];
}
