import type { Inventory } from '../fares/inventory.ts';
import { Random } from '../frame/random.ts';
import { type Flight, segmentKey } from '../network/timetable.ts';
import type { Booking } from '../reservations/booking.ts';
import type { Seat } from './cabins.ts';

/** The part of the other passengers who choose a seat before check-in. */
const choosers = 0.6;

/** The numbers of a booking's passengers by their seats on one flight. */
export function occupantsIn({ seats }: Booking, key: string): Map<string, number> {
  return new Map(
    seats.filter(({ flight }) => flight === key).map(({ designator, traveller }) => [designator, traveller]),
  );
}

/** Removes a passenger's seat on one flight, and its fee. */
export function unseat(booking: Booking, traveller: number, flight: string): void {
  const isTheirs = (one: { traveller: number; flight: string }) =>
    one.traveller === traveller && one.flight === flight;
  booking.seats = booking.seats.filter((seat) => !isTheirs(seat));
  booking.fees = booking.fees.filter((fee) => !(isTheirs(fee) && fee.code === 'SEAT'));
}

/** The seats of other passengers with their titles: from the other bookings here, and made-up ones. */
export function takenSeats(
  inventory: Inventory,
  flight: Flight,
  cabin: readonly Seat[],
  own: Booking,
  others: readonly Booking[],
): Map<string, string> {
  const key = segmentKey(flight);
  const share = inventory.load(flight, 'NR') * choosers;
  const taken = new Map<string, string>();
  // The draw of each seat is always the same, so the cabin only fills up as departure comes near.
  const random = new Random(`seats ${key}`);
  for (const { designator, isAtExit } of cabin) {
    const [draw, title] = [random.next(), random.pick(['MR', 'MR', 'MSTR', 'MRS', 'MRS', 'MS'])];
    if (!isAtExit && draw < share) taken.set(designator, title);
  }
  for (const other of others)
    for (const [designator, traveller] of occupantsIn(other, key))
      taken.set(designator, other.travellers[traveller]!.name.title);
  // A passenger keeps their seat, however full the flight has become since.
  for (const designator of occupantsIn(own, key).keys()) taken.delete(designator);
  return taken;
}
