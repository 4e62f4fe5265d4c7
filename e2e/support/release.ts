import { execFileSync } from 'node:child_process';
import { cpSync, globSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join, relative } from 'node:path';
import { readConfig } from '../../config/read.ts';
import type { AppConfig } from '../../config/schema.ts';

type Settings = Pick<AppConfig, 'platform' | 'version'>;

/**
 * A copy of the built app with other settings, for which a new build would take a minute. The changed files
 * keep their names: the service worker compares their contents.
 */
export class Release {
  readonly folder = mkdtempSync(join(tmpdir(), 'navira-'));

  constructor() {
    // The folder also has files of earlier builds, which the list of this one lacks.
    const { hashTable } = JSON.parse(readFileSync('dist/app/ngsw.json', 'utf8')) as { hashTable: object };
    const isOld = (file: string) => /^(chunk|main|styles)-/.test(file) && !(`/${file}` in hashTable);
    cpSync('dist/app', this.folder, { recursive: true, filter: (file) => !isOld(basename(file)) });
  }

  /** Puts the app with these settings into the folder, in place of the one before. */
  publish(settings: Partial<Settings>): void {
    const all = Object.entries(settings);
    const isHeld = all.map(() => false);
    for (const file of globSync('*.js', { cwd: this.folder })) {
      const source = readFileSync(join('dist/app', file), 'utf8');
      const changed = all.reduce((text, [name, value], index) => {
        const before = `${name}:\`${readConfig()[name as keyof Settings]}\``;
        isHeld[index] ||= text.includes(before);
        return text.replaceAll(before, `${name}:\`${value}\``);
      }, source);
      if (changed !== source) writeFileSync(join(this.folder, file), changed);
    }
    if (isHeld.includes(false))
      throw new Error(`The build doesn't hold each of ${Object.keys(settings).join()}`);
    execFileSync('node_modules/.bin/ngsw-config', [relative('', this.folder), 'ngsw-config.json', '/']);
  }

  remove(): void {
    rmSync(this.folder, { recursive: true });
  }
}
