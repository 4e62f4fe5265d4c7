/*
 * Carries out sign-up, activation and password reset on behalf of the controllers. Each function
 * checks what it can itself, hands the work to the identity desk and turns an unwelcome outcome
 * into a thrown `Refusal`, so a normal return means success. The shape of a refusal differs from
 * call to call, and a caller must not level them out.
 */
import type { Context } from 'hono';
import { z } from 'zod';
import type {
  ActivationRequest,
  ResetConfirmationRequest,
  SignupResult,
  SimpleSignupRequest,
} from '../../../contract/account.ts';
import { Refusal } from '../../frame/refusal.ts';
import { originOf } from '../../identity/mails.ts';
import { result, type Result } from '../../identity/results.ts';
import { passwordFault } from '../../identity/secrets.ts';
import type { World } from '../../world.ts';

// What both generations of the account calls have in common.

export function signUp({ identity }: World, form: SimpleSignupRequest, context: Context): SignupResult {
  // The address is judged before the passwords, so a form with faults in both hears only of the
  // address.
  const fault = z.email().safeParse(form.email.trim()).success
    ? passwordFault(form.password, form.ConfirmPassword)
    : 'The email address is not valid.';
  if (fault) throw new Refusal(400, { message: fault });
  const code = identity.desk.register(form, originOf(context));
  // The app looks for a result code only in refusals with this status.
  if (code !== result.created)
    throw new Refusal(500, { code: Number(code), detail: [`${form.email} is taken.`] });
  return { code };
}

export function activate({ identity }: World, { userId, token }: ActivationRequest): SignupResult {
  const code = identity.desk.activate(userId, token);
  // `refuseAccount` throws, so the return below is reached only with the code for an activated
  // account.
  if (code !== result.activated) refuseAccount(code, 'The account could not be activated.');
  return { code };
}

export function sendResetLink({ identity }: World, email: string, context: Context): void {
  if (identity.desk.sendResetLink(email, originOf(context))) return;
  // The account is looked up only after the desk has declined. Both reasons share one code, and
  // just the message tells them apart.
  const reason = identity.accounts.find(email) ? 'The account is not active.' : 'SYS_USER_NOT_FOUND';
  refuseAccount(result.resetNoActiveAccount, reason);
}

export function confirmReset({ identity }: World, form: ResetConfirmationRequest): void {
  // Checked before the desk is asked, so a badly chosen password doesn't reach the reset. The
  // fault sits under `modelState` here, unlike in `signUp`.
  const fault = passwordFault(form.Password, form.ConfirmPassword);
  if (fault) throw new Refusal(400, { modelState: { message: fault } });
  if (!identity.desk.resetPassword(form))
    refuseAccount(result.resetRefused, 'The link is wrong, used or too old.');
}

/** Refuses an account call. Some screens know the code, others show the message. */
export function refuseAccount(errorCode: Result, errorMessage: string): never {
  throw new Refusal(400, { errorCode, errorMessage, statusMessage: errorMessage });
}
