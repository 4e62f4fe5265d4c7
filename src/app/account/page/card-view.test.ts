/*
 * Checks how a card record becomes a view: the progress, the choice of drawing, and the fallback
 * to earlier values.
 */
import { cardView, newCard, requiredPoint } from './card-view';

it.each([
  [{ requiredTotal: 30_000, tierMiles: 12_500 }, 41.67, 17_500],
  [{ requiredTotal: 30_000, tierMiles: 35_000 }, 116.67, 0],
  [{ requiredTotal: 0, tierMiles: 61_900 }, 0, 0],
])('%o is %d %% of the way, with %d to go', (record, percentage, missing) => {
  // 12,500 of 30,000 is 41.67 %. A total of 0 counts as lacking, so nothing is divided by it.
  const view = cardView(record);
  expect(view.percentage).toBeCloseTo(percentage, 2);
  expect(requiredPoint(view)).toBe(missing);
});

it.each([
  ['zenith laurel', 'laurel.png'],
  ['Laurel Vanguard', 'Vanguard.png'],
  ['ZENITH', 'Zenith.png'],
  ['Explorer', 'newbie.png'],
])('a %s has the card %s', (tierName, picture) => {
  // "zenith laurel" contains two known words and gets the laurel, which is looked up before the
  // zenith.
  expect(cardView({ tierName }).imgTrailMilesCard).toBe(`imgs/account/${picture}`);
});

it('keeps what a new record lacks', () => {
  const before = cardView({ tierName: 'Zenith', requiredTotal: 60_000, tierMiles: 31_000 });
  expect(cardView({ tierName: '', requiredTotal: 0, tierMiles: 0 }, before)).toEqual(before);
  expect(cardView({})).toEqual(newCard);
});
