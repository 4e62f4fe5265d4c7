/*
 * Tests two decisions of the home page as plain functions: who is offered the programme, and which
 * scanned text is opened.
 */
import { canActivate, isUrl } from './home-rules';

// Case and outer spaces don't count: " zv " becomes "ZV", the airline's own code, and is refused.
// An unknown source or status is refused too.
it.each([
  ['HX', ' FALSE ', true],
  [' zv ', 'false', false],
  ['HX', 'true', false],
  [undefined, 'false', false],
  ['HX', undefined, false],
])('enrolled by %j, subscriber %j: the programme is offered: %s', (enroll_source, is_my_skyvale, offered) => {
  expect(canActivate({ enroll_source, is_my_skyvale })).toBe(offered);
});

it.each([
  ['https://x.id', true],
  ['see http://x.id', true],
  ['https:// x.id', false],
  ['x.id', false],
  ['javascript:alert(1)//http://x', false],
  [' \tJava\nScript:alert(1)//http://x', false],
  ['file:///data?http://x', false],
])('the scanned text %j is opened: %s', (text, opened) => {
  expect(isUrl(text)).toBe(opened);
});
