/*
 * Pins the limits of a budget and what a search loses when it is sent for one.
 */
import { emptySearch } from '../../../travel/search/flight-search-request';
import { byBudget, withinBounds } from './budget';
import { cabinFields } from './search-choices';

// Too much, too little, and an amount within the bounds, which isn't rounded to a step.
it.each([
  [3_200_000, 3_000_000],
  [250_000, 300_000],
  [1_234_567, 1_234_567],
])('takes a budget of %i as %i', (typed, taken) => {
  expect(withinBounds(typed)).toBe(taken);
});

// The strict comparison also fails on a key left as undefined, so ProductClass must be deleted,
// not just cleared.
it('searches a budget one way, without miles and without the premium class', () => {
  const search = { ...emptySearch(), ...cabinFields('CE'), UseMileage: true, UseTrailMiles: true };
  expect(byBudget(search)).toStrictEqual({
    ...emptySearch(),
    IsDUO: true,
    Trip: 'OneWay',
    UseTrailMiles: false,
  });
});

it.each([
  ['Mileage', 'Swivo'],
  ['TrailMiles', 'Swivo'],
  ['Hjn', 'Hjn'],
] as const)('asks for the product %s as %s', (RequestType, asked) => {
  expect(byBudget({ ...emptySearch(), RequestType }).RequestType).toBe(asked);
});

// UseTrailMiles is reset only where it was set.
it("adds no member's field to a guest's search", () => {
  expect(byBudget(emptySearch())).not.toHaveProperty('UseTrailMiles');
});
