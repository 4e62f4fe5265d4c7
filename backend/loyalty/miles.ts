import type { Account } from '../identity/accounts.ts';
import type { MilesPayment } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';

/** What is left on a member's card: a booking holds the miles that pay for it. */
export function milesLeft(
  reservations: Reservations,
  member: Account | undefined,
  programme: MilesPayment['programme'],
): number {
  const card = member?.[programme];
  return card ? card.awardMiles - reservations.milesHeld(member.id, programme) : 0;
}
