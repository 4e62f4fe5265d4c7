import { inject } from '@angular/core';
import { CredentialsService } from '../../../core/session/credentials.service';
import { isNamed, type PassengerName } from '../../../shared/passenger-name';

/** Tells whether a passenger is the member who is signed in: the one whom the tier's benefits are for. */
export function injectIsMember(): (passenger: PassengerName) => boolean {
  const session = inject(CredentialsService);
  return (passenger) => !!session.credentials && isNamed(passenger, session.credentials.full_name);
}

/** The booking session of the guest where there is one, else the member's. */
export function injectGuestFirstSignature(): () => string {
  const session = inject(CredentialsService);
  return () => session.guestFirstCredentials?.navitaire_token ?? '';
}

/** The member's booking session, for the pages that only members reach. */
export function injectMemberSignature(): () => string {
  const session = inject(CredentialsService);
  return () => session.credentials?.navitaire_token ?? '';
}
