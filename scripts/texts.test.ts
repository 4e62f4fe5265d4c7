import { globSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, it } from 'vitest';

// Every text stands in both languages, and what screens ask for is what there is.

const tables = (language: string) =>
  globSync(`src/texts/${language}/*.json`).map((file) => ({
    area: basename(file, '.json'),
    texts: JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>,
  }));

const english = tables('en-US');
const indonesian = tables('id-ID');
const keys = new Set(english.flatMap(({ texts }) => Object.keys(texts)));
const families = new Set([...keys].filter((key) => key.includes('.')).map((key) => key.split('.')[0]!));

/** The app's own code and templates, in one text. */
const code = globSync('src/app/**/*.{ts,html}')
  .filter((file) => !file.endsWith('.test.ts'))
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n');

it('has the same texts in both languages', () => {
  for (const { area, texts } of english) {
    const other = indonesian.find((table) => table.area === area)?.texts ?? {};
    expect(Object.keys(other).sort(), `${area}.json`).toEqual(Object.keys(texts).sort());
  }
  expect(indonesian).toHaveLength(english.length);
});

it('fills the same places in both languages', () => {
  const places = (text: string) => [...text.matchAll(/{{\s*\w+\s*}}/g)].map(String).sort();
  const translated = Object.assign({}, ...indonesian.map(({ texts }) => texts)) as Record<string, string>;
  for (const { texts } of english)
    for (const [key, text] of Object.entries(texts))
      expect(places(translated[key]!), key).toEqual(places(text));
});

it('keeps each text in one place', () => {
  const all = english.flatMap(({ texts }) => Object.keys(texts));
  expect(all.filter((key, index) => all.indexOf(key) !== index)).toEqual([]);
});

it('has every text that a screen asks for', () => {
  // Not the expressions of a template, which are in quotes too. A text that ends in "." or "_" is half a key.
  const asked = [...code.matchAll(/(?<![\])]=)['"]([a-z][\w-]*(?:\.[\w-]+)*\.[\w-]*[^\W_])['"]/g)]
    .map(([, key]) => key!)
    .filter((key) => families.has(key.split('.')[0]!));
  expect([...new Set(asked)].filter((key) => !keys.has(key))).toEqual([]);
});

it('has no text that nobody asks for', () => {
  // Some keys are put together of several pieces; at least each piece stands somewhere.
  const words = new Set(`${code} ${readFileSync('config/local.json', 'utf8')}`.match(/[a-z\d-]+/gi));
  const isAsked = (key: string) => code.includes(key) || key.split(/[._]/).every((piece) => words.has(piece));
  expect([...keys].filter((key) => !isAsked(key))).toEqual([]);
});
