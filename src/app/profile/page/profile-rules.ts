import type { ProfileUpdateRequest } from 'contract/account';
import type { CityRecord, ProvinceRecord, TitleOption } from 'contract/common';
import type { UserProfile } from '../../core/session/user-profile';
import { getDialCode } from '../../shared/countries/country-lookups';

/** Which part of the profile is being changed. */
export type ProfileMode = 'PERSONAL_INFO_CHANGE' | 'CONTACT_INFO_CHANGE';

/** What the member has changed, as the profile will hold it. */
export type ProfileChange = Partial<UserProfile>;

export interface PersonalInfo {
  title: TitleOption;
  /** Two letters: whose network the phone is in. */
  country: string;
  phoneNumber: string;
}

export interface ContactDetails {
  address: string;
  province: ProvinceRecord;
  city: CityRecord;
  postalCode: string;
}

/** A country that has no dialling code of its own leaves the stored one. */
export function personalChange({ title, country, phoneNumber }: PersonalInfo): ProfileChange {
  const PhoneCode = getDialCode(country);
  return {
    Title: title.title,
    TitleCode: title.title,
    PhoneNumber: phoneNumber,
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

/** Half of an old address and half of a new one lead nowhere, so what belongs together changes together. */
const units: readonly (keyof UserProfile)[][] = [
  ['Title', 'TitleCode'],
  ['PhoneCode', 'PhoneNumber'],
  ['Address', 'State', 'StateName', 'City', 'CityName', 'ZipCode'],
];

/** What the sheet says otherwise than the profile did. The rest may have been changed on another device since. */
export function changedOn(sheet: ProfileChange, profile: UserProfile): ProfileChange {
  const isChanged = (key: keyof UserProfile) => key in sheet && sheet[key] !== profile[key];
  const changed = units.filter((unit) => unit.some(isChanged)).flat();
  return Object.fromEntries(changed.filter((key) => key in sheet).map((key) => [key, sheet[key]]));
}

/** The airline wants the whole profile back. */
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

/** The member's own title among those that there are, or the first of them. */
export function titleOf(
  { TitleCode }: ProfileChange,
  titles: readonly TitleOption[],
): TitleOption | undefined {
  return titles.find(({ title }) => title.toUpperCase() === TitleCode?.toUpperCase()) ?? titles[0];
}
