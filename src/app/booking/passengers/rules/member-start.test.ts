/*
 * Checks how a member's profile, loyalty cards and saved documents become the first passenger's
 * entry, the contact and the record offered for saving. The builders below make just enough of a
 * member and a flight selection for these rules, and each test overrides the part it is about.
 */
import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { emptySearch } from '../../../travel/search/flight-search-request';
import {
  changedAutofill,
  getFreqFlightNumber,
  type Member,
  memberContact,
  memberEntries,
  paxAutoFill,
} from './member-start';

const profile = {
  ...{ Title: 'MRS', FirstName: "Anne-Marie d'Ayu", LastName: 'Putri 2', Dob: '1991-04-17' },
  ...{ Email: 'anne@example.test', PhoneCode: '62', PhoneNumber: '81234567890', Address: 'Jl. Cisitu 14' },
};
/**
 * The overrides replace whole properties and are not merged into them, so a test that changes one
 * profile field has to spread the profile again.
 */
const memberWith = (more: object = {}) =>
  ({ credentials: { customer_number: 'customer' }, userDetails: profile, ...more }) as Member;
const miles = { redeemMiles: 100, redeemMilesTotal: 100 };
const selectionWith = (more: object = {}) =>
  ({
    requestBooking: emptySearch(),
    salutation: [
      { title: 'MR', description: 'Mr.' },
      { title: 'MRS', description: 'Mrs.' },
    ],
    ...more,
  }) as FlightSelectionState;

const both = { loyaltyHX: { cardNumber: 'halcyra' }, loyaltyTrailMiles: { cardNumber: 'trail' } };

// The card that pays wins over the one that collects. In the fourth row the TrailMiles card exists
// but has an empty number: that skips the other card and falls through to the customer number.
it.each([
  [both, { trailMilesSummary: miles }, 'trail'],
  [both, { mileageSummary: miles }, 'halcyra'],
  [both, {}, 'trail'],
  [{ ...both, loyaltyTrailMiles: { cardNumber: '' } }, {}, 'customer'],
  [{ loyaltyHX: both.loyaltyHX }, {}, 'halcyra'],
  [{}, {}, 'customer'],
])('with %j and %j the frequent-flyer number is %s', (cards, paidWith, number) => {
  expect(getFreqFlightNumber(memberWith(cards), selectionWith(paidWith))).toBe(number);
});

// Case and the dot are ignored. An unknown or empty title takes the first of the list, while null
// stays empty.
it.each([
  ['mrs.', 'Mrs.'],
  ['Dr', 'Mr.'],
  ['', 'Mr.'],
  [null, ''],
])('takes the title "%s" as "%s"', (title, Title) => {
  const member = memberWith({ userDetails: { ...profile, Title: title } });
  expect(memberEntries(member, selectionWith())[0]).toMatchObject({ Title });
});

// Blanks are kept, so "Putri 2" loses its digit and ends in a blank. Without miles the name stays
// as the profile has it.
it('leaves only letters and blanks in the name of who pays with miles', () => {
  const [paying] = memberEntries(memberWith(), selectionWith({ mileageSummary: miles }));
  expect(paying).toMatchObject({ FirstName: 'AnneMarie dAyu', LastName: 'Putri ' });
  expect(memberEntries(memberWith(), selectionWith())[0]?.FirstName).toBe(profile.FirstName);
});

it.each([
  [{ items: { PertnerItem: { Npwp: '01.2', Name: 'PT Biru', Code: 'BIR' } } }, '#01.2#PT Biru#BIR'],
  [{ items: {} }, ''],
  [undefined, ''],
])('tags the contact of a corporate member whose record is %j', (familyCorpMember, tag) => {
  const member = memberWith({ credentials: { is_corporate: true }, familyCorpMember });
  expect(memberContact(member).CorpInfo).toBe(tag);
});

// Paying with miles gives the entry a cleaned name and the paying card's number. The saved record
// must carry neither, and because only documents are compared, those differences alone don't count
// as a change.
it('offers to save documents that have changed, with the name and card that no booking has altered', () => {
  const [member, selection] = [memberWith(both), selectionWith({ mileageSummary: miles })];
  const [saved, [entry]] = [paxAutoFill(member, selection), memberEntries(member, selection)];
  expect(changedAutofill(saved, entry!)).toBeUndefined();
  expect(changedAutofill(saved, { ...entry!, DocNumber: '3' })).toMatchObject({
    firstName: profile.FirstName,
    trailMilesNumber: 'trail',
    vaccine: '3',
  });
});

// A saved document is used only where it fits the trip: a passport abroad, a national card at
// home. Otherwise the number starts empty.
it.each([
  ['P', 'Domestic', ''],
  ['P', 'International', 'X1234567'],
  ['KTP', 'Domestic', 'X1234567'],
  ['KTP', 'International', ''],
])('with a saved "%s", a %s trip starts with the number "%s"', (identityType, TripInfo, DocNumberId) => {
  const member = memberWith({ autoFillMember: { identityType, identityNo: 'X1234567' } });
  const selection = selectionWith({ requestBooking: { ...emptySearch(), TripInfo } });
  expect(memberEntries(member, selection)[0]).toMatchObject({ DocNumberId });
});
