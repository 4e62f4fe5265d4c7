import { readFile } from 'node:fs/promises';
import { basename, extname } from 'node:path';
import { Hono } from 'hono';

const folder = new URL('./assets/', import.meta.url);

/**
 * The airline's asset store: the drawings under `assets/`, found by their name without its ending,
 * so that an app asking for "city-dps.png" gets the drawing "city-dps.svg".
 */
export function assetStore(): Hono {
  const store = new Hono();
  store.get('*', async (context) => {
    const name = basename(decodeURIComponent(context.req.path));
    const drawing = await draw(name.slice(0, name.length - extname(name).length));
    return context.body(drawing, 200, {
      'Content-Type': 'image/svg+xml',
      'Cache-Control': 'max-age=3600',
      'Access-Control-Allow-Origin': '*',
    });
  });
  return store;
}

async function draw(name: string): Promise<string> {
  const file = name.toLowerCase().replace(/[^a-z0-9]+/g, '-');
  return readFile(new URL(`${file}.svg`, folder), 'utf8').catch(() => placeholder(name));
}

/** What stands in for a picture that isn't drawn yet: a quiet tile that says which one it is. */
function placeholder(name: string): string {
  const label = name.replace(/[<>&"']/g, ' ').slice(0, 24);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 320 200" role="img" aria-label="${label}">
  <rect width="320" height="200" fill="#f0f9f3"/>
  <path d="M40 120 Q160 40 280 120" fill="none" stroke="#b9c6bd" stroke-width="3" stroke-dasharray="2 9" stroke-linecap="round"/>
  <circle cx="40" cy="120" r="6" fill="#fff" stroke="#008c3c" stroke-width="3"/><circle cx="280" cy="120" r="7" fill="#008c3c"/>
  <text x="160" y="160" text-anchor="middle" font-family="sans-serif" font-size="15" fill="#55635a">${label}</text>
</svg>`;
}
