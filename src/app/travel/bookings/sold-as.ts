import type { BookedFare, BookedJourney, BookedPassenger, BookedSegment } from 'contract/reservation';
import { flexiblePackage, premiumPackage, regularPackage } from '../fares/fares';

/*
 * How a journey was sold. Each journey of a booking is asked for itself: one may fly in the premium class, and the
 * other not.
 */

const flexibleClasses = ['H', 'G'];

/** What comes with each flight of a package. Until when a ticket was sold says which of the two lounges it has. */
const included: Record<string, readonly string[]> = {
  [premiumPackage]: ['KRV', 'SBD', 'LKRV', 'LHX1', 'KV05', 'KRVM'],
  [flexiblePackage]: ['BPX'],
};

export function isFlexible({ classOfService }: BookedFare): boolean {
  return flexibleClasses.includes(classOfService);
}

/** The package of a journey. Its first fare tells. */
export function packageOf({ segments }: BookedJourney): string {
  const fare = segments.at(0)?.fares.at(0);
  if (fare?.productClass === 'CE') return premiumPackage;
  return fare && isFlexible(fare) ? flexiblePackage : regularPackage;
}

export function isPremium(journey: BookedJourney): boolean {
  return packageOf(journey) === premiumPackage;
}

/** Whether a service of a journey came with its package, and wasn't chosen by itself. */
export function isIncluded(journey: BookedJourney, code: string): boolean {
  return !!included[packageOf(journey)]?.includes(code);
}

/** Whether a service has cost a passenger anything on a flight. What is sold once for a trip has its price on the first. */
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
