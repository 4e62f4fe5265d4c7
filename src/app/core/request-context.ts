import { HttpContext, HttpContextToken, type HttpRequest } from '@angular/common/http';
import type { AuthCredentials } from './session/auth-credentials';

/** For requests to strangers, who mustn't see the session's token. */
const WITHOUT_TOKEN = new HttpContextToken(() => false);
export const withoutToken = () => new HttpContext().set(WITHOUT_TOKEN, true);

/** For requests that need nobody to be signed in, such as a mailed link with its own token: they don't wait for a session. */
export const AT_ONCE = new HttpContextToken(() => false);
export const atOnce = () => new HttpContext().set(AT_ONCE, true);

/**
 * For what is asked in the middle of a renewal: after a refusal it would wait for itself. The server of a member's company
 * refuses, and that ends no session with the airline.
 */
export const WITHOUT_RENEWAL = new HttpContextToken(() => false);
export const withoutRenewal = () => new HttpContext().set(WITHOUT_RENEWAL, true);

type Renewal = (session: AuthCredentials) => { body?: unknown; setParams?: Record<string, string> };
/** What changes about a request that goes out again in a renewed session: mostly, what it is signed with. */
export const RENEWAL = new HttpContextToken<Renewal>(() => () => ({}));
export const onceRenewed = (change: Renewal) => new HttpContext().set(RENEWAL, change);

/** Whether it goes without the session's token: then a refusal says nothing of the session. */
export function isForStranger({ url, context }: HttpRequest<unknown>): boolean {
  return context.get(WITHOUT_TOKEN) || /weather|partners/i.test(url);
}
