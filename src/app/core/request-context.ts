import { HttpContext, HttpContextToken } from '@angular/common/http';

/** For requests to strangers, who mustn't see the session's token. */
export const WITHOUT_TOKEN = new HttpContextToken(() => false);
export const withoutToken = () => new HttpContext().set(WITHOUT_TOKEN, true);

/** For requests that bring their own proof, such as the token of a mailed link: no session is opened or renewed for them. */
export const WITHOUT_SESSION = new HttpContextToken(() => false);
export const withoutSession = () => new HttpContext().set(WITHOUT_SESSION, true);
