import type { BookedJourney } from 'contract/reservation';

/*
 * How a journey was sold. Each journey of a booking is asked for itself: one may fly in the premium class, and the
 * other not.
 */

/** The first fare tells the cabin of a journey. */
export function isPremium({ segments }: BookedJourney): boolean {
  return segments.at(0)?.fares.at(0)?.productClass === 'CE';
}
