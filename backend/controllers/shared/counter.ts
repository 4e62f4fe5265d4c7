/*
 * Collects what a sale of add-ons must know beyond the booking itself: the other reservations,
 * whether the buyer is a member, the time and, on request, the holder of a tier. `sell` checks the
 * request, builds this counter and sells into the booking it is given; holding that booking is
 * left to the caller.
 */
import type { Context } from 'hono';
import type { SsrSellRequest } from '../../../contract/addons.ts';
import { refuse } from '../../frame/refusal.ts';
import type { Booking } from '../../reservations/booking.ts';
import { type Counter, sellServices } from '../../reservations/services.ts';
import type { World } from '../../world.ts';

export function counterFor(
  { reservations, identity }: Pick<World, 'reservations' | 'identity'>,
  context: Context,
  signature: string,
  asksForTier = false,
): Counter {
  const member = identity.member(context);
  // Stays undefined unless the call asks for the tier and the member has a TrailMiles card; being
  // a member alone is not enough.
  const holder =
    asksForTier && member?.trailMiles ? { ...member.profile, tierId: member.trailMiles.tierId } : undefined;
  return { others: reservations.besides(signature), isMember: !!member, now: reservations.now(), holder };
}

/** Sells add-ons, for the calls that also hold the booking and for those that don't. */
export function sell(world: World, context: Context, booking: Booking, sale: SsrSellRequest): void {
  const { Signature, ssrSegments, IsTier } = sale;
  // One segment without services refuses the whole sale before anything is added to the booking.
  if (!ssrSegments.length || ssrSegments.some(({ sellByOtherSsrs }) => !sellByOtherSsrs.length))
    refuse(400, 'The sale names no service.');
  sellServices(booking, ssrSegments, counterFor(world, context, Signature, IsTier));
}
