/*
 * Prints a single block of text with two tables, the accounts of the airline and the members of
 * the partner programme, through the print function of the world it gets.
 */
import type { World } from '../world.ts';
import { demoAccounts, partnerMembers } from './demo-accounts.ts';

/** Tells whoever runs the airline how to sign in. */
export function announceAccounts({ config, print }: World): void {
  const accounts = demoAccounts(config);
  // Both lists share one width, that of the longest address, so the second column lines up across
  // the two tables.
  const width = Math.max(...[...accounts, ...partnerMembers].map(({ email }) => email.length));
  const rows = (people: readonly { email: string; shows: string }[]) =>
    people.map(({ email, shows }) => `    ${email.padEnd(width)}   ${shows}`);

  print(
    [
      '',
      `  Demo accounts, all with the password ${config.loginTestPass}`,
      '',
      ...rows(accounts),
      '',
      '  HalcyraMiles members, for /public/register/withhalcyramiles',
      '',
      ...rows(partnerMembers),
      '',
    ].join('\n'),
  );
}
