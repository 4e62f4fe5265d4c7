import type { ProfileUpdateRequest } from 'contract/account';
import type { CityRecord, ProvinceRecord, TitleOption } from 'contract/common';
import { nationalNumber } from '../../core/meant';
import type { UserProfile } from '../../core/session/user-profile';
import { getDialCode } from '../../shared/countries/country-lookups';

/** Which part of the profile is being changed. */
export type ProfileMode = 'PERSONAL_INFO_CHANGE' | 'CONTACT_INFO_CHANGE';

/** The changed fields of the profile. */
export type ProfileChange = Partial<UserProfile>;

export interface PersonalInfo {
  title: TitleOption;
  /** The country of the phone number, in two letters. */
  country: string;
  phoneNumber: string;
}

export interface ContactDetails {
  address: string;
  province: ProvinceRecord;
  city: CityRecord;
  postalCode: string;
}

/** If the country has no dialling code, the stored one is kept. */
export function personalChange({ title, country, phoneNumber }: PersonalInfo): ProfileChange {
  const PhoneCode = getDialCode(country);
  return {
    Title: title.title,
    TitleCode: title.title,
    PhoneNumber: nationalNumber(phoneNumber, PhoneCode),
    ...(PhoneCode && { PhoneCode }),
  };
}

export function contactChange({ address, province, city, postalCode }: ContactDetails): ProfileChange {
  return {
    Address: address,
    State: province.provinceStateCode,
    StateName: province.name,
    City: city.cityCode,
    CityName: city.name,
    ZipCode: postalCode,
  };
}

/** Fields that only change together: a mixture of an old and a new address would be wrong. */
const units: readonly (keyof UserProfile)[][] = [
  ['Title', 'TitleCode'],
  ['PhoneCode', 'PhoneNumber'],
  ['Address', 'State', 'StateName', 'City', 'CityName', 'ZipCode'],
];

/** Returns what was changed in the sheet. All else may have been changed on another device since. */
export function changedOn(sheet: ProfileChange, profile: UserProfile): ProfileChange {
  // The sheet opens with the country of the address, which needn't be the phone's. So a different dialling code
  // alone isn't a change, nor is what it does to the stored number.
  const { PhoneCode } = sheet;
  const PhoneNumber = nationalNumber(profile.PhoneNumber, PhoneCode ?? null);
  const shown = { ...profile, PhoneCode, PhoneNumber };
  const isChanged = (key: keyof UserProfile) => key in sheet && sheet[key] !== shown[key];
  const changed = units.filter((unit) => unit.some(isChanged)).flat();
  return Object.fromEntries(changed.filter((key) => key in sheet).map((key) => [key, sheet[key]]));
}

/** Builds the update, which must contain the whole profile. */
export function updateRequest(profile: UserProfile): ProfileUpdateRequest {
  const { FirstName, LastName, Dob, Pob, Gender, Nationality, IdentityType, Address, City, State } = profile;
  const { Title, ZipCode, Country, Education, Hobby, Job } = profile;
  return {
    PhoneNo: profile.PhoneNumber,
    Title,
    PhoneNoCode: profile.PhoneCode,
    Source: 'MOBILE',
    Address,
    State,
    City,
    ZipCode,
    Country,
    Dob,
    Education,
    FirstName,
    LastName,
    Gender,
    Hobby,
    IdentityNo: profile.IdentityNo || 0,
    IdentityType,
    Job,
    Nationality,
    Pob,
  };
}

/** Returns the member's title from the list, or else the first one. */
export function titleOf(
  { TitleCode }: ProfileChange,
  titles: readonly TitleOption[],
): TitleOption | undefined {
  return titles.find(({ title }) => title.toUpperCase() === TitleCode?.toUpperCase()) ?? titles[0];
}
