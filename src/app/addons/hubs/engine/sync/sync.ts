import type { SsrSellSegment } from 'contract/addons';
import { ownOrganisation } from '../../../../core/session/auth-credentials';
import { getEnabledBundles } from '../../../../travel/fares/flight-bundling-utils';
import type { Entry, SyncInput, PassengerOnSegment, PricedTile, Rule } from './rule';

export type TileTotals = Record<PricedTile, number>;

export interface PlacedEntry extends Entry {
  slot: PassengerOnSegment;
}

/** The result of applying the rules to the choices. Amounts are rupiah. */
export interface Sync {
  entries: PlacedEntry[];
  ssrSegments: SsrSellSegment[];
  marks: Entry['marks'];
  tiles: TileTotals;
  /** The same for each journey. */
  tilesByJourney: TileTotals[];
  /** The part of `tiles` that the booking has already been charged. */
  booked: TileTotals;
  /** The add-ons' total in the summary: without wrapping, insurance products and what the fare includes. */
  totalPrice: number;
  /** What the booking will cost after the sale; of an agent's booking, what will be due. */
  total: number;
}

/** Applies each rule to each passenger on each segment. Sends nothing, and changes nothing. */
export function syncMyBooking(rules: readonly Rule[], input: SyncInput): Sync {
  // The spread comes last, here and in `slotsOf`: before other fields, it is compiled to a far slower copy.
  const entries = slotsOf(input).flatMap((slot) =>
    rules.flatMap((rule) => rule(slot).map((entry): PlacedEntry => ({ slot, ...entry }))),
  );
  const { journeys, booking } = input.trip;
  const { bookingSum, sourcePOS } = booking.bookingInfo.booking;
  const before =
    sourcePOS.organizationCode === ownOrganisation ? bookingSum.totalCost : bookingSum.balanceDue;
  return {
    entries,
    ssrSegments: saleOf(entries),
    marks: entries.reduce<Entry['marks']>((all, { marks }) => (marks ? { ...all, ...marks } : all), {}),
    tiles: tileTotals(entries),
    tilesByJourney: journeys.map((journey) =>
      tileTotals(entries.filter(({ slot }) => slot.journey === journey)),
    ),
    booked: tileTotals(
      entries.map(({ tile, amount = 0, cost = amount }) => ({ tile, amount: amount - cost })),
    ),
    totalPrice: entries.reduce((sum, { tile, amount = 0 }) => (tile === 'wrapping' ? sum : sum + amount), 0),
    total: entries.reduce((sum, { amount = 0, cost = amount }) => sum + cost, before),
  };
}

export function tileTotals(entries: readonly Entry[]): TileTotals {
  const totals = {
    seat: 0,
    baggage: 0,
    meals: 0,
    wondera: 0,
    swab: 0,
    paxService: 0,
    lounge: 0,
    wrapping: 0,
  };
  for (const { tile, amount = 0 } of entries) if (tile) totals[tile] += amount;
  return totals;
}

function slotsOf(input: SyncInput): PassengerOnSegment[] {
  const { journeys, passengers } = input.trip.booking.bookingInfo.booking;
  return input.trip.journeys.flatMap((journey) =>
    journey.segments.flatMap((segment, segmentIndex) => {
      const bookedSegment = journeys[journey.index]!.segments[segmentIndex]!;
      return segment.passenggers.map((passenger, index): PassengerOnSegment => {
        const number = passenger.passenggerNumber;
        return {
          journey,
          segment,
          segmentIndex,
          passenger,
          seat: journey.seatSegments[segmentIndex]!.passenggers[index]!,
          booked: { segment: bookedSegment, passenger: passengers[number]! },
          holds: (code) =>
            bookedSegment.paxSSRs.filter((one) => one.passengerNumber === number && one.ssrCode === code)
              .length,
          ...input,
        };
      });
    }),
  );
}

/** One entry for each segment on which something is sold. */
function saleOf(entries: readonly PlacedEntry[]): SsrSellSegment[] {
  const sale = new Map<string, SsrSellSegment>();
  for (const { sells, slot } of entries) {
    if (!sells) continue;
    const SegmentSellKey = slot.segment.segmentSellKey;
    const IsPackage = slot.segmentIndex === 0 && getEnabledBundles().includes(slot.journey.bundle ?? '');
    const segment = sale.get(SegmentSellKey) ?? {
      SegmentSellKey,
      IsPackage,
      isBundling: false,
      sellByOtherSsrs: [],
    };
    segment.sellByOtherSsrs.push({ PassengerNumber: slot.passenger.passenggerNumber, ...sells });
    sale.set(SegmentSellKey, segment);
  }
  return [...sale.values()];
}
