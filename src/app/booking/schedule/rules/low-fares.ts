import type { LowFareRequest, LowFareResponse } from 'contract/availability';
import { dateAddDay, dateTostring, dayCompare } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import type { FlightSearchRequest } from '../../../travel/search/flight-search-request';

/** A day to fly on, with its lowest fare. */
export interface LowFareDay {
  date: string;
  /** False for days before today. */
  canSelect: boolean;
  /** Rupiah; undefined on a day without flights. */
  amount?: number;
}

/** The request for the days around a journey. The stations are those of the search, also for the return. */
export function lowFareRequest(search: FlightSearchRequest, isReturn: boolean): LowFareRequest {
  const day = isReturn ? search.ReturnDate : search.Date;
  const { Adult, Child, Infant, Departure, Arival, DisplayCurrencyCode, PromoCode, Signature, IsFlightPlus } =
    search;
  return {
    ...{ Adult, Child, Infant, Departure, DisplayCurrencyCode, PromoCode, Signature, IsFlightPlus },
    Arival: Arival ?? '',
    BeginDate: dateTostring(dateAddDay(day, -1)),
    EndDate: dateTostring(dateAddDay(day, 1)),
  };
}

export function lowFareDays({ journeyDateMarkets }: LowFareResponse): LowFareDay[] {
  return journeyDateMarkets.map(({ departureDate, journeys }) => {
    const journey = journeys.at(0);
    const discount = journey?.segments[0].fares.at(0)?.paxFares.at(0)?.discountAmount ?? 0;
    return {
      date: departureDate,
      canSelect: dayCompare(departureDate, dateTostring(clock.now())) >= 0,
      // The discount is a negative amount, and lowers the tax of 10 % as well.
      ...(journey && { amount: journey.totalAmountWithTax + discount * 1.1 }),
    };
  });
}
