import { globSync, readFileSync } from 'node:fs';
import { basename } from 'node:path';
import { expect, it } from 'vitest';

// Checks that each text exists in both languages, and that screens use all texts and no others.

const tables = (language: string) =>
  globSync(`src/texts/${language}/*.json`).map((file) => ({
    area: basename(file, '.json'),
    texts: JSON.parse(readFileSync(file, 'utf8')) as Record<string, string>,
  }));

const english = tables('en-US');
const indonesian = tables('id-ID');
const keys = new Set(english.flatMap(({ texts }) => Object.keys(texts)));
const families = new Set([...keys].filter((key) => key.includes('.')).map((key) => key.split('.')[0]!));

const sourceOf = (pattern: string) =>
  globSync(pattern)
    .filter((file) => !file.endsWith('.test.ts'))
    .map((file) => readFileSync(file, 'utf8'))
    .join('\n');

/** The app's own code and templates, in one text. */
const code = sourceOf('src/app/**/*.{ts,html}');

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
  // Skips template expressions, which are in quotes, too. A text that ends in "." or "_" is part of a key.
  const asked = [...code.matchAll(/(?<![\])]=)['"]([a-z][\w-]*(?:\.[\w-]+)*\.[\w-]*[^\W_])['"]/g)]
    .map(([, key]) => key!)
    .filter((key) => families.has(key.split('.')[0]!));
  expect([...new Set(asked)].filter((key) => !keys.has(key))).toEqual([]);
});

it('has no text that nobody asks for', () => {
  const asks = asksOf(`${code} ${sourceOf('config/local.json')}`);
  const advice = 'Ask for each by its whole key, or for its family by a template: `menu.${name}`';
  expect(
    [...keys].filter((key) => !asks(key)),
    advice,
  ).toEqual([]);
});

it.each([
  { source: `toast('seat.map.taken')`, asked: true },
  { source: 'toast(`seat.map.${why}`)', asked: true },
  { source: `{{ 'seat.' + what + '.taken' | translate }}`, asked: true },
  { source: "const say = (key) => toast(`seat.${key}`); say('map.taken')", asked: true },
  { source: 'toast(`seat.${what}`)', asked: false },
  { source: `if (seat.map.taken) toast('seat', 'map', 'taken')`, asked: false },
  { source: `toast('seat.map.taken_again')`, asked: false },
  { source: 'toast(`${area}.${what}.${why}`)', asked: false },
])('takes $source for asking: $asked', ({ source, asked }) => {
  expect(asksOf(source)('seat.map.taken')).toBe(asked);
});

/**
 * Returns a function that tells whether a source uses a key: whole, in quotes, or by its family, a key with
 * placeholders. A placeholder stands for one name, or for several if the source also uses just those.
 */
function asksOf(source: string): (key: string) => boolean {
  const pieces = [
    ...[...source.matchAll(/`((?:[\w.-]|\$\{[^{}`]*\})+)`/g)].map(([, text]) => text!.split(/\$\{[^}]*\}/)),
    ...[...source.matchAll(/'([\w.-]+[._])'/g)].map(([, start]) => [start!, '']),
    ...[...source.matchAll(/\+ '([._][\w.-]+)'/g)].map(([, end]) => ['', end!]),
  ];
  const declared = pieces
    .filter((fixed) => /[a-z]/i.test(fixed.join('')) && /[._]/.test(fixed.join('')))
    .map((fixed) => new RegExp(`^${fixed.map((piece) => piece.replaceAll('.', '\\.')).join('(.+)')}$`));
  const fits = (place: string) => !place.includes('.') || asks(place);
  const asks = (key: string): boolean =>
    [`'`, '"', '`'].some((quote) => source.includes(quote + key + quote)) ||
    declared.some((family) => family.exec(key)?.slice(1).every(fits));
  return asks;
}
