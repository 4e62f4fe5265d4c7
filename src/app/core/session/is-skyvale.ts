import { type AuthCredentials, ownOrganisation } from './auth-credentials';

/** Whether a member joined the airline itself, not the parent group or a partner. */
export function isSkyvale(member?: Partial<AuthCredentials>): boolean {
  const claim = (value: string | undefined) => value?.trim().toUpperCase();
  return claim(member?.is_my_skyvale) === 'TRUE' || claim(member?.enroll_source) === ownOrganisation;
}
