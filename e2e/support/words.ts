import { readdirSync, readFileSync } from 'node:fs';

const [english, indonesian] = ['en-US', 'id-ID'].map((language): Record<string, string> => {
  const folder = new URL(`../../src/texts/${language}/`, import.meta.url);
  const files = readdirSync(folder)
    .filter((file) => file.endsWith('.json'))
    .map((file) => readFileSync(new URL(file, folder), 'utf8'));
  return Object.assign({}, ...files.map((file) => JSON.parse(file) as object)) as Record<string, string>;
}) as [Record<string, string>, Record<string, string>];

const escaped = (words: string) => words.replace(/[\\^$.*+?()[\]{}|]/g, '\\$&');

/**
 * Returns the source of a pattern for an English text of the app and its Indonesian translation. With it,
 * steps work in both languages.
 */
export function said(words: string): string {
  const keys = Object.keys(english).filter((key) => english[key] === words);
  const all = [words, ...keys.flatMap((key) => indonesian[key] ?? [])];
  return `(?:${[...new Set(all)].map(escaped).join('|')})`;
}
