/*
 * Checks which ways to pay `channelSections` offers for a membership, using two small groups of
 * banks and stores in place of the airline's answer. The last test compares the channels of the
 * tiles with the offers of the payment page, so that a change to one side alone fails.
 */
import { mainOffers } from '../../payment/hub/offers';
import { channelSections } from './channel-sections';

/**
 * Fills in the fields that a category must have, so that the tests differ by name only.
 */
const categories = (...names: string[]) =>
  names.map((name) => ({ name, description: [], imageUrl: '', isAvailable: true }));
const groups = [
  { name: 'ATM', categories: categories('ATM BNI', 'PERMATA ATM', 'ATM BCA') },
  { name: 'Retail', categories: categories('Indomart', 'Alfamart') },
];
const offered = (promoCode?: string) => channelSections(groups, promoCode);

// Without a promotion nothing is hidden. BNIPROMO keeps the bank transfers and loses the stores,
// and XBPROMO does the reverse.
it.each<[promotion: string | undefined, hidden: string[]]>([
  [undefined, []],
  ['BNIPROMO', ['Payment Retails']],
  ['XBPROMO', ['Transfer']],
  ['', ['Transfer', 'Payment Retails']],
])('The promotion %s hides %j', (promotion, hidden) => {
  // Also the order on the page: `toEqual` compares the lists position by position.
  const all = [
    'Instant Payment',
    'Transfer Virtual Account',
    'Transfer',
    'Credit/Debit Online',
    'Voucher',
    'Payment Retails',
  ];
  expect(offered(promotion).map(({ heading }) => heading)).toEqual(
    all.filter((heading) => !hidden.includes(heading)),
  );
});

it('lists every bank and store but the one bank that takes no payments', () => {
  // The fixed sections have no `isListed`, so only banks and stores remain. Of the five names
  // above, PERMATA ATM is the one left out.
  const names = offered().flatMap(({ isListed, tiles }) => (isListed ? tiles : []));
  expect(names.map(({ name }) => name)).toEqual(['ATM BNI', 'ATM BCA', 'Indomart', 'Alfamart']);
});

it('lets a membership be paid in just the ways that the payment page has for it', () => {
  // Tiles without a channel, such as the voucher, add `undefined` to the set, which no check below
  // asks for.
  const usable = new Set(offered().flatMap(({ tiles }) => tiles.map(({ channel }) => channel)));
  expect(mainOffers({ kind: 'membership', due: 180_000 })).toMatchObject({
    wallets: usable.has('wallet'),
    card: usable.has('card'),
    onlineDebit: usable.has('onlineDebit'),
    stores: usable.has('store'),
    transfer: usable.has('virtualAccount') || usable.has('atm'),
  });
});
