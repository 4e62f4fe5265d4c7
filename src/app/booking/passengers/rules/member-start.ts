import type { PassengerAutofill } from 'contract/account';
import type { TitleOption } from 'contract/common';
import type { PaxContact } from 'contract/passengers';
import type { CredentialsService } from '../../../core/session/credentials.service';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { blankEntries, blankEntry, getSafeName, type PassengerEntry } from './passenger-entry';

/** What is known of the member who books. */
export type Member = Pick<
  CredentialsService,
  'credentials' | 'userDetails' | 'autoFillMember' | 'familyCorpMember' | 'loyaltyHX' | 'loyaltyTrailMiles'
>;

type Miles = Pick<FlightSelectionState, 'mileageSummary' | 'trailMilesSummary'>;

export function isPaidWithMiles({ mileageSummary, trailMilesSummary }: Miles): boolean {
  return !!(mileageSummary ?? trailMilesSummary);
}

/** The card that pays, or else the one that collects miles: TrailMiles, then HalcyraMiles. */
export function getFreqFlightNumber(member: Member, miles: Miles): string | undefined {
  const { loyaltyTrailMiles, loyaltyHX, credentials } = member;
  if (miles.trailMilesSummary) return loyaltyTrailMiles?.cardNumber;
  if (miles.mileageSummary) return loyaltyHX?.cardNumber;
  return (loyaltyTrailMiles ?? loyaltyHX)?.cardNumber || credentials?.customer_number;
}

/** The contact, titled as by the first passenger's sheet, so that opening that sheet changes nothing. */
export function memberContact(member: Member, salutation: readonly TitleOption[] = []): PaxContact {
  const { credentials, userDetails: profile, familyCorpMember } = member;
  const partner = credentials?.is_corporate ? familyCorpMember?.items.PertnerItem : undefined;
  return {
    Email: profile?.Email ?? '',
    Title: offeredTitle(profile?.Title, salutation),
    FirstName: profile?.FirstName ?? '',
    LastName: profile?.LastName ?? '',
    PhoneNoCode: profile?.PhoneCode ?? null,
    PhoneNo: profile?.PhoneNumber ?? '',
    Phone: profile?.PhoneNumber ?? '',
    City: profile?.City ?? '',
    State: profile?.State ?? '',
    ZipCode: profile?.ZipCode ?? '',
    Country: profile?.Country ?? '',
    Address: profile?.Address ?? '',
    CorpInfo: partner ? `#${partner.Npwp}#${partner.Name}#${partner.Code}` : '',
    FullName: profile?.FullName ?? '',
    CustomerNumber: credentials?.customer_number ?? '',
  };
}

/** What the first passenger starts from: the details that the member has saved, or else the profile. */
export function paxAutoFill(member: Member, selection: FlightSelectionState): PassengerAutofill {
  const profile = member.userDetails;
  // What the profile lacks stays missing: as an empty text it would later pass for a change.
  const source =
    member.autoFillMember ??
    ({
      address: profile?.Address,
      dob: profile?.Dob,
      email: profile?.Email,
      firstName: profile?.FirstName,
      identityNo: '',
      identityType: '',
      lastName: profile?.LastName,
      trailMilesNumber: getFreqFlightNumber(member, selection),
      phoneCode: profile?.PhoneCode,
      phoneNumber: profile?.PhoneNumber,
      title: profile?.Title,
      vaccine: '',
    } as PassengerAutofill);
  return { ...source, title: offeredTitle(source.title, selection.salutation ?? []) };
}

/** "MR" and "Mr." are both the list's "Mr."; a title that the list lacks becomes its first. */
function offeredTitle(title: string | null | undefined, salutation: readonly TitleOption[]): string {
  if (typeof title !== 'string') return '';
  const code = title.replace('.', '').toLowerCase();
  return (
    (salutation.find((option) => option.title.toLowerCase() === code) ?? salutation[0])?.description ?? ''
  );
}

export function memberEntries(member: Member, selection: FlightSelectionState): PassengerEntry[] {
  return blankEntries(selection.requestBooking).map((entry, index) =>
    index === 0 && entry.PaxType === 'ADT'
      ? ownEntry(member, selection)
      : { ...entry, Email: '', Nationality: '', PhoneNo: '' },
  );
}

function ownEntry(member: Member, selection: FlightSelectionState): PassengerEntry {
  const saved = paxAutoFill(member, selection);
  const name = (name: string) => (name && isPaidWithMiles(selection) ? getSafeName(name) : name);
  return {
    ...blankEntry('ADT'),
    FirstName: name(saved.firstName),
    LastName: name(saved.lastName),
    Dob: saved.dob,
    DocNumber: saved.vaccine,
    Doctype: 'COV',
    DoctypeId: saved.identityType,
    DocNumberId: saved.identityNo,
    Title: saved.title,
    CustomerNumber: null,
    Email: saved.email,
    Nationality: member.userDetails?.Nationality ?? null,
    PhoneNo: saved.phoneNumber,
    FreqFlayerNo: getFreqFlightNumber(member, selection),
    Address1: saved.address,
  };
}

/** Fills in the member's e-mail address and phone for a passenger who has none. */
export function reachedThrough(contact: PaxContact, entry: PassengerEntry): PassengerEntry {
  return {
    ...entry,
    Email: entry.Email || contact.Email,
    AreaCode: entry.AreaCode || contact.PhoneNoCode,
    PhoneNo: entry.PhoneNo || contact.PhoneNo,
  };
}

/** The member's entry in the form in which it is saved, or undefined if nothing has changed. */
export function changedAutofill(
  saved: PassengerAutofill,
  entry: PassengerEntry,
  address: string | undefined,
): PassengerAutofill | undefined {
  // The entry comes from the saved record, and the sheet writes only texts: what is missing was never there.
  const candidate = {
    // Title, names and card stay as saved, since this booking's may differ: miles allow no apostrophe.
    ...saved,
    address,
    dob: entry.Dob,
    phoneCode: entry.AreaCode,
    email: entry.Email,
    identityNo: entry.DocNumberId,
    identityType: entry.DoctypeId,
    phoneNumber: entry.PhoneNo,
    vaccine: entry.DocNumber,
  } as PassengerAutofill;
  const fields = Object.keys(candidate) as (keyof PassengerAutofill)[];
  return fields.some((field) => candidate[field] !== saved[field]) ? candidate : undefined;
}
