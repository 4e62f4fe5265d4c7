import { readdirSync, readFileSync } from 'node:fs';

export type Drawings = Record<string, () => string>;

/** Signs and states are plain files: whoever needs one more puts it into the folder. */
export function files(folder: string): Drawings {
  const place = new URL(`${folder}/`, import.meta.url);
  return Object.fromEntries(
    readdirSync(place).map((file) => [
      file.replace('.svg', ''),
      () => readFileSync(new URL(file, place), 'utf8'),
    ]),
  );
}

/** What ships with the app. The airline shows much of it too, and so reads it there. */
export const shipped = files('../../src/static/pictures');
