import type { MilesProgramme } from '../fares/miles.ts';
import type { Account } from '../identity/accounts.ts';
import { type Booking, milesOf } from '../reservations/booking.ts';
import type { Reservations } from '../reservations/reservations.ts';

/** One line of a member's statement. */
export interface MilesEntry {
  at: number;
  kind: 'ACCRUAL' | 'REDEMPTION' | 'BONUS' | 'ADJUSTMENT';
  comment: string;
  /** Negative when they are spent. */
  miles: number;
}

/**
 * The miles that members have earned and spent. No balance is stored: it is the sum of the statement, which
 * begins with the miles on the member's card.
 */
export class MilesBook {
  readonly #reservations: Reservations;
  readonly #entries = new Map<string, MilesEntry[]>();

  constructor(reservations: Reservations) {
    this.#reservations = reservations;
  }

  /** What a member can spend. Somebody without a card has nothing. */
  left(member: Account | undefined, programme: MilesProgramme): number {
    return member ? this.statement(member, programme).reduce((total, { miles }) => total + miles, 0) : 0;
  }

  /** Newest first. A booking holds the miles that pay for it, until it lapses. */
  statement(member: Account, programme: MilesProgramme): MilesEntry[] {
    const card = member[programme];
    if (!card) return [];
    const opening: MilesEntry = {
      // Cards run for three years.
      at: Date.UTC(Number(card.expiredDate.slice(0, 4)) - 3, 0),
      kind: 'ADJUSTMENT',
      comment: 'Balance brought forward',
      miles: card.awardMiles,
    };
    return [
      ...(opening.miles ? [opening] : []),
      ...(this.#entries.get(keyOf(member, programme)) ?? []),
      ...this.#reservations.paidWithMiles(member.id, programme).map(asEntry),
    ].sort((one, other) => other.at - one.at);
  }

  add(member: Account, programme: MilesProgramme, ...entries: MilesEntry[]): void {
    const key = keyOf(member, programme);
    this.#entries.set(key, [...(this.#entries.get(key) ?? []), ...entries]);
  }
}

function keyOf({ id }: Account, programme: MilesProgramme): string {
  return `${programme} ${id}`;
}

function asEntry(booking: Booking): MilesEntry {
  return {
    at: booking.made,
    kind: 'REDEMPTION',
    comment: `Flights of booking ${booking.code}`,
    miles: -milesOf(booking),
  };
}
