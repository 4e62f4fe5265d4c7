import { type Flight, segmentKey } from '../network/timetable.ts';
import type { Booking } from './booking.ts';
import type { Service } from './service-table.ts';

/** Trays that the rest of the world has ordered, by flight number: one tray short of a full galley, and a full one. */
export const busyGalleys: Readonly<Record<number, number>> = { 120: 5, 122: 6 };

export function unitsLeft(
  { code, stock, stockOnAtr }: Service,
  flight: Flight,
  bookings: readonly Booking[],
): number {
  const carried = (flight.aircraft === 'ATR' && stockOnAtr) || stock;
  return carried - unitsSold(code, flight, bookings);
}

export function unitsSold(code: string, flight: Flight, bookings: readonly Booking[]): number {
  const key = segmentKey(flight);
  // A made booking stands in the books and in every session that has opened it.
  const distinct = new Map(bookings.map((booking) => [booking.code || booking, booking]));
  const sold = [...distinct.values()].flatMap(({ services }) => services);
  const elsewhere = code === 'DEX' ? (busyGalleys[flight.number] ?? 0) : 0;
  return elsewhere + sold.filter((one) => one.code === code && one.flight === key).length;
}
