/*
 * Plays two outside services under one path, with `refuseTokens` running before both. The address
 * call returns a constant. The feed is assembled on each request from the fixed `stories` and the
 * current time, so its dates move along with the clock.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import type { ClientAddress } from '../../contract/weather.ts';
import { picture } from '../frame/addresses.ts';
import { hour } from '../frame/clock.ts';
import { query } from '../frame/validate.ts';
import type { World } from '../world.ts';
import { refuseTokens } from './shared/stranger.ts';

/**
 * The order sets the age in the feed: the first story is the newest. Titles go into the XML
 * unescaped, so they mustn't contain an ampersand or an opening angle bracket; summaries stand in
 * a CDATA section.
 */
const stories = [
  { place: 'DPS', title: 'Bali’s quiet beaches', summary: 'Five coves that the tour buses haven’t found.' },
  {
    place: 'YIA',
    title: 'A weekend in Yogyakarta',
    summary: 'Temples at dawn, batik at noon, gudeg at night.',
  },
  {
    place: 'LOP',
    title: 'Lombok for beginners',
    summary: 'Where to stay for surf, and where for the volcano.',
  },
];

/** Third parties: a service that tells a device its public address, and a news feed. */
export default function outsideController({ clock }: World): Hono {
  const outside = new Hono().basePath('/outside').use(refuseTokens);

  // All devices are on one machine here, so this is an address that is reserved for examples.
  outside.get('/ip', query(z.strictObject({ format: z.literal('json') })), (context) =>
    context.json({ ip: '203.0.113.7' } satisfies ClientAddress),
  );
  outside.get('/news.rss', (context) => {
    // As `index` starts at 0, the first story is 5 hours old, the second 10 and the third 15.
    const items = stories.map(
      ({ place, title, summary }, index) => `<item>
        <title>${title}</title>
        <link>https://news.example.test/travel/${place.toLowerCase()}</link>
        <pubDate>${new Date(clock.now().getTime() - (index + 1) * 5 * hour).toUTCString()}</pubDate>
        <description><![CDATA[<img src="${picture(place)}" />${summary}]]></description>
        <enclosure url="${picture(place)}" type="image/png" length="0"/>
      </item>`,
    );
    const feed = `<?xml version="1.0" encoding="UTF-8"?>
      <rss version="2.0"><channel><title>Travel news</title>${items.join('')}</channel></rss>`;
    return context.body(feed, 200, { 'Content-Type': 'application/rss+xml' });
  });
  return outside;
}
