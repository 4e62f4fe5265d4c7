/*
 * Tries one journey inside both windows, then three that fail on one point each: travel on the
 * closing day, issue on the opening day, another origin.
 */
import { isAvailToGetBagFB } from './free-baggage';

it.each([
  { from: 'DPS', issued: '2019-11-10', travels: '2019-11-20', free: true },
  { from: 'DPS', issued: '2019-11-10', travels: '2019-12-15', free: false },
  { from: 'DPS', issued: '2019-11-01', travels: '2019-11-20', free: false },
  { from: 'SIN', issued: '2019-11-10', travels: '2019-11-20', free: false },
])('carries baggage from $from to Kuala Lumpur free of charge: $free', ({ from, issued, travels, free }) => {
  expect(isAvailToGetBagFB(from, 'KUL', issued, travels)).toBe(free);
});
