import type { MemberProfile } from 'contract/account';

/** The member's profile as the app stores and reads it: each name of the answer with a capital first letter. */
export type UserProfile = { [Name in keyof MemberProfile as Capitalize<Name>]: MemberProfile[Name] };

export function mapUserDetailResponse(profile: MemberProfile): UserProfile {
  return Object.fromEntries(
    Object.entries(profile).map(([name, value]) => [name.charAt(0).toUpperCase() + name.slice(1), value]),
  ) as unknown as UserProfile;
}
