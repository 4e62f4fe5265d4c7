/*
 * Draws seat plans from a few numbers. `seatMap` derives the hull from the rows and seats, gathers
 * the right half's seats into one path for each colour, and mirrors them across the aisle at x =
 * 0.
 */
import { amber, green, white } from '../parts/paint.ts';
import { both, dashes, picture, shape, symmetric } from '../parts/pen.ts';

interface Cabin {
  /**
   * The highest row number, not the count of rows drawn: 31 gives 30 rows, since 13 is left out.
   */
  rows: number;
  seatsPerSide: number;
  exits: readonly number[];
  /** Rows of the zone with the better seats. */
  zone: readonly number[];
}

/** A cabin from above with its nose at the top: better rows green, exit rows amber. */
function seatMap({ rows, seatsPerSide, exits, zone }: Cabin): string {
  const [seat, halfAisle, pitch, first] = [20, 12, 17, 112];
  const side = halfAisle + seatsPerSide * seat + 10;
  const last = first + (rows - 1) * pitch;
  const tail = last + 110;
  const wing = first + (last - first) * 0.26;

  const seats = { [green]: '', [amber]: '', '#b9cfc1': '' };
  // No aircraft has a row 13.
  const numbers = Array.from({ length: rows }, (_, index) => index + 1).filter((row) => row !== 13);
  // The index sets the place and the row number the colour, so row 14 follows row 12 without a
  // gap: 112 + 12 * 17 = 316, after 299.
  numbers.forEach((row, index) => {
    // A row in both lists counts as an exit.
    const colour = exits.includes(row) ? amber : zone.includes(row) ? green : '#b9cfc1';
    seats[colour] += `M${halfAisle} ${first + index * pitch}h${seatsPerSide * seat}`;
  });

  return picture(
    `-160 0 320 ${tail}`,
    shape('#f0f9f3', `M-160 0H160V${tail}H-160z`),
    symmetric('#cfe3d6', `0,${wing} 160,${wing + 80} 160,${wing + 140} 0,${wing + 110}`),
    symmetric(white, `0,8 ${side},30,${side},120 ${side},${last} ${side},${tail - 30},${side / 2},${tail}`),
    shape('#1d3b2b', 'M-26 40Q0 26 26 40L20 50Q0 42 -20 50z'),
    both(
      // Galleys and lavatories at both ends.
      shape('#e3e8e4', `M${side - 38} 76h26v18h-26zM${side - 42} ${last + 22}h26v20h-26z`) +
        Object.entries(seats)
          .map(([colour, path]) => dashes(colour, 12, `${seat - 4} 4`, path))
          .join(''),
    ),
  );
}

export const seatMaps: Record<string, () => string> = {
  'seat-map-a320': () => seatMap({ rows: 31, seatsPerSide: 3, exits: [12, 14], zone: [1, 2, 3, 4, 5] }),
  'seat-map-atr': () => seatMap({ rows: 19, seatsPerSide: 2, exits: [], zone: [1, 19] }),
};
