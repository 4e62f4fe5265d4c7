/*
 * Lists stations, destinations and lowest prices for the search forms. Most station codes from a
 * request go through `known`, which refuses unknown ones; the price calendar answers those with an
 * empty list. Destinations come from the timetable, and `asRoute` or `asDestination` shapes them
 * for the answer. The two calls for suggestions start from `suggestedFrom` and then filter and cut
 * the list to a page.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type CalendarPriceEntry,
  type CurrencyRate,
  type DestinationEntry,
  type RouteBannerResponse,
  type RouteStation,
  type StationName,
  calendarPriceQuerySchema,
  destinationQuerySchema,
  routeBannerSchema,
} from '../../contract/routes.ts';
import type { TripType } from '../../contract/wire.ts';
import { picture } from '../frame/addresses.ts';
import { rateTo } from '../fares/currencies.ts';
import { dayOf, dayText } from '../frame/days.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import {
  type Station,
  findStation,
  isInternational,
  station,
  stationName,
  stations,
} from '../network/stations.ts';
import type { World } from '../world.ts';

/** The places that the app recommends first. */
const featured = ['DPS', 'LBJ', 'LOP', 'YIA', 'SIN', 'TJQ', 'MDC', 'KUL', 'PDG', 'BKK', 'SOQ', 'MLG'];

/** Pilgrims only fly home from Madinah: the airline suggests no destinations there. */
const unadvertised = 'MED';

/**
 * `tripType` measures from here when it gets no origin, as in the list of all origins.
 */
const home = 'CGK';

/** The route network. Search forms request some of this before the guest is signed in: see `openCalls`. */
export default function routesController({ timetable, fares }: World): Hono {
  const routes = new Hono().basePath('/api');

  // The arrow passes the station alone: if `map` called `asRoute` directly, the index would arrive
  // as the origin.
  routes.get('/booking/GetOriginRoute', (context) => context.json(stations.map((place) => asRoute(place))));

  routes.get('/booking/GetDestinationRoute', query(z.strictObject({ origin: z.string() })), (context) => {
    const { code } = known(context.req.valid('query').origin);
    return context.json(timetable.destinations(code).map((to) => asRoute(station(to), code)));
  });

  routes.get('/booking/GetNewFeaturedDestination', query(destinationQuerySchema), (context) => {
    const { dep, offset, row } = context.req.valid('query');
    // Filtering first leaves only codes that are in `featured`, so `indexOf` in the sort gives a
    // real position and never -1.
    const reached = suggestedFrom(dep).filter(({ code }) => featured.includes(code));
    reached.sort((a, b) => featured.indexOf(a.code) - featured.indexOf(b.code));
    // `row` is the position of the first entry and `offset` the number of entries: row 6 with
    // offset 3 returns the entries at 6, 7 and 8.
    return context.json(reached.slice(row, row + offset).map((to) => asDestination(to, dep)));
  });

  routes.get('/booking/GetNewAllDestination', query(destinationQuerySchema), (context) => {
    const { dep, offset, row, type } = context.req.valid('query');
    // The type `0` asks for domestic trips and another non-empty value for international ones.
    // Without a type, `wanted` is falsy and nothing is filtered out.
    const wanted = type && (type === '0' ? 'Domestic' : 'International');
    const reached = suggestedFrom(dep).filter((to) => !wanted || tripType(to, dep) === wanted);
    return context.json(reached.slice(row, row + offset).map((to) => asDestination(to, dep)));
  });

  routes.get('/booking/GetNewCalendarPrice', query(calendarPriceQuerySchema), (context) => {
    const { dep, arr, st, ed } = context.req.valid('query');
    // Days before today are skipped and the last day is included. A day without a fare gets no
    // entry, so the list can have gaps, and a range that is wholly past gives an empty list.
    const prices: CalendarPriceEntry[] = [];
    if (findStation(dep) && findStation(arr))
      for (let day = Math.max(dayOf(st), fares.today()); day <= dayOf(ed); day++) {
        const lowest = fares.lowest(dep, arr, day);
        // Prices are sent in thousands: 850000 becomes 850.
        if (lowest) prices.push({ date: `${dayText(day)}T00:00:00`, price: lowest.price / 1000 });
      }
    return context.json(prices);
  });

  routes.post('/booking/GetRouteBanner', json(routeBannerSchema), (context) => {
    const { Departure, Arrival, IsRoundTrip } = context.req.valid('json');
    // A round trip gets two banners, the destination first. A missing code keeps its place, with
    // an empty address.
    const places = IsRoundTrip ? [Arrival, Departure] : [Arrival];
    const routeBanners = places.map((code) => ({ bannerUrl: code ? picture(code) : '' }));
    return context.json({ routeBanners } satisfies RouteBannerResponse);
  });

  routes.get('/booking/GetRateFromIdr', query(z.strictObject({ toCurrency: z.string() })), (context) => {
    const to = context.req.valid('query').toCurrency;
    const rate = rateTo(to) ?? refuse(400, `There is no rate for the currency "${to}".`);
    return context.json({ to, rate } satisfies CurrencyRate);
  });

  routes.get('/common/GetStationName', query(z.strictObject({ code: z.string() })), (context) => {
    const description = stationName(known(context.req.valid('query').code));
    return context.json({ description } satisfies StationName);
  });

  // An unadvertised origin gets an empty list here, while `GetDestinationRoute` reads the
  // timetable directly and still lists its destinations.
  function suggestedFrom(code: string): Station[] {
    const origin = known(code).code;
    return origin === unadvertised ? [] : timetable.destinations(origin).map(station);
  }

  return routes;
}

function known(code: string): Station {
  return findStation(code) ?? refuse(400, `There is no station "${code}".`);
}

/** The kind of trip to a station: from Jakarta, unless another origin is given. */
function tripType({ code }: Station, origin = home): TripType {
  return isInternational(origin, code) ? 'International' : 'Domestic';
}

function asRoute(place: Station, origin?: string): RouteStation {
  return { code: place.code, name: stationName(place), productInfo: { tripType: tripType(place, origin) } };
}

function asDestination(place: Station, origin: string): DestinationEntry {
  // For the city `Bali, Denpasar`, the name is `Bali` and the display name `Bali Denpasar`.
  // `split` returns at least one part even for an empty text, so the first one exists.
  const city = place.city.split(',')[0]!;
  return {
    code: place.code,
    name: city,
    displayName: place.city.replaceAll(',', ''),
    imgPath: picture(place.code),
    tripType: tripType(place, origin),
  };
}
