/*
 * Builds the mail that brings a member the code of an award, with the award's terms as separate
 * paragraphs; sending it is left to the caller.
 */
import { Random } from '../frame/random.ts';
import type { Account } from '../identity/accounts.ts';
import type { Mail } from '../identity/mailbox.ts';
import type { Award } from './awards.ts';

/** The mail with the code for the partner. `seed` makes the code unique. */
export function awardMail({ profile }: Account, award: Award, seed: string, origin: string): Mail {
  // Stands in the text and again as a field, so code can use it without searching the text.
  const link = `${origin}/members/account/transaction-history`;
  return {
    to: profile.email,
    subject: `Your award: ${award.description}`,
    text: [
      `Dear ${profile.fullName},`,
      `enjoy your award from ${award.partnername}. Its code is ${new Random(seed).code(10)}.`,
      ...award.terms,
      link,
      'Skyvale',
    ].join('\n\n'),
    link,
  };
}
