import type { RescheduleRequest, UpgradeJourneyRequest } from '../../contract/sale.ts';
import { findClass } from '../fares/booking-classes.ts';
import { type Charge, chargeTypes, sum } from '../fares/charges.ts';
import type { Terms } from '../fares/pricing.ts';
import { refuse } from '../frame/refusal.ts';
import { departs, segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type Fee,
  type SoldJourney,
  type SoldService,
  balanceOf,
  keyOf,
  nextNumber,
} from './booking.ts';
import { type SalesOffice, buyJourneys, checkOrder } from './journeys.ts';
import { chargeInfants } from './passengers.ts';
import { Stock } from './service-stock.ts';
import { findService } from './service-table.ts';
import { type Counter, isZone, sellServices } from './services.ts';

/** A journey of a booking, and the one that takes its place. */
export interface Exchange {
  removed: SoldJourney;
  added: SoldJourney;
}

/** The services and fees of a journey that was removed. */
interface Belongings {
  services: SoldService[];
  fees: Fee[];
}

/** Rupiah for each passenger and journey that is moved. */
export const changeFee = 150_000;
const freeToChange = 'BPX';
const premiumServices = ['KRV', 'SBD', 'LKRV', 'LHX1', 'KRVM', 'KV05'];

/**
 * Moves journeys to other flights, at today's fares and for a fee. Services that are carried over keep the price
 * that was paid for them. Seats are lost, and neither they nor a lower fare are refunded.
 */
export function rescheduleJourneys(
  office: SalesOffice,
  booking: Booking,
  request: RescheduleRequest,
  terms: Terms,
  { others, now }: Counter,
): Exchange[] {
  const asked = exchangesOf(office, booking, request, terms, now);
  // Skips journeys that keep their flights: a request may name both ways of a round trip to move only one.
  const exchanges = asked.filter(({ removed, added }) => keyOf(removed) !== keyOf(added));
  if (!exchanges.length) refuse(400, 'These are the flights that the booking has.');
  if (request.ListSegments.some((one) => !asked.some(({ added }) => flies(added, one.SegmentFareKey))))
    refuse(400, 'ListSegments: names a flight that is not on the new journeys');

  const belongings = exchanges.map((exchange) => replace(booking, exchange));
  checkOrder(booking.journeys);
  for (const [place, { removed, added }] of exchanges.entries()) {
    if (removed.package !== freeToChange) chargeChange(added);
    for (const { PaxNumber, SegmentFareKey, SSR } of request.ListSegments) {
      if (!flies(added, SegmentFareKey)) continue;
      for (const { SSR: code } of SSR) {
        if (premiumServices.includes(code) && !isPremium(added)) continue;
        if (!carry(booking, belongings[place]!, PaxNumber, code, SegmentFareKey))
          refuse(400, `Passenger ${PaxNumber} has no service "${code}" to carry over.`);
      }
    }
    checkStock(booking, added, others);
  }
  for (const [place, { fees }] of belongings.entries()) {
    const seats = fees.filter(({ code }) => code === 'SEAT');
    keep(booking, exchanges[place]!.added, sum(seats.flatMap(({ charges }) => charges)));
  }
  settle(booking, exchanges[0]!.added);
  return exchanges;
}

/**
 * Moves a journey into the premium class of its own flights. Services that the request names stay or are sold; the
 * others, and the seats, count towards the new fare. A journey that is there already stays as it is.
 */
export function upgradeJourney(
  office: SalesOffice,
  booking: Booking,
  request: UpgradeJourneyRequest,
  terms: Terms,
  counter: Counter,
): Exchange[] {
  const journey = findJourney(booking, request.JourneySellKeyRemove);
  if (request.JourneySellKeyAdd !== request.JourneySellKeyRemove)
    refuse(400, 'An upgrade keeps the flights of the journey.');
  if (`${request.DepSsr}-${request.ArvSsr}` !== routeOf(journey))
    refuse(400, `The journey goes ${routeOf(journey)}.`);
  if (request.ListPax.map(({ PaxNumber }) => PaxNumber).join() !== [...booking.travellers.keys()].join())
    refuse(400, 'ListPax: must name every passenger once, in order, from "0"');
  if (isPremium(journey)) return [];

  const [exchange] = exchangesOf(office, booking, request, terms, counter.now) as [Exchange];
  if (!isPremium(exchange.added)) refuse(400, 'This is no fare of the premium class.');
  const belongings = replace(booking, exchange);
  const sellByOtherSsrs = [];
  for (const [PassengerNumber, { SSR }] of request.ListPax.entries())
    for (const { SSR: SsrCode } of SSR)
      // Fees without a service, as for a seat, have an empty code. A zone is lost with its seat.
      if (SsrCode && !isZone(SsrCode) && !carry(booking, belongings, PassengerNumber, SsrCode))
        sellByOtherSsrs.push({ PassengerNumber, SsrCode });
  const SegmentSellKey = segmentKey(journey.flights[0]!.flight);
  sellServices(booking, [{ SegmentSellKey, IsPackage: false, isBundling: false, sellByOtherSsrs }], counter);
  settle(booking, exchange.added);
  return [exchange];
}

/** Takes a journey out of a booking, with its seats, services and miles. */
export function cancelJourney(booking: Booking, key: string): SoldJourney {
  if (booking.code) refuse(400, 'A booking that is made can be rescheduled, but no journey taken out of it.');
  const journey = findJourney(booking, key);
  const place = booking.journeys.indexOf(journey);
  booking.journeys.splice(place, 1);
  booking.miles?.prices.splice(place, 1);
  clear(booking, journey);
  return journey;
}

/** Pairs the journeys that a request names, if they may be changed. The booking stays as it is. */
function exchangesOf(
  office: SalesOffice,
  booking: Booking,
  request: Pick<RescheduleRequest, 'JourneySellKeyRemove' | 'JourneySellKeyAdd' | 'FareSellKeyAdd'>,
  terms: Terms,
  now: number,
): Exchange[] {
  if (booking.miles) refuse(400, 'Flights paid with miles can not be changed.');
  const going = [...new Set(request.JourneySellKeyRemove.split('.'))].map((key) => findJourney(booking, key));
  for (const journey of going) {
    if (departs(journey.flights[0]!.flight) < now)
      refuse(400, 'A journey that has begun can not be changed.');
    if (booking.checkIns.some(({ flight }) => flies(journey, flight)))
      refuse(400, 'A journey that somebody has checked in for can not be changed.');
  }
  const keys = { journeys: request.JourneySellKeyAdd, fares: request.FareSellKeyAdd };
  const coming = buyJourneys(office, keys, booking.travellers.length, terms);
  if (coming.length !== going.length) refuse(400, 'Each journey needs one new journey in its place.');
  return going.map((removed, place) => {
    const added = coming[place]!;
    if (routeOf(added) !== routeOf(removed)) refuse(400, `The new journey must go ${routeOf(removed)}.`);
    return { removed, added };
  });
}

function replace(booking: Booking, { removed, added }: Exchange): Belongings {
  booking.journeys[booking.journeys.indexOf(removed)] = added;
  // The fees for earlier changes aren't refunded with the old fare.
  addToFare(added, removed.flights[0]!.charges.ADT.filter(isCostOfChange));
  return clear(booking, removed);
}

/** Removes the services, seats and fees of a journey from a booking. Returns the services and fees. */
function clear(booking: Booking, journey: SoldJourney): Belongings {
  const goes = ({ flight }: { flight: string }) => flies(journey, flight);
  const stays = (one: { flight: string }) => !goes(one);
  const belongings = { services: booking.services.filter(goes), fees: booking.fees.filter(goes) };
  booking.services = booking.services.filter(stays);
  booking.seats = booking.seats.filter(stays);
  booking.fees = booking.fees.filter(stays);
  return belongings;
}

/** Restores a passenger's service with its note and fee, on `flight` or where it was. False without one. */
function carry(
  booking: Booking,
  from: Belongings,
  traveller: number,
  code: string,
  flight?: string,
): boolean {
  const service = from.services.find((one) => one.traveller === traveller && one.code === code);
  if (!service) return false;
  from.services = from.services.filter((one) => one !== service);
  const moved = { flight: flight ?? service.flight };
  booking.services.push({ ...service, ...moved });
  for (const fee of from.fees) if (fee.number === service.number) booking.fees.push({ ...fee, ...moved });
  return true;
}

/** Refuses services that are carried over to a flight on which they are sold out. */
function checkStock({ services }: Booking, { flights }: SoldJourney, others: readonly Booking[]): void {
  for (const { flight } of flights) {
    const stock = new Stock(flight, others);
    for (const one of services) if (one.flight === segmentKey(flight)) stock.take(findService(one.code)!);
  }
}

function chargeChange(journey: SoldJourney): void {
  addToFare(journey, [{ chargeType: chargeTypes.travelFee, chargeCode: 'CHG', amount: changeFee }]);
}

function isCostOfChange({ chargeCode }: Charge): boolean {
  return chargeCode === 'CHG' || chargeCode === 'NREF';
}

function addToFare({ flights }: SoldJourney, charges: readonly Charge[]): void {
  for (const ofType of Object.values(flights[0]!.charges)) ofType.push(...charges);
}

/** Recalculates the infants' fares. The airline keeps what has been paid beyond the new total. */
function settle(booking: Booking, journey: SoldJourney): void {
  chargeInfants(booking);
  keep(booking, journey, -balanceOf(booking));
}

/** Adds what isn't refunded to a journey as a surcharge, so that a ticket's rows add up to its total. */
function keep(booking: Booking, journey: SoldJourney, amount: number): void {
  if (amount <= 0) return;
  const heads = booking.travellers.length;
  const share = Math.floor(amount / heads);
  addToFare(journey, [{ chargeType: chargeTypes.travelFee, chargeCode: 'NREF', amount: share }]);
  if (amount % heads === 0) return;
  // A fare is the same for all passengers, so the first one pays the remainder as a surcharge.
  booking.fees.push({
    number: nextNumber(booking.fees),
    traveller: 0,
    flight: segmentKey(journey.flights[0]!.flight),
    code: 'NREF',
    service: '',
    note: 'Not refundable',
    charges: [{ chargeType: chargeTypes.tax, chargeCode: 'SUD', amount: amount % heads }],
  });
}

function findJourney(booking: Booking, key: string): SoldJourney {
  const journey = booking.journeys.find((one) => keyOf(one) === key);
  return journey ?? refuse(400, 'One of the journeys is not on the booking.');
}

function flies({ flights }: SoldJourney, key: string): boolean {
  return flights.some(({ flight }) => segmentKey(flight) === key);
}

/** "CGK-DPS" */
function routeOf({ flights }: SoldJourney): string {
  return `${flights[0]!.flight.from}-${flights.at(-1)!.flight.to}`;
}

function isPremium({ flights }: SoldJourney): boolean {
  return flights.every(({ fare }) => findClass(fare)!.product === 'CE');
}
