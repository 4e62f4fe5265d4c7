/*
 * Reports successful and failed sign-ins to analytics, each as one phone event plus attributes of
 * the user. Both functions only send data and return nothing, so the sign-in doesn't depend on
 * them.
 */
import type { HttpErrorResponse } from '@angular/common/http';
import type { Analytics } from '../../core/analytics/analytics.service';
import { getNow, getNowDate } from '../../core/dates/calendar';
import { errorBody } from '../../core/http/api-error-body';
import type { AuthCredentials } from '../../core/session/auth-credentials';

export function trackSignIn(analytics: Analytics, session: AuthCredentials): void {
  const { username, full_name, customer_number } = session;
  const now = getNowDate();
  analytics.trackOnPhone('User Signin', {
    status: true,
    msg: '',
    userId: username,
    lastLogin: now.getTime(),
  });

  // An empty or missing name gives an empty list, for which at() returns undefined, and the loop
  // below then skips both names. A single word is first and last name at once.
  const names = full_name ? full_name.split(' ') : [];
  const attributes = {
    USER_ATTRIBUTE_UNIQUE_ID: username,
    USER_ATTRIBUTE_USER_EMAIL: username,
    USER_ATTRIBUTE_USER_FIRST_NAME: names.at(0),
    USER_ATTRIBUTE_USER_LAST_NAME: names.at(-1),
    'Lumora User ID': customer_number,
    'Login Failed': false,
    'Last Login': now,
    'Login Time': now,
  };
  for (const [name, value] of Object.entries(attributes))
    if (value !== undefined) analytics.setUserAttribute(name, value);
}

export function trackFailedSignIn(analytics: Analytics, failure: HttpErrorResponse, username: string): void {
  // Nobody is signed in, so the id is made from the current time instead of the username.
  analytics.setUserAttribute('USER_ATTRIBUTE_UNIQUE_ID', `UserB2C_${getNow()}`);
  analytics.trackOnPhone('Signin Failed', {
    status: false,
    msg: errorBody(failure).error_description,
    userId: username,
    lastLogin: getNowDate().getTime(),
  });
}
