import { inject } from '@angular/core';
import { CredentialsService } from '../core/session/credentials.service';

export interface PassengerName {
  firstName: string;
  lastName: string;
}

export function fullName({ firstName, lastName }: PassengerName): string {
  return `${firstName} ${lastName}`;
}

/**
 * Tells whether a passenger is the member who is signed in: the one whom the tier's benefits are for. Capitals, and
 * spaces around the name, make no difference.
 */
export function injectIsMember(): (passenger: PassengerName) => boolean {
  const session = inject(CredentialsService);
  const plain = (name: string) => name.trim().toLowerCase();
  return (passenger) =>
    !!session.credentials && plain(fullName(passenger)) === plain(session.credentials.full_name);
}
