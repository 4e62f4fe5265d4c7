import type { World } from '../world.ts';
import { openDemoAccounts } from './accounts.ts';
import { type DemoBooking, bookDemoTrips } from './bookings.ts';
import { fillCommunity } from './community.ts';
import { issueDemoFunds } from './funds.ts';
import type { DemoName } from './trips.ts';

/** Finds demo bookings by name. Their codes are only known once they have been made. */
export interface Demo {
  booking(name: DemoName): DemoBooking;
}

/** Fills an empty airline with demo data, through the functions that its controllers use, too. */
export function seedDemo(world: World): Demo {
  openDemoAccounts(world);
  issueDemoFunds(world);
  const bookings = bookDemoTrips(world);
  fillCommunity(world);
  return { booking: (name) => bookings[name] };
}
