import type { HotelContactPerson, HotelTraveller, RoomOffer } from 'contract/hotel';
import type { Confirmed } from '../../booking/passengers/sheet/answers';
import { nationalNumber } from '../../core/meant';
import type { CredentialsService } from '../../core/session/credentials.service';
import type { HotelSpecialRequest } from '../booking-state';

/** Whom the traveller books for: 1 oneself, 2 another person. */
export type BookingMode = 1 | 2;

/** At most one of `contact` and `other` is filled: the one that was entered last. */
export interface Guests {
  contact: HotelContactPerson;
  other: HotelContactPerson;
  mode: BookingMode;
  /** The option that is selected on the page. */
  choice: BookingMode;
}

export const nobody: HotelContactPerson = {
  Title: undefined,
  FirstName: '',
  LastName: '',
  FullName: '',
  Email: '',
  AreaCode: '',
  Phone: '',
  CustomerNo: '',
  AccountLmsId: '',
};

/** Returns the initial guests. Members book for themselves at first. */
export function startingGuests({
  credentials,
  userDetails: profile,
}: Pick<CredentialsService, 'credentials' | 'userDetails'>): Guests {
  if (!credentials) return { contact: nobody, other: nobody, mode: 2, choice: 2 };
  const FirstName = profile?.FirstName ?? '';
  const contact = {
    Title: ['Mrs', 'Mr'].find((title) => title.toLowerCase() === profile?.Title?.toLowerCase()),
    FirstName,
    LastName: profile?.LastName ?? '',
    FullName: profile?.FullName ?? '',
    Email: credentials.email,
    AreaCode: profile?.PhoneCode ?? '',
    Phone: nationalNumber(profile?.PhoneNumber ?? '', profile?.PhoneCode ?? ''),
    CustomerNo: credentials.customer_number,
    AccountLmsId: credentials.lms_id,
  };
  return { contact, other: nobody, mode: 1, choice: FirstName ? 1 : 2 };
}

export function selectMode({ contact, other }: Guests, mode: BookingMode): Guests {
  return {
    contact: mode === 1 ? withoutMembership(contact) : nobody,
    other: mode === 2 ? withoutMembership(other) : nobody,
    mode,
    choice: mode,
  };
}

/** Returns a copy for the sheet, so that closing it without an answer changes nothing. */
export function asEdited({ Phone, ...person }: HotelContactPerson): Confirmed['pax'] {
  return { ...person, Title: person.Title ?? undefined, PhoneNo: Phone, PaxType: 'ADT' };
}

/** Takes over a person from the sheet, and clears the other one. */
export function withPerson(guests: Guests, choice: BookingMode, { pax }: Confirmed): Guests {
  const FirstName = pax.FirstName ?? '';
  const LastName = pax.LastName ?? '';
  const person = {
    ...(choice === 1 ? guests.contact : guests.other),
    Title: pax.Title,
    FirstName,
    LastName,
    FullName: `${FirstName} ${LastName}`,
    Email: pax.Email ?? '',
    AreaCode: pax.AreaCode ?? '',
    Phone: nationalNumber(pax.PhoneNo ?? '', pax.AreaCode ?? ''),
  };
  return {
    ...guests,
    contact: choice === 1 ? person : nobody,
    other: choice === 2 ? person : nobody,
    choice,
  };
}

/** Returns the contact and the guest of the order. Both are the person who was entered. */
export function orderedFor({
  contact,
  other,
  mode,
}: Guests): Record<'contact' | 'guest', HotelContactPerson> {
  let decided = mode;
  if (!contact.FirstName) decided = 2;
  if (!other.FirstName) decided = 1;
  return decided === 1 ? { contact, guest: contact } : { contact: withoutMembership(other), guest: other };
}

export function missingNames({ contact, guest }: ReturnType<typeof orderedFor>): string[] {
  return [
    !contact.FirstName && 'Please Fill Contact Firstname',
    !contact.LastName && 'Please Fill Contact Lastname',
    !guest.FirstName && 'Please Fill Guest Firstname',
    !guest.LastName && 'Please Fill Guest Lastname',
  ].filter((fault) => fault !== false);
}

export function travellerOf(
  guest: HotelContactPerson,
  { bedType, smokingPreferences }: Pick<RoomOffer, 'bedType' | 'smokingPreferences'>,
  requests: readonly HotelSpecialRequest[],
): HotelTraveller {
  return {
    ...withoutMembership(guest),
    PaxType: 'ADT',
    BedTypePreference: bedType,
    SpecialRequest: requests.join(','),
    SmokingPreference: smokingPreferences.length ? smokingPreferences.join(',') : null,
  };
}

function withoutMembership(person: HotelContactPerson): HotelContactPerson {
  return { ...person, CustomerNo: '', AccountLmsId: '' };
}
