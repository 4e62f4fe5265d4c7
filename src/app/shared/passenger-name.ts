import { inject } from '@angular/core';
import { meant } from '../core/meant';
import { CredentialsService } from '../core/session/credentials.service';

export interface PassengerName {
  firstName: string;
  lastName: string;
}

export function fullName({ firstName, lastName }: PassengerName): string {
  return `${firstName} ${lastName}`;
}

/**
 * Returns a function that tells whether a passenger is the signed-in member, who alone gets the tier's
 * benefits. It ignores letter case, and blanks that a phone keyboard has added.
 */
export function injectIsMember(): (passenger: PassengerName) => boolean {
  const session = inject(CredentialsService);
  return (passenger) =>
    !!session.credentials && plain(fullName(passenger)) === plain(session.credentials.full_name);
}

/** Somebody with a single name flies with it as first and last name, but has it once in the account. */
function plain(name: string): string {
  return meant
    .text(name)
    .toLowerCase()
    .replace(/^(.+) \1$/, '$1');
}
