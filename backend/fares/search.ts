import type { AvailabilityRequest } from '../../contract/availability.ts';
import { type Day, dayOf } from '../frame/days.ts';
import { type BookingClass, budgetClass, findClass } from './booking-classes.ts';
import type { Terms } from './pricing.ts';
import { findPromotion } from './promotions.ts';

/** One direction of what a traveller looks for. */
export interface Search {
  from: string;
  to: string;
  day: Day;
  /** The number of travellers who need a seat. */
  travellers: number;
  terms: Terms;
  currency: string;
  /** Whether a journey's own price is that of the premium class. */
  premium: boolean;
  /** The search for an upgrade: only premium fares that the whole party can have. */
  forUpgrade: boolean;
  /** These two limit the search to one booking class, or to one flight. */
  fare?: BookingClass | undefined;
  flight?: string | undefined;
  /** Identifies the quoted prices in miles. Empty if none were asked for. */
  milesSession: string;
}

/** The direction that a request asks for, and the way back of a round trip. */
export function searchesOf(request: AvailabilityRequest & { Arival: string }): Search[] {
  const outbound: Search = {
    from: request.Departure,
    to: request.Arival,
    day: dayOf(request.Date),
    travellers: request.Adult + request.Child + request.Elderly,
    terms: { promotion: findPromotion(request.PromoCode) },
    currency: request.DisplayCurrencyCode,
    premium: request.ProductClass === 'CE',
    forUpgrade: request.Class === 'CE',
    fare: request.IsDUO || request.RequestType === 'Duo' ? budgetClass : findClass(request.FareClass ?? ''),
    flight: request.FlightNo,
    milesSession: request.UseMileage || request.UseTrailMiles ? request.Signature.slice(0, 12) : '',
  };
  if (request.Trip === 'OneWay') return [outbound];
  const day = dayOf(request.ReturnDate || request.Date);
  return [outbound, { ...outbound, from: outbound.to, to: outbound.from, day }];
}
