import { day } from '../frame/clock.ts';
import { Random } from '../frame/random.ts';
import { awards } from '../loyalty/awards.ts';
import type { MilesEntry } from '../loyalty/miles-book.ts';

const routes = ['CGK to DPS', 'CGK to SUB', 'DPS to CGK', 'SUB to CGK', 'CGK to YIA', 'CGK to KNO'];
const mostOfOneFlight = 1_250;
const flightsPerAward = 9;

/** Makes up the history of a balance: a flight every few weeks, some awards, and a welcome bonus. */
export function milesHistory(member: string, balance: number, now: number): MilesEntry[] {
  const random = new Random(`miles of ${member}`);
  const entries: MilesEntry[] = [];
  const add = (entry: Omit<MilesEntry, 'at'>) => {
    now -= random.between(9, 23) * day;
    balance -= entry.miles;
    entries.push({ at: now, ...entry });
  };

  // From today back to the first day.
  while (balance > mostOfOneFlight) {
    const miles = random.between(450, mostOfOneFlight);
    add({ kind: 'ACCRUAL', comment: `ZV ${random.between(100, 899)}, ${random.pick(routes)}`, miles });
    if (entries.length % flightsPerAward !== 3) continue;
    const { description, partnername, fixprice } = awards[0]!;
    add({ kind: 'REDEMPTION', comment: `${description}, ${partnername}`, miles: -fixprice! });
  }
  if (balance) add({ kind: 'BONUS', comment: 'Welcome to TrailMiles', miles: balance });
  return entries;
}
