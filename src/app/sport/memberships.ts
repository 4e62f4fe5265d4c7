import type { SportUserDetails, SportUserMembership } from 'contract/sport';
import { MembershipCategoryEnum } from '../core/constants/enums';
import { dateAddDay, dateDiff } from '../core/dates/calendar';

const day = 86_400_000;
/** Days before the last one from which a membership can be renewed. */
const renewalOpens = 7;

/** The member's place in the sports programme; the community has others. */
export function sportMembership(details: SportUserDetails | undefined): SportUserMembership | undefined {
  return details?.memberships.find(
    ({ category }) => category.membership === MembershipCategoryEnum.VALESPORT,
  );
}

/**
 * Whether a membership that ends on `expires` should be renewed now: from a week before that day until its grace is
 * over. Days are counted to the nearest whole one, so that without any grace there is still half a day.
 */
export function isRenewalDue(expires: Date, graceDays: number, now: Date): boolean {
  const start = dateAddDay(expires, -renewalOpens);
  const end = dateAddDay(expires, graceDays);
  const daysFrom = (date: Date) => Math.round(dateDiff(now, date) / day);
  return (start <= now && daysFrom(start) <= renewalOpens) || (end > now && daysFrom(end) <= graceDays);
}
