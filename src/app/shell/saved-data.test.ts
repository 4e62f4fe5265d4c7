/*
 * Checks with random data that what an earlier visit has saved never makes a form refuse something
 * that it would accept otherwise. Each form is wrapped in a function of the same shape, which
 * starts the form and lists its refusals. The property at the end calls that function without and
 * with the saved data, and compares the two lists.
 */
import * as fc from 'fast-check';
import type { Member } from '../booking/passengers/rules/member-start';
import { firstRefusal } from '../booking/passengers/rules/passenger-checks';
import { brokenRules, opened, passengerRules } from '../booking/passengers/sheet/sheet-rules';
import type { Situation } from '../booking/passengers/sheet/situation';
import { memberStep } from '../booking/passengers/steps';
import type { CredentialsService } from '../core/session/credentials.service';
import { missingNames, orderedFor, startingGuests } from '../hotel/contact/guests';
import { startingParty } from '../quick-book/checkout/rules/party';
import { partyFaults } from '../quick-book/checkout/sheet/party-faults';
import type { FlightSelectionState } from '../travel/flights/flight-selection';
import { emptySearch } from '../travel/search/flight-search-request';

/**
 * Mixes the code and the description of the one salutation in `selectionOf` with titles that it
 * doesn't list.
 */
const titles = fc.constantFrom('', 'MRS', 'Mrs.', 'MSTR', 'Dr.');
const profiles = titles.map((Title) => ({
  ...{ Title, FirstName: 'Sari', LastName: 'Wulandari', FullName: 'Sari Wulandari', Dob: '1991-04-17' },
  ...{ Email: 'sari@skyvale.test', PhoneCode: '62', PhoneNumber: '81234567890', Address: 'Jl. Cisitu 14' },
}));

/** What an earlier visit may have left, from when the member had another name, phone or document. */
const old = fc.constantFrom('', 'Old', '0812-3456', 'old@', '1991');
/**
 * Each field is drawn on its own, so a run can combine a document type with any of the numbers, or
 * with none.
 */
const autofills = fc.record({
  ...{ title: titles, firstName: old, lastName: old, dob: old, email: old, phoneCode: old, phoneNumber: old },
  ...{ address: old, trailMilesNumber: old, vaccine: old },
  identityType: fc.constantFrom('', 'KTP', 'STU', 'P', 'SIM'),
  identityNo: fc.constantFrom('', '12', 'X1234567', '3174051234560001'),
});

/** Returns what a form refuses of the data that it begins with: keys of messages, or names of fields. */
type Refusals = (member: Member | undefined, isAbroad: boolean) => string[];

/**
 * The cast hides that the state has only these two fields. A form that starts to read others needs
 * them here.
 */
const selectionOf = (isAbroad: boolean) =>
  ({
    requestBooking: { ...emptySearch(), TripInfo: isAbroad ? 'International' : 'Domestic' },
    salutation: [{ title: 'MRS', description: 'Mrs.' }],
  }) as FlightSelectionState;

/**
 * The refusal is one string of keys, since the last argument returns each key instead of a text.
 * 'a,b' becomes two entries, and no refusal an empty list.
 */
const passengerPage: Refusals = (member, isAbroad) => {
  const selection = selectionOf(isAbroad);
  const { entries } = memberStep.start(selection, member as CredentialsService);
  const refusal = firstRefusal(entries, selection.requestBooking, memberStep.checks, (key) => key);
  return refusal?.split(',') ?? [];
};

/**
 * Opens only the first passenger. A field that several broken rules show is listed more than once,
 * which doesn't disturb the comparison below.
 */
const passengerSheet: Refusals = (member, isAbroad) => {
  const { entries, contact } = memberStep.start(selectionOf(isAbroad), member as CredentialsService);
  const situation = {
    ...{ person: memberStep.editing.open(entries[0]!, contact, false).entry, isFirst: true, isAbroad },
    ...{ manner: memberStep.editing.sheet, phoneCode: contact.PhoneNoCode, boxes: {} },
  } as Situation;
  // The rules judge the person as the sheet has it once opened, which is worked out from the whole
  // situation.
  const broken = brokenRules(passengerRules, { ...situation, person: opened(situation) });
  return broken.flatMap(({ shows }) => Object.keys(shows));
};

/**
 * Asks for the vaccine in each run, so that a saved one is tested too.
 */
const quickBooking: Refusals = (member, isAbroad) =>
  partyFaults(startingParty(emptySearch(), member, true), {
    ...{ isAbroad, asksVaccine: true, isBlackListed: () => false, textOf: (key) => key },
  });

/**
 * Without a member, the guests start from an empty object. Whether the trip goes abroad plays no
 * part here.
 */
const hotelContact: Refusals = (member) => missingNames(orderedFor(startingGuests((member ?? {}) as Member)));

// Forms without `isForMembers` can also be filled in by somebody who isn't signed in.
it.each([
  { form: "the page of a member's passengers", refusals: passengerPage, isForMembers: true },
  { form: "a member's sheet", refusals: passengerSheet, isForMembers: true },
  { form: 'a quick booking', refusals: quickBooking },
  { form: "a hotel's contact", refusals: hotelContact },
])('saved data never make $form refuse more', ({ refusals, isForMembers }) => {
  fc.assert(
    fc.property(profiles, autofills, fc.boolean(), (userDetails, autoFillMember, isAbroad) => {
      const member = { credentials: {}, userDetails } as Member;
      // For these other forms the comparison is with no member at all, so the profile mustn't add
      // a refusal either.
      const without = refusals(isForMembers ? member : undefined, isAbroad);
      // Each refusal with saved data must also occur without them, but not the reverse, as saved
      // data may fill a gap. Going from ['a', 'b'] to ['b'] passes, and from ['b'] to ['a', 'b']
      // fails.
      expect(without).toEqual(expect.arrayContaining(refusals({ ...member, autoFillMember }, isAbroad)));
    }),
  );
});
