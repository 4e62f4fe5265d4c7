import { refuse } from '../frame/refusal.ts';
import type { Booking } from '../reservations/booking.ts';

type Counts = ReturnType<typeof countsOf>;

/** Counts the travellers for holds and payments. `PaxCount` excludes infants, who have no seat. */
export function countsOf({ travellers }: Booking) {
  const count = (wanted: string) => travellers.filter(({ type }) => type === wanted).length;
  return {
    PaxCount: travellers.length,
    PaxAdult: count('ADT'),
    PaxChild: count('CHD'),
    PaxElderly: count('SRC'),
    PaxInfant: travellers.filter(({ infant }) => infant).length,
  };
}

/** Refuses a request with other passengers than the booking's: it was built for another booking. */
export function checkCounts(booking: Booking, request: Partial<Counts>): void {
  // A room or a membership has one traveller, however many people it is for.
  if (!booking.journeys.length) return;
  for (const [field, count] of Object.entries(countsOf(booking)))
    if ((request[field as keyof Counts] ?? 0) !== count) refuse(400, `The booking's ${field} is ${count}.`);
}
