// Adds the declarations that the app and its plugins need to the native projects. Without them, Android
// refuses the calls, and iOS ends the app. Existing declarations keep their wording.
import { existsSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { oldest } from '../capacitor.config.ts';
import type { AppConfig } from '../config/schema.ts';
import { linkPaths } from '../src/app/shell/phone/link-paths.ts';

export type System = 'android' | 'ios';

/** A text to insert before another, unless the file already contains its mark. */
interface Addition {
  mark: string;
  text: string;
  before: string;
  /** Whether to insert it at each such place, not just at the last. */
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
  // Only needed up to Android 10, to store files outside the app.
  const older = ' android:maxSdkVersion="29"';
  const paths = linkPaths.map((path) => `path="${path}"`);
  add(join(folder, 'android/app/src/main/AndroidManifest.xml'), [
    // Lets the web view detect a missing connection.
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
    // Only Android 10 needs this to let the app store files outside its own folder.
    {
      mark: 'android:requestLegacyExternalStorage',
      text: '\n        android:requestLegacyExternalStorage="true"',
      before: '\n        android:roundIcon=',
    },
  ]);
  // The colour behind the system's bars, whose symbols are white, if the web view doesn't extend below them.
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

/** Raises a setting that is too low. */
function atLeast(least: string) {
  return (setting: string, name: string, value: string) =>
    Number(value) < Number(least) ? name + least : setting;
}

/** The number of a version for the store, which requires a higher one each time. */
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
    // Shows the app's folder in the phone's file manager.
    entry('UIFileSharingEnabled', '<true/>'),
    entry('LSSupportsOpeningDocumentsInPlace', '<true/>'),
    entry(
      'CFBundleURLTypes',
      '<array><dict><key>CFBundleURLSchemes</key><array><string>$(PRODUCT_BUNDLE_IDENTIFIER)</string></array></dict></array>',
    ),
    // iOS only reports languages to the page that are declared here.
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
  // Apple requires a reason for reading the times of files. C617.1 is for files in the app's own folder.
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

/** Adds the privacy file to the Xcode project, which lists it as a file, in a folder and as a resource. */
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
