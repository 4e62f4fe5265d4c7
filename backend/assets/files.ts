import { readdirSync, readFileSync } from 'node:fs';

export type Drawings = Record<string, () => string>;

/** Returns the drawings in a folder of SVG files. To add one, put its file there. */
export function files(folder: string): Drawings {
  const place = new URL(`${folder}/`, import.meta.url);
  return Object.fromEntries(
    readdirSync(place).map((file) => [
      file.replace('.svg', ''),
      () => readFileSync(new URL(file, place), 'utf8'),
    ]),
  );
}

/** The pictures that ship with the app. The airline uses many of them, too. */
export const shipped = files('../../src/static/pictures');
