/*
 * Makes up the weather for a station, asked for by its code or by a device's address. Both calls
 * end in `weatherAt`, which seeds its random numbers with the code and the hour, so nothing is
 * stored and yet the answer stays the same until the hour ends.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { CurrentWeather, WeatherRefusal } from '../../contract/weather.ts';
import { picture } from '../frame/addresses.ts';
import { Random } from '../frame/random.ts';
import { query } from '../frame/validate.ts';
import { findStation } from '../network/stations.ts';
import type { World } from '../world.ts';
import { refuseTokens } from './shared/stranger.ts';

const skies = ['Sunny', 'Partly cloudy', 'Cloudy', 'Light rain', 'Thunderstorm'];
const notFound = 615;

/** A third party's weather service. It knows the airline's stations, and has new weather every hour. */
export default function weatherController({ clock }: World): Hono {
  // The middleware is attached before the routes, so a request with a token is refused ahead of
  // both.
  const weather = new Hono().basePath('/weather').use(refuseTokens);
  // The app requests these addresses with a double slash.
  weather.get('/api/current//GetCurrentFromIATA', query(z.strictObject({ code: z.string() })), (context) => {
    const { code } = context.req.valid('query');
    return context.json(weatherAt(code, code, clock.now()));
  });
  // Takes every device to be in Jakarta.
  weather.get('/api/current//GetCurrentFromIP', query(z.strictObject({ ip: z.string() })), (context) =>
    context.json(weatherAt('CGK', context.req.valid('query').ip, clock.now())),
  );
  return weather;
}

function weatherAt(code: string, asked: string, now: Date): CurrentWeather | WeatherRefusal {
  const station = findStation(code);
  if (!station) {
    const error = { code: notFound, type: 'request_failed', info: `No weather for "${code}"` };
    return { success: false, error };
  }
  // The first 13 characters of the ISO time end with the hour, as in "2030-05-01T09". The draws
  // below depend on their order: another draw in between would change the values after it.
  const random = new Random(`weather ${code} ${now.toISOString().slice(0, 13)}`);
  // Local hour, wrapped at midnight: 20 UTC with an offset of 7 is 27, so 3 in the morning.
  const hour = (now.getUTCHours() + station.offset) % 24;
  const sky = random.pick(skies);
  // The day's warmth follows a sine from 6 to 18 o'clock and is cut to 0 at night. At 9 it adds
  // round(6 × 0.71) = 4, at noon 6, so the base of 25 becomes 29 or 31 before the random part.
  return {
    request: { query: asked, unit: 'm' },
    location: { name: station.city, region: station.city, country: station.country },
    current: {
      temperature:
        25 + Math.round(6 * Math.max(0, Math.sin(((hour - 6) / 12) * Math.PI))) + random.between(0, 2),
      weather_icons: [picture(`weather-${sky.replace(' ', '-')}`)],
      weather_descriptions: [sky],
      wind_speed: random.between(4, 26),
    },
  };
}
