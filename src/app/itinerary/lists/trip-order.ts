import { toDate } from '../../core/dates/calendar';
import { isShown, type RecentPurchase } from '../../travel/bookings/recent-purchases';

/** Adds those of `others` whose booking isn't there yet. */
export function merged(list: readonly RecentPurchase[], others: readonly RecentPurchase[]): RecentPurchase[] {
  const all = [...list];
  for (const other of others)
    if (!all.some(({ recordLocator }) => recordLocator === other.recordLocator)) all.push(other);
  return all;
}

/** The cards' order: the earliest trip first, by its current departure. `schedule` may be out of date. */
export function inOrderOfTravel(list: readonly RecentPurchase[]): RecentPurchase[] {
  return sortedBy([...list], ({ schedule, std }) => (std ? Date.parse(`${std}Z`) : firstDayOf(schedule)));
}

/** The notifications: the latest event first. */
export function inOrderOfEvents(list: readonly RecentPurchase[]): RecentPurchase[] {
  const flights = list.filter((entry) => isShown(entry) && !entry.isHotel);
  return sortedBy(flights, ({ createdDate }) => -toDate(createdDate ?? null).getTime());
}

/** Equals keep their order, and those without a number come last. */
function sortedBy(list: RecentPurchase[], numberOf: (entry: RecentPurchase) => number): RecentPurchase[] {
  const rank = (entry: RecentPurchase) => numberOf(entry) || Number.MAX_SAFE_INTEGER;
  return list.sort((a, b) => rank(a) - rank(b));
}

const months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];

/** Of "05 Jan 2027", or "05 Jan 2027 - 09 Jan 2027". */
function firstDayOf(schedule: string): number {
  const [day, month = '', year] = schedule.split(' ');
  return Date.UTC(Number(year), months.indexOf(month), Number(day));
}
