import type {
  AvailableFare,
  AvailableJourney,
  AvailableSegment,
  FlightPackageOption,
  PaxFare,
} from 'contract/availability';

/** The two packages that every search offers; any other code is a bundle of the airline's list. */
export const regularPackage = 'REG';
export const premiumPackage = 'KRV';
/** The bundle whose fares may be changed without a fee. */
export const flexiblePackage = 'BPX';

/**
 * The fares of a package on a journey's first segment, whose price counts for the whole journey. The first to
 * be sold comes first. Undefined if the journey doesn't have the package; empty if it has no fares at all and
 * is fully booked.
 */
export function faresOfPackage(journey: AvailableJourney, code: string): AvailableFare[] | undefined {
  const [first, ...others] = journey.segments;
  if (!first.fares.length) return [];
  const fares = inPackage(first, code);
  const isWhole = !isBundle(code) || others.every((segment) => inPackage(segment, code).length > 0);
  return fares.length && isWhole ? fares : undefined;
}

/** The fare that a journey is sold at, one key for each segment. */
export function fareKey(journey: AvailableJourney, code: string): string {
  return journey.segments
    .map((segment) => inPackage(segment, code).at(0) ?? byClass(segment.fares).at(0))
    .map((fare) => fare?.fareSellKey ?? '')
    .join('^');
}

/** A package's lowest price among the journeys, in rupiah; undefined without journeys. */
export function lowestPrice(
  journeys: readonly AvailableJourney[],
  code: string,
): FlightPackageOption['price'] | undefined {
  if (!journeys.length) return undefined;
  let lowest: PaxFare | undefined;
  for (const journey of journeys)
    for (const { paxFares } of faresOfPackage(journey, code) ?? []) {
      const fare = paxFares.at(1);
      if (fare && (!lowest || fare.totalFixAMount < lowest.totalFixAMount)) lowest = fare;
    }
  return lowest ? lowest.totalFixAMount - lowest.discountAmount : 'Unavailable';
}

/** What one adult pays, and what it was before the discount. */
export interface JourneyPrice {
  now: number;
  /** Only when there is a discount. */
  before?: number;
}

/**
 * What a journey costs one adult, in rupiah. Use it for every price of a journey that is shown before the
 * sale. `paid` is the fare after its discount, `extra` the price of the premium class's services.
 */
export function journeyPrice(paid: number, { discount = 0, extra = 0 } = {}): JourneyPrice {
  const now = paid + extra;
  return { now, ...(discount > 0 && { before: now + discount }) };
}

export function adultPrice(fare: AvailableFare, extra = 0): JourneyPrice | undefined {
  const adult = fare.paxFares.find(({ paxType }) => paxType === 'ADT');
  if (!adult) return undefined;
  const { totalFixAMount, discountAmount: discount } = adult;
  return journeyPrice(totalFixAMount - discount, { discount, extra });
}

function isBundle(code: string): boolean {
  return code !== regularPackage && code !== premiumPackage;
}

function inPackage({ fares }: AvailableSegment, code: string): AvailableFare[] {
  return byClass(
    fares.filter(({ productClass, bundlingCode }) => {
      if (code === premiumPackage) return productClass === 'CE';
      if (code === regularPackage) return productClass !== 'CE' && !bundlingCode;
      return bundlingCode === code;
    }),
  );
}

/** A class further down the alphabet is sold first. */
function byClass(fares: AvailableFare[]): AvailableFare[] {
  return fares.toSorted((a, b) =>
    a.classOfService < b.classOfService ? 1 : a.classOfService > b.classOfService ? -1 : 0,
  );
}
