import { readdirSync } from 'node:fs';

/**
 * The source of a list of all files in backend/controllers/, so that a new subject of the airline is one new
 * file and no more. The airline can't look there itself: the app's tests bundle it.
 */
export function controllerList(): string {
  const files = readdirSync('backend/controllers')
    .filter((file) => /^[\w-]+\.ts$/.test(file))
    .sort();
  const nameOf = (file: string) => `${file.slice(0, -'.ts'.length).replaceAll('-', '_')}_controller`;
  return [
    '// Written by scripts/configure.ts.',
    ...files.map((file) => `import ${nameOf(file)} from './controllers/${file}';`),
    '',
    `export const controllers = [${files.map(nameOf).join(', ')}];`,
    '',
  ].join('\n');
}
