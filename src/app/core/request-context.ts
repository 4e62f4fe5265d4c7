import { HttpContext, HttpContextToken, type HttpRequest } from '@angular/common/http';

/** For requests to strangers, who mustn't see the session's token. */
export const WITHOUT_TOKEN = new HttpContextToken(() => false);
export const withoutToken = () => new HttpContext().set(WITHOUT_TOKEN, true);

/** For requests that bring their own proof, such as the token of a mailed link: no session is opened or renewed for them. */
export const WITHOUT_SESSION = new HttpContextToken(() => false);
export const withoutSession = () => new HttpContext().set(WITHOUT_SESSION, true);

/** Whether it goes without the session's token: then a refusal says nothing of the session. */
export function isForStranger({ url, context }: HttpRequest<unknown>): boolean {
  return context.get(WITHOUT_TOKEN) || /weather|partners/i.test(url);
}
