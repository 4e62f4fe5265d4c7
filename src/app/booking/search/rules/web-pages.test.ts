/*
 * Checks the address of an article, where two spaces become one hyphen.
 */
import { articleOf } from './web-pages';

it("finds a destination's article however its name is spaced", () => {
  expect(new URL(articleOf('https://skyvale.test', 'LBJ', 'Labuan  Bajo')).pathname).toBe(
    '/labuan-bajo-(lbj)/',
  );
});
