import { channelSections } from './channel-sections';

const categories = (...names: string[]) =>
  names.map((name) => ({ name, description: [], imageUrl: '', isAvailable: true }));
const groups = [
  { name: 'ATM', categories: categories('ATM BNI', 'PERMATA ATM', 'ATM BCA') },
  { name: 'Retail', categories: categories('Indomart', 'Alfamart') },
];

it.each<[promotion: string | undefined, headings: string[]]>([
  [undefined, ['Transfer Virtual Account', 'Transfer', 'Voucher', 'Payment Retails']],
  ['BNIPROMO', ['Transfer Virtual Account', 'Transfer', 'Credit/Debit Online', 'Voucher']],
  ['XBPROMO', ['Transfer Virtual Account', 'Voucher', 'Payment Retails']],
  ['', ['Transfer Virtual Account', 'Voucher']],
])('The promotion %s leaves %j', (promotion, headings) => {
  expect(channelSections(groups, promotion).map(({ heading }) => heading)).toEqual(headings);
});

it('lists every bank and store but the one bank that takes no payments', () => {
  const names = channelSections(groups, undefined).flatMap(({ isListed, tiles }) => (isListed ? tiles : []));
  expect(names.map(({ name }) => name)).toEqual(['ATM BNI', 'ATM BCA', 'Indomart', 'Alfamart']);
});
