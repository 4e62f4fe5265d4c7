// Measures all promises in bench/, or only those that are named: `npm run bench -- taps memory`. Each returns
// the goals that were missed.
import { measureFirstVisits } from '../bench/first-visits.ts';
import { measureHub } from '../bench/hub.ts';
import { measureMemory } from '../bench/memory.ts';
import { measureSchedule } from '../bench/schedule.ts';
import { measureSeats } from '../bench/seats.ts';
import { measureSize } from '../bench/size.ts';
import { measureTaps } from '../bench/taps.ts';
import { installBrowser } from './browser.ts';
import { buildWhenStale } from './fresh-build.ts';

/**
 * The keys are the names that the command line accepts, and their order is the order of a full
 * run.
 */
const promises: Record<string, () => string[] | Promise<string[]>> = {
  visits: measureFirstVisits,
  size: measureSize,
  taps: measureTaps,
  memory: measureMemory,
  schedule: measureSchedule,
  seats: measureSeats,
  hub: measureHub,
};

/**
 * The first two arguments are Node and the script, so `-- taps memory` leaves ['taps', 'memory'].
 */
const names = process.argv.length > 2 ? process.argv.slice(2) : Object.keys(promises);
const unknown = names.find((name) => !(name in promises));
if (unknown) {
  console.error(`There is no promise "${unknown}". There are: ${Object.keys(promises).join(', ')}`);
  process.exit(1);
}

// Either step ends the process with code 1 if its command fails, so no measurement starts without
// a browser or a build.
await installBrowser();
await buildWhenStale();
const missed: string[] = [];
// Awaited one by one, so measurements never overlap; a name given twice is measured twice.
for (const name of names) missed.push(...(await promises[name]!()));

console.log(missed.length ? `\nMissed:\n  ${missed.join('\n  ')}` : '\nAll goals are met.');
process.exit(missed.length ? 1 : 0);
