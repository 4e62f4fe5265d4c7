/*
 * Lays out the two festival sheets, for a ticket holder and for the booking contact, from the
 * shared rows. The passenger's rows depend on the type of passenger and on whether the trip goes
 * abroad, while the contact's are the same for everyone. Both take the locked names from one list
 * and spread them into copies, so that a change for one sheet does not reach the other.
 */
import { birthday, firstName, lastName, parent, passport, sex, titleCode } from './common-rows';
import type { Row, Section } from './rows';
import type { Situation } from './situation';

// A festival ticket is only for the person who claimed it, so names and e-mail address are locked.

const claimedNames: Row[] = [
  { ...firstName, locked: true },
  { ...lastName, locked: true },
];

/**
 * An infant has the sex row in place of a title, and also names the adult who takes it along. A
 * person without a type is laid out as an adult.
 */
export function festivalPassenger({ person, isAbroad, adults }: Situation): Section[] {
  const isInfant = person.PaxType === 'INF';
  // Taken apart so that the note about the names stands once, above the first name.
  const [given, ...family] = claimedNames;
  return [
    {
      rows: [
        { name: 'FreqFlayerNo', label: 'page.book.label.flight_contact_freq_flyer_number', control: 'code' },
        ...(isInfant ? [] : [titleCode]),
        { ...given!, above: 'page.book.label.flight_contact_name_same_as_id' },
        ...family,
        ...(isInfant ? [sex] : []),
        birthday(person.PaxType ?? 'ADT'),
        ...(isInfant ? [parent(adults)] : []),
        ...(isAbroad ? documentsAbroad() : []),
      ],
    },
  ];
}

/**
 * The shared passport rows still star the issuing country when the expiry date has no star, so the
 * star is taken off both here.
 */
function documentsAbroad(): Row[] {
  return [
    { name: 'DocNumberId', label: 'festival.passport', control: 'code' },
    ...passport(false).map((row) => ({ ...row, starred: false })),
  ];
}

export const festivalContact: Section[] = [
  {
    rows: [
      { ...titleCode, starred: false },
      ...claimedNames.map((row) => ({ ...row, starred: false })),
      {
        name: 'PhoneNo',
        label: 'page.register.label.phonenumber',
        control: 'digits',
        autocomplete: 'tel-national',
      },
      { name: 'Email', label: 'page.register.label.email', locked: true, control: 'email' },
    ],
  },
];
