import type { Context } from 'hono';
import type { Account } from './accounts.ts';
import type { Mail } from './mailbox.ts';

/**
 * Mailed links lead back to wherever the asking app runs, and these mails only reach the screen of whoever runs
 * the airline. One that sends them must name its host itself: here, whoever asks chooses it.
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
  // The token goes in as it is: the page behind the link knows that its "+" arrives as a blank.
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
