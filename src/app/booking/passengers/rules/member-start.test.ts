import type { FlightSelectionState } from '../../../travel/flights/flight-selection';
import { emptySearch } from '../../../travel/search/flight-search-request';
import {
  changedAutofill,
  getFreqFlightNumber,
  type Member,
  memberContact,
  memberEntries,
  paxAutoFill,
  reachedThrough,
} from './member-start';

const profile = {
  ...{ Title: 'MRS', FirstName: "Anne-Marie d'Ayu", LastName: 'Putri 2', Dob: '1991-04-17' },
  ...{ Email: 'anne@example.test', PhoneCode: '62', PhoneNumber: '81234567890', Address: 'Jl. Cisitu 14' },
};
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

it.each([
  ['mrs.', 'Mrs.'],
  ['Dr', 'Mr.'],
  ['', 'Mr.'],
  [null, ''],
])('takes the saved title "%s" as "%s", and an empty saved field before the profile', (title, Title) => {
  const member = memberWith({ autoFillMember: { title, email: '' } });
  expect(memberEntries(member, selectionWith())[0]).toMatchObject({ Title, Email: '' });
});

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

it('sees no change in what the profile has never had', () => {
  const userDetails = { ...profile, Address: undefined, PhoneCode: null };
  const [member, selection] = [memberWith({ userDetails, credentials: {} }), selectionWith()];
  const entry = reachedThrough(memberContact(member), memberEntries(member, selection)[0]!);
  expect(changedAutofill(paxAutoFill(member, selection), entry, undefined)).toBeUndefined();
});

it('has something to save only when the entry differs from what it was made of', () => {
  const [member, selection] = [memberWith(), selectionWith()];
  const saved = paxAutoFill(member, selection);
  const entry = reachedThrough(memberContact(member), memberEntries(member, selection)[0]!);
  expect(changedAutofill(saved, entry, profile.Address)).toBeUndefined();
  expect(changedAutofill(saved, { ...entry, DocNumber: '3' }, profile.Address)).toEqual({
    ...saved,
    vaccine: '3',
  });
  expect(changedAutofill(saved, entry, 'Jl. Baru 1')).toEqual({ ...saved, address: 'Jl. Baru 1' });
});

it("keeps a member's name whole when miles pay for the booking", () => {
  const autoFillMember = paxAutoFill(memberWith(both), selectionWith());
  const member = memberWith({ ...both, autoFillMember });
  const selection = selectionWith({ mileageSummary: miles });
  const [saved, [first]] = [paxAutoFill(member, selection), memberEntries(member, selection)];
  const entry = reachedThrough(memberContact(member), first!);
  expect(changedAutofill(saved, entry, profile.Address)).toBeUndefined();
  expect(changedAutofill(saved, { ...entry, DocNumber: '3' }, profile.Address)).toMatchObject({
    firstName: profile.FirstName,
    trailMilesNumber: 'trail',
  });
});
