/*
 * Pins down which items each hub lists by changing one flight purchase row by row and comparing
 * the offers as a line of text. Two tables cover the main and the retail hub, and a third the
 * amount of credit that is used.
 */
import { type Circumstances, creditUsed, mainOffers, type Offers, retailOffers } from './offers';

const flight: Circumstances = { kind: 'flight', due: 1_250_000 };
/**
 * Names come out in the order in which the returned object literal lists its keys, so reordering
 * those keys fails the tables. The obstacle is taken out first and put last, behind a dash.
 */
const listed = ({ obstacle, ...offers }: Offers) =>
  Object.entries(offers)
    .filter(([name, isOffered]) => isOffered && name !== 'vouchers')
    .map(([name]) => name)
    .concat(obstacle ? `– ${obstacle}` : [])
    .join(' ');

const channels = 'wallets card onlineDebit stores transfer';

// A voucher of 1,249,999 is one rupiah short of the 1,250,000 due: nothing is covered, and the
// voucher rules out online debit, stores, transfer and credit. One rupiah more gives finish alone.
// Credit of 2,000,000 covers nothing until it is applied. An empty promoCode still counts as a
// promotion, since only undefined means none.
it.each<[Partial<Circumstances>, string]>([
  [{}, `voucherEntry ${channels}`],
  [{ credit: 0 }, `voucherEntry creditFile ${channels}`],
  [{ due: 0, credit: 1 }, 'voucherEntry creditFile finish'],
  [{ voucher: 1_249_999, credit: 1 }, 'wallets card'],
  [{ voucher: 1_250_000 }, 'finish'],
  [{ credit: 500_000, isCreditApplied: true }, `creditFile ${channels}`],
  [{ credit: 2_000_000 }, `voucherEntry creditFile ${channels}`],
  [{ credit: 1_250_000, isCreditApplied: true }, 'creditFile finish'],
  [{ obstacle: 'agency', credit: 1 }, 'voucherEntry creditFile – agency'],
  [{ obstacle: 'agency', isFromMyBooking: true }, '– agency'],
  [{ obstacle: 'promotion' }, 'voucherEntry – promotion'],
  [{ obstacle: 'promotion', voucher: 1_249_999 }, '– promotion'],
  [{ obstacle: 'promotion', voucher: 1_250_000 }, 'finish'],
  [{ promoCode: 'BNIPROMO' }, 'voucherEntry card'],
  [{ promoCode: 'BNIPROMO', obstacle: 'agency' }, 'voucherEntry card'],
  [{ promoCode: 'BNIPROMO', voucher: 1_250_000 }, 'finish'],
  [{ promoCode: 'XBPROMO' }, 'voucherEntry – promotion'],
  [{ promoCode: '' }, 'voucherEntry – promotion'],
  [{ isFromMyBooking: true, credit: 1 }, channels],
  [{ redeemsMiles: true, credit: 1 }, `creditFile ${channels}`],
  [{ isReferral: true, credit: 1 }, `voucherEntry ${channels}`],
  [{ kind: 'membership', credit: 1 }, 'wallets card onlineDebit'],
  [{ kind: 'hotel', credit: 1 }, 'card'],
  [{ kind: 'hotel', due: 0 }, 'card finish'],
])('for %j the hub offers: %s', (purchase, offered) => {
  expect(listed(mainOffers({ ...flight, ...purchase }))).toBe(offered);
});

// Credit, miles and the agency obstacle change nothing here. A voucher of 250,000 leaves 1,000,000
// open, which closes the stores and gives the obstacle 'voucher'.
it.each<[Partial<Circumstances>, string]>([
  [{ credit: 1, redeemsMiles: true, obstacle: 'agency' }, 'voucherEntry stores'],
  [{ isFromMyBooking: true }, 'stores'],
  [{ due: 0 }, 'voucherEntry finish'],
  [{ voucher: 250_000 }, '– voucher'],
  [{ voucher: 1_250_000 }, 'finish'],
  [{ promoCode: 'XBPROMO' }, 'voucherEntry stores'],
  [{ promoCode: 'BNIPROMO' }, 'voucherEntry – promotion'],
])('for %j the retail hub offers: %s', (purchase, offered) => {
  expect(listed(retailOffers({ ...flight, ...purchase }))).toBe(offered);
});

// Credit is capped at what is due, and a due of -1 is raised to 0 first; otherwise the smaller of
// 500,000 and -1 would be used.
it.each([
  [500_000, 1_250_000, 500_000],
  [2_000_000, 1_250_000, 1_250_000],
  [500_000, -1, 0],
])('of a credit of %i, with %i due, %i is used', (credit, due, used) => {
  expect(creditUsed({ ...flight, due, credit, isCreditApplied: true })).toBe(used);
});
