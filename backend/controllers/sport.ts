/*
 * Serves the sports community: open lists of its offers, and calls that log in, register, and
 * start, extend or show memberships. The lists come from fixed tables, while everything about a
 * person goes through `community`. Calls tied to a person compare the email or id in the request
 * with the signed-in member, and some also check the signature of a reservation session first.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import {
  extendMembershipSchema,
  pendingMembershipSchema,
  setMembershipSchema,
  type SportList,
  sportLoginSchema,
  type SportLoginResponse,
  sportRegistrationSchema,
  type SportRegistrationResponse,
  type SportUserDetails,
} from '../../contract/sport.ts';
import { refuse } from '../frame/refusal.ts';
import { newToken } from '../frame/tokens.ts';
import { json, query } from '../frame/validate.ts';
import type { Account } from '../identity/accounts.ts';
import { events, posts, programme, sports } from '../sport/programme.ts';
import type { World } from '../world.ts';

/**
 * Query values arrive as text, so the id is coerced: "12" becomes 12, while "1.5" or "abc" fails
 * the validation.
 */
const idSchema = z.strictObject({ id: z.coerce.number().int() });

/** ValeSport, the sports community. Guests can see its offers, too. */
export default function sportController({ config, identity, reservations, community }: World): Hono {
  const sport = new Hono().basePath('/api/pacely');
  // Copies the table into a new array, because the tables are read-only and the answer's type
  // wants a plain one.
  const list = <Entry>(results: readonly Entry[]): SportList<Entry> => ({ results: [...results] });

  sport.get('/GetMembershipList', (context) => context.json(list([programme])));
  sport.get('/GetEventList', (context) => context.json(list(events)));
  sport.get('/GetFeedList', (context) => context.json(list(posts)));
  sport.get('/GetMembershipCategoryList', query(idSchema), (context) =>
    context.json(list(context.req.valid('query').id === programme.id ? sports : [])),
  );

  sport.post('/LoginPacely', json(sportLoginSchema), (context) => {
    const { username, password } = context.req.valid('json');
    // The username has to be the email of the member who is signed in; `refuse` ends the request,
    // so `member` is defined below.
    const member =
      memberOf(context, username) ?? refuse(400, 'The community knows a member by their own session.');
    checkPassword(password);
    // A member who hasn't registered with the community has no details. The login then still
    // succeeds, but answers with an empty object instead of a token.
    const user_details = community.detailsOf(member);
    return context.json(
      (user_details ? { token: newToken(), user_details } : {}) satisfies SportLoginResponse,
    );
  });

  sport.post('/Registration', json(sportRegistrationSchema), (context) => {
    const form = context.req.valid('json');
    // Registration takes the account from the session and not from the form, so the new entry
    // belongs to whoever is signed in.
    const { account } = identity.memberSession(context);
    // Both fields must match the configured password, which also makes them equal to each other.
    checkPassword(form.password1);
    checkPassword(form.password2);
    return context.json({ pk: community.register(account, form) } satisfies SportRegistrationResponse);
  });

  sport.post('/SetMembership', json(setMembershipSchema), (context) => {
    const { signature, membership, membership_category, user } = context.req.valid('json');
    // Runs before the community is touched, so a signature that fails the check changes no
    // membership.
    reservations.check(signature);
    return context.json(community.join(user, membership, membership_category));
  });

  sport.post('/ExtendMembership', json(extendMembershipSchema), (context) => {
    const { signature, MembershipId, IdUser } = context.req.valid('json');
    reservations.check(signature);
    return context.json(community.renew(IdUser, MembershipId));
  });

  sport.post('/ListPnrPacely', json(pendingMembershipSchema), (context) => {
    const { email, signature } = context.req.valid('json');
    reservations.check(signature);
    const member =
      memberOf(context, email) ?? refuse(400, 'A member can ask only for their own memberships.');
    // The community's system pads codes to eight characters.
    return context.json(community.pending(member).map((code) => ` ${code} `));
  });

  sport.get('/GetUserById', query(idSchema), (context) =>
    context.json(detailsOf(context, context.req.valid('query').id)),
  );
  sport.get('/GetStatusMemberShip', query(idSchema), (context) =>
    context.json({
      is_active: detailsOf(context, context.req.valid('query').id).memberships[0]?.is_active ?? 0,
    }),
  );

  /** Returns the member who is signed in, if `email` is theirs. */
  function memberOf(context: Context, email: string): Account | undefined {
    // Without a signed-in member the left side is undefined and equals no email, so guests get
    // undefined as well. Case is ignored: "Ann@x" and "ann@x" are the same member.
    const member = identity.member(context);
    return member?.profile.email.toLowerCase() === email.toLowerCase() ? member : undefined;
  }

  function detailsOf(context: Context, id: number): SportUserDetails {
    const details = community.detailsOf(identity.memberSession(context).account);
    // A member without details fails the comparison too, so an unregistered member and a foreign
    // id get the same refusal.
    return details?.pk === id ? details : refuse(400, 'A member can ask only for themselves.');
  }

  function checkPassword(password: string): void {
    if (password !== config.pacelyPwd) refuse(400, 'The password is wrong.');
  }

  return sport;
}
