/*
 * Checks which promotion a programme gives to a traveller's search. The rows cover membership
 * fields with blanks and mixed case, a company's discount that replaces the code except with
 * "Duo", and travellers who get no promotion.
 */
import type { CorporateFamilyMember } from 'contract/corporate';
import { programmes, promoDataOf } from './programmes';

const company = {
  items: {
    AccountRequestor: { PartnerCorpName: '', PartnerCorpDiscount: 'CORP10', PartnerCorpBaggage: '0' },
  },
} as CorporateFamilyMember;

it.each([
  { label: 'Kinfolk Pack', member: { enroll_source: ' zv ' }, expected: { type: 'Family', code: 'GXW' } },
  { label: 'Her Journey', member: { is_my_skyvale: ' TRUE ' }, expected: { type: 'Hjn', code: '' } },
  { label: 'My DUO', member: { enroll_source: 'ZV' }, company, expected: { type: 'Duo', code: 'QQKKF' } },
  {
    label: 'Her Journey',
    member: { enroll_source: 'ZV' },
    company,
    expected: { type: 'Hjn', code: 'CORP10' },
  },
  { label: 'Swivo Flight', member: { is_my_skyvale: 'false', enroll_source: 'GA' }, expected: undefined },
  { label: 'Swivo Flight', member: undefined, expected: undefined },
])('starts the search for $label of $member with $expected', ({ label, member, company, expected }) => {
  // Labels are unique in the list. A misspelt one would give undefined here, and promoDataOf would
  // throw on taking it apart.
  const programme = programmes.find((one) => one.label === label)!;
  expect(promoDataOf(programme, { credentials: member, familyCorpMember: company })).toEqual(expected);
});
