/*
 * Turns a stored purchase into the content of a trip card. An entry with `isHotel` returns early,
 * with a stay and no departures. For the others, names, times and travellers come from their own
 * fields where these are set, and otherwise from splitting or parsing the stored texts.
 */
import { isShown, type RecentPurchase } from '../../travel/bookings/recent-purchases';
import type { TripCard } from './trip-card.component';

/**
 * 'A - B' gives two parts. A missing text gives one empty part, so the second is undefined.
 */
const pair = (text = '') => text.split(' - ');

/** Creates an entry's card. Without an answer of the airline, it shows the data that were stored first. */
export function cardOf(entry: RecentPurchase, isNew: boolean): TripCard {
  const { title, schedule, balanceDue, expiredDate: payBy } = entry;
  const mark = {
    ...(isNew && { code: entry.recordLocator, isNew }),
    isOverdue: entry.status === 'Hold' && !isShown(entry),
  };
  if (entry.isHotel) {
    const awaitsPayment = entry.status === 'Hold' && isShown(entry);
    const order = entry.isMembership ? 'ValeSport' : 'Hotel';
    const stay = [entry.description, entry.guest, schedule].filter(Boolean).join(' - ');
    return {
      ...mark,
      order,
      stay,
      from: '',
      to: title || order,
      isRoundTrip: false,
      departures: [],
      awaitsPayment,
      payBy,
    };
  }

  const [fromCode, toCode] = pair(title);
  const [fromName = '', toName = ''] = pair(entry.journeyName);
  // Missing or empty times are filtered out below, so a one-way trip ends up with one departure.
  const departures = entry.std ? [entry.std, entry.std2] : [...pair(schedule), entry.schedule2];
  // An unknown `balanceDue` counts as unpaid, but 0 doesn't. `stations` needs both codes.
  return {
    ...mark,
    from: named(entry.departDesc) ?? fromName,
    to: named(entry.arrDesc) ?? toName,
    stations: fromCode && toCode ? [fromCode, toCode] : undefined,
    isRoundTrip: entry.trip ? entry.trip === 'RoundTrip' : entry.subTitle === 'Round-Trip',
    travellers: entry.jmlPax ?? parseInt(entry.description, 10),
    departures: departures.filter((time): time is string => !!time),
    balanceDue,
    awaitsPayment: isShown(entry) && (balanceDue === undefined || balanceDue > 0),
    payBy,
  };
}

/** A search that was rebuilt from a booking has a dash for each name. */
const named = (name: string | undefined) => (name && name !== '-' ? name : undefined);
