import type { AddPassengerRequest, PassengerInfo } from '../../contract/passengers.ts';
import { type Day, dayText } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import type { Account } from '../identity/accounts.ts';
import type { Contact } from '../reservations/booking.ts';
import type { DemoPerson } from './trips.ts';

/** What a party fills in on the passenger page. */
export type PassengerList = Omit<AddPassengerRequest, 'Trip' | 'JourneySellKey' | 'SegmentSellKey'>;

export function memberParty({ profile, customerNumber }: Account): PassengerList {
  const passenger = {
    ...asPassenger(profile, profile.dob, profile.identityNo),
    CustomerNumber: customerNumber,
  };
  return listOf([passenger], [], [], { ...profile, phone: profile.phoneNumber });
}

export function guestParty(people: readonly DemoPerson[], today: Day): PassengerList {
  const aged = (least: number, below: number) =>
    people
      .filter(({ age = 30 }) => age >= least && age < below)
      .map((person) =>
        asPassenger(person, person.dob ?? dayText(today - 365 * person.age! - 60), `31${digits(person, 14)}`),
      );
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
  return {
    Signature: '',
    Adult: adults.length,
    Child: children.length,
    Elderly: 0,
    Infant: infants.length,
    AdultPassenger: adults,
    ChildPassenger: children,
    ElderlyPassenger: [],
    InfantPassenger: infants.map(({ Title, FirstName, LastName, Dob }, InfantWith) => ({
      FirstName,
      LastName,
      Dob,
      Sex: Title === 'MISS' ? 'F' : 'M',
      InfantWith,
      TravelDocsInf: [],
    })),
    PaxContact: {
      Title: contact.title,
      FirstName: contact.firstName,
      LastName: contact.lastName,
      Email: contact.email,
      PhoneNoCode: '62',
      PhoneNo: contact.phone,
    },
  };
}

function asPassenger(
  { title, firstName, lastName }: DemoPerson,
  Dob: string,
  DocNumber: string,
): PassengerInfo {
  const name = { Title: title, FirstName: firstName, LastName: lastName };
  return { ...name, Dob, Nationality: 'ID', TravelDocs: [{ DocType: 'KTP', DocNumber }] };
}

function digits({ firstName, lastName }: DemoPerson, length: number): string {
  return new Random(`${firstName} ${lastName} ${length}`).code(length, '0123456789');
}
