/*
 * Compares account names with passenger names through `injectIsMember`, one pair per row.
 */
import { TestBed } from '@angular/core/testing';
import type { AuthCredentials } from '../core/session/auth-credentials';
import { CredentialsService } from '../core/session/credentials.service';
import { injectIsMember } from './passenger-name';

// A doubled name is folded on both sides: "Ni Luh Ni Luh" becomes "ni luh", like the account's. A
// middle name isn't ignored.
it.each([
  ['Ana Putri ', 'ANA', 'putri', true],
  ['Ana Putri', 'Ana ', 'Putri', true],
  ['Ana Putri', 'Ana Maria', 'Putri', false],
  ['Suharto', 'Suharto', 'SUHARTO', true],
  ['Suharto Suharto', 'Suharto', 'Suharto', true],
  ['Suharto', 'Suharto', 'Wijaya', false],
  ['Ni Luh', 'Ni Luh', 'Ni Luh', true],
])(
  'For the member "%s", the passenger %s %s is the member: %s',
  (full_name, firstName, lastName, isMember) => {
    TestBed.inject(CredentialsService).setCredentials({ full_name } as AuthCredentials);
    // Only the outer function injects, so the one it returns can be called anywhere.
    const isTheMember = TestBed.runInInjectionContext(injectIsMember);
    expect(isTheMember({ firstName, lastName })).toBe(isMember);
  },
);
