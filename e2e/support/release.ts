import { execFileSync } from 'node:child_process';
import { cpSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join, relative } from 'node:path';
import { readConfig } from '../../config/read.ts';
import type { AppConfig } from '../../config/schema.ts';

type Settings = Pick<AppConfig, 'platform' | 'version'>;

/**
 * The built app in a folder of its own, under other settings. A build would take a minute to change just these
 * values in the first file. That keeps its name here: the browser's worker compares contents.
 */
export class Release {
  readonly folder = mkdtempSync(join(tmpdir(), 'navira-'));

  constructor() {
    cpSync('dist/app', this.folder, { recursive: true });
  }

  /** Takes the place of what was served from the folder before. */
  publish(settings: Partial<Settings>): void {
    const start = /main-.{8}\.js/.exec(readFileSync('dist/app/index.html', 'utf8'))![0];
    const source = readFileSync(join('dist/app', start), 'utf8');
    writeFileSync(join(this.folder, start), Object.entries(settings).reduce(replaceSetting, source));
    execFileSync('node_modules/.bin/ngsw-config', [relative('', this.folder), 'ngsw-config.json', '/']);
  }

  remove(): void {
    rmSync(this.folder, { recursive: true });
  }
}

function replaceSetting(source: string, [name, value]: [string, string]): string {
  const setting = `${name}:\`${readConfig()[name as keyof Settings]}\``;
  const [before, after, ...more] = source.split(setting);
  if (after === undefined || more.length) throw new Error(`The build doesn't hold ${setting} once`);
  return `${before}${name}:\`${value}\`${after}`;
}
