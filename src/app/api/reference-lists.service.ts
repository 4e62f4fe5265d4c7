import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { CityRecord, CountryRecord, ProvinceRecord, TitleOption } from 'contract/common';

const common = '/api/v2.0/common';

/** The lists that forms about a person choose from. */
@Injectable({ providedIn: 'root' })
export class ReferenceLists {
  readonly #http = inject(HttpClient);

  getSalutations(): Observable<TitleOption[]> {
    return this.#http.get<TitleOption[]>(`${common}/titles`);
  }

  getAllCountries(): Observable<CountryRecord[]> {
    return this.#http.get<CountryRecord[]>(`${common}/countries`);
  }

  /** The provinces of Indonesia. */
  getStatesByCountry(): Observable<ProvinceRecord[]> {
    return this.#http.get<ProvinceRecord[]>(`${common}/country/ID/states`);
  }

  /** The cities of one of Indonesia's provinces. */
  getCitiesByState(province: string): Observable<CityRecord[]> {
    return this.#http.get<CityRecord[]>(`${common}/country/ID/state/${encodeURIComponent(province)}`);
  }
}
