/*
 * Answers one direction of a search with the journeys that can be sold, each priced for four types
 * of passenger. `schedule` drops itineraries that miss the wanted flight or have no offers, then
 * writes the rest out twice in the same order, as `flightInfo` and as `journeys`. Both take the
 * journey's own price from its first offer, so the order that `pricedOffers` gives decides what is
 * shown. Nothing is kept between calls.
 */
import type {
  AvailabilitySchedule,
  AvailableFare,
  AvailableJourney,
  AvailableLeg,
  AvailableSegment,
  FlightInfo,
  PaxFare,
} from '../../contract/availability.ts';
import type { PricedType } from '../../contract/wire.ts';
import { dayAt, dayText, localText } from '../frame/days.ts';
import { fleet } from '../network/aircraft.ts';
import { offset, station } from '../network/stations.ts';
import {
  type Flight,
  type Itinerary,
  carrier,
  duration,
  flightName,
  journeyKey,
  legsOf,
  segmentKey,
} from '../network/timetable.ts';
import { type BookingClass, festivalClass } from './booking-classes.ts';
import { type Price, priceOf } from './charges.ts';
import { convert } from './currencies.ts';
import type { FareDesk, Offer } from './fare-desk.ts';
import { earnedMiles, halcyraMilesPrice, trailMilesPrice } from './miles.ts';
import type { Search } from './search.ts';

/** A fare as it is priced for each type of passenger. */
interface PricedOffer extends Offer {
  /**
   * All four types are priced whatever the party consists of, and each price covers the whole
   * itinerary.
   */
  prices: Record<PricedType, Price>;
}

/** What the airline offers in one direction. */
export function schedule(
  desk: FareDesk,
  search: Search,
  itineraries = desk.itineraries(search.from, search.to, search.day),
): AvailabilitySchedule {
  // A connection stays whole if either of its flights is the wanted one. Dropping journeys without
  // offers here is what allows `offers[0]!` further down.
  const offered = itineraries
    .filter((flights) => !search.flight || flights.some((flight) => flightName(flight) === search.flight))
    .map((flights) => ({ flights, offers: pricedOffers(desk, flights, search) }))
    .filter(({ offers }) => offers.length);
  const adults = offered.map(({ offers }) => offers[0]!.prices.ADT);
  // Starts from `undefined`, which remains if there are no journeys. On a tie the earlier one
  // stays: of 900, 700 and 700, the second wins.
  const cheapest = adults.reduce<Price | undefined>((a, b) => (a && a.total <= b.total ? a : b), undefined);
  const cities = { cityOrigin: station(search.from).city, cityDestination: station(search.to).city };
  // The tax is what the cheapest adult total holds beyond its fare: 1,100,000 with a fare of
  // 1,000,000 leaves 100,000 to convert.
  return {
    departureStation: search.from,
    arrivalStation: search.to,
    departureDate: `${dayText(search.day)}T00:00:00`,
    ...cities,
    finalPriceForeignTax: cheapest ? convert(cheapest.total - cheapest.fare, search.currency) : 0,
    info: {
      ...cities,
      date: dayText(search.day),
      flightInfo: offered.map(({ flights, offers }) => asFlightInfo(desk, flights, offers, search)),
    },
    journeys: offered.map(({ flights, offers }) => asJourney(flights, offers, search)),
  };
}

/** Prices the offers of a journey. The first one sets the journey's own price. */
function pricedOffers(desk: FareDesk, flights: Itinerary, search: Search): PricedOffer[] {
  const { fare, travellers, premium, forUpgrade, terms } = search;
  // The festival has no seats in the premium cabin.
  if (premium && fare?.code === festivalClass) return [];
  const offers = fare ? desk.offer(flights, fare, travellers) : desk.offers(flights, travellers);
  // With `premium`, "CE" offers rank 0 and others 1. The sort is stable, so products A, CE, B
  // become CE, A, B; without `premium` all rank 0 and keep the desk's order.
  const rank = (offer: Offer) => Number(premium && offer.fare.product !== 'CE');
  // Only an upgrade search leaves out sold-out offers. Otherwise they stay, and `asFlightInfo` has
  // to tell whether the journey is on sale.
  return offers
    .filter((offer) => !forUpgrade || (offer.fare.product === 'CE' && offer.seatsLeft > 0))
    .toSorted((a, b) => rank(a) - rank(b))
    .map((offer) => {
      const price = (type: PricedType) => priceOf(desk.charges(flights, offer.fare, type, terms).flat());
      return {
        ...offer,
        prices: { ADT: price('ADT'), SRC: price('SRC'), CHD: price('CHD'), INF: price('INF') },
      };
    });
}

/**
 * Needs at least one offer. The adult price of the first one stands for the journey, even if only
 * a later offer has seats.
 */
function asFlightInfo(
  desk: FareDesk,
  flights: Itinerary,
  offers: PricedOffer[],
  { milesSession }: Search,
): FlightInfo {
  const [first, last] = [flights[0]!, flights.at(-1)!];
  const { fare, prices } = offers[0]!;
  // Legs are counted, not flights, so a single flight with two legs is also "Connecting" and lists
  // its stops.
  const legs = flights.flatMap(legsOf);
  const isOnSale = offers.some(({ seatsLeft }) => seatsLeft > 0);
  // Both are local to their own station. Characters 11 to 15 are the time of day:
  // "2027-01-16T08:05:00" gives "08:05".
  const [std, sta] = [localText(first.departure), localText(last.arrival)];
  // A sold-out journey has no `fareClasses` and a `price` of 0, but `priceWithTax` keeps the adult
  // total. With a session "abc", flights 683 and 12 get the mileage id "abc-683-12".
  return {
    journeySellKey: journeyKey(flights),
    fareSellKey: flights.map((flight) => fareKey(flight, fare)).join('^'),
    ...(isOnSale && { fareClasses: desk.openClasses(flights).map(({ code }) => code) }),
    flightNumber: flights.map(flightName).join(' / '),
    flightType: legs.length > 1 ? 'Connecting' : 'Direct',
    aircraftType: first.aircraft,
    std,
    sta,
    deptLTV: offset(first.from),
    arrvLTV: offset(last.to),
    hourOrigin: std.slice(11, 16),
    hourDestination: sta.slice(11, 16),
    connecting: legs.length > 1 ? legs.map(asStop) : [],
    price: isOnSale ? prices.ADT.fare : 0,
    priceWithTax: prices.ADT.total,
    discountAmount: prices.ADT.discount,
    mileageSessionId: milesSession && `${milesSession}-${flights.map(({ number }) => number).join('-')}`,
    totalAccrual: earnedMiles(prices.ADT.fare),
    totalTrailMilesAccrual: earnedMiles(prices.ADT.fare),
  };
}

function asStop(flight: Flight): FlightInfo['connecting'][number] {
  return { flightNumber: flightName(flight), departureStation: flight.from, arrivalStation: flight.to };
}

function asJourney(flights: Itinerary, offers: PricedOffer[], { currency }: Search): AvailableJourney {
  // Worked out once for the whole journey, and repeated in every passenger fare whatever its class
  // or type.
  const miles = trailMilesPrice(flights);
  // `fba` is the smallest allowance among the aircraft, since the bags must fit each flight: 20
  // and 15 give 15.
  return {
    journeySellKey: journeyKey(flights),
    totalTimeDuration: durationText(duration(flights)),
    totalMileageAmount: halcyraMilesPrice(flights),
    totalTrailMilesAmount: miles,
    fba: Math.min(...flights.map(({ aircraft }) => fleet[aircraft].baggage)),
    totalAmountWithTax: offers[0]!.prices.ADT.total,
    segments: flights.map((flight, index): AvailableSegment => ({
      segmentSellKey: segmentKey(flight),
      flightNumber: `${flight.number}`,
      std: localText(flight.departure),
      sta: localText(flight.arrival),
      // Screens take a journey's price from its first segment, so the others have none.
      fares: offers.map((offer) => asFare(flight, offer, index ? [] : paxTypes, miles, currency)),
      legs: legsOf(flight).map(asLeg) as AvailableSegment['legs'],
    })) as AvailableJourney['segments'],
  };
}

/** Adults first, then seniors, who pay the same: screens order and compare journeys by the second price. */
const paxTypes = ['ADT', 'SRC', 'CHD', 'INF'] as const;

/**
 * `prices` are for the whole journey; `flight` only goes into the key. With an empty `priced`, the
 * fare still has its class and seats, but no `paxFares`.
 */
function asFare(
  flight: Flight,
  { fare, seatsLeft, prices }: PricedOffer,
  priced: readonly PricedType[],
  miles: number,
  currency: string,
): AvailableFare {
  return {
    fareSellKey: fareKey(flight, fare),
    productClass: fare.product,
    bundlingCode: fare.bundle,
    classOfService: fare.code,
    seatLeft: seatsLeft,
    paxFares: priced.map((paxType): PaxFare => {
      const price = prices[paxType];
      // `total` is already reduced, so the discount is added back for the full amount: 900,000 and
      // 100,000 give 1,000,000. Miles are earned on the fare alone, and the foreign amount
      // converts the fare, not the total.
      return {
        paxType,
        totalFixAMount: price.total + price.discount,
        totalAmount: price.total,
        discountAmount: price.discount,
        mileageAmount: miles,
        accrualAmount: earnedMiles(price.fare),
        accrualTrailMilesAmount: earnedMiles(price.fare),
        totalForeignAmount: convert(price.fare, currency),
      };
    }),
  };
}

/**
 * The two times belong to different stations, so their difference is the flying time only once
 * both offsets are taken into account.
 */
function asLeg(flight: Flight): AvailableLeg {
  return {
    carrierCode: carrier,
    flightNumber: `${flight.number}`,
    equipmentType: fleet[flight.aircraft].equipment,
    departureStation: flight.from,
    arrivalStation: flight.to,
    std: localText(flight.departure),
    sta: localText(flight.arrival),
    deptLTV: offset(flight.from),
    arrvLTV: offset(flight.to),
  };
}

/** The key of a flight's fare. It begins with the class, and must not contain "." or "^", which join keys. */
export function fareKey(flight: Flight, { code }: BookingClass): string {
  // Class K on a flight named ZV683 gives "K~ZV683~2027-01-16". The day is that of the local
  // departure, even if the flight lands a day later.
  return `${code}~${flightName(flight)}~${dayText(dayAt(flight.departure))}`;
}

/** "02h 05m": screens read the hours from the first two characters and the minutes from the fifth and sixth. */
function durationText(minutes: number): string {
  const pair = (value: number) => `${value}`.padStart(2, '0');
  // 125 minutes give 2 and 5, padded to "02h 05m". From 100 hours on, a third digit would shift
  // the positions that screens read.
  return `${pair(Math.floor(minutes / 60))}h ${pair(minutes % 60)}m`;
}
