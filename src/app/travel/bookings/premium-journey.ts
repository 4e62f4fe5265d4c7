import type { BookedJourney } from 'contract/reservation';

/** The first fare tells the cabin of a journey. */
export function isPremium({ segments }: BookedJourney): boolean {
  return segments.at(0)?.fares.at(0)?.productClass === 'CE';
}
