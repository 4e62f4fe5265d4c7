/*
 * Prints one block of text with flights and demo bookings worth trying, built from the route table
 * and the world's list of demo bookings.
 */
import { alwaysFull, comingSoon } from '../network/route-table.ts';
import { carrier } from '../network/timetable.ts';
import type { World } from '../world.ts';

/** Tells whoever runs the airline which searches and bookings show something special. */
export function announceTrips({ print, demoBookings }: World): void {
  const unflown = comingSoon.map(([from, to]) => `${from} to ${to}`).join(', ');
  // Takes the first entry alone. The route printed beside it is fixed text, so the two have to
  // change together.
  const [soldOut] = alwaysFull;
  print(
    [
      '  Flights to try, on any day',
      '',
      `    CGK to DPS   flight ${carrier}${soldOut} is always sold out`,
      `    ${unflown}   has no flights yet`,
      '',
      '  Demo bookings, each with its last name; TERBANG10 is a promotion code',
      '',
      ...demoBookings.map(
        ({ code, lastName, from, to, shows }) =>
          `    ${code}   ${lastName.padEnd(10)}   ${from} to ${to}   ${shows}`,
      ),
      '',
    ].join('\n'),
  );
}
