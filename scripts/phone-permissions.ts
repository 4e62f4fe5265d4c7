// What a native project must declare before the app may ask its traveller for something. Android refuses an
// undeclared question, and iOS ends the app over it.
import { readFileSync, writeFileSync } from 'node:fs';

const permission = (name: string) => ({ name, entry: `    <uses-permission android:name="${name}" />\n` });
/** For files that the phone's owner shall find. */
const visible = (name: string) => ({ name, entry: `\t<key>${name}</key>\n\t<true/>\n` });
const purpose = (name: string, text: string) => ({
  name,
  entry: `\t<key>${name}</key>\n\t<string>${text}</string>\n`,
});

const projects = {
  android: {
    file: 'android/app/src/main/AndroidManifest.xml',
    before: '</manifest>',
    declarations: [
      permission('android.permission.CAMERA'),
      // Up to Android 10, to keep a file outside the app.
      permission('android.permission.READ_EXTERNAL_STORAGE'),
      permission('android.permission.WRITE_EXTERNAL_STORAGE'),
    ],
  },
  ios: {
    file: 'ios/App/App/Info.plist',
    before: '</dict>',
    declarations: [
      visible('UIFileSharingEnabled'),
      visible('LSSupportsOpeningDocumentsInPlace'),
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
    ],
  },
};

/** Leaves what is declared already as it is worded. */
export function declarePermissions(system: keyof typeof projects): void {
  const { file, before, declarations } = projects[system];
  const text = readFileSync(file, 'utf8');
  const missing = declarations.filter(({ name }) => !text.includes(name)).map(({ entry }) => entry);
  const end = text.lastIndexOf(before);
  writeFileSync(file, text.slice(0, end) + missing.join('') + text.slice(end));
}
