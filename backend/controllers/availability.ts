/*
 * Opens and clears booking sessions, and answers searches for flights, lowest fares, budgets,
 * bundles and service prices. The main searches pass through searched, which notes the request,
 * checks it and splits it into one search for each direction; schedule then turns each into
 * journeys. The calendar of low fares relies on the noted search for its fare class, so a search
 * under the same signature has to come first. Calls for the lowest fare share cheapest, and pass
 * the flights it finds to schedule as the only ones to show.
 */
import { Hono } from 'hono';
import {
  type AvailabilityRequest,
  type AvailabilityResponse,
  type AvailableJourney,
  type AvailableSegment,
  type FareComparisonResponse,
  type LowFareMarket,
  type LowFareResponse,
  type SessionResponse,
  type SsrPrice,
  type TripSsrPriceResponse,
  availabilitySchema,
  bundleQuerySchema,
  clearSessionSchema,
  duoDestinationsSchema,
  duoSchema,
  fareComparisonQuerySchema,
  lowFareSchema,
  sessionSchema,
  tripSsrPriceSchema,
} from '../../contract/availability.ts';
import { destinationsWithin, flightsWithin } from '../fares/budget.ts';
import { otherAirlines } from '../fares/competitors.ts';
import { findPromotion } from '../fares/promotions.ts';
import { schedule } from '../fares/schedule.ts';
import { type Search, searchesOf } from '../fares/search.ts';
import { dayOf, dayText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { isSource } from '../identity/app-credentials.ts';
import { findStation } from '../network/stations.ts';
import type { Itinerary } from '../network/timetable.ts';
import { bundles } from '../reservations/packages.ts';
import { findService } from '../reservations/service-table.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** With this code, screens show a refusal's message. Otherwise they only say that there are no flights. */
const sayWhy = 62773;
/**
 * Counts both the first and the last day. The limit matters because each day costs a fare search
 * of its own.
 */
const mostDays = 62;

export default function availabilityController({ config, fares, timetable, reservations }: World): Hono {
  const availability = new Hono().basePath('/api');

  availability.post('/v2.0/booking/GetSessionId', json(sessionSchema), (context) => {
    const { Source } = context.req.valid('json');
    if (!isSource(config, Source)) refuse(400, `Unknown source "${Source}".`);
    return context.json({ sessionId: reservations.open() } satisfies SessionResponse);
  });

  availability.post('/booking/ClearBookingSession', json(clearSessionSchema), (context) => {
    reservations.clear(context.req.valid('json').Signature);
    return context.json(done);
  });

  // Both paths get the same handler and so the same answer.
  for (const call of ['GetAvailabilityWithBundling', 'GetAvailabilityWithBundlingForB2C'])
    availability.post(`/booking/${call}`, json(availabilitySchema), (context) => {
      const searches = searched(context.req.valid('json'));
      const schedules = searches.map((search) => schedule(fares, search));
      // An upgrade is refused only when no direction has a journey. One direction with seats is
      // enough, and the other then comes back empty. Other searches return empty schedules without
      // a refusal.
      if (searches[0]!.forUpgrade && !schedules.some(({ journeys }) => journeys.length))
        refuse(sayWhy, 'No Crestline seats are on sale for this trip.');
      return context.json({ schedules } satisfies AvailabilityResponse);
    });

  availability.post('/booking/GetLowestFareAvailabilityWithBundling', json(availabilitySchema), (context) => {
    const schedules = searched(context.req.valid('json')).map((search) => {
      // One direction without a fare refuses the whole call, even when the other direction has
      // one.
      const flights = cheapest(search) ?? refuse(400, 'NAV_SCHEDULE_NOT_FOUND');
      return schedule(fares, search, [flights]);
    });
    return context.json({ schedules } satisfies AvailabilityResponse);
  });

  availability.post('/booking/GetLowFareAvailability', json(lowFareSchema), (context) => {
    const request = context.req.valid('json');
    // The fare class comes from the last search noted for this signature and replaces any that the
    // request might bring.
    const { FareClass } = reservations.lastSearch(request.Signature);
    const [first, last] = [dayOf(request.BeginDate), dayOf(request.EndDate)];
    // The difference is one less than the number of days: days 100 to 161 differ by 61 and are 62
    // days, which passes, while 100 to 162 is refused. An end before the beginning passes too, and
    // gives an empty list.
    if (last - first >= mostDays) refuse(400, `Please ask for ${mostDays} days at most.`);
    const route = { Departure: station(request.Departure), Arival: station(request.Arival) };
    // Later spreads win, so plainSearch and the checked stations replace what the request says. As
    // a one-way trip it has a single direction, which serves as the pattern for each day below.
    const [begin] = searchesOf({
      ...request,
      ...plainSearch,
      ...route,
      FareClass,
      Date: request.BeginDate,
      ReturnDate: '',
    }) as [Search];
    const journeyDateMarkets: LowFareMarket[] = [];
    for (let day = first; day <= last; day++) {
      // Only the day changes, while route and party stay those of the pattern.
      const search = { ...begin, day };
      const flights = cheapest(search);
      // A day without a fare keeps its place in the list with no journeys, so the answer has one
      // entry for each day asked for.
      const journeys = flights ? schedule(fares, search, [flights]).journeys.map(withoutDetails) : [];
      journeyDateMarkets.push({ departureDate: dayText(day), journeys });
    }
    return context.json({ journeyDateMarkets } satisfies LowFareResponse);
  });

  availability.post('/booking/GetTripAvailabilityWithSsr', json(tripSsrPriceSchema), (context) => {
    const { Signature, SsrCode } = context.req.valid('json');
    reservations.check(Signature);
    // Screens read the prices by position, so none can be left out.
    const ssrPriceList = SsrCode.map((ssrCode): SsrPrice => {
      // One unknown code refuses the whole list. A code asked for twice is answered twice.
      const service = findService(ssrCode) ?? refuse(400, `There is no service "${ssrCode}".`);
      return { ssrCode, priceVariationList: [{ basePrice: service.price }] };
    });
    return context.json({ tripAvailabilityWithSSRResponse: { ssrPriceList } } satisfies TripSsrPriceResponse);
  });

  availability.post('/booking/GetAvailabilityDUO', json(duoSchema), (context) => {
    const { Departure, Date, Price, PromoCode } = context.req.valid('json');
    const terms = { promotion: findPromotion(PromoCode) };
    // The budget calls share this shape of search: a departure station, a day and the most to
    // spend, but no destination. The promotion is looked up beforehand, and goes along in the
    // terms.
    const search = { from: station(Departure), day: dayOf(Date), budget: Price, terms };
    return context.json(flightsWithin(fares, timetable, search));
  });

  availability.post('/booking/GetMyDuoAvailabilityWithBundling', json(duoDestinationsSchema), (context) => {
    const { Signature, Departure, Date, MaxBudget, PromoCode } = context.req.valid('json');
    reservations.check(Signature);
    const terms = { promotion: findPromotion(PromoCode) };
    const search = { from: station(Departure), day: dayOf(Date), budget: MaxBudget, terms };
    return context.json(destinationsWithin(fares, timetable, search));
  });

  availability.get('/booking/GetFlightTIket', query(fareComparisonQuerySchema), (context) => {
    // In this call o holds the destination and d the departure. Exchanging the two would turn the
    // route round.
    const { token, o: to, d: from, dd } = context.req.valid('query');
    if (token !== config.fareComparisonToken) refuse(403, 'The access token is wrong.', 403);
    // A search by budget asks too, before it has a destination.
    const departureFlights = to ? otherAirlines(fares, station(from), station(to), dayOf(dd)) : [];
    return context.json({
      code: 'SUCCESS',
      data: { searchList: { departureFlights } },
    } satisfies FareComparisonResponse);
  });

  availability.get('/booking/GetListBundling', (context) => context.json(bundles));

  availability.get('/booking/GetBundlingBySSR', query(bundleQuerySchema), (context) => {
    const { ssr } = context.req.valid('query');
    const bundle = bundles.find((one) => one.ssr === ssr);
    // Since refuse throws, only a bundle that was found reaches the answer.
    return context.json(bundle ?? refuse(400, `There is no bundle "${ssr}".`));
  });

  /** Checks a search request, and returns its directions. */
  function searched(request: AvailabilityRequest): Search[] {
    // Comes before the checks, so a search that is refused below has been noted as well.
    reservations.noteSearch(request);
    const { Departure, Arival, Adult, Elderly, Infant, Date, ReturnDate, Trip } = request;
    // Has to come before station looks the code up, so that a missing destination gets this
    // message.
    if (!Arival) return refuse(sayWhy, 'Please choose a destination.');
    // Compares the codes that station returns rather than the texts sent. An unknown station is
    // refused here too.
    if (station(Departure) === station(Arival)) refuse(sayWhy, 'Origin and destination must differ.');
    if (Adult + Elderly === 0) refuse(sayWhy, 'Children need an adult or a senior who travels with them.');
    // Seniors don't count here, though they do in the check above: one senior with one child
    // passes both, one senior with one infant fails this one.
    if (Infant > Adult) refuse(sayWhy, 'Each infant needs an adult of its own.');
    const searches = searchesOf({ ...request, Arival });
    // The return of a trip that has begun can still be upgraded.
    if (dayOf(Date) < fares.today() && !searches[0]!.forUpgrade)
      refuse(sayWhy, 'The departure date lies in the past.');
    // A return on the day of departure is allowed. A round trip without a return date skips this
    // check.
    if (Trip === 'RoundTrip' && ReturnDate && dayOf(ReturnDate) < dayOf(Date))
      refuse(sayWhy, 'The return must not be before the departure.');
    return searches;
  }

  // Whatever a search holds besides route and day goes to fares.lowest as the party, including
  // fields added later. Without a fare the result is undefined, which each caller handles in its
  // own way.
  function cheapest({ from, to, day, ...party }: Search): Itinerary | undefined {
    return fares.lowest(from, to, day, party)?.flights;
  }

  return availability;
}

/**
 * Returns the code as the station table has it, which callers should use from then on instead of
 * the text they were sent.
 */
function station(code: string): string {
  return findStation(code)?.code ?? refuse(sayWhy, `There is no station "${code}".`);
}

/** The fields that a request for the lowest fares lacks for a search. */
const plainSearch = {
  Trip: 'OneWay',
  RequestType: 'Swivo',
  Elderly: 0,
  UseMileage: false,
  IsFlightPlus: false,
} as const;

/** Leaves only the journey's own price, which is what the traveller pays. */
function withoutDetails(journey: AvailableJourney): AvailableJourney {
  // Builds new segments and fares instead of emptying the given ones, so the journey passed in
  // stays whole. The fares themselves remain, only without their prices per passenger.
  const segments = journey.segments.map((segment): AvailableSegment => ({
    ...segment,
    fares: segment.fares.map((fare) => ({ ...fare, paxFares: [] })),
    legs: [],
  }));
  // The cast restores the type that map loses; the number and order of segments are unchanged.
  return { ...journey, segments: segments as AvailableJourney['segments'] };
}
