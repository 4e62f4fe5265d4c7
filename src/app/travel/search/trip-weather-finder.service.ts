import { inject, Injectable } from '@angular/core';
import { forkJoin, map, type Observable, of } from 'rxjs';
import { WeatherService } from '../../api/weather.service';
import type { FlightSearchRequest } from './flight-search-request';
import { arrivalWeather, stationWeather, type TripWeather } from './trip-weather';

/** Requests the weather at both ends of a trip. Never fails: a place without weather has `isAvail: false`. */
@Injectable({ providedIn: 'root' })
export class TripWeatherFinder {
  readonly #client = inject(WeatherService);

  find({ Departure, Arival }: Pick<FlightSearchRequest, 'Departure' | 'Arival'>): Observable<TripWeather> {
    return forkJoin({
      depart: this.#client.getCurrentWeather(Departure).pipe(map(stationWeather)),
      arrival: Arival
        ? this.#client.getCurrentWeather(Arival).pipe(map(arrivalWeather))
        : of({ isAvail: false as const }),
    });
  }
}
