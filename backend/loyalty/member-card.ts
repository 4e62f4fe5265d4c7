/*
 * Recasts a TrailMiles card and its statement in an older card format. Spendable miles are summed
 * from the statement, while tier miles and dates are copied from the card.
 */
import type { TrailMilesMembership } from '../../contract/account.ts';
import type { MemberCard } from '../../contract/loyalty.ts';
import type { MilesEntry } from './miles-book.ts';

/** The codes of the tiers in this older format. */
const tierCodes: Record<string, string> = { NEW: 'BR', LRL: 'SR', ZNT: 'GR', VGD: 'PR' };

/**
 * The statement must be complete, since both sums rest on it. Entries of 5,000, 800 and -1,500
 * give awardMiles of 4,300 and 5,800 since enrolment. A tierId missing from tierCodes would leave
 * tier undefined.
 */
export function memberCard(card: TrailMilesMembership, statement: readonly MilesEntry[]): MemberCard {
  const sum = (entries: readonly MilesEntry[]) => entries.reduce((total, { miles }) => total + miles, 0);
  return {
    awardMiles: sum(statement),
    awardMilesSpecified: true,
    nextCard: card.nextTierName,
    qualifyingMiles: card.tierMiles,
    qualifyingMilesSpecified: true,
    qualifyingSectors: 0,
    qualifyingSectorsSpecified: false,
    tier: tierCodes[card.tierId]!,
    totalAwardMilesSinceEnrollment: sum(statement.filter(({ miles }) => miles > 0)),
    totalAwardMilesSinceEnrollmentSpecified: true,
    totalQualifyingMilesSinceEnrollment: card.tierMiles,
    totalQualifyingMilesSinceEnrollmentSpecified: true,
    validFrom: card.enrollmentDate,
    validFromSpecified: true,
    validUntil: card.expiredDate,
    validUntilSpecified: true,
    actionType: '',
    maxTierMiles: card.requiredTotal,
  };
}
