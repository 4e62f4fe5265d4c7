import type { World } from '../world.ts';
import { openDemoAccounts } from './accounts.ts';
import { type DemoBooking, bookDemoTrips } from './bookings.ts';
import { fillCommunity } from './community.ts';
import { issueDemoFunds } from './funds.ts';
import type { DemoName } from './trips.ts';

/** What only the seeding can know: the codes that the airline gave out. */
export interface Demo {
  booking(name: DemoName): DemoBooking;
}

/** Gives an empty airline something to show, through the doors that its controllers use too. */
export function seedDemo(world: World): Demo {
  openDemoAccounts(world);
  issueDemoFunds(world);
  const bookings = bookDemoTrips(world);
  fillCommunity(world);
  return { booking: (name) => bookings[name] };
}
