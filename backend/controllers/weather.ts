import { Hono } from 'hono';
import { z } from 'zod';
import type { CurrentWeather, WeatherRefusal } from '../../contract/weather.ts';
import { picture } from '../frame/addresses.ts';
import { Random } from '../frame/random.ts';
import { query } from '../frame/validate.ts';
import { findStation } from '../network/stations.ts';
import type { World } from '../world.ts';

const skies = ['Sunny', 'Partly cloudy', 'Cloudy', 'Light rain', 'Thunderstorm'];
const notFound = 615;

/** Not the airline's own: a weather service that knows its stations, and changes its mind every hour. */
export default function weatherController({ clock }: World): Hono {
  const weather = new Hono().basePath('/weather');
  // The app writes the second slash, too.
  weather.get('/api/current//GetCurrentFromIATA', query(z.strictObject({ code: z.string() })), (context) => {
    const { code } = context.req.valid('query');
    const station = findStation(code);
    if (!station) {
      const error = { code: notFound, type: 'request_failed', info: `No weather for "${code}"` };
      return context.json({ success: false, error } satisfies WeatherRefusal);
    }
    const now = clock.now();
    const random = new Random(`weather ${code} ${now.toISOString().slice(0, 13)}`);
    const hour = (now.getUTCHours() + station.offset) % 24;
    const sky = random.pick(skies);
    return context.json({
      request: { query: code, unit: 'm' },
      location: { name: station.city, region: station.city, country: station.country },
      current: {
        temperature:
          25 + Math.round(6 * Math.max(0, Math.sin(((hour - 6) / 12) * Math.PI))) + random.between(0, 2),
        weather_icons: [picture(`weather-${sky.replace(' ', '-')}`)],
        weather_descriptions: [sky],
        wind_speed: random.between(4, 26),
      },
    } satisfies CurrentWeather);
  });
  return weather;
}
