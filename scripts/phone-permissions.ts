// What a native project must declare before the phone lets the app ask for the camera.
import { readFileSync, writeFileSync } from 'node:fs';

const declarations = {
  android: {
    file: 'android/app/src/main/AndroidManifest.xml',
    before: '</manifest>',
    name: 'android.permission.CAMERA',
    entry: (name: string) => `    <uses-permission android:name="${name}" />\n`,
  },
  ios: {
    file: 'ios/App/App/Info.plist',
    before: '</dict>',
    name: 'NSCameraUsageDescription',
    entry: (name: string) =>
      `\t<key>${name}</key>\n\t<string>Navira uses the camera to scan QR codes.</string>\n`,
  },
};

export function declareCamera(system: keyof typeof declarations): void {
  const { file, before, name, entry } = declarations[system];
  const text = readFileSync(file, 'utf8');
  if (text.includes(name)) return;
  const end = text.lastIndexOf(before);
  writeFileSync(file, text.slice(0, end) + entry(name) + text.slice(end));
}
