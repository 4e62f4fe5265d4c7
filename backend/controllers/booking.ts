/*
 * Answers one GET call with the station list reshaped for the app: a name made of city and
 * airport, and a trip type that is Domestic for country code ID, else International.
 */
import { Hono } from 'hono';
import type { RouteStation } from '../../contract/routes.ts';
import type { World } from '../world.ts';
import { type Station, stations } from '../network/stations.ts';

export function bookingController(_world: World): Hono {
  const booking = new Hono();
  booking.get('/GetOriginRoute', (context) => context.json(stations.map(asRoute)));
  return booking;
}

function asRoute({ code, city, airport, country }: Station): RouteStation {
  return {
    code,
    name: `${city} (${airport})`,
    productInfo: { tripType: country === 'ID' ? 'Domestic' : 'International' },
  };
}
