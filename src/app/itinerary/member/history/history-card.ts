import type { AddedBooking } from '../../../travel/bookings/added-booking';
import { cardOf } from '../../lists/recent-card';
import type { TripCard } from '../../lists/trip-card.component';

/** A paid booking under its code, with the first departure of the way there and of the way back. */
export function historyCard(entry: AddedBooking, isNew: boolean): TripCard {
  const { journeys } = entry.requestBooking.booking;
  const departures = journeys.slice(0, 2).map(({ segments }) => segments[0]!.std);
  return { ...cardOf(entry, isNew), code: entry.recordLocator, isNew, departures };
}
