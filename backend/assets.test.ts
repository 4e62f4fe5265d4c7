import { describe, expect, it } from 'vitest';
import { cities, drawings } from './assets/drawings.ts';
import { assetStore, otherNames } from './assets.ts';
import { stations } from './network/stations.ts';

const store = assetStore();

async function ask(path: string): Promise<string> {
  const answer = await store.request(path);
  expect(answer.status).toBe(200);
  expect(answer.headers.get('Content-Type')).toBe('image/svg+xml');
  return answer.text();
}

describe('the asset store', () => {
  it('has a scene for every station', () => {
    expect(Object.keys(cities).sort()).toEqual(stations.map(({ code }) => code).sort());
  });

  it('keeps a drawing for each of its other names', () => {
    expect(Object.keys(otherNames).filter((drawing) => !drawings.has(drawing))).toEqual([]);
  });

  it.each([
    ['/imgs/cities/DPS.svg', '/city-dps.png'],
    ['/imgs/ancillary/ICON-SEAT-150X150.png', '/signs/seat.svg'],
    ['/imgs/icon/i-payment%20trans.svg', '/states/payment-processing.svg'],
    ['/imgs/promo/Logo%20Pop%20%26%20FOX-05.png', '/signs/hotel.svg'],
    ['/imgs/manage-booking/Dine&Shop.png', '/signs/meal.svg'],
  ])('knows one drawing by several names: %s', async (one, other) => {
    const drawing = await ask(one);
    expect(drawing).not.toContain('<text');
    expect(await ask(other)).toBe(drawing);
  });

  it('shows the name of a picture that it lacks, and never as markup', async () => {
    const picture = await ask(`/imgs/${encodeURIComponent('"><script>new hat')}.png`);
    expect(picture).toContain('aria-label="&#34;&#62;&#60;script&#62;new hat"');
    expect(picture).not.toContain('<script');
  });

  it.each(['/..%2f..%2fpackage.json', '/%2e%2e/%2e%2e/assets', '/signs/../../main.ts', '/%', '/%00'])(
    'never answers a file: %s',
    async (path) => {
      expect(await ask(path)).toContain('<text');
    },
  );
});
