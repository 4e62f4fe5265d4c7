import type { PassengerAutofill } from 'contract/account';
import type { TitleOption } from 'contract/common';
import type { PaxContact } from 'contract/passengers';
import type { CredentialsService } from '../../../core/session/credentials.service';
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { isInternationalTrip } from './passenger-checks';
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

/**
 * What the first passenger starts from: the profile, and the documents that the member has saved. The rest of the
 * saved record is a copy of the profile, which may have changed since.
 */
export function paxAutoFill(member: Member, { salutation }: FlightSelectionState): PassengerAutofill {
  const { userDetails: profile, autoFillMember: saved } = member;
  return {
    address: profile?.Address,
    dob: profile?.Dob,
    email: profile?.Email,
    firstName: profile?.FirstName,
    identityNo: saved?.identityNo ?? '',
    identityType: saved?.identityType ?? '',
    lastName: profile?.LastName,
    trailMilesNumber: getFreqFlightNumber(member, {}),
    phoneCode: profile?.PhoneCode,
    phoneNumber: profile?.PhoneNumber,
    title: offeredTitle(profile?.Title, salutation ?? []),
    vaccine: saved?.vaccine ?? '',
  } as PassengerAutofill;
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
  // At home, a passport would also need its country and expiry date, which aren't saved.
  const documents = isInternationalTrip(selection.requestBooking) ? ['P'] : ['KTP', 'STU'];
  const isFit = documents.includes(saved.identityType);
  return {
    ...blankEntry('ADT'),
    FirstName: name(saved.firstName),
    LastName: name(saved.lastName),
    Dob: saved.dob,
    DocNumber: saved.vaccine,
    Doctype: 'COV',
    DoctypeId: isFit ? saved.identityType : '',
    DocNumberId: isFit ? saved.identityNo : '',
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

/** Returns the saved data with the documents of the member's entry, or undefined if those are the same. */
export function changedAutofill(
  saved: PassengerAutofill,
  { DoctypeId, DocNumberId, DocNumber }: PassengerEntry,
): PassengerAutofill | undefined {
  const [identityType, identityNo, vaccine] = [DoctypeId ?? '', DocNumberId ?? '', DocNumber ?? ''];
  const isSame =
    identityType === saved.identityType && identityNo === saved.identityNo && vaccine === saved.vaccine;
  return isSame ? undefined : { ...saved, identityType, identityNo, vaccine };
}
