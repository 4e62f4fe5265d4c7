import type { MemberProfile, PassengerAutofill } from '../../contract/account.ts';
import type { PassengerInfo } from '../../contract/passengers.ts';
import type { Account } from './accounts.ts';
import { findCity } from './regions.ts';

/** What somebody tells of themselves when they join. */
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

/** What the app knows as "not told yet". */
const unknown = 'N/A';

export function profileOf({ city: cityCode, ...person }: Person): MemberProfile {
  const { city, province } = (cityCode && findCity(cityCode)) || {};
  return {
    address: '',
    zipCode: '',
    identityNo: '',
    ...person,
    fullName: [...new Set([person.firstName, person.lastName])].join(' '),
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

/** Keeps a passenger's documents for the member's next booking. Who the member is stays the profile's business. */
export function savePassenger(account: Account, { TravelDocs: [health, identity] }: PassengerInfo): void {
  account.savedDocuments = {
    identityType: identity?.DocType ?? '',
    identityNo: identity?.DocNumber ?? '',
    vaccine: health?.DocNumber ?? '',
  };
}
