// Writes the checked configuration where the app's build finds it.
import { readFileSync, writeFileSync } from 'node:fs';
import { readConfig } from '../config/read.ts';

const target = 'src/environment.json';
try {
  const text = JSON.stringify(readConfig(), null, 2) + '\n';
  // An unchanged file keeps its time, so that an up-to-date build stays up to date.
  if (current() !== text) writeFileSync(target, text);
} catch (error) {
  console.error((error as Error).message);
  process.exit(1);
}

function current(): string {
  try {
    return readFileSync(target, 'utf8');
  } catch {
    return '';
  }
}
