/*
 * Works for the member of the session: one call builds a card from the account and its miles
 * statement, the other credits the miles of a flight afterwards. A claim has to pass the checks of
 * session, customer number and booking before claimedMiles() works out its entry. Claims that went
 * through are remembered in a set that lives as long as the controller.
 */
import { Hono } from 'hono';
import {
  type MileageInfoResponse,
  mileageInfoRequestSchema,
  retroClaimSchema,
} from '../../contract/loyalty.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { withTierMiles } from '../identity/cards.ts';
import { memberCard } from '../loyalty/member-card.ts';
import { claimedMiles, nameOf } from '../loyalty/retro-claim.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** The summary of a member's card, and claims for miles that haven't arrived. */
export default function loyaltyController({ identity, reservations, miles, clock }: World): Hono {
  const loyalty = new Hono().basePath('/api/loyalty');
  const claimed = new Set<string>();

  loyalty.post('/GetMileageInfo', json(mileageInfoRequestSchema), (context) => {
    const { account } = identity.memberSession(context);
    // The member comes from the session. The id in the request just has to agree with it and isn't
    // used to find an account.
    if (context.req.valid('json').memberId !== account.id) refuse(403, 'memberId: is not the member’s', 403);
    if (!account.trailMiles) return refuse(400, 'The member has no TrailMiles card.');
    const card = memberCard(account.trailMiles, miles.statement(account, 'trailMiles'));
    return context.json({
      retrieveProfileResponse: { retrieveMemberResponse: { memberCard: card } },
    } satisfies MileageInfoResponse);
  });

  loyalty.post('/RetroClaim', json(retroClaimSchema), (context) => {
    const { account } = identity.memberSession(context);
    const claim = context.req.valid('json');
    reservations.check(claim.signature);
    if (account.customerNumber && claim.customerNumber !== account.customerNumber)
      refuse(400, 'customerNumber: is not the member’s');
    const booking = reservations.find(claim.bookingCode);
    // Worked out before anything is changed, so a claim that fails here is neither marked as
    // claimed nor credited.
    const entry = claimedMiles(account, booking, claim, clock.now().getTime());
    // Identified by name, flight and booking, since the same traveller may have two accounts.
    const flown = `${nameOf(claim)} ${entry.comment}`;
    // The test and the mark below follow each other without an await, so two requests for the same
    // flight can't both get past this line.
    if (claimed.has(flown)) refuse(400, 'The miles of this flight have been claimed already.');
    claimed.add(flown);
    miles.add(account, 'trailMiles', entry);
    // The miles count in two places, the statement above and the card's tier miles here, so these
    // two steps belong together.
    account.trailMiles = withTierMiles(account.trailMiles!, entry.miles);
    return context.json(done);
  });

  return loyalty;
}
