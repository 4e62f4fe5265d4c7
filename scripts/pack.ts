// Packs what the first pages need into few files, which the browser fetches at once.
import { createHash } from 'node:crypto';
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';
import { readConfig } from '../config/read.ts';

const app = 'dist/app';

/**
 * The pages that outside links open on devices with an empty cache, and the modules that such a visit loads
 * one after the other. The bundler splits these into dozens of small files, because so many other pages share
 * their parts.
 */
const firstPages: Record<string, string[]> = {
  '/public/bookcustomer': [
    'shell/tabs/shell.component.ts',
    'booking/search/search.routes.ts',
    'booking/search/page/book.component.ts',
    'booking/search/page/favourite-destinations.component.ts',
  ],
  '/public-itinerary': ['itinerary/itinerary.routes.ts', 'itinerary/page/public-itinerary.component.ts'],
  '/tracking/main': ['tracking/tracking.routes.ts', 'tracking/flights/tracking.component.ts'],
};

const itineraryTexts = (language: string) => `src/texts/${language}/itinerary.json`;

interface Stats {
  outputs: Record<string, { entryPoint?: string; imports: { path: string; kind: string }[] }>;
}

interface WorkerManifest {
  assetGroups: [{ urls: string[] }];
  hashTable: Record<string, string>;
}

/** Packs the build in `dist/app`. If that has no statistics, it is already packed. */
export async function pack(): Promise<void> {
  const report = join(app, 'browser-stats.json');
  if (!existsSync(report)) return;
  const { serverUrl, defaultLanguage, supportedLanguages } = readConfig();
  const { outputs } = JSON.parse(readFileSync(report, 'utf8')) as Stats;
  const main = fileOf(outputs, 'src/main.ts');
  const filesOf = (sources: string[]) =>
    withImports(
      outputs,
      sources.map((source) => fileOf(outputs, source)),
      main,
    );
  const pages = Object.entries(firstPages).map(([address, sources]) => ({
    address,
    files: filesOf(sources.map((source) => `src/app/${source}`)),
  }));

  // Ionic loads some of its parts by itself on every page, once the browser is idle.
  const kit = outputs[main]!.imports.filter(
    ({ path, kind }) => kind === 'dynamic-import' && outputs[path]?.entryPoint?.includes('node_modules/'),
  ).map(({ path }) => path);
  // The app itself loads these after the first page.
  const own = ['src/app/shell/keyboard.ts', 'src/app/shell/scroll-position.ts'];
  const onEachPage = withImports(outputs, [...kit, ...own.map((source) => fileOf(outputs, source))], main);
  const aside = [
    onEachPage,
    ...supportedLanguages.map((language) => filesOf([itineraryTexts(language)])),
    // Computes tables as it loads. The tap that opens the first sheet would wait for them on a slow phone.
    filesOf(['src/app/core/session/crypto.service.ts']),
  ];

  // If a first page needs a part of what each page loads later, that comes with the main file.
  const initial = withImports(outputs, [main], '');
  for (const { files } of pages)
    for (const file of files) if (onEachPage.has(file) && files.delete(file)) initial.add(file);

  // For each page, one file of its own, and one that it shares with later pages of the list: a browser fetches
  // only a few at once. What else is loaded separately stays separate, so that it brings nothing along.
  const packOf = (file: string) => {
    const users = (visits: Set<string>[]) =>
      visits.flatMap((files, at) => (files.has(basename(file)) ? `${at}` : []));
    const [page, ...others] = users(pages.map(({ files }) => files));
    if (others.length) return `${page} shared`;
    const asides = users(aside).join('');
    return page || asides ? `${page} ${asides}` : null;
  };
  const bundle = await rolldown({ input: join(app, main), preserveEntrySignatures: 'allow-extension' });
  const { output } = await bundle.write({
    dir: app,
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    minify: true,
    comments: false,
    codeSplitting: {
      groups: [
        { name: 'main', test: (file) => initial.has(basename(file)), priority: 1 },
        { name: packOf, debugName: 'first pages', includeDependenciesRecursively: false },
      ],
    },
  });
  await bundle.close();

  const chunks = output.filter((file) => file.type === 'chunk');
  const packed = new Map(chunks.flatMap((chunk) => chunk.moduleIds.map((id) => [basename(id), chunk])));
  const entry = chunks.find((chunk) => chunk.isEntry)!;
  const sizes = Object.fromEntries(chunks.map(({ fileName, code }) => [fileName, code.length]));
  const fetched = pages.map(({ address, files }) => {
    // A file that contained only a constant has no pack: the constant was inlined.
    const packs = new Set([...files].flatMap((file) => packed.get(file)?.fileName ?? []));
    for (const { fileName, imports } of chunks)
      if (packs.has(fileName)) for (const file of imports) if (file !== entry.fileName) packs.add(file);
    // Small files first: all others import them, and a browser fetches only a few at once.
    return [address, [...packs].sort((one, other) => sizes[one]! - sizes[other]!)] as const;
  });
  const texts = supportedLanguages.map((language) => {
    const file = fileOf(outputs, itineraryTexts(language));
    return [language, packed.get(file)!.fileName] as const;
  });

  // An unchanged file keeps its name, and must not be deleted.
  const gone = [...packed.keys()].filter((file) => !chunks.some((chunk) => chunk.fileName === file));
  const page = join(app, 'index.html');
  const known = {
    files: Object.fromEntries(fetched),
    texts: Object.fromEntries(texts),
    serverUrl,
    defaultLanguage,
  };
  const html = readFileSync(page, 'utf8')
    .replaceAll(main, entry.fileName)
    .replaceAll(/\s*<!--.*?-->/g, '')
    .replace('</head>', `<script>${await headStart(known)}</script></head>`);
  writeFileSync(page, html);
  replaceInWorker(
    join(app, 'ngsw.json'),
    gone,
    chunks.map((chunk) => [chunk.fileName, chunk.code]),
    html,
  );
  for (const file of [...gone, basename(report)]) rmSync(join(app, file), { force: true });
}

function fileOf(outputs: Stats['outputs'], source: string): string {
  const found = Object.entries(outputs).find(([, { entryPoint }]) => entryPoint === source);
  if (!found) throw new Error(`The build has no file for ${source}`);
  return found[0];
}

/** The files and all that they import, except the main file. */
function withImports(outputs: Stats['outputs'], files: string[], main: string): Set<string> {
  const all = new Set(files);
  for (const file of all)
    for (const { path, kind } of outputs[file]!.imports)
      if (kind === 'import-statement' && path !== main) all.add(path);
  return all;
}

/** The source of the document's inline script, with the data that it needs. */
async function headStart(known: object): Promise<string> {
  const bundle = await rolldown({ input: 'src/head-start.ts' });
  const { output } = await bundle.generate({ format: 'iife', minify: true, comments: false });
  await bundle.close();
  return `{const known=${JSON.stringify(known)};${output[0].code}}`;
}

/** Updates the service worker's list of files and hashes. */
function replaceInWorker(path: string, gone: string[], come: [string, string][], html: string): void {
  if (!existsSync(path)) return;
  const list = JSON.parse(readFileSync(path, 'utf8')) as WorkerManifest;
  const hash = (text: string) => createHash('sha1').update(text).digest('hex');
  const files = new Map(Object.entries(list.hashTable).filter(([url]) => !gone.includes(basename(url))));
  for (const [file, code] of come) files.set(`/${file}`, hash(code));
  // The page comes last: a browser that has kept only a part of this release then asks the server for the page, and so
  // gets the newest release.
  files.delete('/index.html');
  files.set('/index.html', hash(html));
  list.hashTable = Object.fromEntries(files);
  list.assetGroups[0].urls = [...files.keys()];
  writeFileSync(path, JSON.stringify(list, null, 2));
}
