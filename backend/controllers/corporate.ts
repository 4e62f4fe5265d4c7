/*
 * Looks up the corporate data of an account by email, for a caller that sends the token set in the
 * configuration.
 */
import { Hono } from 'hono';
import { type CorporateFamilyMember, corporateLookupSchema } from '../../contract/corporate.ts';
import { refuse } from '../frame/refusal.ts';
import { query } from '../frame/validate.ts';
import type { World } from '../world.ts';

/** The server of corporate members. It checks a token of its own, not the session's. */
export default function corporateController({ config, identity }: World): Hono {
  const corporate = new Hono().basePath('/corporate');
  corporate.get('/Restful/GetDetilFamilyMemberByEmail', query(corporateLookupSchema), (context) => {
    const { email, token } = context.req.valid('query');
    // Compared before the lookup, so a wrong token gives 403 whether or not the email is known.
    if (token !== config.corpLookupToken) refuse(403, 'token: is wrong', 403);
    // An unknown email and an account without corporate data look the same to the caller: empty
    // items.
    const items = identity.accounts.find(email)?.corporate ?? {};
    return context.json({ items } satisfies CorporateFamilyMember);
  });
  return corporate;
}
