/*
 * Checks the picture store against its tables, so that a new station without a scene, or a path to
 * a misspelt drawing, fails here and not as a 404 in an app. The store keeps nothing between
 * requests, so the tests share one.
 */
import { describe, expect, it } from 'vitest';
import { cities, drawings } from './assets/drawings.ts';
import { namedPictures } from './assets/named-pictures.ts';
import { assetStore } from './assets.ts';
import { stations } from './network/stations.ts';

const store = assetStore();

describe('the asset store', () => {
  it('has a scene for every station', () => {
    expect(Object.keys(cities).sort()).toEqual(stations.map(({ code }) => code).sort());
  });

  it('has a drawing for each of its paths', () => {
    expect([...namedPictures].filter(([, drawing]) => !drawings.has(drawing))).toEqual([]);
  });

  it.each([
    ['/imgs/manage-booking/ole-ole.png', 'souvenir'],
    ['/imgs/icon/i-payment%20trans.svg', 'payment-processing'],
    ['/imgs/promo/Logo%20Pop%20&%20FOX-05.png', 'hotel'],
    ['/imgs/promo/Logo%20Pop%20%26%20FOX-05.png', 'hotel'],
    ['/imgs/book/schedule/stations/DPS.jpg', 'dps'],
    ['/dps.png', 'dps'],
  ])('answers %s', async (path, drawing) => {
    // The type is SVG even where the path ends in .png or .jpg, since the extension is only part
    // of the name.
    const answer = await store.request(path);
    expect(answer.headers.get('Content-Type')).toBe('image/svg+xml');
    expect(await answer.text()).toBe(drawings.get(drawing)!());
  });

  // Case, folder and extension all count: the short form takes only .png and the name of a
  // drawing, which ole-ole isn't.
  it.each([
    '/imgs/manage-booking/Ole-Ole.png',
    '/imgs/ole-ole.png',
    '/ole-ole.png',
    '/imgs/icon/i-payment-trans.svg',
    '/dps.svg',
    '/',
    '/..%2f..%2fpackage.json',
    '/signs/../../main.ts',
    '/%',
    '/%00',
  ])('has nothing at %s', async (path) => {
    expect((await store.request(path)).status).toBe(404);
  });
});
