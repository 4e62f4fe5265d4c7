/*
 * Lists the awards of a member's tier and lets the member buy them with miles. Both calls take the
 * member from identity.memberSession and look awards up by the tier on the trailMiles card. A
 * purchase is checked in full before the miles are taken, and the mail goes out last. Most
 * refusals here are ordinary answers built by failure, not thrown errors.
 */
import { Hono } from 'hono';
import { awardListSchema, awardPurchaseSchema } from '../../contract/loyalty.ts';
import { refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { asRedeemable, awardsFor } from '../loyalty/awards.ts';
import { awardMail } from '../loyalty/mails.ts';
import type { World } from '../world.ts';
import { failure, success } from './shared/loyalty-answers.ts';

const notEnoughMiles = '9005';

/** What TrailMiles members can have for their miles. */
export default function awardsController({ identity, miles, mailbox, clock }: World): Hono {
  const awards = new Hono().basePath('/api/orvane');

  awards.post('/AwardRedeemList', json(awardListSchema), (context) => {
    const { trailMiles } = identity.memberSession(context).account;
    const { tier } = context.req.valid('json');
    if (tier !== trailMiles?.tierId) refuse(400, `tier: "${tier}" is not the member's`);
    return context.json(success(awardsFor(tier).map(asRedeemable)));
  });

  awards.post('/BuyRedeem', json(awardPurchaseSchema), (context) => {
    const { account } = identity.memberSession(context);
    const { AwardCode, Quantity } = context.req.valid('json');
    const award = awardsFor(account.trailMiles?.tierId ?? '').find(
      ({ awardcode }) => awardcode === AwardCode,
    );
    // An award without a fixed price, or with a price of zero, is treated like one that doesn't
    // exist.
    if (!account.trailMiles || !award?.fixprice)
      return context.json(failure(`There is no award ${AwardCode} for this member.`));
    if (award.hasEnded) return context.json(failure('This award is no longer given out.'));
    // Three awards at 5,000 miles cost 15,000. A member with exactly 15,000 left can buy them, one
    // with 14,999 can't.
    const price = award.fixprice * Quantity;
    if (price > miles.left(account, 'trailMiles'))
      return context.json(failure('The member has not enough miles.', notEnoughMiles));

    const at = clock.now().getTime();
    // Nothing is awaited between the check of the balance and this entry, so no other request can
    // spend the miles in between. The amount is negative because the entry lowers the balance.
    miles.add(account, 'trailMiles', {
      at,
      kind: 'REDEMPTION',
      comment: `${award.description}, ${award.partnername}`,
      miles: -price,
    });
    mailbox.send(awardMail(account, award, `${AwardCode} ${at}`, originOf(context)));
    return context.json(success([]));
  });

  return awards;
}
