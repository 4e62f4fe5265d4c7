import { Hono } from 'hono';
import { drawings } from './assets/drawings.ts';
import { namedPictures } from './assets/named-pictures.ts';

/**
 * Serves the airline's pictures, each only at its exact path, as any store of files would. Those that the
 * airline's own answers link to are at the top level, under the names of their drawings.
 */
export function assetStore(): Hono {
  const store = new Hono();
  store.get('/:path{.+}', (context) => {
    const path = context.req.param('path');
    const draw = drawings.get(namedPictures.get(path) ?? /^([\w-]+)\.png$/.exec(path)?.[1] ?? '');
    if (!draw) return context.notFound();
    return context.body(draw(), 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=3600',
      'Access-Control-Allow-Origin': '*',
    });
  });
  return store;
}
