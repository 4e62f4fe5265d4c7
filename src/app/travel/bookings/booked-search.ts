import type { BookedPassenger, BookedSegment, Booking } from 'contract/reservation';
import { getTypeCabin, getTypeCabinEnum } from '../../core/constants/type-cabin';
import type { PaidJourneyKey } from '../payment/payment-handover';
import type { FlightSearchRequest } from '../search/flight-search-request';
import { flightOf } from './booked-flights';

/** Returns the terms of a search for a booking, such as its cabin and promotion. */
export type SearchTerms = (booking: Booking) => Partial<FlightSearchRequest>;

/** The cabin in which a flight was sold, as the fields of a search. */
export function bookedCabin({ fares }: BookedSegment): Pick<FlightSearchRequest, 'Class' | 'ProductClass'> {
  const Class = getTypeCabinEnum(fares[0]!.productClass);
  return Class ? { Class, ProductClass: getTypeCabin(Class) } : {};
}

const inBookedCabin: SearchTerms = ({ journeys }) => bookedCabin(journeys[0]!.segments[0]!);

/** Turns a booking back into a search, from the first flight of each journey. */
export function buildReqBooking(
  booking: Booking,
  Signature: string,
  terms = inBookedCabin,
): FlightSearchRequest {
  const { journeys, passengers, currencyCode } = booking;
  const there = journeys[0]!.segments[0]!;
  const back = journeys[1]?.segments[0];
  return {
    Departure: there.departureStation,
    DepartDesc: '-',
    Arival: back?.departureStation ?? there.arrivalStation,
    ArrDesc: '-',
    Adult: countPax(passengers, 'ADT'),
    Child: countPax(passengers, 'CHD'),
    Infant: countPax(passengers, 'INF'),
    Elderly: countPax(passengers, 'SRC'),
    Date: there.std,
    ReturnDate: back?.std ?? there.sta,
    Trip: back ? 'RoundTrip' : 'OneWay',
    DisplayCurrencyCode: currencyCode,
    IsFlightPlus: false,
    PromoCode: null,
    UseMileage: false,
    Signature,
    RequestType: 'Swivo',
    TripInfo: 'Domestic',
    HxfrPromoCode: null,
    ...terms(booking),
  };
}

/** Counts the passengers of a type. An infant has its own record or is part of its adult's. */
export function countPax(passengers: readonly BookedPassenger[], paxType: string): number {
  const carried = paxType === 'INF' ? passengers.filter(({ infant }) => infant).length : 0;
  return passengers.filter((one) => one.passengerTypeInfo.paxType === paxType).length + carried;
}

export function buildKey({ journeys }: Booking): PaidJourneyKey[] {
  return journeys.map(({ journeySellKey, segments }) => {
    const first = segments[0]!;
    return {
      farekey: first.fares[0]!.fareSellKey,
      journeykey: journeySellKey,
      flightNo: flightOf(first),
      aircraftType: first.legs[0].legInfo.equipmentType,
    };
  });
}
