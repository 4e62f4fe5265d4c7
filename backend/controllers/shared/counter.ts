import type { Context } from 'hono';
import type { Counter } from '../../reservations/services.ts';
import type { World } from '../../world.ts';

export function counterFor(
  { reservations, identity }: Pick<World, 'reservations' | 'identity'>,
  context: Context,
  signature: string,
): Counter {
  return { others: reservations.besides(signature), isMember: !!identity.member(context) };
}
