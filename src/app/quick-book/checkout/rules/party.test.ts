/*
 * Checks the first values of the passenger sheet with the production flag on, so that no sample
 * names are mixed in. A guest gets blank entries in the order of the counts; a member's profile
 * goes into the first entry and the contact.
 */
import type { Member } from '../../../booking/passengers/rules/member-start';
import { startingParty } from './party';

const counts = { Adult: 2, Child: 1, Infant: 1, Elderly: 0 };
const member = (Title?: string) =>
  ({
    credentials: { customer_number: '77' },
    userDetails: { Title, FirstName: 'Sari', LastName: 'Wijaya', Email: 'sari@example.test' },
  }) as Member;

it('begins with nothing but the types for a guest, in production', () => {
  const { entries, contact } = startingParty(counts, undefined, true);
  expect(entries).toMatchObject(
    ['ADT', 'ADT', 'CHD', 'INF'].map((PaxType) => ({ PaxType, FirstName: null, Title: '' })),
  );
  expect(contact).toMatchObject({ FirstName: '', Email: '', PhoneNoCode: '62' });
});

// A title loses its full stop and is put in capitals, so "Mrs." gives MRS. A profile without one
// falls back to MR.
it.each([
  ['Mrs.', 'MRS'],
  ['ms', 'MS'],
  [undefined, 'MR'],
])('makes a member titled %s the first passenger and the contact', (given, Title) => {
  const { entries, contact } = startingParty(counts, member(given), true);
  expect(entries.slice(0, 2)).toMatchObject([
    { Title, FirstName: 'Sari', FreqFlayerNo: '77' },
    { FirstName: null },
  ]);
  expect(contact).toMatchObject({
    Title,
    FirstName: 'Sari',
    Email: 'sari@example.test',
    CustomerNumber: '77',
  });
});
