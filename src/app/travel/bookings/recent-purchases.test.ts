import { memberPurchases, type RecentPurchase, RecentPurchases } from './recent-purchases';

const purchase = (recordLocator: string, title = 'old') => ({ recordLocator, title }) as RecentPurchase;

it.each([
  { listed: 'ABCDEF', added: 'X', then: 'ABCDEFX' },
  { listed: 'ABCDEFG', added: 'X', then: 'BCDEFGX' },
  // The look-up page adds without a limit.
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

it('lets a member’s flights go before hotels, which the airline lists nowhere', () => {
  for (const code of 'ABCDEFGH') memberPurchases.add({ ...purchase(code), isHotel: code < 'C' });
  expect(memberPurchases.all.map(({ recordLocator }) => recordLocator).join('')).toBe('ABDEFGH');
});
