import type { BookedFare, BookedJourney, BookedPassenger, BookedSegment } from 'contract/reservation';
import { flexiblePackage, premiumPackage, regularPackage } from '../fares/fares';

/*
 * How a journey was sold. This can differ within a booking, of which perhaps only one journey is in the
 * premium class.
 */

const flexibleClasses = ['H', 'G'];

/** The services that a package includes on each flight. The date of sale decides between the two lounges. */
const included: Record<string, readonly string[]> = {
  [premiumPackage]: ['KRV', 'SBD', 'LKRV', 'LHX1', 'KV05', 'KRVM'],
  [flexiblePackage]: ['BPX'],
};

export function isFlexible({ classOfService }: BookedFare): boolean {
  return flexibleClasses.includes(classOfService);
}

/** The package of a journey, by its first fare. */
export function packageOf({ segments }: BookedJourney): string {
  const fare = segments.at(0)?.fares.at(0);
  if (fare?.productClass === 'CE') return premiumPackage;
  return fare && isFlexible(fare) ? flexiblePackage : regularPackage;
}

export function isPremium(journey: BookedJourney): boolean {
  return packageOf(journey) === premiumPackage;
}

/** Whether a service is part of a journey's package. */
export function isIncluded(journey: BookedJourney, code: string): boolean {
  return !!included[packageOf(journey)]?.includes(code);
}

/** Whether a passenger has paid for a service on a flight. One for the whole trip is charged on the first. */
export function hasPaidFor(
  { passengerFees }: Pick<BookedPassenger, 'passengerFees'>,
  code: string,
  { departureStation, arrivalStation }: BookedSegment,
): boolean {
  return passengerFees.some(
    ({ ssrCode, flightReference, serviceCharges }) =>
      ssrCode === code &&
      flightReference.endsWith(departureStation + arrivalStation) &&
      serviceCharges.some(({ amount }) => amount > 0),
  );
}
