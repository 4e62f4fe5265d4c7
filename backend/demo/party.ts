/*
 * Builds what the passenger page would send for a demo booking, either from a member's account or
 * from a list of guests. Both ways turn people into passengers and meet in `listOf`, which counts
 * them by kind and adds the contact. Document and phone numbers for guests are drawn from a
 * generator seeded with their names.
 */
import type {
  AddPassengerRequest,
  InfantPassengerInfo,
  PassengerInfo,
  PaxContact,
} from '../../contract/passengers.ts';
import { type Day, dayText } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import type { Account } from '../identity/accounts.ts';
import type { Contact } from '../reservations/booking.ts';
import type { DemoPerson } from './trips.ts';

/** What a party fills in on the passenger page. */
export type PassengerList = Omit<AddPassengerRequest, 'Trip' | 'JourneySellKey' | 'SegmentSellKey'>;

/**
 * The member always travels alone and as an adult, whatever the birth date in the profile.
 */
export function memberParty({ profile, customerNumber }: Account): PassengerList {
  const passenger = {
    ...asPassenger(profile, profile.dob, profile.identityNo),
    CustomerNumber: customerNumber,
  };
  return listOf([passenger], [], [], { ...profile, phone: profile.phoneNumber });
}

export function guestParty(people: readonly DemoPerson[], today: Day): PassengerList {
  // A person without an age counts as 30 and so as an adult, but then needs a `dob`, since the
  // date cannot be worked out. Age 7 gives 365 * 7 + 60 = 2615 days before today: the 60 days
  // outweigh the leap days left out, and the child is still under 8.
  const aged = (least: number, below: number) =>
    people
      .filter(({ age = 30 }) => age >= least && age < below)
      .map((person) =>
        asPassenger(person, person.dob ?? dayText(today - 365 * person.age! - 60), `31${digits(person, 14)}`),
      );
  // The first person is the contact, so the list must not be empty and should begin with an adult.
  return listOf(aged(12, Infinity), aged(2, 12), aged(0, 2), contactOf(people[0]!));
}

export function contactOf(person: DemoPerson): Contact {
  const { title, firstName, lastName } = person;
  const email = `${firstName}.${lastName}@example.test`.toLowerCase();
  return { title, firstName, lastName, email, phone: `812${digits(person, 8)}` };
}

function listOf(
  adults: PassengerInfo[],
  children: PassengerInfo[],
  infants: PassengerInfo[],
  contact: Contact,
): PassengerList {
  // `map` hands `asInfant` the index as its second argument, which becomes `InfantWith`: the first
  // infant goes with adult 0, the second with adult 1. There should be no more infants than
  // adults.
  return {
    Signature: '',
    Adult: adults.length,
    Child: children.length,
    Elderly: 0,
    Infant: infants.length,
    AdultPassenger: adults,
    ChildPassenger: children,
    ElderlyPassenger: [],
    InfantPassenger: infants.map(asInfant),
    PaxContact: asContact(contact),
    HashCode: contact.email,
    isSpam: false,
  };
}

/** Somebody without a passport. */
export function asPassenger(
  { title, firstName, lastName }: DemoPerson,
  Dob: string,
  DocNumber: string,
): PassengerInfo {
  return {
    Dob,
    FirstName: firstName,
    LastName: lastName,
    Title: title,
    Nationality: 'ID',
    PassportBirthCountry: null,
    PassportExpDate: '2030-01-01',
    PassportIssuedByCode: null,
    PassportIssuedDate: '2025-01-01',
    PassportNationality: null,
    ResidentCountry: null,
    CompanyAddress: '',
    CompanyEmail: '',
    CompanyName: '',
    CompanyPhone: '',
    DepStation: 'CGK',
    TravelDocs: [{ DocType: 'KTP', DocNumber }],
  };
}

export function asInfant(
  { Title, TravelDocs: _, ...person }: PassengerInfo,
  InfantWith: number,
): InfantPassengerInfo {
  // An infant carries a sex in place of a title, and any title but MISS gives M.
  return { ...person, Sex: Title === 'MISS' ? 'F' : 'M', InfantWith, TravelDocsInf: [] };
}

export function asContact({ title, firstName, lastName, email, phone }: Contact): PaxContact {
  return {
    Email: email,
    Title: title,
    FirstName: firstName,
    LastName: lastName,
    PhoneNoCode: '62',
    PhoneNo: phone,
    Phone: phone,
    City: 'JKT',
    State: 'JKT',
    ZipCode: '1111',
    Country: 'ID',
    Address: 'JKT',
    CorpInfo: '',
    FullName: `${firstName} ${lastName}`,
    CustomerNumber: '',
  };
}

function digits({ firstName, lastName }: DemoPerson, length: number): string {
  // The length is part of the seed, so a person's document number and phone number come from
  // different seeds.
  return new Random(`${firstName} ${lastName} ${length}`).code(length, '0123456789');
}
