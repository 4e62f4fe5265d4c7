/*
 * Loads the routes of each feature and holds them against the addresses in `features`, separately
 * for each place, so that table and routes can't drift apart in either direction.
 */
import { covers, type Place } from '../core/routing/feature-routes';
import { features } from './features';

const places: Place[] = ['members', 'public', 'outside'];

describe.each(places)('The features, in the place "%s",', (place) => {
  const lists = () =>
    Promise.all(
      features.map(async (feature) => ({
        addresses: feature[place] ?? [],
        paths: ((await feature.load()).routes[place] ?? []).map(({ path }) => path!),
      })),
    );

  it('are fetched for each of their pages, and for no page of another', async () => {
    const all = await lists();
    for (const owner of all)
      for (const path of owner.paths) {
        const fetched = all.filter(({ addresses }) => covers(addresses, path));
        // This finds gaps as well as overlaps: an unclaimed path gives an empty list, a path
        // claimed twice gives two owners.
        expect(fetched, `"${path}" in shell/features.ts`).toEqual([owner]);
      }
  });

  it('claim no address without a page', async () => {
    for (const { addresses, paths } of await lists())
      expect(addresses.filter((address) => !paths.some((path) => covers([address], path)))).toEqual([]);
  });
});
