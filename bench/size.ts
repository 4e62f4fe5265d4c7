import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const app = 'dist/app';
const most = 1_000_000;

/** Measures the compressed size of the whole app. Returns the goal if it is missed. */
export function measureSize(): string[] {
  // The folder also has files of earlier builds. The service worker's list has only those of this one.
  const { hashTable } = JSON.parse(readFileSync(join(app, 'ngsw.json'), 'utf8')) as { hashTable: object };
  const bytes = Object.keys(hashTable)
    .filter((name) => /\.(js|css)$/.test(name))
    .map((name) => brotliCompressSync(readFileSync(join(app, name))).length)
    .reduce((sum, one) => sum + one, 0);
  console.log(`\nAll scripts, styles and texts, compressed: ${(bytes / 1000).toFixed(0)} kB`);
  return bytes > most ? [`size: over ${most / 1000} kB`] : [];
}
