import type { ComparedFlight } from '../../contract/availability.ts';
import type { Day } from '../frame/days.ts';
import { Random } from '../frame/random.ts';
import type { FareDesk } from './fare-desk.ts';

/** Other airlines, and how their fares usually compare with ours. */
const competitors = [
  { code: 'IU', level: 1.08 },
  { code: 'JT', level: 1.02 },
  { code: 'ID', level: 1.2 },
  { code: 'QG', level: 1.12 },
];

/** The fares of other airlines on a route: some higher than ours, some lower. Not all of them fly there. */
export function otherAirlines(desk: FareDesk, from: string, to: string, day: Day): ComparedFlight[] {
  const ours = desk.lowest(from, to, day);
  if (!ours) return [];
  const random = new Random(`others ${from} ${to} ${day}`);
  return competitors
    .filter(() => random.next() < 0.8)
    .flatMap(({ code, level }) =>
      Array.from({ length: 3 }, () => {
        const total = Math.round((ours.price * level * (0.95 + 0.35 * random.next())) / 100) * 100;
        return { marketingAirline: { code }, fareDetail: { fares: [{ totalFare: { total } }] } };
      }),
    );
}
