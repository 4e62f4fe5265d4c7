import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type {
  BnvInfoRequest,
  BnvInfoResponse,
  GeneratePromoRequest,
  PromoAvailabilityEntry,
  PromoDataEntry,
} from 'contract/promo';
import { defer, type Observable, of } from 'rxjs';
import { dateAddDay, type DateInput, isDateInRange } from '../core/dates/calendar';
import { clock } from '../core/dates/clock';

/** What decides whether a flight is part of the flash sale. */
export interface SaleCandidate {
  departureDate: string;
  departureStation: string;
}

/** Which flights carry a promotion, and who is entitled to one. */
@Injectable({ providedIn: 'root' })
export class PromoService {
  readonly #http = inject(HttpClient);

  // The flash sale of free rapid tests: days of issue (doi), days of travel (dot) and stations of departure.
  readonly doiStartRapidPromo = '2020-09-09';
  readonly doiEndRapidPromo = '2020-09-13';
  readonly dotStartRapidPromo = '2020-09-09';
  readonly dotEndRapidPromo = '2020-09-30';
  readonly outgoingStationsRapidPromo: readonly string[] = ['CGK', 'HLP'];

  getBoardingPassPromo(pnr: string): Observable<unknown> {
    return this.#http.post('/api/promo/GeneratePromo', { pnr } satisfies GeneratePromoRequest);
  }

  getZorvikPromo(pnr: string, email: string): Observable<unknown> {
    return this.#http.post('/api/promo/GeneratePromoV2', { pnr, email } satisfies GeneratePromoRequest);
  }

  getFlightPromo(params: {
    flightDate: string;
    departure: string;
    arrival: string;
    promoType: 'BXV' | 'Bxv' | 'Rozuz';
  }): Observable<PromoAvailabilityEntry[]> {
    return this.#http.get<PromoAvailabilityEntry[]>('/api/promo/GetPromoAvailability', { params });
  }

  getFlightPromoData(params: {
    dotStart: string;
    dotEnd: string;
    dep: string;
    arr: string;
    promoType: 'Youngra';
  }): Observable<PromoDataEntry[]> {
    return this.#http.get<PromoDataEntry[]>('/api/promo/GetPromoData', { params });
  }

  /** The festival's ticket, with a booking session of its own. */
  getBVN({ email, fullname }: BnvInfoRequest): Observable<BnvInfoResponse> {
    return this.#http.get<BnvInfoResponse>('/api/promo/GetInfoBNV', { params: { email, fullname } });
  }

  /** Whether a rapid test comes with a departure that is booked now. */
  isFlashSaleRapidTest(departureDate: DateInput, departureStation: string): Observable<boolean> {
    return defer(() => of(this.#isInFlashSale(departureDate, departureStation)));
  }

  /** Whether a rapid test comes with any of these flights. */
  isShceduleHavePromoRapid(schedules: readonly SaleCandidate[] | null | undefined): Observable<boolean> {
    return defer(() =>
      of(
        Array.isArray(schedules) &&
          schedules.some((flight: SaleCandidate) =>
            this.#isInFlashSale(flight.departureDate, flight.departureStation),
          ),
      ),
    );
  }

  #isInFlashSale(departureDate: DateInput, departureStation: string): boolean {
    return (
      isWithin(clock.now(), this.doiStartRapidPromo, this.doiEndRapidPromo) &&
      isWithin(departureDate, this.dotStartRapidPromo, this.dotEndRapidPromo) &&
      this.outgoingStationsRapidPromo.includes(departureStation.toUpperCase())
    );
  }
}

/** After the midnight that begins the first day, and before the one that ends the last. */
function isWithin(date: DateInput, firstDay: string, lastDay: string): boolean {
  return isDateInRange(date, firstDay, dateAddDay(lastDay, 1));
}
