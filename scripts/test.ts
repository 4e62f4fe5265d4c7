// Runs every check, or those that are named: `npm test -- lint app`.
import { once } from 'node:events';
import { text } from 'node:stream/consumers';
import { stripVTControlCharacters } from 'node:util';
import './configure.ts';
import { installBrowser } from './browser.ts';
import { start } from './shell.ts';

const checks: Record<string, string> = {
  format: 'prettier --check --log-level=warn .',
  lint: 'eslint .',
  folders: 'node scripts/folders.ts',
  types: 'tsc -p tsconfig.node.json && tsc -p tsconfig.spec.json && ngc -p tsconfig.app.json',
  airline: 'vitest run',
  app: 'ng test --watch=false',
  build: 'ng build --delete-output-path=false',
  journeys: 'playwright test',
};

interface Result {
  name: string;
  passed: boolean;
  seconds: number;
}

const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(checks);
const unknown = names.find((name) => !(name in checks));
if (unknown) {
  console.error(`There is no check "${unknown}". There are: ${Object.keys(checks).join(', ')}`);
  process.exit(1);
}

const results = await Promise.all(names.filter((name) => name !== 'journeys').map(check));
if (names.includes('journeys')) {
  // They come last, since they need the build, and a machine without other load.
  await installBrowser();
  results.push(await check('journeys'));
}

console.log(`\n${results.map(line).join('\n')}\n`);
const passed = results.filter((result) => result.passed).length;
console.log(`Checks: ${passed} passed, ${results.length - passed} failed`);
process.exit(passed === results.length ? 0 : 1);

/** Runs a check. Prints its output in one piece, and only if it fails. A single check prints directly. */
async function check(name: string): Promise<Result> {
  const alone = names.length === 1;
  const begun = performance.now();
  const running = start(`${checks[name]} 2>&1`, alone ? 'inherit' : ['ignore', 'pipe', 'inherit'], {
    FORCE_COLOR: '1',
  });
  const ended = once(running, 'exit');
  const output = running.stdout ? await text(running.stdout) : '';
  const [code] = (await ended) as [number | null];

  const result = { name, passed: code === 0, seconds: (performance.now() - begun) / 1000 };
  if (!alone)
    console.log(
      result.passed ? line(result) + secondTries(output) : `\n${line(result)}\n\n${readable(output)}\n`,
    );
  return result;
}

function readable(output: string): string {
  return (process.stdout.isTTY ? output : stripVTControlCharacters(output)).trimEnd();
}

/** The journeys that passed only on their second try, as the end of their output lists them. */
function secondTries(output: string): string {
  return /\n +\d+ flaky(\n {4}.+)+/.exec(stripVTControlCharacters(output))?.[0] ?? '';
}

function line({ name, passed, seconds }: Result): string {
  return `${passed ? '✓' : '✗'} ${name.padEnd(10)}${seconds.toFixed(0).padStart(4)} s`;
}
