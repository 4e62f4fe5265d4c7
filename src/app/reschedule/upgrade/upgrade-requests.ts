import type { AvailabilityRequest, TripSsrPriceRequest } from 'contract/availability';
import type { BookedJourney, PassengerFee } from 'contract/reservation';
import type { UpgradeJourneyRequest } from 'contract/sale';
import { isUpgradable } from '../../travel/bookings/allowance';
import type { UpgradeHandover } from '../../travel/bookings/upgrade-handover';
import { flexiblePackage } from '../../travel/fares/fares';
import { premiumCodes, premiumCodesWithGift } from '../../travel/fares/premium-class';
import type { FlightSearchRequest } from '../../travel/search/flight-search-request';
import type { OfferedJourney } from './upgrade-offers';

/**
 * The fees that the premium class replaces: of seats, which have no service code, seat zones, lounges, and the
 * flexible package, which was included in the old fare.
 */
const replacedCodes = ['', 'RZN', 'LHX', 'APSL', 'LHLP', flexiblePackage];

/** The fields of a passenger that decide what is sold. Some bookings list infants as passengers, too. */
interface FeePayer {
  passengerTypeInfos: readonly { paxType: string }[];
  passengerFees: readonly Pick<PassengerFee, 'ssrCode' | 'flightReference'>[];
}

/**
 * The search for the first journey that can be upgraded, and for the next one if it leads back. Others are
 * offered once the first is upgraded or flown.
 */
function bookedSearch({ requestBooking, dataSummary }: UpgradeHandover): FlightSearchRequest {
  const [there, next] = dataSummary.bookingInfo.booking.journeys.filter(isUpgradable).map(routeOf);
  if (!there) return requestBooking;
  const back = next?.from === there.to && next.to === there.from ? next : undefined;
  return {
    ...requestBooking,
    Departure: there.from,
    Arival: there.to,
    Date: there.std,
    ReturnDate: back?.std ?? there.sta,
    Trip: back ? 'RoundTrip' : 'OneWay',
  };
}

function routeOf({ segments }: BookedJourney) {
  const { departureStation: from, std, sta } = segments[0]!;
  return { from, to: segments.at(-1)!.arrivalStation, std, sta };
}

/** The request for the prices of the premium services. */
export function priceQuery(trip: UpgradeHandover): TripSsrPriceRequest {
  return { ...bookedSearch(trip), ProductClass: 'CE', Class: 'Crestline', SsrCode: premiumCodes() };
}

/** The request for premium fares on the route and the days of a booking. */
export function premiumSearch(trip: UpgradeHandover, Signature: string) {
  const booked = bookedSearch(trip);
  const { Departure, DepartDesc, Arival, ArrDesc, Adult, Child, Infant, Elderly } = booked;
  return {
    ...{ Departure, DepartDesc, Arival, ArrDesc, Adult, Child, Infant, Elderly },
    Date: booked.Date,
    ReturnDate: booked.ReturnDate,
    Trip: booked.Trip,
    DisplayCurrencyCode: 'IDR',
    IsFlightPlus: booked.IsFlightPlus,
    PromoCode: booked.PromoCode,
    UseMileage: booked.UseMileage,
    Signature,
    Class: 'CE',
    RequestType: booked.RequestType,
    TripInfo: booked.TripInfo,
    HxfrPromoCode: booked.HxfrPromoCode,
    ProductClass: 'CE',
    FareClass: '',
    ReferalCode: '',
  } satisfies AvailabilityRequest & Omit<FlightSearchRequest, 'Class'>;
}

export function upgradeRequest(
  { premium, departure, arrival }: OfferedJourney,
  { PNR, Signature, passengers }: { PNR: string; Signature: string; passengers: readonly FeePayer[] },
): UpgradeJourneyRequest {
  return {
    Signature,
    // The flights stay the same.
    JourneySellKeyRemove: premium.journeySellKey,
    JourneySellKeyAdd: premium.journeySellKey,
    FareSellKeyAdd: premium.fareSellKey,
    PNR,
    DepSsr: departure,
    ArvSsr: arrival,
    ListPax: sellSsrWithKRV(passengers, premium.flightNumber).map((codes, place) => ({
      PaxNumber: `${place}`,
      SSR: codes.map((SSR) => ({ SSR })),
    })),
  };
}

/**
 * The codes that each passenger has after the upgrade of a flight: those of the premium class, and what they had
 * on it, unless the class replaces it. The numbers of a connection come joined by "/", and what was bought on any
 * of them stays.
 */
export function sellSsrWithKRV(passengers: readonly FeePayer[], flightNumber: string): string[][] {
  const flights = flightNumber.split('/').map((number) => number.trim());
  return passengers.map(({ passengerTypeInfos, passengerFees }) => {
    if (passengerTypeInfos.at(0)?.paxType === 'INF') return [];
    const held = passengerFees
      // With the blank before the city pair, or ZV68 would take over what was bought on ZV680.
      .filter(({ flightReference }) => flights.some((flight) => flightReference.includes(`${flight} `)))
      .map(({ ssrCode }) => ssrCode);
    return [...premiumCodesWithGift(), ...held.filter((code) => !replacedCodes.includes(code))];
  });
}
