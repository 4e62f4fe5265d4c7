// Measures what we promise. A promise is a file in bench/ that answers with the goals it finds missed.
import { measureFirstVisit } from '../bench/first-visit.ts';
import { measureHub } from '../bench/hub.ts';
import { measureSchedule } from '../bench/schedule.ts';
import { measureSeats } from '../bench/seats.ts';
import { installBrowser } from './browser.ts';

await installBrowser();
const missed = [
  ...(await measureFirstVisit()),
  ...(await measureSchedule()),
  ...(await measureSeats()),
  ...(await measureHub()),
];

console.log(missed.length ? `\nMissed:\n  ${missed.join('\n  ')}` : '\nAll goals are met.');
process.exit(missed.length ? 1 : 0);
