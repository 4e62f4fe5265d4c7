import type { SportRegistrationRequest } from 'contract/sport';
import { dateTostring } from '../../core/dates/calendar';
import { meant } from '../../core/meant';
import type { AuthCredentials } from '../../core/session/auth-credentials';
import type { UserProfile } from '../../core/session/user-profile';

type Names = Pick<UserProfile, 'FirstName' | 'LastName'>;

/** The form's values. */
export interface SportRegistration {
  /** The whole name. */
  firstName: string;
  /** "1" for women. */
  gender: '0' | '1';
  /** The name of the chosen sport. */
  hobby: string;
  email: string;
  countryCode: string;
  phoneNumber: string;
  /** "YYYY-MM-DD" */
  dateOfBirth: string;
}

export function prefilled(
  credentials: AuthCredentials | undefined,
  profile: UserProfile | undefined,
): SportRegistration {
  return {
    firstName: credentials?.full_name ?? '',
    gender: profile?.Gender === 'F' ? '1' : '0',
    hobby: '',
    email: credentials?.email ?? '',
    countryCode: 'ID',
    phoneNumber: meant.number(profile?.PhoneNumber ?? ''),
    dateOfBirth: profile?.Dob ? dateTostring(profile.Dob) : '',
  };
}

/** Splits a whole name: its last word is the last name. A single name is both, as for a flight. */
export function namesIn(wholeName: string): Names {
  const words = wholeName.trim().split(/\s+/);
  const LastName = words.pop()!;
  return { FirstName: words.join(' ') || LastName, LastName };
}

export function getRegisterParams(
  { email, phoneNumber, dateOfBirth, gender }: SportRegistration,
  { FirstName, LastName }: Names,
  password: string,
): SportRegistrationRequest {
  return {
    email,
    organization: 2,
    first_name: FirstName,
    middle_name: 'middle',
    last_name: LastName,
    referral_code: '681vglq',
    phone_number: phoneNumber,
    date_of_birth: dateOfBirth,
    gender,
    password1: password,
    password2: password,
  };
}
