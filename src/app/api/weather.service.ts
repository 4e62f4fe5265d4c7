import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { ClientAddress, CurrentWeather } from 'contract/weather';
import { catchError, type Observable, of } from 'rxjs';
import { APP_CONFIG } from '../core/config/config';
import { withoutToken } from '../core/request-context';
import { Logger } from '../core/log/logger';

const log = new Logger('WeatherService');

/** The weather, or a refusal or failure, which has no `current`. */
export type WeatherAnswer = Partial<CurrentWeather>;

/** The weather server. Nothing depends on it, so its calls never fail: they emit the failure as a value. */
@Injectable({ providedIn: 'root' })
export class WeatherService {
  readonly #http = inject(HttpClient);
  readonly #config = inject(APP_CONFIG);
  /** The server expects a second slash after it. */
  readonly #base = `${this.#config.serverWeatherUrl}/api/current/`;

  /** At a station or in a city. */
  getCurrentWeather(code: string): Observable<WeatherAnswer> {
    return this.#ask(`${this.#base}/GetCurrentFromIATA`, { code });
  }

  getCurrentWeatherFromIP(ip: string): Observable<WeatherAnswer> {
    return this.#ask(`${this.#base}/GetCurrentFromIP`, { ip });
  }

  /** The device's public address. */
  getIPclient(): Observable<Partial<ClientAddress>> {
    return this.#ask(this.#config.ipLookupUrl, { format: 'json' });
  }

  #ask<Answer>(address: string, params: Record<string, string>): Observable<Partial<Answer>> {
    return this.#http.get<Answer>(address, { params, context: withoutToken() }).pipe(
      catchError((failure: Partial<Answer>) => {
        log.debug('No weather', failure);
        return of(failure);
      }),
    );
  }
}
