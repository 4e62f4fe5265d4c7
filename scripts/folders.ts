// Checks who imports whom: the rules of dependency-cruiser.config.ts, and that no two folders of the app need each other.
import { type ICruiseResult, cruise, format } from 'dependency-cruiser';
import options from '../dependency-cruiser.config.ts';

const { output } = await cruise(['src', 'contract', 'config', 'backend'], options);
const result = output as ICruiseResult;

if (result.summary.error) console.error((await format(result, { outputType: 'err-long' })).output);
const rings = findRings(importsBetweenFolders(result));
for (const ring of rings)
  console.error(
    `Folders need each other:\n${ring.map((line) => `  ${line}`).join('\n')}\n` +
      'What both need belongs into a folder below them (core/, shared/, or one of its own).\n',
  );
if (result.summary.error || rings.length) process.exit(1);
console.log(`${result.summary.totalCruised} files import only what they may.`);

/** For each folder, its sibling folders that it imports from, with one such import each. */
type Imports = Map<string, Map<string, string>>;

function importsBetweenFolders({ modules }: ICruiseResult): Imports {
  const imports: Imports = new Map();
  for (const { source, dependencies } of modules)
    for (const { resolved } of dependencies) {
      const [from, to] = neighbours(source, resolved);
      if (!from || !to) continue;
      if (!imports.has(from)) imports.set(from, new Map());
      imports.get(from)!.set(to, `${source} imports ${resolved}`);
    }
  return imports;
}

/** The sibling folders that contain the two files. Empty if a file is directly in their common parent. */
function neighbours(source: string, target: string): [string?, string?] {
  if (!source.startsWith('src/app/') || !target.startsWith('src/app/')) return [];
  const [from, to] = [source.split('/'), target.split('/')];
  const fork = from.findIndex((name, depth) => name !== to[depth]);
  if (fork < 0 || fork >= from.length - 1 || fork >= to.length - 1) return [];
  return [from.slice(0, fork + 1).join('/'), to.slice(0, fork + 1).join('/')];
}

/** Finds the folders that import each other in a circle. Each circle is listed once, by its imports. */
function findRings(imports: Imports): string[][] {
  const rings: string[][] = [];
  const done = new Set<string>();
  const walk = (folder: string, path: string[]): void => {
    if (path.includes(folder)) {
      const ring = [...path.slice(path.indexOf(folder)), folder];
      rings.push(ring.slice(1).map((next, step) => imports.get(ring[step]!)!.get(next)!));
    } else if (!done.has(folder)) {
      for (const next of imports.get(folder)?.keys() ?? []) walk(next, [...path, folder]);
      done.add(folder);
    }
  };
  for (const folder of imports.keys()) walk(folder, []);
  return rings;
}
