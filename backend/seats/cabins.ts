import type { SeatZone } from '../../contract/seats.ts';
import type { ProductClass } from '../../contract/wire.ts';
import type { AircraftType } from '../network/aircraft.ts';

export interface Seat {
  designator: string;
  zone: SeatZone;
  /** Only the check-in counter gives these away. */
  isAtExit: boolean;
  /** The only class that may sit here, if the aircraft has separate cabins. */
  onlyFor?: ProductClass;
}

type Rows = [first: number, last: number, letters: string, zone: SeatZone, onlyFor?: ProductClass];

/** The seats of an aircraft from nose to tail, as a traveller of one class is sold them. */
export function cabinOf(aircraft: AircraftType, product: ProductClass): Seat[] {
  switch (aircraft) {
    case 'A320': {
      const lastInZone = product === 'CE' ? 15 : 5;
      return seats([12, 14], [1, lastInZone, 'ABCDEF', 'JZN'], [lastInZone + 1, 31, 'ABCDEF', 'RZN']);
    }
    case 'ATR':
      return seats([], [1, 1, 'ABCD', 'JZN'], [2, 18, 'ABCD', 'RZN'], [19, 19, 'ABCD', 'JZN']);
    case 'A330':
      return seats(
        [15, 36],
        [1, 6, 'ACDEGHK', 'PES', 'PE'],
        [7, 9, 'ACDEFGHK', 'JZN', 'CE'],
        [15, 15, 'DEFG', 'RZN', 'NR'],
        [16, 16, 'ACHK', 'JZN', 'NR'],
        [16, 16, 'DEFG', 'RZN', 'NR'],
        [17, 48, 'ACDEFGHK', 'RZN', 'NR'],
        [49, 52, 'ACDEGHK', 'RZN', 'NR'],
        [53, 53, 'DEG', 'RZN', 'NR'],
      );
  }
}

function seats(exitRows: number[], ...parts: Rows[]): Seat[] {
  return parts.flatMap(([first, last, letters, zone, onlyFor]) =>
    Array.from({ length: last - first + 1 }, (_, index) => first + index)
      // No aircraft has a row 13.
      .filter((row) => row !== 13)
      .flatMap((row) =>
        [...letters].map((letter) => ({
          designator: `${row}${letter}`,
          zone,
          isAtExit: exitRows.includes(row),
          onlyFor,
        })),
      ),
  );
}
