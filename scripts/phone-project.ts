// What the app and its plugins need declared in the native projects. Android refuses what is undeclared, and iOS
// ends the app over it. What stands there already stays as somebody has worded it.
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { oldest } from '../capacitor.config.ts';
import type { AppConfig } from '../config/schema.ts';
import { linkPaths } from '../src/app/shell/phone/link-paths.ts';

export type System = 'android' | 'ios';

/** A text that goes in front of another, unless the file has its mark already. */
interface Addition {
  mark: string;
  text: string;
  before: string;
  /** Whether it goes in front of each such place, not just of the last. */
  everywhere?: true;
}

/** Completes the native project in this folder. A second time changes nothing. */
export function completeProject(system: System, config: AppConfig, folder = '.'): void {
  (system === 'android' ? completeAndroid : completeIos)(config, folder);
}

function completeAndroid({ memberWebHost, version }: AppConfig, folder: string): void {
  const permission = (name: string, limit = ''): Addition => ({
    mark: `android.permission.${name}"`,
    text: `    <uses-permission android:name="android.permission.${name}"${limit} />\n`,
    before: '</manifest>',
  });
  const links = (mark: string, data: string[], verified = ''): Addition => ({
    mark,
    text: `    <intent-filter${verified}>
                <action android:name="android.intent.action.VIEW" />
                <category android:name="android.intent.category.DEFAULT" />
                <category android:name="android.intent.category.BROWSABLE" />
${data.map((attribute) => `                <data android:${attribute} />\n`).join('')}            </intent-filter>

        `,
    before: '</activity>',
  });
  // Up to Android 10, to keep a file outside the app.
  const older = ' android:maxSdkVersion="29"';
  const paths = linkPaths.map((path) => `path="${path}"`);
  add(join(folder, 'android/app/src/main/AndroidManifest.xml'), [
    // The web view wants to know when there is no connection.
    permission('ACCESS_NETWORK_STATE'),
    permission('CAMERA'),
    permission('READ_EXTERNAL_STORAGE', older),
    permission('WRITE_EXTERNAL_STORAGE', older),
    links(
      'android:autoVerify',
      ['scheme="https"', `host="${memberWebHost}"`, ...paths],
      ' android:autoVerify="true"',
    ),
    links('@string/custom_url_scheme', ['scheme="@string/custom_url_scheme"']),
    // Without it, Android 10 alone keeps an app from its owner's documents.
    {
      mark: 'android:requestLegacyExternalStorage',
      text: '\n        android:requestLegacyExternalStorage="true"',
      before: '\n        android:roundIcon=',
    },
  ]);
  // What shows around the page of a web view that doesn't reach below the system's bars, whose signs are white.
  edit(join(folder, 'android/app/src/main/res/values/styles.xml'), (text) =>
    text.includes('android:windowBackground')
      ? text
      : text.replace(
          /<style name="AppTheme.NoActionBar"[^>]*>/,
          (style) => `${style}\n        <item name="android:windowBackground">#008c3c</item>`,
        ),
  );
  // Android 7 gets no web view that is new enough.
  edit(join(folder, 'android/variables.gradle'), (text) =>
    text.replace(/(minSdkVersion = )(\d+)/, atLeast('26')),
  );
  edit(join(folder, 'android/app/build.gradle'), (text) =>
    text
      .replace(/versionName "[^"]*"/, `versionName "${version}"`)
      .replace(/versionCode \d+/, `versionCode ${versionCode(version)}`),
  );
}

/** Raises a setting. Whoever asks for more already keeps that. */
function atLeast(least: string) {
  return (setting: string, name: string, value: string) =>
    Number(value) < Number(least) ? name + least : setting;
}

/** A store takes a version only with a higher number than the last. */
function versionCode(version: string): number {
  return version.split('.').reduce((code, part) => code * 1000 + Number(part), 0);
}

function completeIos({ memberWebHost, supportedLanguages, version }: AppConfig, folder: string): void {
  const project = join(folder, 'ios/App/App.xcodeproj/project.pbxproj');
  const app = join(folder, 'ios/App/App');
  const entry = (name: string, value: string): Addition => ({
    mark: `<key>${name}</key>`,
    text: `\t<key>${name}</key>\n\t${value}\n`,
    before: '</dict>\n</plist>',
  });
  const purpose = (name: string, text: string) => entry(name, `<string>${text}</string>`);
  add(join(app, 'Info.plist'), [
    // For files that the phone's owner shall find.
    entry('UIFileSharingEnabled', '<true/>'),
    entry('LSSupportsOpeningDocumentsInPlace', '<true/>'),
    entry(
      'CFBundleURLTypes',
      '<array><dict><key>CFBundleURLSchemes</key><array><string>$(PRODUCT_BUNDLE_IDENTIFIER)</string></array></dict></array>',
    ),
    // iOS tells the page only of languages that the app is said to speak.
    entry(
      'CFBundleLocalizations',
      `<array>${supportedLanguages.map((language) => `<string>${language.split('-')[0]}</string>`).join('')}</array>`,
    ),
    purpose(
      'NSCameraUsageDescription',
      'Navira uses the camera to scan QR codes and to take your profile picture.',
    ),
    purpose(
      'NSPhotoLibraryUsageDescription',
      'Navira opens your photos for you to choose a profile picture.',
    ),
    purpose(
      'NSPhotoLibraryAddUsageDescription',
      'Navira adds a picture to your photos only when you ask it to.',
    ),
    purpose(
      'NSUserTrackingUsageDescription',
      'Navira measures how the app is used, to improve it and its offers.',
    ),
  ]);

  const links = `<array><string>applinks:${memberWebHost}</string></array>`;
  create(join(app, 'App.entitlements'), `<key>com.apple.developer.associated-domains</key>${links}`);
  // Apple asks why an app may read the times of files: to show those in its own folder.
  create(
    join(app, 'PrivacyInfo.xcprivacy'),
    `<key>NSPrivacyAccessedAPITypes</key>
  <array><dict>
    <key>NSPrivacyAccessedAPIType</key><string>NSPrivacyAccessedAPICategoryFileTimestamp</string>
    <key>NSPrivacyAccessedAPITypeReasons</key><array><string>C617.1</string></array>
  </dict></array>`,
  );
  add(project, [
    {
      mark: 'CODE_SIGN_ENTITLEMENTS',
      text: 'CODE_SIGN_ENTITLEMENTS = App/App.entitlements;\n\t\t\t\t',
      before: 'INFOPLIST_FILE = App/Info.plist;',
      everywhere: true,
    },
  ]);
  edit(project, (text) =>
    withPrivacyFile(text)
      .replaceAll(/MARKETING_VERSION = [^;]*;/g, `MARKETING_VERSION = ${version};`)
      .replaceAll(/(IPHONEOS_DEPLOYMENT_TARGET = )([\d.]+)/g, atLeast(oldest('ios_saf').toFixed(1))),
  );
}

/** Xcode puts into the app only what its project lists: as a file, in a folder, and among the resources. */
function withPrivacyFile(project: string): string {
  const name = 'PrivacyInfo.xcprivacy';
  if (project.includes(name)) return project;
  const [file, resource] = ['4E41564952410000000000A1', '4E41564952410000000000A2'];
  return project
    .replace(
      '/* End PBXBuildFile section */',
      `\t\t${resource} /* ${name} in Resources */ = {isa = PBXBuildFile; fileRef = ${file} /* ${name} */; };\n$&`,
    )
    .replace(
      '/* End PBXFileReference section */',
      `\t\t${file} /* ${name} */ = {isa = PBXFileReference; lastKnownFileType = text.xml; path = ${name}; sourceTree = "<group>"; };\n$&`,
    )
    .replace(/\t+\w+ \/\* Info\.plist \*\/,\n/, `$&\t\t\t\t${file} /* ${name} */,\n`)
    .replace(
      /\t+\w+ \/\* Assets\.xcassets in Resources \*\/,\n/,
      `$&\t\t\t\t${resource} /* ${name} in Resources */,\n`,
    );
}

function create(file: string, entries: string): void {
  if (existsSync(file)) return;
  writeFileSync(
    file,
    `<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0">
<dict>
  ${entries}
</dict>
</plist>
`,
  );
}

function add(file: string, additions: readonly Addition[]): void {
  edit(file, (original) =>
    additions
      .filter(({ mark }) => !original.includes(mark))
      .reduce((text, { text: addition, before, everywhere }) => {
        if (!text.includes(before)) throw new Error(`${file} has no "${before}"`);
        if (everywhere) return text.replaceAll(before, () => addition + before);
        const at = text.lastIndexOf(before);
        return text.slice(0, at) + addition + text.slice(at);
      }, original),
  );
}

function edit(file: string, change: (text: string) => string): void {
  const text = readFileSync(file, 'utf8');
  const changed = change(text);
  if (changed !== text) writeFileSync(file, changed);
}
