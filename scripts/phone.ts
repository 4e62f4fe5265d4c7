// Builds the app for phones and puts it, with its plugins, into the native project of one of them:
//   NAVIRA_CONFIG=../my.json npm run phone -- android
// A native project that isn't there yet is created; Android Studio or Xcode builds it (`cap open android`).
import { existsSync } from 'node:fs';
import { configFile, readConfig } from '../config/read.ts';
import { type AppConfig, phoneConfigSchema } from '../config/schema.ts';
import { drawPictures } from './phone-pictures.ts';
import { completeProject } from './phone-project.ts';
import { run } from './shell.ts';

const [system] = process.argv.slice(2);
if (system !== 'android' && system !== 'ios') fail('Which phone: npm run phone -- android, or ios?');
const config = readSettings();

await import('./build.ts');
if (!existsSync(system)) {
  if (!(await run(`cap add ${system}`))) process.exit(1);
  await drawPictures(system);
}
completeProject(system, config);
if (!(await run(`cap sync ${system}`))) process.exit(1);

function readSettings(): AppConfig {
  try {
    return readConfig(configFile, phoneConfigSchema);
  } catch (error) {
    return fail((error as Error).message);
  }
}

function fail(message: string): never {
  console.error(message);
  process.exit(1);
}
