// Measures what we promise. A promise is a file in bench/ that answers with the goals it finds missed.
import { measureFirstVisits } from '../bench/first-visits.ts';
import { measureHub } from '../bench/hub.ts';
import { measureSchedule } from '../bench/schedule.ts';
import { measureSeats } from '../bench/seats.ts';
import { installBrowser } from './browser.ts';

await installBrowser();
const missed = [
  ...(await measureFirstVisits()),
  ...(await measureSchedule()),
  ...(await measureSeats()),
  ...(await measureHub()),
];

console.log(missed.length ? `\nMissed:\n  ${missed.join('\n  ')}` : '\nAll goals are met.');
process.exit(missed.length ? 1 : 0);
