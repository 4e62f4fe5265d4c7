import type { BookedPassenger, BookedSegment, Booking } from 'contract/reservation';
import { getTypeCabin, getTypeCabinEnum } from '../../core/constants/type-cabin';
import type { PaidJourneyKey } from '../payment/payment-handover';
import type { FlightSearchRequest } from '../search/flight-search-request';
import { flightOf } from './booked-flights';

/** What a page reads from the booking beyond its flights and its party. */
export type SearchTerms = (booking: Booking) => Partial<FlightSearchRequest>;

/** The cabin in which a flight was sold, as a search names it. */
export function bookedCabin({ fares }: BookedSegment): Pick<FlightSearchRequest, 'Class' | 'ProductClass'> {
  const Class = getTypeCabinEnum(fares[0]!.productClass);
  return Class ? { Class, ProductClass: getTypeCabin(Class) } : {};
}

/** The cabin of the first flight. */
const inBookedCabin: SearchTerms = ({ journeys }) => bookedCabin(journeys[0]!.segments[0]!);

/** The search that would have found a booking, as far as the first flight of each journey tells. */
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

/** An infant is a passenger of its own, or stands in the record of the adult who carries it. */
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
      aircraftType: first.legs[0]!.legInfo.equipmentType,
    };
  });
}
