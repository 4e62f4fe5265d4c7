import { channelSections } from './channel-sections';

const categories = (...names: string[]) =>
  names.map((name) => ({ name, description: [], imageUrl: '', isAvailable: true }));
const groups = [
  { name: 'ATM', categories: categories('ATM BNI', 'PERMATA ATM', 'ATM BCA') },
  { name: 'Retail', categories: categories('Indomart', 'Alfamart') },
];
const offered = (promoCode?: string) =>
  channelSections(groups, { kind: 'membership', due: 180_000, promoCode });

it.each<[promotion: string | undefined, headings: string[]]>([
  [
    undefined,
    [
      'Instant Payment',
      'Transfer Virtual Account',
      'Transfer',
      'Credit/Debit Online',
      'Voucher',
      'Payment Retails',
    ],
  ],
  ['BNIPROMO', ['Transfer Virtual Account', 'Transfer', 'Credit/Debit Online', 'Voucher']],
  ['XBPROMO', ['Transfer Virtual Account', 'Voucher', 'Payment Retails']],
  ['', ['Transfer Virtual Account', 'Voucher']],
])('The promotion %s leaves %j', (promotion, headings) => {
  expect(offered(promotion).map(({ heading }) => heading)).toEqual(headings);
});

it('lists every bank and store but the one bank that takes no payments', () => {
  const names = offered().flatMap(({ isListed, tiles }) => (isListed ? tiles : []));
  expect(names.map(({ name }) => name)).toEqual(['ATM BNI', 'ATM BCA', 'Indomart', 'Alfamart']);
});

it('lets a membership be paid only in the ways that the payment page has for it', () => {
  const usable = offered().flatMap(({ tiles }) => tiles.flatMap(({ channel }) => channel ?? []));
  expect(new Set(usable)).toEqual(new Set(['wallet', 'card', 'onlineDebit']));
});
