import type { Context } from 'hono';
import type { Counter } from '../../reservations/services.ts';
import type { World } from '../../world.ts';

export function counterFor(
  { reservations, identity }: Pick<World, 'reservations' | 'identity'>,
  context: Context,
  signature: string,
  asksForTier = false,
): Counter {
  const member = identity.member(context);
  const holder =
    asksForTier && member?.trailMiles ? { ...member.profile, tierId: member.trailMiles.tierId } : undefined;
  return { others: reservations.besides(signature), isMember: !!member, holder };
}
