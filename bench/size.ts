import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliCompressSync } from 'node:zlib';

const most = 1_000_000;

/** Weighs the whole app as a host sends it; answers with the goal if that is too much. */
export function measureSize(app = 'dist/app'): string[] {
  const files = readdirSync(app).filter((name) => /^(main|chunk|styles)-.*\.(js|css)$/.test(name));
  const bytes = files
    .map((name) => brotliCompressSync(readFileSync(join(app, name))).length)
    .reduce((sum, one) => sum + one, 0);
  console.log(`\nAll scripts, styles and texts, compressed: ${(bytes / 1000).toFixed(0)} kB`);
  return bytes > most ? [`size: over ${most / 1000} kB`] : [];
}
