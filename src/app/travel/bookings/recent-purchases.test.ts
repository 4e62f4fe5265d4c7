/*
 * Checks which entry a list gives up when the app adds a booking. One-letter codes let a whole
 * list be written as a string, oldest first, and the lists are filled through `add` or straight
 * through `localStorage`.
 */
import { memberPurchases, type RecentPurchase, RecentPurchases } from './recent-purchases';

/**
 * The title tells a stored entry from an added one: adding `C` to a list that has it must leave
 * the `old` one in place.
 */
const purchase = (recordLocator: string, title = 'old') =>
  ({ recordLocator, title, status: 'Confirm' }) as RecentPurchase;

it.each([
  { listed: 'ABCDEF', added: 'X', then: 'ABCDEFX' },
  { listed: 'ABCDEFG', added: 'X', then: 'BCDEFGX' },
  // Longer than the limit, which `keep` ignores.
  { listed: 'ABCDEFGHI', added: 'X', then: 'BCDEFGHIX' },
  { listed: 'ABCDEFG', added: 'C', then: 'ABCDEFG' },
])('makes $then of $listed and $added', ({ listed, added, then }) => {
  localStorage.setItem('list', JSON.stringify([...listed].map((code) => purchase(code))));
  const purchases = new RecentPurchases('list');
  purchases.add(purchase(added, 'new'));
  expect(purchases.all).toEqual(
    [...then].map((code) => purchase(code, listed.includes(code) ? 'old' : 'new')),
  );
});

const codesOf = ({ all }: RecentPurchases) => all.map(({ recordLocator }) => recordLocator).join('');

it('keeps a member’s hotels, which the airline lists nowhere, beside seven flights', () => {
  // `A` and `B` are hotels. When `J` comes, the seven flights `C` to `I` fill the limit, so `C`
  // goes although the hotels are older.
  for (const code of 'ABCDEFGHIJ') memberPurchases.add({ ...purchase(code), isHotel: code < 'C' });
  expect(codesOf(memberPurchases)).toBe('ABDEFGHIJ');
});

it('lets what nobody sees any more go before a booking that can still be paid', () => {
  const purchases = new RecentPurchases('list');
  for (const code of 'ABCDEFGH')
    purchases.add({ ...purchase(code), status: code === 'C' ? 'Hold Canceled' : 'Hold' });
  expect(codesOf(purchases)).toBe('ABDEFGH');
});
