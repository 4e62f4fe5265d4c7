import type { PaxContact } from 'contract/passengers';
import { guestContact } from '../../../booking/passengers/rules/guest-start';
import { type Member, memberContact } from '../../../booking/passengers/rules/member-start';
import {
  blankEntries,
  blankEntry,
  type PassengerEntry,
} from '../../../booking/passengers/rules/passenger-entry';
import { sampleContact, withSamples } from '../../../booking/passengers/rules/sample-passengers';
import type { PaxCounts } from '../../../travel/search/flight-search-request';

/** In a quick booking, a title is its code: "MR", "MRS" or "MS". */
export type QuickbookPaxEntry = PassengerEntry;
export type QuickbookContact = PaxContact & { Title: string };

export interface Party {
  entries: QuickbookPaxEntry[];
  contact: QuickbookContact;
}

/** Returns the initial values of the passenger sheet. A member is the first passenger, and the contact. */
export function startingParty(counts: PaxCounts, member: Member | undefined, isProduction: boolean): Party {
  const blank: Party = {
    entries: blankEntries(counts).map((entry) => ({
      ...entry,
      Title: '',
      ...(entry.PaxType === 'INF' && { Dob: '' }),
    })),
    contact: { ...guestContact, Title: '', PhoneNoCode: '62' },
  };
  const { entries, contact } = isProduction ? blank : withTestValues(blank);
  if (!member) return { entries, contact };

  const [first, ...others] = entries;
  const own = createPaxMember(member);
  const testNames = !isProduction && { FirstName: first!.FirstName, LastName: first!.LastName };
  return {
    entries: [{ ...own, ...testNames }, ...others],
    contact: { ...memberContact(member), Title: own.Title },
  };
}

/** Adds what the airline expects, but the sheet doesn't ask for: the number again, and the full name. */
export function completedContact(contact: QuickbookContact): QuickbookContact {
  return { ...contact, Phone: contact.PhoneNo, FullName: `${contact.FirstName} ${contact.LastName}` };
}

function createPaxMember({ userDetails: profile, credentials }: Member): QuickbookPaxEntry {
  return {
    ...blankEntry('ADT'),
    FirstName: profile?.FirstName ?? null,
    LastName: profile?.LastName ?? null,
    Dob: profile?.Dob ?? null,
    Nationality: profile?.Nationality ?? null,
    // A profile may hold the title as it is read, "Mrs."
    Title: profile?.Title?.replace('.', '').toUpperCase() || 'MR',
    Email: '',
    PhoneNo: '',
    FreqFlayerNo: credentials?.customer_number,
    Address1: profile?.Address,
    CustomerNumber: null,
  };
}

function withTestValues(blank: Party): Party {
  const details = {
    Title: 'MR',
    Nationality: 'ID',
    Address1: 'Jakarta',
    TripPurpose: 'Holiday',
    LastTrip: '',
  };
  const entries = withSamples(blank.entries).map(({ PaxType, FirstName, LastName }, index) => ({
    ...blank.entries[index]!,
    ...(PaxType === 'ADT' && { FirstName, LastName, ...details }),
  }));
  const { Email, PhoneNo } = sampleContact;
  const name = { Title: 'MR', FirstName: entries[0]?.FirstName ?? '', LastName: entries[0]?.LastName ?? '' };
  return { entries, contact: completedContact({ ...blank.contact, ...name, Email, PhoneNo }) };
}
