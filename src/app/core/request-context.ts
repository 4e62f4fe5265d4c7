import { HttpContext, HttpContextToken, type HttpRequest } from '@angular/common/http';
import type { AuthCredentials } from './session/auth-credentials';

/**
 * For requests without the session's token: to third parties, which must not see it, and for mailed links, whose
 * own token is enough. Their refusal says nothing about the session.
 */
const WITHOUT_TOKEN = new HttpContextToken(() => false);
export const withoutToken = () => new HttpContext().set(WITHOUT_TOKEN, true);

/** For requests that need no session, such as the look-up of a booking by its code: they don't wait for one. */
export const SKIP_SESSION_WAIT = new HttpContextToken(() => false);
export const skipSessionWait = () => new HttpContext().set(SKIP_SESSION_WAIT, true);

/**
 * For requests whose refusal doesn't end the session with the airline: those to the server of a member's company,
 * which are made during a renewal and would wait for it, and those that only give an earlier purchase up.
 */
export const WITHOUT_RENEWAL = new HttpContextToken(() => false);
export const withoutRenewal = () => new HttpContext().set(WITHOUT_RENEWAL, true);

type Renewal = (session: AuthCredentials) => { body?: unknown; setParams?: Record<string, string> };
/** Changes a request that is repeated in a renewed session, mostly its signature. */
export const RENEWAL = new HttpContextToken<Renewal>(() => () => ({}));
export const onceRenewed = (change: Renewal) => new HttpContext().set(RENEWAL, change);

export function isWithoutToken({ url, context }: HttpRequest<unknown>): boolean {
  return context.get(WITHOUT_TOKEN) || /weather|partners/i.test(url);
}
