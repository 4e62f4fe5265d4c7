import { HttpClient, HttpContext } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { CurrentWeather } from 'contract/weather';
import { catchError, type Observable, of } from 'rxjs';
import { APP_CONFIG } from '../core/config/config';
import { WITHOUT_TOKEN } from '../core/http/request-chain';
import { Logger } from '../core/log/logger';

const log = new Logger('WeatherService');

/** The weather, or a refusal or a failure in its place: those have no `current`. */
export type WeatherAnswer = Partial<CurrentWeather>;

/** The weather server. Nothing depends on the weather, so no question fails: the failure is its answer. */
@Injectable({ providedIn: 'root' })
export class WeatherService {
  readonly #http = inject(HttpClient);
  readonly #base = `${inject(APP_CONFIG).serverWeatherUrl}/api/current/`;

  /** At a station or in a city. The server expects the second slash. */
  getCurrentWeather(code: string): Observable<WeatherAnswer> {
    const context = new HttpContext().set(WITHOUT_TOKEN, true);
    return this.#http
      .get<WeatherAnswer>(`${this.#base}/GetCurrentFromIATA`, { params: { code }, context })
      .pipe(
        catchError((failure: WeatherAnswer) => {
          log.debug('No weather', failure);
          return of(failure);
        }),
      );
  }
}
