/*
 * Creates real native projects with Capacitor's command line in a temporary folder, and checks
 * what completeProject writes into them. The tests share that folder and build on each other: the
 * first one adds both platforms, and the later ones read and change the files it has left, so none
 * of those can run alone. They call completeProject again and again on the same project, which
 * relies on a repeated run being harmless.
 */
import { spawnSync } from 'node:child_process';
import {
  cpSync,
  existsSync,
  globSync,
  mkdirSync,
  mkdtempSync,
  readFileSync,
  rmSync,
  symlinkSync,
  writeFileSync,
} from 'node:fs';
import { tmpdir } from 'node:os';
import { join, resolve } from 'node:path';
import type { CapacitorConfig } from '@capacitor/cli';
import { afterAll, expect, it } from 'vitest';
import { readConfig } from '../config/read.ts';
import { completeProject, type System } from './phone-project.ts';

const folder = mkdtempSync(join(tmpdir(), 'navira-phone-'));
afterAll(() => rmSync(folder, { recursive: true }));

/** The texts of a project, without the app that is copied into it. */
const filesOf = (system: System) =>
  Object.fromEntries(
    globSync(`${system}/**/*.{xml,plist,swift,gradle,pbxproj,entitlements,xcprivacy}`, { cwd: folder }).map(
      (file) => [file, readFileSync(join(folder, file), 'utf8')],
    ),
  );

it.each([
  { system: 'android', file: 'android/app/src/main/AndroidManifest.xml', own: 'android.permission.CAMERA' },
  { system: 'ios', file: 'ios/App/App/Info.plist', own: 'NSCameraUsageDescription' },
] as const)(
  'creates the project for $system without a warning, and completes it once',
  { timeout: 60_000 },
  ({ system, file, own }) => {
    // An empty page takes the place of the built app, so the test needs no build.
    mkdirSync(join(folder, 'dist/app'), { recursive: true });
    writeFileSync(join(folder, 'dist/app/index.html'), '');
    for (const name of ['package.json', 'capacitor.config.ts']) cpSync(name, join(folder, name));
    // The second case finds the link of the first, and symlinkSync would throw if it existed.
    if (!globSync('node_modules', { cwd: folder }).length)
      symlinkSync(resolve('node_modules'), join(folder, 'node_modules'));
    const cap = resolve('node_modules/@capacitor/cli/bin/capacitor');
    // Runs under the same Node as the test. Without colours, no control codes can split the texts
    // searched for below.
    const said = spawnSync(process.execPath, [cap, 'add', system], {
      cwd: folder,
      encoding: 'utf8',
      env: { ...process.env, FORCE_COLOR: '0' },
    });
    expect(said.stdout + said.stderr).toContain(`${system} platform added`);
    expect(said.stdout + said.stderr).not.toContain('[warn]');

    completeProject(system, readConfig(), folder);
    const complete = filesOf(system);
    // Two pieces mean that the declaration occurs exactly once.
    expect(complete[file]?.split(own)).toHaveLength(2);
    completeProject(system, readConfig(), folder);
    expect(filesOf(system)).toEqual(complete);
  },
);

// The 26 is fixed in phone-project.ts, but 17.0 comes from oldest('ios_saf'), so a change of the
// oldest iOS there needs a change here.
it.each([
  { file: 'android/variables.gradle', least: 'minSdkVersion = 26', more: 'minSdkVersion = 30' },
  {
    file: 'ios/App/App.xcodeproj/project.pbxproj',
    least: 'IPHONEOS_DEPLOYMENT_TARGET = 17.0',
    more: 'IPHONEOS_DEPLOYMENT_TARGET = 18.2',
  },
])('lets nobody install what can’t run there: $least, or what its owner has set', ({ file, least, more }) => {
  const system = file.split('/')[0] as System;
  const name = least.split('=')[0]!;
  // The Xcode project repeats its setting for several configurations. The set merges equal lines,
  // so a size of 1 means that all places agree.
  const settings = () =>
    new Set(
      filesOf(system)
        [file]!.split('\n')
        .filter((line) => line.includes(name)),
    );
  expect([...settings()].join()).toContain(least);
  expect(settings().size).toBe(1);

  // Plays an owner who has chosen a higher version. As 30 is not below 26, completing again must
  // leave it.
  writeFileSync(join(folder, file), filesOf(system)[file]!.replaceAll(least, more));
  completeProject(system, readConfig(), folder);
  expect([...settings()].join()).toContain(more);
});

it('has a page for Android’s web views that are too old', () => {
  // Capacitor writes this file from capacitor.config.ts when it adds the platform.
  const settings = readFileSync(join(folder, 'android/app/src/main/assets/capacitor.config.json'), 'utf8');
  const { android, server } = JSON.parse(settings) as CapacitorConfig;
  expect(android?.minWebViewVersion).toBe(120);
  expect(existsSync(join('src/static', server!.errorPath!))).toBe(true);
});

it('tells iOS which languages the app speaks', () => {
  expect(filesOf('ios')['ios/App/App/Info.plist']).toMatch(
    /<key>CFBundleLocalizations<\/key>\s*<array><string>en<\/string><string>id<\/string><\/array>/,
  );
});

it('gives each version a higher number for Android’s store', () => {
  const numberOf = (version: string) => {
    completeProject('android', { ...readConfig(), version }, folder);
    return Number(/versionCode (\d+)/.exec(filesOf('android')['android/app/build.gradle']!)![1]);
  };
  // Each part of a version weighs a thousand times the next: 1.0.10 gives 1000010 and 1.2.0 gives
  // 1002000. Compared as text, 1.10.0 would wrongly come before 1.2.0.
  const numbers = ['1.0.0', '1.0.10', '1.2.0', '1.10.0', '2.0.0'].map(numberOf);
  // The set drops repeated numbers, so two versions with the same number fail as surely as a wrong
  // order.
  expect(numbers).toEqual([...new Set(numbers)].sort((a, b) => a - b));
});
