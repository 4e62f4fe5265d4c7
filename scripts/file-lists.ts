// Generates the lists of files that the builds need, so that nobody has to maintain them.
import { globSync } from 'node:fs';
import { basename, posix } from 'node:path';

const heading = '// Written by scripts/configure.ts.';
const find = (pattern: string) =>
  globSync(pattern)
    .map((file) => file.replaceAll('\\', '/'))
    .sort();

/** The source of a module with every text of a language but those of the first screens. */
export function textList(language: string): string {
  const files = find(`src/texts/${language}/*.json`)
    .map((file) => basename(file))
    .filter((file) => file !== 'start.json');
  return [
    heading,
    ...files.map((file, at) => `import texts${at} from './${file}';`),
    `export default { ${files.map((_, at) => `...texts${at}`).join(', ')} };`,
    '',
  ].join('\n');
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

/** The source of a module with all controllers. Bundled for the app's tests, the airline can't find them. */
export function controllerList(): string {
  const files = find('backend/controllers/*.ts')
    .map((file) => basename(file))
    .filter((file) => !file.endsWith('.test.ts'));
  const nameOf = (file: string) => `${basename(file, '.ts').replaceAll('-', '_')}_controller`;
  return [
    heading,
    ...files.map((file) => `import ${nameOf(file)} from './controllers/${file}';`),
    '',
    `export const controllers = [${files.map(nameOf).join(', ')}];`,
    '',
  ].join('\n');
}
