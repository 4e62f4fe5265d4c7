import type { Context } from 'hono';
import type { Account } from './accounts.ts';
import type { Mail } from './mailbox.ts';

/**
 * Returns the origin of a request, to which the links in mails lead back. The sender of the request chooses
 * it, which is safe only because these mails are never sent. A real airline must use its own host.
 */
export function originOf(context: Context): string {
  return new URL(context.req.url).origin;
}

export function activationMail({ profile, id }: Account, origin: string, token: string): Mail {
  const link = `${origin}/activation?userId=${id}&token=${token}`;
  return {
    to: profile.email,
    subject: 'Activate your TrailMiles account',
    text: `Dear ${profile.fullName},

welcome to TrailMiles. Please open this link within three days to activate your account:

${link}

Skyvale`,
    link,
  };
}

export function resetMail({ profile, id }: Account, origin: string, token: string): Mail {
  // The token isn't escaped: the page behind the link expects its "+" to arrive as a blank.
  const link = `${origin}/reset-password/confirmation?userId=${id}&token=${token}`;
  return {
    to: profile.email,
    subject: 'Reset your password',
    text: `Dear ${profile.fullName},

please open this link within one hour to choose a new password:

${link}

If you didn't ask for it, there is nothing to do: your password stays as it is.

Skyvale`,
    link,
  };
}
