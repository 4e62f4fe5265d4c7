import { inject } from '@angular/core';
import { CredentialsService } from '../../../core/session/credentials.service';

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
