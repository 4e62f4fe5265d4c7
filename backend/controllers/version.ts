import { Hono } from 'hono';
import type { World } from '../world.ts';

/** Where phones look for the newest version of the app. */
export default function versionController({ config }: World): Hono {
  return new Hono().get('/check-version.json', (context) => context.json({ version: config.version }));
}
