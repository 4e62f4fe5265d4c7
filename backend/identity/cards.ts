/*
 * Makes the cards of both programmes from an owner, a date and miles. The tier data of a
 * TrailMiles card is derived from its tier miles in one place, so a new card and one that gains
 * miles follow the same table.
 */
import type { HalcyraMilesMembership, TrailMilesMembership } from '../../contract/account.ts';
import { Random } from '../frame/random.ts';

/** TrailMiles tiers, and the miles of one period that lead to each. */
const tiers = [
  { tierId: 'NEW', tierName: 'Newbie', from: 0 },
  { tierId: 'LRL', tierName: 'Laurel', from: 15_000 },
  { tierId: 'ZNT', tierName: 'Zenith', from: 30_000 },
  { tierId: 'VGD', tierName: 'Vanguard', from: 60_000 },
];

export interface Miles {
  /** Miles to spend. */
  awardMiles: number;
  /** Miles that count towards the next tier. */
  tierMiles: number;
}

export function trailMilesCard(
  owner: string,
  today: Date,
  { awardMiles, tierMiles }: Miles = { awardMiles: 0, tierMiles: 0 },
): TrailMilesMembership {
  return {
    cardNumber: cardNumber(`TrailMiles ${owner}`),
    awardMiles,
    ...tierAt(tierMiles),
    status: 'ACTIVE',
    enrollmentDate: today.toISOString().slice(0, 10),
    expiredDate: yearEnd(today, 3),
    expiredMemberTiers: yearEnd(today, 1),
  };
}

/** Adds tier miles to a card, which may raise its tier. */
export function withTierMiles(card: TrailMilesMembership, miles: number): TrailMilesMembership {
  // Returns a new card, which the caller has to store. Award miles stay as they are.
  return { ...card, ...tierAt(card.tierMiles + miles) };
}

function tierAt(tierMiles: number) {
  // Finds the highest tier reached, which needs the table in ascending order. 15,000 miles give
  // Laurel with 30,000 required for Zenith; 60,000 give Vanguard, where the required total is 0
  // and the next name is empty.
  const level = tiers.findLastIndex(({ from }) => tierMiles >= from);
  const { tierId, tierName } = tiers[level]!;
  const next = tiers[level + 1];
  return {
    tierId,
    tierName,
    tierMiles,
    requiredTotal: next?.from ?? 0,
    nextTierName: next?.tierName ?? '',
  };
}

export function halcyraMilesCard(
  owner: string,
  nameOnCard: string,
  today: Date,
  miles: Miles = { awardMiles: 0, tierMiles: 0 },
): HalcyraMilesMembership {
  return {
    cardNumber: cardNumber(`HalcyraMiles ${owner}`),
    ...miles,
    nameOnCard: nameOnCard.toUpperCase(),
    expiredDate: yearEnd(today, 3),
  };
}

function cardNumber(seed: string): string {
  return new Random(seed).code(10, '123456789');
}

function yearEnd(today: Date, years: number): string {
  // Counts calendar years in UTC: any day of 2030 with 3 years gives "2033-12-31".
  return `${today.getUTCFullYear() + years}-12-31`;
}
