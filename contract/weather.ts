/** GET /api/current//GetCurrentFromIATA?code= of the weather server: a station's weather now. */
export interface CurrentWeather {
  /** The place as it was asked for, and metric units. */
  request: { query: string; unit: 'm' };
  location: { name: string; region: string; country: string };
  current: {
    /** Celsius. */
    temperature: number;
    weather_icons: string[];
    weather_descriptions: string[];
    /** Kilometres an hour. */
    wind_speed: number;
  };
}

/** The answer for a place that the service doesn't know; its HTTP status is 200. */
export interface WeatherRefusal {
  success: false;
  error: { code: number; type: string; info: string };
}

/** The answer of the service that tells a device its public address, asked with "format=json". */
export interface ClientAddress {
  ip: string;
}
