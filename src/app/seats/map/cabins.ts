import type { SeatZone } from 'contract/seats';
import { TypeCabin } from '../../core/constants/type-cabin';

export type SeatStatus =
  | 'seat'
  | 'jade-seat'
  | 'jade-seat-premium'
  | 'evermint-seat-premium'
  /** At an exit; in the A330 also in the cabin of another class. */
  | 'emergency-seat'
  | 'booked-seat'
  | 'booked-seat-center'
  | 'booked-seat-female'
  /** The airline calls it neither open nor taken. */
  | 'selected-seat';

export interface Place {
  row: number;
  column: string;
}

/** What the booking says about where its passengers may sit. */
export interface Fare {
  isCrestline: boolean;
  /** The name of the cabin class. */
  cabinClass?: string;
}

export interface SeatKind {
  typeLabel: string;
  ssr: SeatZone;
}

/** Rows with the same layout. */
export interface Block {
  rows: readonly [first: number, last: number];
  /** The letters from left to right, with a blank for each aisle. */
  columns: string;
  /** Whether a seat that is neither open nor taken carries the mark of a picked one. */
  marksSelected?: boolean;
}

/** The cabin of one aircraft type. Its shape is fixed here: the airline only tells which seats are free. */
export interface Cabin {
  /** As a flight names its aircraft. */
  name: string;
  blocks: readonly Block[];
  exitRows: readonly number[];
  /** Places where the floor has a galley or is too narrow: they have a record, and are not drawn. */
  hidden?: readonly string[];
  kind(place: Place, fare: Fare): SeatKind;
  /** The state of an open seat outside the exit rows. */
  open(place: Place, fare: Fare, kind: SeatKind): SeatStatus;
  /** The state of a seat that the booking itself holds. */
  held: SeatStatus;
  /** The columns between window and aisle. */
  middleColumns?: string;
  /** Whether the letters stand below the last row too. */
  repeatsLetters?: boolean;
  /** How it is drawn: its width in pixels, and how far down the cabin its wings begin, from 0 to 1. */
  hull: { width: number; wingsAt: number; engines: 'jet' | 'propeller' };
}

const jade: SeatKind = { typeLabel: 'Jade Seat', ssr: 'JZN' };
const regular: SeatKind = { typeLabel: 'Regular Seat', ssr: 'RZN' };
export const crestlineSeat: SeatKind = { typeLabel: 'Crestline Seat', ssr: 'JZN' };

/** The last row of the A320's better zone, which is longer for the premium class. */
const seatCrestThreshold = ({ isCrestline }: Fare) => (isCrestline ? 15 : 5);

const airbus320: Cabin = {
  name: 'A320',
  blocks: [{ rows: [1, 31], columns: 'ABC DEF' }],
  exitRows: [12, 14],
  kind: ({ row }, fare) =>
    row > seatCrestThreshold(fare) ? regular : fare.isCrestline ? crestlineSeat : jade,
  open: (_place, _fare, { ssr }) => (ssr === 'JZN' ? 'jade-seat' : 'seat'),
  held: 'booked-seat',
  middleColumns: 'BE',
  repeatsLetters: true,
  hull: { width: 316, wingsAt: 0.34, engines: 'jet' },
};

const atr: Cabin = {
  name: 'ATR',
  blocks: [{ rows: [1, 19], columns: 'AB CD' }],
  exitRows: [],
  kind: ({ row }) => (row === 1 || row === 19 ? jade : regular),
  open: ({ row }) => (row === 1 ? 'jade-seat-premium' : row === 19 ? 'jade-seat' : 'seat'),
  held: 'selected-seat',
  repeatsLetters: true,
  hull: { width: 244, wingsAt: 0.38, engines: 'propeller' },
};

const airbus330: Cabin = {
  name: 'A330',
  blocks: [
    { rows: [1, 6], columns: 'AC DEG HK' },
    { rows: [7, 9], columns: 'AC DEFG HK', marksSelected: true },
    { rows: [15, 35], columns: 'AC DEFG HK', marksSelected: true },
    { rows: [36, 48], columns: 'AC DEFG HK', marksSelected: true },
    { rows: [49, 53], columns: 'AC DEG HK', marksSelected: true },
  ],
  exitRows: [15, 36],
  hidden: ['15A', '15C', '15H', '15K', '53A', '53C', '53H', '53K'],
  kind({ row, column }) {
    if (row <= 6) return { typeLabel: 'Comfortia Seat', ssr: 'PES' };
    if (row <= 9 || (row === 16 && 'ACHK'.includes(column))) return jade;
    return { typeLabel: row === 15 || row === 36 ? jade.typeLabel : 'Economy Seat', ssr: 'RZN' };
  },
  /** Each class has a cabin of its own, and can choose only there. */
  open({ row }, { cabinClass }, { ssr }) {
    if (row <= 6) return cabinClass === TypeCabin.PE ? 'evermint-seat-premium' : 'emergency-seat';
    if (row <= 9) return cabinClass === TypeCabin.CE ? 'jade-seat-premium' : 'emergency-seat';
    if (cabinClass !== TypeCabin.NR) return 'emergency-seat';
    return ssr === 'JZN' ? 'jade-seat' : 'seat';
  },
  held: 'booked-seat',
  hull: { width: 432, wingsAt: 0.33, engines: 'jet' },
};

const cabins = new Map([
  ['320', airbus320],
  ['330', airbus330],
  ['ATR', atr],
]);

export function cabinOf(planeType: string | undefined): Cabin | undefined {
  return cabins.get(planeType ?? '');
}

/** No aircraft has a row 13. */
export function rowNumbers({ rows: [first, last] }: Block): number[] {
  return Array.from({ length: last - first + 1 }, (_, index) => first + index).filter((row) => row !== 13);
}
