import type {
  Booking,
  BookingRecord,
  CorporateTicket,
  JourneyStationDetail,
  MilesSummary,
} from 'contract/reservation';
import { getTypeCabin, getTypeCabinEnum } from '../../core/constants/type-cabin';
import { ownOrganisation } from '../../core/session/auth-credentials';
import type { FlightSearchRequest } from '../search/flight-search-request';
import type { PaidJourneyKey, PaymentHandover } from './payment-handover';

/** What the airline tells of a booking to those who know its code. */
export interface MadeBooking {
  record: BookingRecord;
  stations: readonly JourneyStationDetail[];
  ticket: CorporateTicket;
  miles: MilesSummary;
}

/** Hands a made booking to the payment pages, to pay what is due on it. Nothing more is sold. */
export function madeBookingPayment(
  { RecordLocator, Signature }: { RecordLocator: string; Signature: string },
  { record, stations, ticket, miles }: MadeBooking,
) {
  const { booking } = record.bookingInfo;
  const redeemed = miles.redeemMiles === 0 ? null : miles;
  return {
    mileageSummary: redeemed,
    trailMilesSummary: redeemed,
    dataSsr: {
      customerNumber: '',
      Signature,
      IsHxfrPromo: false,
      OrgCode: ownOrganisation,
      RecordLocator,
      IsPackageInc: false,
      IsInsurance: false,
      IncAmount: 0,
      ssrSegments: [],
    },
    dataBooking: record,
    dataSummary: record,
    journeyStationDetailItem: stations,
    recordLocator: RecordLocator,
    keySelected: buildKey(booking),
    hideDetailFare: hidesDetailFare(booking),
    // What an agent has paid for a ticket is the agent's business.
    allowSeePrice: ticket.isCorporate || booking.sourcePOS.organizationCode === ownOrganisation,
  } satisfies PaymentHandover;
}

/** The search that would have found a booking, as far as the first flight of each journey tells. */
export function buildReqBooking(
  { journeys, passengers, currencyCode }: Booking,
  Signature: string,
): FlightSearchRequest {
  const there = journeys[0]!.segments[0]!;
  const back = journeys[1]?.segments[0];
  const Class = getTypeCabinEnum(there.fares[0]!.productClass) ?? '';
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
    Class,
    RequestType: 'Swivo',
    TripInfo: 'Domestic',
    HxfrPromoCode: null,
    ProductClass: getTypeCabin(Class),
  };
}

/** Infants ride on adults, and are no passengers of their own. */
function countPax(passengers: Booking['passengers'], paxType: string): number {
  return passengers.filter(({ passengerTypeInfo }) => passengerTypeInfo.paxType === paxType).length;
}

export function buildKey({ journeys }: Booking): PaidJourneyKey[] {
  return journeys.map(({ journeySellKey, segments }) => {
    const { fares, flightDesignator, legs } = segments[0]!;
    return {
      farekey: fares[0]!.fareSellKey,
      journeykey: journeySellKey,
      flightNo: `${flightDesignator.carrierCode}${flightDesignator.flightNumber}`,
      aircraftType: legs[0]!.legInfo.equipmentType,
    };
  });
}

/** The comment "#ISHIDEDETAIL:True" asks for it. One that can't be read asks for nothing. */
function hidesDetailFare({ bookingComments }: Booking): boolean {
  const comment = bookingComments.find(({ commentText }) => commentText.includes('#ISHIDEDETAIL'));
  return comment?.commentText.split(':').at(1)?.trim().toLowerCase() === 'true';
}
