/*
 * Describes the passenger step once for guests and once for members, in objects of the same type.
 * They differ in where entries and contact come from, which sheet edits them, what is checked, and
 * what is sent and handed over. Code that holds a step can read these differences from it without
 * asking who is booking.
 */
import { PASSENGER_HANDOVER } from '../../travel/passengers/passenger-handover';
import type { PassengerStep } from './passenger-step';
import { guestContact, guestEntries } from './rules/guest-start';
import { memberContact, memberEntries, paxAutoFill } from './rules/member-start';
import { isReachable } from './rules/passenger-checks';
import { setPaxContact } from './rules/passenger-entry';
import { sampleContact, withSamples } from './rules/sample-passengers';
import { guestOpening, memberOpening } from './rules/sheet-opening';
import { guestSheet, memberSheet } from './sheet/situation';

export const guestStep: PassengerStep = {
  start: ({ requestBooking }) => ({ entries: guestEntries(requestBooking), contact: guestContact }),
  // The first passenger also takes the sample contact's fields, and the booking's contact is then
  // built from that entry, so the two agree. At least one entry is presumed.
  sample: ({ entries, contact }) => {
    const [anybody, ...others] = withSamples(entries);
    const first = { ...anybody!, ...sampleContact };
    return {
      entries: [first, ...others],
      contact: setPaxContact({ ...contact, PhoneNoCode: first.AreaCode }, first),
    };
  },
  invitesTopSpenders: true,
  editing: {
    sheet: guestSheet,
    backdropDismiss: true,
    open: guestOpening,
    passportKeepsConsents: false,
  },
  checks: {
    needsBirthday: 'always',
    passportExpiring: 'page.book.label.pax_passport_expired',
    refusal: 'attention',
    infantAge: 'toastAndAlert',
    // Gives the key of the message on a fault, and false when the contact can be reached.
    contactFault: (contact) => !isReachable(contact) && 'passengers.check.contact',
  },
  sending: {
    remembersConsent: false,
    clearsHealthDocuments: true,
    appliesYouthPromotion: true,
  },
  extras: {
    handOver: (pageState, handover) => pageState.mergeUnder(PASSENGER_HANDOVER, handover),
  },
};

export const memberStep: PassengerStep = {
  // Beside entries and contact, a member's start carries `saved`, which a guest's lacks.
  start: (selection, member) => ({
    entries: memberEntries(member, selection),
    contact: memberContact(member, selection.salutation),
    saved: paxAutoFill(member, selection),
  }),
  // Passes contact and `saved` through unchanged. An entry of type "SRC" gets its sample values
  // but no names, so these remain to be entered; the other entries keep theirs.
  sample: ({ entries, ...start }) => ({
    ...start,
    entries: withSamples(entries).map((sample) =>
      sample.PaxType === 'SRC' ? { ...sample, FirstName: null, LastName: null } : sample,
    ),
  }),
  invitesTopSpenders: true,
  editing: {
    sheet: memberSheet,
    backdropDismiss: false,
    open: memberOpening,
    passportKeepsConsents: true,
  },
  checks: {
    needsBirthday: 'abroad',
    passportExpiring: 'passengers.check.passport_expiring',
    refusal: 'attention',
    infantAge: 'toast',
    // Doesn't check the phone, which can be entered only in the profile.
    contactFault: ({ Email }) => !Email && 'passengers.check.contact',
  },
  sending: {
    remembersConsent: true,
    clearsHealthDocuments: false,
    appliesYouthPromotion: false,
  },
  extras: {
    handOver: (pageState, handover) => pageState.merge(PASSENGER_HANDOVER, handover),
  },
};
