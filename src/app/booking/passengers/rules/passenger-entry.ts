import type { PaxContact } from 'contract/passengers';
import type { PricedType } from 'contract/wire';
import { ValidationRegex } from '../../../core/constants/validation-regex';
import { replaceAll } from '../../../core/dates/form-values';
import type { PaxCounts } from '../../../travel/search/flight-search-request';

/** One passenger while the step is open. Null, the empty text and no value at all reach the airline as they are. */
export interface PassengerEntry {
  FirstName: string | null;
  LastName: string | null;
  /** Only of somebody who has no last name: what its field contained before the first name took its place. */
  replacedLastName?: string | null;
  Dob: string | null;
  /** When the passport expires. */
  DocExp: string | null;
  /** The code of the country that issued the passport. */
  DocIssue: string | null;
  /** The health document: doses of vaccine, "0" to "4", with the type "COV". */
  DocNumber: string | null;
  Doctype: string | null;
  /** The identity document: "KTP" national card, "STU" student card, "P" passport. */
  DoctypeId: string | null;
  DocNumberId: string | null;
  readonly PaxType: PricedType;
  /** As the traveller reads it: "Mrs." */
  Title: string;
  /** Of an infant: "M" or "F". */
  Sex: string;
  /** Of an infant: the position of its adult among the adults, "0" for the first. */
  AdtNumber: string | null;
  CustomerNumber?: string | null;
  DocIssuedDate: string | null;
  Email: string | null;
  Nationality: string | null;
  /** Without the dialling code, which is `AreaCode`. */
  PhoneNo: string | null;
  AreaCode?: string | null;
  FreqFlayerNo?: string;
  Address1?: string;
  TripPurpose?: string;
  /** Where the passenger has been in the last 14 days. */
  LastTrip?: string;
  /** The member wants these details kept for the next booking. */
  IsUpdate?: true;
}

/** The keys of the types' names. */
export const paxTypeDesc: Record<PricedType, string> = {
  ADT: 'page.book.label.flight_passenger_adult',
  CHD: 'page.book.label.flight_passenger_child',
  INF: 'page.book.label.flight_passenger_infant',
  SRC: 'passengers.senior',
};

/** Years: the best guess before a birthday is known. */
export const typicalAge: Record<PricedType, number> = { ADT: 30, CHD: 7, INF: 1, SRC: 65 };

/** An entry without details for everybody who flies, in the order of the page. */
export function blankEntries({ Adult, Child, Infant, Elderly }: PaxCounts): PassengerEntry[] {
  const several = (count: number, type: PricedType) => Array.from({ length: count }, () => blankEntry(type));
  return [
    ...several(Adult, 'ADT'),
    ...several(Child, 'CHD'),
    ...several(Infant, 'INF'),
    ...several(Elderly, 'SRC'),
  ];
}

export function blankEntry(PaxType: PricedType): PassengerEntry {
  return {
    FirstName: null,
    LastName: null,
    Dob: null,
    DocExp: null,
    DocIssue: null,
    DocNumber: null,
    Doctype: null,
    DoctypeId: null,
    DocNumberId: null,
    PaxType,
    Title: PaxType === 'INF' ? 'Mr.' : '',
    Sex: '',
    AdtNumber: null,
    DocIssuedDate: null,
    Email: null,
    Nationality: null,
    PhoneNo: null,
  };
}

/** "Mrs. Sari Wulandari". An infant girl has no title: the sheet asks for none, but starts with "Mr." */
export function nameOf({ Title, FirstName, LastName, Sex }: PassengerEntry): string {
  return [Sex !== 'F' && Title, FirstName, LastName].filter(Boolean).join(' ');
}

/** A name as the miles programmes take it: letters and blanks. */
export function getSafeName(name: string): string {
  return replaceAll(name, ValidationRegex.NO_ALPHA_SPACE_REGEX, '');
}

/** Returns the contact with the first passenger's name, e-mail address and phone. */
export function setPaxContact(contact: PaxContact, first: Partial<PassengerEntry>): PaxContact {
  const [FirstName, LastName, PhoneNo] = [first.FirstName ?? '', first.LastName ?? '', first.PhoneNo ?? ''];
  return {
    ...contact,
    Title: first.Title ?? '',
    FirstName,
    LastName,
    Email: first.Email ?? '',
    PhoneNo,
    Phone: PhoneNo,
    FullName: `${FirstName} ${LastName}`,
  };
}
