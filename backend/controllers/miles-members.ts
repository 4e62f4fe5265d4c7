/*
 * Serves the cards and personal data of two programmes that are reached in different ways. Cards
 * hang on the account in the session, under the property named by `programmes`, whereas the
 * `halcyraMiles` person and password come from `identity.halcyraMember`. Changes are written
 * straight into that member object. A missing card leads to a normal answer, an empty list or
 * `noCard`, except for the picture, which is refused with 404.
 */
import { Hono } from 'hono';
import {
  enrollmentUpdateSchema,
  loyaltyApiRequestSchema,
  lumoraPasswordSchema,
  type MilesCard,
} from '../../contract/loyalty.ts';
import { refuse } from '../frame/refusal.ts';
import { check, json } from '../frame/validate.ts';
import { cardPicture } from '../identity/card-picture.ts';
import { hashPassword, isPassword } from '../identity/secrets.ts';
import type { World } from '../world.ts';
import { failure, success } from './shared/loyalty-answers.ts';

/**
 * `as const` keeps the values as literal types, so that they can index an account below.
 */
const programmes = { '/api/orvane': 'trailMiles', '/api/lumora': 'halcyraMiles' } as const;

const noCard = failure('You have no card of this programme.');

/** A member's card and personal data in the frequent-flyer programmes. */
export default function milesMembersController({ identity }: World): Hono {
  const members = new Hono();

  for (const [path, programme] of Object.entries(programmes)) {
    members.post(`${path}/GenerateCard`, async (context) => {
      const { account } = identity.memberSession(context);
      if (await context.req.text()) refuse(400, 'body: must be empty');
      const picture = (await cardPicture(account, programme)) ?? refuse(404, 'The member has no card', 404);
      return context.body(picture, 200, { 'Content-Type': 'image/png' });
    });

    members.post(`${path}/cardinfo`, json(loyaltyApiRequestSchema), (context) => {
      const card = identity.memberSession(context).account[programme];
      const cards = card ? [{ cardnumber: card.cardNumber, status: 'ACTIVE' }] : [];
      return context.json(success<MilesCard>(cards));
    });
  }

  members.post('/api/orvane/memberretrieve', json(loyaltyApiRequestSchema), (context) => {
    const { profile, trailMiles } = identity.memberSession(context).account;
    const { email, title, firstName, lastName } = profile;
    // Without a card, `trailMiles` is undefined and so is `member`, which becomes an empty list in
    // the answer.
    const member = trailMiles && { memberid: trailMiles.cardNumber, email, title, firstName, lastName };
    return context.json(success(member ? [member] : []));
  });

  members.post('/api/lumora/memberretrieve', json(loyaltyApiRequestSchema), (context) => {
    const member = identity.halcyraMember(context);
    return context.json(success(member ? [{ memberid: member.card.cardNumber, ...member.person }] : []));
  });

  members.post('/api/lumora/enrollmentupdate', json(loyaltyApiRequestSchema), (context) => {
    const member = identity.halcyraMember(context);
    const change = check(enrollmentUpdateSchema, context.req.valid('json').parameter.data);
    if (!member) return context.json(noCard);
    // Overwrites the fields that the form contains; the others keep their values.
    Object.assign(member.person, change);
    return context.json(success([]));
  });

  members.post('/api/lumora/changepassword', json(loyaltyApiRequestSchema), (context) => {
    const member = identity.halcyraMember(context);
    const form = check(lumoraPasswordSchema, context.req.valid('json').parameter.data);
    // Without a member the left side is undefined, which can't equal a `memberid`, so this one
    // test covers both a missing card and a number that isn't the member's own. Past it, `member`
    // is known to exist.
    if (member?.card.cardNumber !== form.memberid) return context.json(noCard);
    if (!isPassword(form.currentpassword, member.password))
      return context.json(failure('The current password is wrong.'));
    member.password = hashPassword(form.newpassword);
    return context.json(success([]));
  });

  return members;
}
