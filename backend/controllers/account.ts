/*
 * Registers members, activates their accounts, changes and resets passwords, and returns a
 * member's data, under /api/v2.0/account. Where a handler reads a source name, it checks it before
 * doing any work. A failed check throws, so the lines after it can rely on it. Calls about the
 * member who is logged in take the account from identity.memberSession: /loyalty/sync may put a
 * card on it, and the profile calls return such a card with the miles that are left.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  activationSchema,
  changePasswordSchema,
  type HalcyraMilesMembership,
  loyaltySignupSchema,
  loyaltySyncSchema,
  type ProfileAnswer,
  resendActivationSchema,
  resetConfirmationSchema,
  resetLinkSchema,
  type SignupResult,
  simpleSignupSchema,
  type TrailMilesMembership,
} from '../../contract/account.ts';
import { refuse } from '../frame/refusal.ts';
import { json, jsonText, query } from '../frame/validate.ts';
import { isSource } from '../identity/app-credentials.ts';
import { originOf } from '../identity/mails.ts';
import { passengerOf } from '../identity/profile.ts';
import { type Result, result } from '../identity/results.ts';
import { passwordFault } from '../identity/secrets.ts';
import type { World } from '../world.ts';
import { activate, confirmReset, refuseAccount, sendResetLink, signUp } from './shared/account-calls.ts';
import { done } from './shared/done.ts';

/** The profile calls, and the programme whose card each of them returns. */
const profileCalls = { '/profile/all': 'halcyraMiles', '/profileorvane/all': 'trailMiles' } as const;

/** Registration, passwords and the member's own data. */
export default function accountController(world: World): Hono {
  const { config, identity, miles } = world;
  const account = new Hono().basePath('/api/v2.0/account');

  account.get('/check-email/:email/', (context) =>
    context.json(identity.desk.check(context.req.param('email'))),
  );

  account.post('/signup-simple', json(simpleSignupSchema), (context) => {
    const form = context.req.valid('json');
    // Must come before signUp, so that an unknown source leaves no account behind.
    checkSource(form.Source);
    return context.json(signUp(world, form, context));
  });

  account.post('/signup-loyalty', json(loyaltySignupSchema), (context) => {
    const { email, password, Source } = context.req.valid('json');
    checkSource(Source);
    const code = identity.desk.registerPartner(email, password, originOf(context));
    // A code without a text of its own in partnerRefusals is still refused, with the general
    // message.
    if (code !== result.created) refuseAccount(code, partnerRefusals[code] ?? 'Registration failed.');
    return context.json({ code } satisfies SignupResult);
  });

  account.put('/resend-activation/:email/:source', jsonText(resendActivationSchema), (context) => {
    const { email, source } = context.req.valid('json');
    // The parameter names in the path must stay equal to the keys of this object, because
    // checkSame looks each value up by its name.
    checkSame(context.req.param(), { email, source });
    checkSource(source);
    return context.json({
      code: identity.desk.resendActivation(email, originOf(context)),
    } satisfies SignupResult);
  });

  account.put('/activate-email', query(activationSchema), jsonText(activationSchema), (context) => {
    const link = context.req.valid('json');
    checkSame(context.req.valid('query'), link);
    return context.json(activate(world, link));
  });

  account.post('/reset-password', json(resetLinkSchema), (context) => {
    const { Email, Source } = context.req.valid('json');
    checkSource(Source);
    sendResetLink(world, Email, context);
    return context.json(done);
  });

  account.post('/reset-password/confirmation', json(resetConfirmationSchema), (context) => {
    confirmReset(world, context.req.valid('json'));
    return context.json(done);
  });

  account.post('/change-password', json(changePasswordSchema), (context) => {
    const session = identity.memberSession(context);
    const form = context.req.valid('json');
    // These two messages are keys of texts that the app has in each language.
    if (passwordFault(form.newPassword, form.confirmPassword))
      refuseAccount(result.changeRefused, 'err.account.reset.changePass.failed');
    // Runs only once the new password has passed passwordFault. A call with a bad new password and
    // a wrong old one is therefore answered with changeRefused, not oldPasswordWrong.
    if (!identity.desk.changePassword(session, form))
      refuseAccount(result.oldPasswordWrong, 'err.account.reset.changePass.notSame');
    return context.json(done);
  });

  // Registers one handler for each path. The programme is also the name of the account's field
  // that holds the card, so /profileorvane/all reads account.trailMiles.
  for (const [path, programme] of Object.entries(profileCalls))
    account.get(path, (context) => {
      const { account } = identity.memberSession(context);
      const { profile, [programme]: card } = account;
      // The miles left are worked out for each call and replace any awardMiles on the card, which
      // is why they come after the spread. Without a card loyalty is undefined, and JSON leaves it
      // out.
      const loyalty = card && { ...card, awardMiles: miles.left(account, programme) };
      return context.json({ profile, loyalty } satisfies ProfileAnswer<
        HalcyraMilesMembership | TrailMilesMembership
      >);
    });

  account.post('/loyalty/sync', json(loyaltySyncSchema), (context) => {
    checkSource(context.req.valid('json').source);
    const member = identity.memberSession(context).account;
    // A card that is there already is kept, and halcyraMember isn't even asked. If it finds no
    // member, the field stays undefined.
    member.halcyraMiles ??= identity.halcyraMember(context)?.card;
    // A card of either programme is enough: a member with only a trailMiles card gets a success,
    // though nothing was added.
    if (!member.halcyraMiles && !member.trailMiles)
      refuseAccount(result.syncFailed, 'No programme has a member with this email address.');
    return context.json(done);
  });

  // The body must be an empty object, since a strict schema refuses any key.
  account.post('/passenger', json(z.strictObject({})), (context) =>
    context.json(passengerOf(identity.memberSession(context).account)),
  );

  // Returns nothing when the source is known. Otherwise it throws, so callers need no branch of
  // their own.
  function checkSource(name: string): void {
    if (!isSource(config, name)) refuseAccount(result.unknownSource, `Unknown source "${name}".`);
  }

  return account;
}

/**
 * Texts for the codes of registerPartner that have a known reason. The map is partial, so its
 * reader needs a fallback.
 */
const partnerRefusals: Partial<Record<Result, string>> = {
  [result.partnerMemberNotFound]: 'No HalcyraMiles member has this email address.',
  [result.partnerPasswordWrong]: 'The HalcyraMiles password is wrong.',
  [result.partnerMemberInactive]: 'The HalcyraMiles account is not activated.',
  [result.partnerEmailRegistered]: 'This email address has an account already. Please log in.',
};

/** Checks that a call sends the same values in its address and in its body. */
function checkSame(address: Record<string, string>, body: Record<string, string>): void {
  // Goes through the body's names only, so an extra name in the address is ignored, while one that
  // the address lacks counts as different. The comparison is exact, including upper and lower
  // case.
  for (const [name, value] of Object.entries(body))
    if (address[name] !== value) refuse(400, `${name}: differs between address and body`);
}
