import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { MemberProfile } from 'contract/account';
import type {
  DiningMenu,
  InsurancePremium,
  InsurancePremiumRequest,
  InsurancePrices,
  OverrideFeeRequest,
  SegmentSsrRequest,
  SsrAvailabilityResponse,
  SsrCancelRequest,
  SsrSellRequest,
  SurpriseEvent,
  SurpriseEventItem,
  TierBenefits,
} from 'contract/addons';
import type { BookingCommitResponse } from 'contract/commit';
import type { AddPassengerRequest, HealthUploadResponse } from 'contract/passengers';
import type { Sent } from 'contract/sent';
import { AppSource } from '../core/config/app-source';
import { nullOnFailure } from './failures';

/** The health documents of one passenger. */
export interface HealthDocuments {
  /** The health certificate. */
  DocSehat: File;
  /** The travel order. */
  DocSPPD: File;
}

/** Passengers, and all that is sold to them besides seats. */
@Injectable({ providedIn: 'root' })
export class AddOnService {
  readonly #http = inject(HttpClient);
  readonly #source = inject(AppSource);

  addPassenger(request: AddPassengerRequest): Observable<unknown> {
    return this.#http.post('/api/booking/AddPassengerInfo', request);
  }

  addPassengerb2c(request: AddPassengerRequest): Observable<unknown> {
    return this.#http.post('/api/booking/AddPassengerInfoForB2C', request);
  }

  /** The account of the member who is signed in. Any other id is refused. */
  userDetail({ userId }: { userId: string }): Observable<MemberProfile> {
    return this.#http.get<MemberProfile>('/api/account/FindById', { params: { userId } });
  }

  /** Two files for each passenger, in the passengers' order. */
  addFilePassengger(passengers: readonly HealthDocuments[]): Observable<HealthUploadResponse> {
    const form = new FormData();
    passengers.forEach(({ DocSehat, DocSPPD }, index) => {
      form.append(`Pax${index + 1}DocSehat`, DocSehat);
      form.append(`Pax${index + 1}DocSPPD`, DocSPPD);
    });
    return this.#http.post<HealthUploadResponse>('/api/common/UploadHealthDocument', form);
  }

  /** What a segment offers. A service that isn't in the list isn't offered. */
  ssrAvailability(request: SegmentSsrRequest): Observable<SsrAvailabilityResponse> {
    return this.#offer('GetSsrAvailability', request);
  }

  getMealsAvailability(request: SegmentSsrRequest): Observable<SsrAvailabilityResponse> {
    return this.#offer('GetSsrMealsAvailability', request);
  }

  getXtraBagsAvailability(request: SegmentSsrRequest): Observable<SsrAvailabilityResponse> {
    return this.#offer('GetSsrXtraBaggageAvailability', request);
  }

  sellByOtherSsr(sale: SsrSellRequest): Observable<unknown> {
    return this.#http.post('/api/booking/SellByOtherSsr', this.#fromThisApp(sale));
  }

  /** Sells and holds the booking in one step. */
  sellByOtherSsrAndHold(sale: SsrSellRequest): Observable<BookingCommitResponse> {
    const path = '/api/booking/SellSsrWithRecordLocator';
    return this.#http.post<BookingCommitResponse>(path, this.#fromThisApp(sale));
  }

  CancelSsr(request: SsrCancelRequest): Observable<unknown> {
    return this.#http.post('/api/booking/CancelSsr', request);
  }

  /** Sets a fee's amount; 0 waives it. */
  overrideAmountSSR(fee: OverrideFeeRequest): Observable<unknown> {
    return this.#http.post('/api/booking/OverrideFee', fee);
  }

  /** Null when the insurance doesn't answer. */
  getPremiInsuranceInfo(request: InsurancePremiumRequest): Observable<InsurancePremium | null> {
    return this.#http.post<InsurancePremium>('/api/booking/GetInsuranceInfo', request).pipe(nullOnFailure());
  }

  /** Null when the insurance doesn't answer. */
  getInsurancePrice(signature: string): Observable<InsurancePrices | null> {
    return this.#http
      .post<InsurancePrices>('/api/booking/GetPriceInsurance', { signature })
      .pipe(nullOnFailure());
  }

  /** `flightNo` goes without the carrier code; "DEX" is the dining experience, "SOUVRA" are souvenirs. */
  getDiningExperienceMenu({
    flightNo,
    flightDate,
    departure,
    arrival,
    product,
  }: {
    flightNo: string;
    flightDate: string;
    departure: string;
    arrival: string;
    product: 'DEX' | 'SOUVRA';
  }): Observable<DiningMenu[]> {
    const params = { flightNo, flightDate, departure, arrival, product };
    return this.#http.get<DiningMenu[]>('/api/booking/GetAllDiningMenu', { params });
  }

  /** The occasions of the in-flight surprises. */
  getEvent(): Observable<SurpriseEvent[]> {
    return this.#http.get<SurpriseEvent[]>('/api/common/GetEvent');
  }

  getEventById(id: number): Observable<SurpriseEventItem[]> {
    return this.#http.get<SurpriseEventItem[]>('/api/common/GetEventDetail', { params: { id } });
  }

  /** The discounts of a loyalty tier, given by its name. */
  getBenefitByTier(tier: string): Observable<TierBenefits> {
    return this.#http
      .get<Sent<TierBenefits> | null>('/api/common/BenefitByTier', { params: { Tier: tier } })
      .pipe(map(wholeBenefits));
  }

  /** How many free PCR tests are left on a day of travel. */
  getPCRQuota(day: string): Observable<number> {
    return this.#http.get<number>('/api/common/GetKuotaPCR', { params: { Dot: day } });
  }

  #offer(call: string, request: SegmentSsrRequest): Observable<SsrAvailabilityResponse> {
    return this.#http
      .post<Sent<SsrAvailabilityResponse>>(`/api/booking/${call}`, request)
      .pipe(map(wholeOffer));
  }

  #fromThisApp(sale: SsrSellRequest): SsrSellRequest {
    return Object.assign(sale, { AppSource: this.#source.name });
  }
}

/** A service may be listed without a fee. */
function wholeOffer({ ssrSegments }: Sent<SsrAvailabilityResponse>): SsrAvailabilityResponse {
  const whole = ssrSegments.map((segment) => ({
    ...segment,
    availablePaxSsrList: segment.availablePaxSsrList.map((ssr) => ({ ...ssr, paxFees: ssr.paxFees ?? [] })),
  }));
  return { ssrSegments: whole };
}

function wholeBenefits(benefits: Sent<TierBenefits> | null): TierBenefits {
  return {
    extraBaggage: benefits?.extraBaggage ?? 0,
    jznDiscount: benefits?.jznDiscount ?? 0,
    rznDiscount: benefits?.rznDiscount ?? 0,
    loungeDiscount: benefits?.loungeDiscount ?? 0,
    pbmDiscount: benefits?.pbmDiscount ?? 0,
  };
}
