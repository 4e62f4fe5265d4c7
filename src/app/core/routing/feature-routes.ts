import type { Routes } from '@angular/router';

/** The pages that a feature brings to the app, by where they stand. */
export interface FeatureRoutes {
  /** Inside the members' tab shell: "book" has the address "/members/book". */
  members?: Routes;
  /** Inside the public tab shell, below "/public". */
  public?: Routes;
  /** Outside both shells, without tabs. */
  outside?: Routes;
}

export type Place = keyof FeatureRoutes;

/**
 * All that the first load knows of a feature: which addresses are worth fetching its routes for, by place. Each
 * is a path, or a path that ends in "/**" for itself and everything below it.
 */
export interface Feature extends Partial<Record<Place, readonly string[]>> {
  load(): Promise<{ routes: FeatureRoutes }>;
}

/** The routes of all features for one place. If those of one don't match after all, the next is tried. */
export function mount(features: readonly Feature[], place: Place): Routes {
  return features.flatMap((feature): Routes => {
    const addresses = feature[place];
    if (!addresses) return [];
    return [
      {
        path: '',
        canMatch: [(_route, segments) => covers(addresses, segments.map(({ path }) => path).join('/'))],
        loadChildren: async () => (await feature.load()).routes[place] ?? [],
      },
    ];
  });
}

export function covers(addresses: readonly string[], path: string): boolean {
  return addresses.some((address) =>
    address.endsWith('/**') ? `${path}/`.startsWith(address.slice(0, -'**'.length)) : address === path,
  );
}
