import type { WeatherAnswer } from '../../api/weather.service';

export type StationWeather =
  | { isAvail: false }
  | {
      isAvail: true;
      description: string[];
      /** Addresses of pictures. */
      icon: string[];
      /** Celsius. */
      temperature: number;
      /** Kilometres an hour. */
      windspeed: number;
      unit: string;
      region: string;
    };

/** The weather at both ends of a trip. Handed over at once, and filled in when the answers arrive. */
export interface TripWeather {
  depart: StationWeather;
  arrival: StationWeather;
}

export function unknownWeather(): TripWeather {
  return { depart: { isAvail: false }, arrival: { isAvail: false } };
}

/** An answer that lacks a field counts as no weather. */
export function stationWeather({ current, request, location }: WeatherAnswer): StationWeather {
  if (!current || !request || !location) return { isAvail: false };
  const weather = {
    description: current.weather_descriptions,
    icon: current.weather_icons,
    temperature: current.temperature,
    windspeed: current.wind_speed,
    unit: request.unit,
    region: location.region,
  };
  const isWhole = Object.values<unknown>(weather).every((value) => value != null);
  return isWhole ? { isAvail: true, ...weather } : { isAvail: false };
}

/** The same for a destination. For Medan's airport, the service's region is one that no traveller knows. */
export function arrivalWeather(answer: WeatherAnswer): StationWeather {
  const weather = stationWeather(answer);
  const isMedan = answer.request?.query.startsWith('KNO');
  return weather.isAvail && isMedan ? { ...weather, region: answer.location!.name } : weather;
}
