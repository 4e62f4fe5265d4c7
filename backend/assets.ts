import { Hono } from 'hono';
import { drawings } from './assets/drawings.ts';
import { namedPictures } from './assets/named-pictures.ts';

/**
 * The airline's asset store. Like any store of files it knows a picture by its exact path alone. Those in the
 * airline's own answers lie at the top, each under the name of its drawing.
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
