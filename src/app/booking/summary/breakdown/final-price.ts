import type { BookedJourney, BookedPassenger, BookedSegment, ServiceCharge } from 'contract/reservation';
import { countPax } from '../../../travel/bookings/booked-search';
import { recordOf, sumOf } from './amounts';
import {
  bundleCodeOf,
  type ChargeGroup,
  type ChargeTally,
  type Fee,
  GetServiceCharge,
  freeMeals,
  groupNames,
  infantCharges,
  tally,
} from './charge-groups';
import { GetFaresAndTaxs, fareParts, fareTotal, type PaxTypeAmounts, pscLabel } from './fare-amounts';

export interface HeadCount {
  totalAdt: number;
  totalChd: number;
  totalSrc: number;
  totalInf: number;
  /** Those who have a seat: infants aren't among them. */
  totalPax: number;
}

/** Amounts for all infants together, except `fare`, which is their total multiplied by their number. */
export type InfantAmounts = ReturnType<typeof infantCharges>;

/** What one journey costs the whole party, in rupiah. */
export interface FinalPriceEntry extends Record<ChargeGroup, ChargeTally> {
  jry_departure: string;
  jry_arrival: string;
  touchesDili: boolean;
  intlPscLabel: string;
  adt: PaxTypeAmounts;
  chd: PaxTypeAmounts;
  src: PaxTypeAmounts;
  inf: InfantAmounts;
  bundling: ChargeTally & { code: string };
  /** What came with the bundle: baggage assistance, children's presents, meals. */
  bundlingItems: { cex: number; kmd: number; meal: number };
  travel_fee: number;
  service_charge: number;
  surcharge_meal: number;
  other_tax: number;
  sub_total: number;
}

export interface PriceBreakdown extends HeadCount {
  /** The booking is in the premium class. */
  isCrestline: boolean;
  finalPrice: FinalPriceEntry[];
}

/** A segment, with the fees that all passengers pay on it. */
interface PricedSegment {
  segment: BookedSegment;
  fees: Fee[];
}

/** What a booking costs, journey by journey. On a flight of the BXV promotion, free meals are counted too. */
export function priceBreakdown(
  journeys: readonly BookedJourney[],
  passengers: readonly BookedPassenger[],
  { isBxv = false } = {},
): PriceBreakdown {
  const heads = headCount(passengers);
  const segments = journeys.flatMap((journey) => journey.segments);
  const fees = passengers.flatMap(GetServiceCharge);
  const priced = (segment: BookedSegment) => ({
    segment,
    fees: fees.filter((fee) => segmentOf(fee, segments) === segment),
  });
  return {
    ...heads,
    isCrestline: getCrestline(segments.at(0)),
    finalPrice: journeys.map((journey) => GetFinalPrice(journey.segments.map(priced), heads, isBxv)),
  };
}

function headCount(passengers: readonly BookedPassenger[]): HeadCount {
  const count = (type: string) => countPax(passengers, type);
  const [totalAdt, totalChd, totalSrc] = [count('ADT'), count('CHD'), count('SRC')];
  return { totalAdt, totalChd, totalSrc, totalInf: count('INF'), totalPax: totalAdt + totalChd + totalSrc };
}

function getCrestline(segment: BookedSegment | undefined): boolean {
  return segment?.fares.at(0)?.productClass === 'CE' || segment?.legs.at(0)?.legInfo.prbcCode === 'AB320KV';
}

/** The one segment that a fee is for. If its city pair is flown twice, the flight number decides. */
function segmentOf({ flight }: Fee, segments: readonly BookedSegment[]): BookedSegment | undefined {
  const onRoute = segments.filter((one) => `${one.departureStation}${one.arrivalStation}` === flight.at(-1));
  const numbers = flight.map((word) => word.replace(/^\D+/, ''));
  const isNamed = ({ flightDesignator }: BookedSegment) =>
    numbers.includes(flightDesignator.flightNumber.trim() || '-');
  return onRoute.find(isNamed) ?? onRoute.at(0);
}

function GetFinalPrice(flights: readonly PricedSegment[], heads: HeadCount, isBxv: boolean): FinalPriceEntry {
  const segments = flights.map(({ segment }) => segment);
  const fees = flights.flatMap((flight) => flight.fees);
  const jry_departure = segments.at(0)?.departureStation ?? '';
  const jry_arrival = segments.at(-1)?.arrivalStation ?? '';
  const touchesDili = [jry_departure, jry_arrival].includes('DIL');

  const faresOf = (type: string, passengers: number) => {
    const each = segments.map((segment) =>
      GetFaresAndTaxs(fareCharges(segment, type), { isSenior: type === 'SRC', touchesDili }),
    );
    return recordOf(fareParts, (part) => sumOf(each, (amounts) => amounts[part]) * passengers);
  };
  const adt = faresOf('ADT', heads.totalAdt);
  const chd = faresOf('CHD', heads.totalChd);
  const src = faresOf('SRC', heads.totalSrc);
  const ofAll = (part: keyof PaxTypeAmounts) => adt[part] + chd[part] + src[part];

  const groups = recordOf(groupNames, (group) => tally(group, fees));
  const infants = infantCharges(fees);
  const items = flights.map(({ segment, fees }) => countBundleSSR(segment, mealsIn(fees, isBxv)));

  return {
    jry_departure,
    jry_arrival,
    touchesDili,
    intlPscLabel: pscLabel(segments.flatMap((segment) => fareCharges(segment, 'ADT', 'CHD', 'SRC'))),
    adt,
    chd,
    src,
    inf: { ...infants, fare: infants.fare * heads.totalInf },
    ...groups,
    meal: { ...groups.meal, count: mealsIn(fees, isBxv) },
    bundling: { ...groups.bundling, code: bundleCodeOf(fees) },
    bundlingItems: recordOf(['cex', 'kmd', 'meal'], (item) => sumOf(items, (counts) => counts[item])),
    // Dili has no value added tax: what is booked under that name is a surcharge there.
    travel_fee: touchesDili ? adt.vat + chd.vat : ofAll('travel_fee'),
    service_charge: ofAll('service_charge'),
    surcharge_meal: ofAll('surcharge_meal'),
    other_tax: ofAll('other_tax'),
    sub_total:
      sumOf([adt, chd, src], fareTotal) +
      sumOf(Object.values(infants), (amount) => amount) +
      sumOf(Object.values(groups), ({ sum }) => sum),
  };
}

/** What one passenger of each of these types is charged for a segment. */
function fareCharges({ fares }: BookedSegment, ...types: string[]): ServiceCharge[] {
  const paxFares = fares.at(0)?.paxFares ?? [];
  return paxFares
    .filter(({ paxType }) => types.includes(paxType))
    .flatMap(({ serviceCharges }) => serviceCharges);
}

function mealsIn(fees: readonly Fee[], isBxv: boolean): number {
  return tally('meal', fees).count + (isBxv ? freeMeals(fees) : 0);
}

/** Counts what came with a bundle. Its meals are those that weren't ordered separately. */
function countBundleSSR({ paxSSRs }: BookedSegment, orderedMeals: number): FinalPriceEntry['bundlingItems'] {
  const items = paxSSRs.map(({ ssrCode, feeCode }) =>
    ssrCode === 'CEX' || ssrCode === 'KMD' ? ssrCode : feeCode.includes('HM') && 'meal',
  );
  const count = (kind: string) => items.filter((item) => item === kind).length;
  return { cex: count('CEX'), kmd: count('KMD'), meal: Math.max(0, count('meal') - orderedMeals) };
}
