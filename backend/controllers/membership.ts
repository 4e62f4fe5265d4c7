/*
 * Both calls work on the account of the signed-in member's session: one sets its `subscriber` flag
 * and gives it a card, the other reports the flag.
 */
import { Hono } from 'hono';
import { refuse } from '../frame/refusal.ts';
import { trailMilesCard } from '../identity/cards.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** Activates TrailMiles, the airline's own programme, for members who were enrolled elsewhere. */
export default function membershipController({ clock, identity }: World): Hono {
  const membership = new Hono().basePath('/api/virovudav');

  membership.post('/Activate', async (context) => {
    const { account } = identity.memberSession(context);
    if (await context.req.text()) refuse(400, 'body: must be empty');
    account.subscriber = true;
    // A member who has a card keeps it, so a repeated activation doesn't issue a new number.
    account.trailMiles ??= trailMilesCard(account.profile.email, clock.now());
    return context.json(done);
  });

  membership.get('/Status', (context) =>
    context.json({ active: !!identity.memberSession(context).account.subscriber }),
  );

  return membership;
}
