import type { MemberProfile, PassengerAutofill, ProfileUpdateRequest } from '../../contract/account.ts';
import type { PassengerInfo } from '../../contract/passengers.ts';
import type { Account } from './accounts.ts';
import { countries, titles } from './reference-lists.ts';
import { findCity } from './regions.ts';

/** The personal data that somebody gives when joining. */
export interface Person {
  email: string;
  title: string;
  firstName: string;
  /** The same as the first name for somebody with one name, as airlines write it. */
  lastName: string;
  gender: 'M' | 'F';
  dob: string;
  phoneCode: string;
  phoneNumber: string;
  address?: string;
  /** Code of a city of Indonesia. */
  city?: string;
  zipCode?: string;
  identityNo?: string;
}

/** The app's value for data that a member hasn't given yet. */
const unknown = 'N/A';

export function profileOf({ city: cityCode, ...person }: Person): MemberProfile {
  const { city, province } = (cityCode && findCity(cityCode)) || {};
  return {
    address: '',
    zipCode: '',
    identityNo: '',
    ...person,
    fullName: fullName(person.firstName, person.lastName),
    titleCode: person.title,
    pob: '',
    city: city?.cityCode ?? unknown,
    cityName: city?.name ?? unknown,
    state: province?.provinceStateCode ?? unknown,
    stateName: province?.name ?? unknown,
    country: 'ID',
    nationality: 'ID',
    identityType: person.identityNo ? 'KTP' : '',
    job: '',
    education: '',
    hobby: '',
    url: '',
  };
}

/** Applies a member's changes, or returns what is wrong with them. */
export function changeProfile(profile: MemberProfile, change: ProfileUpdateRequest): string | undefined {
  const { City, State, Title, Country } = change;
  const home = findCity(City);
  if (!titles.some(({ title }) => title === Title)) return `Title: "${Title}" is unknown`;
  if (!countries.some(({ countryCode }) => countryCode === Country))
    return `Country: "${Country}" is unknown`;
  // A member who hasn't given a city yet may still change other data.
  const isUntold = City === unknown && City === profile.city && State === profile.state;
  if (!isUntold && home?.province.provinceStateCode !== State)
    return `City: "${City}" is not in province "${State}"`;
  Object.assign(profile, {
    title: Title,
    titleCode: Title,
    firstName: change.FirstName,
    lastName: change.LastName,
    fullName: fullName(change.FirstName, change.LastName),
    dob: change.Dob,
    pob: change.Pob,
    gender: change.Gender,
    nationality: change.Nationality,
    identityType: change.IdentityType,
    identityNo: change.IdentityNo || '',
    phoneCode: change.PhoneNoCode,
    phoneNumber: change.PhoneNo,
    address: change.Address,
    ...(home && {
      city: City,
      cityName: home.city.name,
      state: State,
      stateName: home.province.name,
    }),
    country: Country,
    zipCode: change.ZipCode,
    education: change.Education,
    hobby: change.Hobby,
    job: change.Job,
  } satisfies Partial<MemberProfile>);
  return undefined;
}

/** Somebody with one name has it as first and as last name. */
function fullName(firstName: string, lastName: string): string {
  return [...new Set([firstName, lastName])].join(' ');
}

export function passengerOf({ profile, trailMiles, savedDocuments }: Account): PassengerAutofill {
  const { title, firstName, lastName, dob, email } = profile;
  const { phoneCode, phoneNumber, address, identityType, identityNo } = profile;
  return {
    title,
    firstName,
    lastName,
    dob,
    email,
    phoneCode,
    phoneNumber,
    address,
    identityType,
    identityNo,
    trailMilesNumber: trailMiles?.cardNumber ?? '',
    vaccine: '',
    ...savedDocuments,
  };
}

/** Keeps a passenger's documents for the member's next booking. All other data comes from the profile. */
export function savePassenger(account: Account, { TravelDocs: [health, identity] }: PassengerInfo): void {
  account.savedDocuments = {
    identityType: identity?.DocType ?? '',
    identityNo: identity?.DocNumber ?? '',
    vaccine: health?.DocNumber ?? '',
  };
}
