import { globSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { isDrawn } from '../backend/assets.ts';

it('finds a drawing for every picture that the app names', () => {
  const sources = globSync('src/app/**/*.{ts,html}').map((file) => readFileSync(file, 'utf8'));
  const pictures = new Set(sources.join('\n').match(/public\/assets\/[^'"`$]+\.\w+(?=['"`])/g));
  expect(pictures.size).toBeGreaterThan(0);
  expect([...pictures].filter((picture) => !isDrawn(encodeURI(picture)))).toEqual([]);
});

it('finds a drawing for every item of the menu on board, which names them by code', () => {
  const menu = readFileSync('src/app/home/dine-shop/menu.json', 'utf8');
  const items = Object.values(JSON.parse(menu) as Record<string, { img: string }[]>).flat();
  expect(new Set(items.map(({ img }) => img)).size).toBe(items.length);
  expect(items.filter(({ img }) => !isDrawn(`meals/small/s-${img}.svg`))).toEqual([]);
});
