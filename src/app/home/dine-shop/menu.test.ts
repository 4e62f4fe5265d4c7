/*
 * Checks the menu's data: a code used twice makes the set smaller than the list, and a picture
 * that isn't drawn is reported by its path.
 */
import { isDrawn } from '../../../../backend/assets';
import { cardPicture, detailPicture, menus } from './menu';

it('has a code of its own and both pictures for every item', () => {
  const items = Object.values(menus).flat();
  expect(new Set(items.map(({ img }) => img)).size).toBe(items.length);
  expect(
    items.flatMap((item) => [cardPicture(item), detailPicture(item)]).filter((path) => !isDrawn(path)),
  ).toEqual([]);
});
