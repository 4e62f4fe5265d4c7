/*
 * Compares the routes of the app with the address book of the end-to-end journey. The first test
 * flattens the tree of routes into full addresses and matches them with the book in both
 * directions. The second stays within the book, and checks that each address a row leads to is
 * also one where the journey looks round.
 */
import type { Routes } from '@angular/router';
import { addressBook, here, signIn } from '../../../e2e/support/addresses';
import { routes } from './routes';

async function addressesOf(routes: Routes, above = ''): Promise<string[]> {
  const addresses = routes.map(async ({ path, children, loadChildren }) => {
    // A route with an empty path adds nothing, so its children continue the address above it.
    const address = path ? `${above}/${path}` : above;
    const below = children ?? ((await loadChildren?.()) as Routes | undefined);
    // A parent isn't listed itself: "a" with the children "" and "b" gives "/a" and "/a/b".
    return below?.length ? addressesOf(below, address) : [address || '/'];
  });
  return (await Promise.all(addresses)).flat();
}

/**
 * Routes know no query, so it is cut off before the comparison.
 */
const pathOf = (address: string) => address.split('?')[0]!;

/** A parameter of a route stands for whatever the journey puts in its place. */
const patternOf = (address: string) =>
  new RegExp(`^${address.replace('**', '\\*').replace(/:\w+/g, '[^/]+')}$`);

it('Every address of the app is opened by the journey, and no other', async () => {
  const all = await addressesOf(routes.filter(({ path }) => path !== 'gallery'));
  const opened = Object.values(addressBook)
    .flat()
    .map(([address]) => pathOf(address));
  const hint = 'in e2e/support/addresses.ts';
  expect(
    all.filter((address) => !opened.some((path) => patternOf(address).test(path))),
    `missing ${hint}`,
  ).toEqual([]);
  expect(
    opened.filter((path) => !all.some((address) => patternOf(address).test(path))),
    `unknown ${hint}`,
  ).toEqual([]);
});

it('Where an address leads, the journey looks round', () => {
  const rows = Object.values(addressBook).flat();
  const seen = rows.filter((row) => row.includes(here)).map(([address]) => pathOf(address));
  // The first entry of a row is its address, and the others are where it leads, apart from the two
  // markers.
  const arrivals = rows.flatMap(([, ...arrivals]) => arrivals).filter((to) => to !== here && to !== signIn);
  expect(arrivals.filter((to) => !seen.includes(pathOf(to)))).toEqual([]);
});
