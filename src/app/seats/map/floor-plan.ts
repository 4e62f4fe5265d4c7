import type { SeatZone } from 'contract/seats';
import { type Cabin, rowNumbers, type SeatStatus } from './cabins';
import { chargeOf, renderSeat, type SeatLookup, type SeatMapSeat } from './seat-rows';

/** The state of a seat as a traveller sees it. Only a free one can be chosen. */
export type Standing = 'free' | 'taken' | 'woman' | 'exit' | 'closed';

/** One place of a row as it is drawn: a seat, an aisle, or bare floor. */
export interface Spot {
  kind: 'seat' | 'aisle' | 'floor';
  seat: SeatMapSeat;
  letter: string;
  /** Its style class. */
  look: string;
  standing: Standing;
  /** The key or the text of its zone's name. */
  zone: string;
  /** Rupiah. */
  price: number;
  /** Carries the mark of a picked seat without being tapped. */
  isMarked: boolean;
  /** From 0 at the left wall to 1 at the right one. */
  across: number;
}

export interface PlanRow {
  number: number;
  isExit: boolean;
  spots: Spot[];
}

/** Rows under one heading: a block, or the part of it that belongs to one zone. */
export interface Section {
  letters: string[];
  rows: PlanRow[];
  /** The zones, each with its lowest price, if it has a free seat. */
  zones: { name: string; ssr: SeatZone; price?: number }[];
  /** Whether it is the cabin of another class. */
  isClosed: boolean;
}

const looks: Record<SeatStatus, [look: string, standing: Standing]> = {
  'jade-seat-premium': ['jadeseat-row1', 'free'],
  'jade-seat': ['jadeseat', 'free'],
  'evermint-seat-premium': ['evermintseat', 'free'],
  seat: ['regularseat', 'free'],
  'selected-seat': ['', 'free'],
  'booked-seat': ['blockseat', 'taken'],
  'booked-seat-center': ['blockseat', 'taken'],
  'booked-seat-female': ['blockseat-female', 'woman'],
  'emergency-seat': ['emergencyseat', 'exit'],
};

export function zoneName(ssr: SeatZone, isCrestline: boolean): string {
  return { JZN: isCrestline ? 'Crestline' : 'Jade Zone', RZN: 'seat.zone.regular', PES: 'Comfortia Class' }[
    ssr
  ];
}

/** Lays a cabin out for the screen. The seats of `freeZone` are shown as costing nothing. */
export function floorPlan(cabin: Cabin, lookup: SeatLookup, freeZone?: SeatZone): Section[] {
  const records = renderSeat(cabin, lookup);
  return cabin.blocks.flatMap((block, index) => {
    const letters = [...block.columns];
    const rows = rowNumbers(block).map((number, at): PlanRow => {
      const isExit = cabin.exitRows.includes(number);
      const spots = records[index]![at]!.cols.map((seat, column): Spot => {
        const [look, standing] = looks[seat.status || 'booked-seat'];
        const isClosed = standing === 'exit' && !isExit;
        return {
          kind: !seat.status ? 'aisle' : cabin.hidden?.includes(seat.name) ? 'floor' : 'seat',
          seat,
          letter: letters[column]!,
          look,
          standing: isClosed ? 'closed' : standing,
          zone: seat.ssr && zoneName(seat.ssr, lookup.isCrestline && !isClosed),
          price: seat.ssr === freeZone ? 0 : chargeOf(seat).amount,
          isMarked: !!block.marksSelected && seat.status === 'selected-seat',
          across: column / (letters.length - 1),
        };
      });
      return { number, isExit, spots };
    });
    return byZone(rows).map((part) => section(letters, part));
  });
}

export function seatsIn(rows: readonly PlanRow[]): Spot[] {
  return rows.flatMap(({ spots }) => spots.filter(({ kind }) => kind === 'seat'));
}

/** A row belongs to the zone of its middle: a few better seats at the windows begin no section. */
function byZone(rows: PlanRow[]): PlanRow[][] {
  const zoneOf = ({ spots }: PlanRow) =>
    spots.find(({ kind, across }) => kind === 'seat' && across >= 0.5)!.seat.ssr;
  const starts = [...rows.keys()].filter((at) => at === 0 || zoneOf(rows[at]!) !== zoneOf(rows[at - 1]!));
  return starts.map((start, index) => rows.slice(start, starts[index + 1]));
}

function section(letters: string[], rows: PlanRow[]): Section {
  const seats = seatsIn(rows);
  const zones = [...new Set(seats.map(({ seat }) => seat.ssr as SeatZone))].sort().map((ssr) => {
    const inZone = seats.filter(({ seat }) => seat.ssr === ssr);
    const prices = inZone.filter(({ standing }) => standing === 'free').map(({ price }) => price);
    return { name: inZone[0]!.zone, ssr, price: prices.length ? Math.min(...prices) : undefined };
  });
  const isClosed = seats.some(({ standing }) => standing === 'closed');
  // One name is enough for a cabin in which nothing can be chosen.
  return { letters, rows, zones: isClosed ? zones.slice(-1) : zones, isClosed };
}

/** How many rows a page key moves. */
const leap = 5;

/** The seat that a key leads to from another one; nothing for a key that doesn't move. */
export function seatToward(rows: readonly PlanRow[], from: string, key: string): Spot | undefined {
  const at = rows.findIndex(({ spots }) => spots.some(({ seat }) => seat.name === from));
  const row = seatsIn([rows[at]!]);
  const column = row.findIndex(({ seat }) => seat.name === from);
  const here = row[column]!;

  const rowsOn = (count: number) => {
    const target = rows[Math.max(0, Math.min(rows.length - 1, at + count))]!;
    const distance = ({ across, letter }: Spot) =>
      letter === here.letter ? -1 : Math.abs(across - here.across);
    return seatsIn([target]).reduce((nearest, spot) => (distance(spot) < distance(nearest) ? spot : nearest));
  };
  switch (key) {
    case 'ArrowLeft':
      return row[column - 1] ?? here;
    case 'ArrowRight':
      return row[column + 1] ?? here;
    case 'Home':
      return row[0];
    case 'End':
      return row.at(-1);
    case 'ArrowUp':
      return rowsOn(-1);
    case 'ArrowDown':
      return rowsOn(1);
    case 'PageUp':
      return rowsOn(-leap);
    case 'PageDown':
      return rowsOn(leap);
    default:
      return undefined;
  }
}
