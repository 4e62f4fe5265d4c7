import { globSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { isDrawn } from '../backend/assets.ts';

it('finds a drawing for every picture that the app names', () => {
  const sources = globSync('src/app/**/*.{ts,html}').map((file) => readFileSync(file, 'utf8'));
  const pictures = new Set(sources.join('\n').match(/public\/assets\/[^'"`$]+\.\w+(?=['"`])/g));
  expect(pictures.size).toBeGreaterThan(0);
  expect([...pictures].filter((picture) => !isDrawn(encodeURI(picture)))).toEqual([]);
});
