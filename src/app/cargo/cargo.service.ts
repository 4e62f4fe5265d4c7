/*
 * Wraps the cargo endpoints of the airline's API in typed calls. Each method returns a cold
 * observable, so nothing is sent until the caller subscribes, and a second subscription sends the
 * request again.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type {
  CargoDataResponse,
  CargoPackages,
  CargoPackagesRequest,
  SaveCargoInsuranceRequest,
  SavedCargoInsurance,
} from 'contract/cargo';
import type { Observable } from 'rxjs';

/** Shipments and their insurance. */
@Injectable({ providedIn: 'root' })
export class CargoService {
  readonly #http = inject(HttpClient);

  /**
   * The number is encoded because shippers may type separators: "126 12/345" is sent as
   * "126%2012%2F345", so the slash can't be misread.
   */
  getCargoInfo({ awbno }: { awbno: string }): Observable<CargoDataResponse> {
    return this.#http.get<CargoDataResponse>(`/api/cargo/GetDataCargo?AwbNo=${encodeURIComponent(awbno)}`);
  }

  getCargoInsurancePrice(body: CargoPackagesRequest): Observable<CargoPackages> {
    return this.#http.post<CargoPackages>('/api/cargo/GetPackageInsurance', body);
  }

  saveSelectedInsurance(body: SaveCargoInsuranceRequest): Observable<SavedCargoInsurance> {
    return this.#http.post<SavedCargoInsurance>('/api/cargo/SaveInsuraceCargo', body);
  }

  getItinCargo({ id }: { id: string }): Observable<CargoDataResponse> {
    return this.#http.get<CargoDataResponse>(`/api/cargo/GetCargoItinerary?id=${encodeURIComponent(id)}`);
  }
}
