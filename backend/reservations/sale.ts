/*
 * Turns a sale request into a new booking. The party, the miles programme and the promotion are
 * settled first, because buying the journeys depends on them. Packages are then written into the
 * bought journeys, and the miles prices are worked out while the booking is put together.
 * TrailMiles wins if a request sets both miles flags.
 */
import type { BundlingSegment, SellFlightsRequest } from '../../contract/sale.ts';
import { type MilesProgramme, halcyraMilesPrice, trailMilesPrice } from '../fares/miles.ts';
import { findPromotion } from '../fares/promotions.ts';
import { refuse } from '../frame/refusal.ts';
import { segmentKey } from '../network/timetable.ts';
import {
  type Booking,
  type MilesPayment,
  type SoldJourney,
  type Traveller,
  emptyBooking,
  itineraryOf,
  newTraveller,
} from './booking.ts';
import { type SalesOffice, buyJourneys, checkOrder } from './journeys.ts';
import { packageName } from './packages.ts';

/** A new booking of the journeys that a request names; its travellers have no names yet. */
export function sellFlights(office: SalesOffice, request: SellFlightsRequest, now: number): Booking {
  // The length of this array is the head count for buying, and the same array becomes the
  // booking's travellers, so the two cannot differ.
  const travellers = partyOf(request);
  const [fares, journeyKeys] = request.BookingInfo;
  if (!fares || !journeyKeys) refuse(400, 'BookingInfo: must hold a fare key and a journey key');
  const programme = request.UseTrailMiles ? 'trailMiles' : request.IsMiles ? 'halcyraMiles' : undefined;
  const promotion = findPromotion(request.PromoCode);
  const journeys = buyJourneys(office, { fares, journeys: journeyKeys }, travellers.length, {
    promotion,
    paidWithMiles: programme !== undefined,
  });
  checkOrder(journeys);
  namePackages(journeys, request.BundlingSegments ?? []);
  return {
    ...emptyBooking(now),
    organisation: request.OrgCode || 'ZV',
    currency: request.DisplayCurrencyCode,
    promotionCode: promotion?.code ?? '',
    ...(programme && { miles: milesPayment(programme, journeys) }),
    journeys,
    travellers,
  };
}

/**
 * One senior with two children passes; two children alone, or nobody at all, are refused.
 */
function partyOf({ Adult, Child, Elderly }: SellFlightsRequest): Traveller[] {
  if (Adult + Elderly === 0) refuse(400, 'Children need an adult or a senior who travels with them.');
  const types = [
    ...Array<'ADT'>(Adult).fill('ADT'),
    ...Array<'CHD'>(Child).fill('CHD'),
    ...Array<'SRC'>(Elderly).fill('SRC'),
  ];
  // Services refer to a passenger by position here: with two adults, a child and a senior, the
  // child is number 2 and the senior 3.
  return types.map(newTraveller);
}

/**
 * A journey is found by its first flight only, so the key of a connecting flight is refused. If
 * two segments name the same journey, the later package wins.
 */
function namePackages(journeys: SoldJourney[], segments: BundlingSegment[]): void {
  for (const { SegmentSellKey, SellByOtherSsrs } of segments) {
    const journey = journeys.find(({ flights }) => segmentKey(flights[0]!.flight) === SegmentSellKey);
    if (!journey) refuse(400, 'A fare package names a journey that is not in the sale.');
    const code = SellByOtherSsrs[0]?.SsrCode ?? '';
    if (!packageName(code)) refuse(400, `There is no fare package "${code}".`);
    journey.package = code;
  }
}

/**
 * Prices stand in the order of the journeys, one for each. A price of 0 marks a journey without a
 * miles price, and a single one refuses the whole sale.
 */
function milesPayment(programme: MilesProgramme, journeys: SoldJourney[]): MilesPayment {
  const price = programme === 'trailMiles' ? trailMilesPrice : halcyraMilesPrice;
  const prices = journeys.map((journey) => price(itineraryOf(journey)));
  if (prices.includes(0)) refuse(400, 'One of the flights is not sold for miles.');
  return { programme, prices };
}
