import type { InsurancePremiumRequest, InsurancePrices } from 'contract/addons';
import type { BookedSegment, Booking } from 'contract/reservation';
import { dateDiff, hoursCompare } from '../../../core/dates/calendar';
import { clock } from '../../../core/dates/clock';
import { arrivalOf, departureOf } from '../../../travel/bookings/booked-flights';
import type { AddOnTrip, InsuranceProduct } from '../../flows/frame/add-on-trip';

const priceList = [
  { entry: 'superShield', code: 'SSD', description: 'Zidoz Uvadav' },
  { entry: 'shieldPlus', code: 'SPL', description: 'Rorizo Vavo' },
  { entry: 'shieldBaggage', code: 'SBG', description: 'Shield Baggage' },
  { entry: 'protectPlus', code: 'PPL', description: 'Virozuz Ozav' },
] as const;

/** Rupiah, the same for every product. */
const sumInsured = 450_000_000;

/** The `IncAmount` of a sale for which no premium was requested, whatever the products cost. */
export const standardPremium = 25_000;

/** Priced by the booking's flights: a search rebuilt for it may not say that it leads abroad. */
export function productsOf(prices: InsurancePrices, { journeys }: Booking): InsuranceProduct[] {
  const goesAbroad = journeys.some(({ segments }) => segments.some(({ international }) => international));
  const column = goesAbroad ? 'insPriceInternational' : 'insPriceDomestic';
  return priceList.map(({ entry, code, description }) => ({
    ...prices[entry],
    code,
    description,
    price: prices[entry][column],
    tsi: sumInsured,
  }));
}

export function singleProduct(price: number): InsuranceProduct {
  return { code: 'INS', description: 'Travel Insurance', price };
}

export function premiumRequest(booking: Booking, Signature: string): InsurancePremiumRequest {
  const { segments } = booking.journeys[0]!;
  return {
    Departure: segments[0]!.departureStation,
    Arrival: segments.at(-1)!.arrivalStation,
    PaxCount: booking.paxCount,
    Signature,
    TripType: booking.journeys.length > 1 ? 2 : 1,
    DateOne: firstFlight(booking).std,
    DateTwo: lastFlight(booking).sta,
  };
}

/** A policy is for the whole trip, and the first journey tells whether there is one. */
export function holdsInsurance({ journeys }: Booking, code: string): boolean {
  return journeys[0]!.segments.some(({ paxSSRs }) => paxSSRs.some(({ ssrCode }) => ssrCode === code));
}

/** A policy is for the whole trip: none is sold once the first journey is closed. */
export function isInsurable({ journeys }: AddOnTrip): boolean {
  return journeys[0]?.index === 0;
}

/** The products that are chosen and not yet the booking's. */
export function newInsurance(trip: AddOnTrip): InsuranceProduct[] {
  const { insurance, booking } = trip;
  const chosen = isInsurable(trip) ? insurance.chosen : [];
  return chosen.filter(({ code }) => !holdsInsurance(booking.bookingInfo.booking, code));
}

/** "SBG" is priced by the kilogram of everybody's allowance on every flight, the others by the passenger. */
export function insurancePriceTotal(booking: Booking, products: readonly InsuranceProduct[]): number {
  const kilograms = booking.journeys
    .flatMap(({ segments }) => segments.flatMap(({ paxSegments }) => paxSegments))
    .reduce((sum, { baggageAllowanceWeight }) => sum + baggageAllowanceWeight, 0);
  return products.reduce(
    (sum, { code, price }) => sum + price * (code === 'SBG' ? kilograms : booking.passengers.length),
    0,
  );
}

/** Until six whole hours before the first flight, for trips of up to 31 days. */
export function allowsProducts(booking: Booking): boolean {
  return hoursCompare(departureOf(firstFlight(booking)), clock.now()) >= 6 && tripDays(booking) <= 31;
}

/** Up to the last minute, for trips of fewer than 30 days. */
export function allowsPremium(booking: Booking): boolean {
  return tripDays(booking) < 30;
}

/** The length of the trip in days, rounded up. 0 for a one-way trip, which has no limit. */
function tripDays(booking: Booking): number {
  return booking.journeys.length > 1
    ? Math.ceil(dateDiff(departureOf(firstFlight(booking)), arrivalOf(lastFlight(booking))) / 86_400_000)
    : 0;
}

function firstFlight({ journeys }: Booking): BookedSegment {
  return journeys[0]!.segments[0]!;
}

function lastFlight({ journeys }: Booking): BookedSegment {
  return journeys.at(-1)!.segments.at(-1)!;
}
