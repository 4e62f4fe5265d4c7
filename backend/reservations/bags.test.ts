/*
 * Checks how many scans each bag of a demo booking has.
 */
import { expect, it } from 'vitest';
import type { DemoName } from '../demo/trips.ts';
import { airlineOnMonday } from '../testing/traveller.ts';
import { bagsOf } from './bags.ts';

const { world, demo } = airlineOnMonday();

// One number for each bag. Three are drop-off, screening and loading; unloading and the belt make
// five.
it.each<[DemoName, number[]]>([
  ['checkedIn', []],
  ['leavesIn20Minutes', []],
  ['noShow', []],
  ['inTheAir', [3]],
  ['flown', [5, 5]],
])('has scanned the bags of "%s" so often: %j', (name, scans) => {
  const bags = bagsOf(world.reservations.find(demo.booking(name).code), world.reservations.now());
  expect(bags.map(({ events }) => events.length)).toEqual(scans);
});
