import { globSync, readFileSync } from 'node:fs';
import { expect, it } from 'vitest';
import { assetStore } from '../backend/assets.ts';

it('finds a drawing for every picture that the app names', async () => {
  const sources = globSync('src/app/**/*.{ts,html}').map((file) => readFileSync(file, 'utf8'));
  const pictures = new Set(sources.join('\n').match(/public\/assets\/[^'"`$]+\.\w+(?=['"`])/g));
  const drawings = await Promise.all(
    [...pictures].map(async (picture) => {
      const answer = await assetStore().request(encodeURI(`/${picture}`));
      return { picture, isPlaceholder: (await answer.text()).includes('<text') };
    }),
  );
  expect(drawings.length).toBeGreaterThan(0);
  expect(drawings.filter(({ isPlaceholder }) => isPlaceholder).map(({ picture }) => picture)).toEqual([]);
});
