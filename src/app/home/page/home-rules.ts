import { type AuthCredentials, ownOrganisation } from '../../core/session/auth-credentials';
import { isWebPage } from '../../platform/web-page';

/** Whether a member enrolled elsewhere can join the airline's programme. False if that isn't known. */
export function canActivate(
  member: Partial<Pick<AuthCredentials, 'enroll_source' | 'is_my_skyvale'>>,
): boolean {
  const source = member.enroll_source?.trim().toUpperCase();
  return !!source && source !== ownOrganisation && member.is_my_skyvale?.trim().toLowerCase() === 'false';
}

/** Whether a scanned text holds a web address and may be opened whole. */
export function isUrl(text: string): boolean {
  return /https?:\/\/\S/.test(text) && isWebPage(text);
}
