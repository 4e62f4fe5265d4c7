import type { SportUserDetails, SportUserMembership } from 'contract/sport';
import { MembershipCategoryEnum } from '../core/constants/enums';
import { dateAddDay, dateDiff } from '../core/dates/calendar';

const day = 86_400_000;
/** How many days before its end a membership can be renewed. */
const renewalOpens = 7;

/** Returns the membership in the sports programme. A member may have others in the community. */
export function sportMembership(details: SportUserDetails | undefined): SportUserMembership | undefined {
  return details?.memberships.find(
    ({ category }) => category.membership === MembershipCategoryEnum.VALESPORT,
  );
}

/**
 * Whether a membership that ends on `expires` should be renewed now: from a week before that day until the
 * end of its grace period. Days are rounded, so that even without a grace period there is half a day.
 */
export function isRenewalDue(expires: Date, graceDays: number, now: Date): boolean {
  const start = dateAddDay(expires, -renewalOpens);
  const end = dateAddDay(expires, graceDays);
  const daysFrom = (date: Date) => Math.round(dateDiff(now, date) / day);
  return (start <= now && daysFrom(start) <= renewalOpens) || (end > now && daysFrom(end) <= graceDays);
}
