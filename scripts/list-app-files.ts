// Lists that the app's build needs and nobody should have to keep: a new file is found by lying there.
import { globSync } from 'node:fs';
import { basename, posix } from 'node:path';

const heading = '// Written by scripts/configure.ts.';
const find = (pattern: string) =>
  globSync(pattern)
    .map((file) => file.replaceAll('\\', '/'))
    .sort();

/** The source of a module with every text but those of the first screens, in both languages. */
export function textList(): string {
  const table = (name: string, language: string) => {
    const files = find(`src/texts/${language}/*.json`).filter((file) => basename(file) !== 'start.json');
    return [
      ...files.map((file, at) => `import ${name}${at} from './${language}/${basename(file)}';`),
      `export const ${name} = { ${files.map((_, at) => `...${name}${at}`).join(', ')} };`,
    ];
  };
  return [heading, ...table('english', 'en-US'), ...table('indonesian', 'id-ID'), ''].join('\n');
}

/** The source of a module that loads each `<name>.gallery.ts` by its name. */
export function galleryList(): string {
  const files = new Map<string, string>();
  for (const file of find('src/app/**/*.gallery.ts')) {
    const name = basename(file, '.gallery.ts');
    if (files.has(name))
      throw new Error(`${file} and ${files.get(name)} would share an address of the gallery.`);
    files.set(name, file);
  }
  const path = (file: string) => posix.relative('src/app/shell/gallery', file).replace(/\.ts$/, '');
  return [
    heading,
    `import type { GalleryEntry } from './gallery-entry';`,
    '',
    'export const entries: Record<string, () => Promise<GalleryEntry>> = {',
    ...[...files.keys()].sort().map((name) => `  '${name}': () => import('./${path(files.get(name)!)}'),`),
    '};',
    '',
  ].join('\n');
}
