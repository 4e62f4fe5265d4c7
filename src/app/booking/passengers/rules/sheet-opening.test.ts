/*
 * Compares how the passenger sheet opens for guests and for members, given the same child's entry
 * and contact.
 */
import { guestContact } from './guest-start';
import { blankEntry, type PassengerEntry } from './passenger-entry';
import { guestOpening, memberOpening } from './sheet-opening';

const openings = { guest: guestOpening, member: memberOpening };
const contact = { ...guestContact, Email: 'sari@example.test' };

it.each<[keyof typeof openings, PassengerEntry['Doctype'], boolean, string | undefined, boolean, boolean]>([
  ['guest', null, false, 'KTP', true, false],
  ['guest', '', false, '', true, false],
  ['guest', '', true, 'P', true, false],
  ['member', null, false, 'KTP', true, true],
  ['member', '', false, undefined, false, false],
  ['member', '', true, 'P', true, true],
])(
  "a %s's entry with health type %j, back from a passport: %s, starts with %j; copy: %s; contact lent: %s",
  (who, Doctype, withPassport, ...expected) => {
    // Every entry here has a national card, so an expected "P" can only come from the return from
    // a passport. Its e-mail starts as null and equals the contact's only if the opening has lent
    // it.
    const child = { ...blankEntry('CHD'), Doctype, DoctypeId: 'KTP' };
    const { chooseDoctypeFromEdit, keepsCopy, entry } = openings[who](child, contact, withPassport);
    expect([chooseDoctypeFromEdit, keepsCopy, entry.Email === contact.Email]).toEqual(expected);
  },
);
