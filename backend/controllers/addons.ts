/*
 * Offers, sells, cancels and reprices the extra services of a booking, and quotes insurance, menus
 * and tier benefits. Calls that change a booking do so inside reservations.edit, which finds it by
 * the caller's signature and hands it to the function that does the work. Calls that only read use
 * reservations.current, or need no booking. Prices come from the service table through
 * findService.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type DiningMenu,
  type InsurancePremium,
  type InsurancePrice,
  type InsurancePrices,
  type SsrAvailabilityResponse,
  diningMenuQuerySchema,
  insurancePremiumSchema,
  insurancePricesSchema,
  overrideFeeSchema,
  segmentSsrSchema,
  ssrCancelSchema,
  ssrSellSchema,
} from '../../contract/addons.ts';
import { dayOf, localText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { flightsOf, itineraryOf } from '../reservations/booking.ts';
import { menus, surpriseEvents, surpriseItems } from '../reservations/menus.ts';
import { listPrice } from '../reservations/service-prices.ts';
import { Stock } from '../reservations/service-stock.ts';
import { findService } from '../reservations/service-table.ts';
import { cancelService, overrideFee, serviceOffers } from '../reservations/services.ts';
import { benefitsOf } from '../reservations/tier-benefits.ts';
import type { World } from '../world.ts';
import { counterFor, sell } from './shared/counter.ts';
import { done } from './shared/done.ts';

/**
 * Each key is the last part of a path, and its value the list that serviceOffers is asked for.
 * GetSsrAvailability names no list.
 */
const offerCalls = {
  GetSsrAvailability: undefined,
  GetSsrMealsAvailability: 'meals',
  GetSsrXtraBaggageAvailability: 'bags',
} as const;

export default function addonsController(world: World): Hono {
  const { reservations, timetable } = world;
  const addons = new Hono().basePath('/api');

  for (const [call, list] of Object.entries(offerCalls))
    addons.post(`/booking/${call}`, json(segmentSsrSchema), (context) => {
      const request = context.req.valid('json');
      // The counter is worked out from the request and its signature, and passed to serviceOffers
      // along with the booking.
      const counter = counterFor(world, context, request.Signature);
      const ssrSegments = serviceOffers(reservations.current(request.Signature), request, counter, list);
      return context.json({ ssrSegments } satisfies SsrAvailabilityResponse);
    });

  addons.post('/booking/SellByOtherSsr', json(ssrSellSchema), (context) => {
    const sale = context.req.valid('json');
    // Only this edit also passes the record locator of the request. The sale happens inside the
    // callback, on the booking that edit provides.
    reservations.edit(sale.Signature, (booking) => sell(world, context, booking, sale), sale.RecordLocator);
    return context.json(done);
  });

  addons.post('/booking/CancelSsr', json(ssrCancelSchema), (context) => {
    const request = context.req.valid('json');
    // Renames the request's fields to those that cancelService uses to find the service: its
    // number, traveller, flight and code together.
    const service = {
      number: request.SsrNumber,
      traveller: request.PassengerNumber,
      flight: request.SegmentSellKey,
      code: request.SsrCode,
    };
    reservations.edit(request.Signature, (booking) => cancelService(booking, service));
    return context.json(done);
  });

  addons.post('/booking/OverrideFee', json(overrideFeeSchema), (context) => {
    const { signature, passengerNo, feeNo, netAmount } = context.req.valid('json');
    reservations.edit(signature, (booking) => overrideFee(booking, passengerNo, feeNo, netAmount));
    return context.json(done);
  });

  addons.post('/booking/GetInsuranceInfo', json(insurancePremiumSchema), (context) => {
    const request = context.req.valid('json');
    const { Signature, PaxCount } = request;
    const booking = reservations.current(Signature);
    // Needs a booking with at least one journey, or the assertions fail. The first value covers
    // the outward journey only, the second is the last flight of the whole booking, which on a
    // round trip belongs to the return.
    const [outward, last] = [itineraryOf(booking.journeys[0]!), flightsOf(booking).at(-1)!.flight];
    // The keys must be spelled like the request's fields, as the loop below compares them by name.
    // A return trip for three gives PaxCount 3 and TripType 2, with DateTwo at the end of the
    // return.
    const insured = {
      Departure: outward[0]!.from,
      Arrival: outward.at(-1)!.to,
      PaxCount: booking.travellers.length,
      TripType: booking.journeys.length > 1 ? 2 : 1,
      DateOne: localText(outward[0]!.departure),
      DateTwo: localText(last.arrival),
    };
    // Stops at the first field that differs and tells the value expected. Both times must match as
    // text, to the last character.
    for (const [field, value] of Object.entries(insured))
      if (request[field as keyof typeof insured] !== value)
        refuse(400, `The booking's ${field} is ${value}.`);
    const priceAmount = listPrice(findService('INS')!, last, booking);
    // PaxCount equals the number of travellers by now, so the total covers the whole booking:
    // 40,000 each for three makes 120,000.
    const premiPriceInfo = { priceAmount, totalAmount: priceAmount * PaxCount };
    return context.json({ premiPriceInfo } satisfies InsurancePremium);
  });

  addons.post('/booking/GetPriceInsurance', json(insurancePricesSchema), (context) => {
    // Only the signature matters here, since the four prices below don't depend on the booking.
    reservations.check(context.req.valid('json').signature);
    return context.json({
      superShield: insurance('SSD'),
      shieldPlus: insurance('SPL'),
      shieldBaggage: insurance('SBG'),
      protectPlus: insurance('PPL'),
    } satisfies InsurancePrices);
  });

  addons.get('/booking/GetAllDiningMenu', query(diningMenuQuerySchema), (context) => {
    const { flightNo, flightDate, product } = context.req.valid('query');
    const flight = timetable.numbered(Number(flightNo), dayOf(flightDate));
    // A flight that the timetable doesn't have counts as nothing sold, and the menu is returned
    // all the same. Otherwise the count is taken over the standing reservations.
    const sold = flight ? new Stock(flight, reservations.standing()).sold(product) : 0;
    return context.json([{ sold, subCategories: menus[product] }] satisfies DiningMenu[]);
  });

  addons.get('/common/GetEvent', (context) => context.json(surpriseEvents));
  // Query values arrive as text, so the id is turned into a number first. Text that isn't a number
  // is refused.
  addons.get('/common/GetEventDetail', query(z.strictObject({ id: z.coerce.number() })), (context) =>
    context.json(surpriseItems(context.req.valid('query').id)),
  );

  addons.get('/common/BenefitByTier', query(z.strictObject({ Tier: z.string().default('') })), (context) =>
    context.json(benefitsOf(context.req.valid('query').Tier)),
  );

  return addons;
}

/**
 * Works only for codes in the service table. The price abroad is the domestic one times the
 * service's factor: 50,000 with a factor of 2 gives 100,000.
 */
function insurance(code: string): InsurancePrice {
  const { price, abroad } = findService(code)!;
  return { insPriceDomestic: price, insPriceInternational: price * abroad };
}
