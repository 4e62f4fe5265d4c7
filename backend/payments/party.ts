import { refuse } from '../frame/refusal.ts';
import type { Booking } from '../reservations/booking.ts';

type Counts = ReturnType<typeof countsOf>;

/** Who travels, as holds and payments say it. Infants have no seat, and are not in `PaxCount`. */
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

/** A request with other passengers than the booking's was built for another booking. */
export function checkCounts(booking: Booking, request: Partial<Counts>): void {
  // A room or a membership is one line, however many it is for.
  if (!booking.journeys.length) return;
  for (const [field, count] of Object.entries(countsOf(booking)))
    if ((request[field as keyof Counts] ?? 0) !== count) refuse(400, `The booking's ${field} is ${count}.`);
}
