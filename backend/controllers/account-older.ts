/*
 * Serves the account calls under /api/account: signing up, confirming an address, resetting a
 * password, and a member's own profile and picture. Where a call has a schema, its input is
 * checked before the handler runs, and the handler passes the work on to identity or to the shared
 * account calls. Calls for a member's own data start from identity.memberSession and read or
 * change the account it returns. A picture that PostUserProfile stores there is what
 * GetUserProfile reads.
 */
import { Hono } from 'hono';
import {
  accountQuerySchema,
  confirmEmailSchema,
  findByIdQuerySchema,
  type ProfilePictureAnswer,
  profilePictureSchema,
  resetConfirmationSchema,
  resetLinkSchema,
  signupFormSchema,
  type SignupResult,
} from '../../contract/account.ts';
import { Refusal, refuse } from '../frame/refusal.ts';
import { form, json, jsonText, query } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { result } from '../identity/results.ts';
import type { World } from '../world.ts';
import { activate, confirmReset, refuseAccount, sendResetLink, signUp } from './shared/account-calls.ts';

/** The first bytes of these files. Their content type doesn't help: the app calls every picture a PNG. */
const pngOrJpeg = /^(89504e47|ffd8ff)/;

/** The first generation of the account calls, still open to apps that use them. */
export default function olderAccountController(world: World): Hono {
  const { identity } = world;
  const account = new Hono().basePath('/api/account');

  account.post('/signup', form(signupFormSchema), (context) =>
    context.json(signUp(world, context.req.valid('form'), context)),
  );

  account.put('/ConfirmEmail', query(confirmEmailSchema), jsonText(confirmEmailSchema), (context) =>
    context.json(activate(world, context.req.valid('json'))),
  );

  // Here success means that the address is free.
  account.get('/CheckExistingEmailMember', query(accountQuerySchema), (context) => {
    const { accountCode } = identity.desk.check(context.req.valid('query').email);
    // Every code except accountNotFound ends in the same refusal, so the caller can't tell from it
    // what state the account is in.
    if (accountCode !== result.accountNotFound)
      refuseAccount(result.accountExists, 'The address has an account.');
    return context.json({ code: accountCode } satisfies SignupResult);
  });

  account.get('/SendEmailActiveMember', query(accountQuerySchema), (context) => {
    const { email } = context.req.valid('query');
    return context.json({
      code: identity.desk.resendActivation(email, originOf(context)),
    } satisfies SignupResult);
  });

  account.post('/ForgotPassword', form(resetLinkSchema), (context) => {
    sendResetLink(world, context.req.valid('form').Email, context);
    return context.json({ value: 'SUCCESS' });
  });

  account.post('/ResetPasswordByEmail', json(resetConfirmationSchema), (context) => {
    confirmReset(world, context.req.valid('json'));
    return context.json({ value: 'SUCCESS' });
  });

  account.get('/FindById', query(findByIdQuerySchema), (context) => {
    const { id, profile } = identity.memberSession(context).account;
    // A call without userId gets the member's own id, so the comparison below passes.
    const { userId = id } = context.req.valid('query');
    if (userId !== id) refuse(403, 'A member can read the own account only.', 403);
    return context.json(profile);
  });

  account.get('/GetUserProfile', (context) => {
    // A member without a picture still gets a normal answer, with an empty img, and the code tells
    // the two cases apart.
    const img = identity.memberSession(context).account.picture ?? '';
    return context.json({ code: img ? 200 : 90001, img } satisfies ProfilePictureAnswer);
  });

  account.post('/PostUserProfile', form(profilePictureSchema, refusePicture), async (context) => {
    const member = identity.memberSession(context).account;
    const bytes = Buffer.from(await context.req.valid('form').Image.arrayBuffer());
    // Four bytes make eight hex digits: a PNG must match all of them, a JPEG only the first six. A
    // shorter file gives fewer digits and is refused, unless it is just the three bytes ffd8ff.
    if (!pngOrJpeg.test(bytes.toString('hex', 0, 4))) refusePicture('The picture must be a PNG or a JPEG.');
    member.picture = bytes.toString('base64');
    return context.json({ value: 'SUCCESS' });
  });

  return account;
}

/**
 * Throws instead of returning, so PostUserProfile stores nothing after a failed check. The form
 * validator gets this function too, which keeps the error body the same for both.
 */
function refusePicture(error: string): never {
  throw new Refusal(400, { error });
}
