import type { AircraftType } from './aircraft.ts';

/**
 * Two stations, the flights a day each way, and the aircraft that take turns over the day. A number of
 * flights below one means that the route rests on some weekdays.
 */
type Row = readonly [from: string, to: string, daily: number, ...aircraft: AircraftType[]];

// Flight numbers follow this order: add new routes at the end.
export const routeTable: readonly Row[] = [
  ['CGK', 'DPS', 12, 'A320', 'A320', 'A330'],
  ['CGK', 'SUB', 10, 'A320', 'A330', 'A320'],
  ['CGK', 'KNO', 8, 'A320', 'A330'],
  ['CGK', 'UPG', 7, 'A320', 'A330'],
  ['CGK', 'YIA', 6, 'A320'],
  ['CGK', 'SRG', 6, 'A320'],
  ['CGK', 'SOC', 4, 'A320'],
  ['CGK', 'MLG', 2, 'A320'],
  ['CGK', 'BPN', 5, 'A320', 'A330'],
  ['CGK', 'BDJ', 4, 'A320'],
  ['CGK', 'PNK', 4, 'A320'],
  ['CGK', 'PKY', 2, 'A320'],
  ['CGK', 'PLM', 5, 'A320'],
  ['CGK', 'PDG', 5, 'A320'],
  ['CGK', 'PKU', 5, 'A320'],
  ['CGK', 'BTH', 6, 'A320'],
  ['CGK', 'BTJ', 2, 'A320'],
  ['CGK', 'TKG', 5, 'ATR'],
  ['CGK', 'PGK', 4, 'A320'],
  ['CGK', 'TJQ', 3, 'ATR', 'A320'],
  ['CGK', 'LOP', 3, 'A320'],
  ['CGK', 'LBJ', 3, 'A320'],
  ['CGK', 'KOE', 2, 'A320'],
  ['CGK', 'MDC', 3, 'A320'],
  ['CGK', 'AMQ', 1, 'A320'],
  ['CGK', 'DJJ', 1, 'A330'],
  ['CGK', 'SOQ', 1, 'A320'],
  ['CGK', 'SIN', 6, 'A320', 'A330'],
  ['CGK', 'KUL', 4, 'A320'],
  ['CGK', 'PEN', 2, 'A320'],
  ['CGK', 'BKK', 2, 'A330'],
  ['CGK', 'PER', 1, 'A330'],
  ['CGK', 'JED', 2, 'A330'],
  ['CGK', 'MED', 4 / 7, 'A330'],
  ['HLP', 'SUB', 3, 'A320'],
  ['HLP', 'YIA', 2, 'ATR'],
  ['HLP', 'SRG', 2, 'ATR'],
  ['HLP', 'SOC', 1, 'ATR'],
  ['HLP', 'PLM', 1, 'ATR'],
  ['HLP', 'DPS', 2, 'A320'],
  ['DPS', 'SUB', 6, 'A320'],
  ['DPS', 'YIA', 3, 'A320'],
  ['DPS', 'UPG', 3, 'A320'],
  ['DPS', 'LOP', 5, 'ATR'],
  ['DPS', 'LBJ', 5, 'ATR', 'A320'],
  ['DPS', 'KOE', 2, 'A320'],
  ['DPS', 'MLG', 1, 'ATR'],
  ['DPS', 'SRG', 1, 'A320'],
  ['DPS', 'BPN', 1, 'A320'],
  ['DPS', 'KNO', 1, 'A320'],
  ['DPS', 'SIN', 4, 'A320', 'A330'],
  ['DPS', 'KUL', 3, 'A320'],
  ['DPS', 'PER', 3, 'A320'],
  ['DPS', 'BKK', 1, 'A320'],
  ['SUB', 'UPG', 5, 'A320'],
  ['SUB', 'BPN', 4, 'A320'],
  ['SUB', 'BDJ', 4, 'A320'],
  ['SUB', 'PKY', 2, 'ATR'],
  ['SUB', 'LOP', 3, 'A320'],
  ['SUB', 'LBJ', 1, 'A320'],
  ['SUB', 'KOE', 2, 'A320'],
  ['SUB', 'KNO', 1, 'A320'],
  ['SUB', 'BTH', 2, 'A320'],
  ['SUB', 'SRG', 1, 'ATR'],
  ['SUB', 'SIN', 2, 'A320'],
  ['SUB', 'KUL', 2, 'A320'],
  ['SUB', 'JED', 5 / 7, 'A330'],
  ['UPG', 'BPN', 2, 'A320'],
  ['UPG', 'BDJ', 1, 'ATR'],
  ['UPG', 'YIA', 1, 'A320'],
  ['UPG', 'KOE', 1, 'ATR'],
  ['UPG', 'MDC', 3, 'A320'],
  ['UPG', 'AMQ', 2, 'A320'],
  ['UPG', 'DJJ', 2, 'A320'],
  ['UPG', 'SOQ', 2, 'A320'],
  ['UPG', 'JED', 3 / 7, 'A330'],
  ['KNO', 'BTJ', 2, 'ATR'],
  ['KNO', 'PDG', 1, 'ATR'],
  ['KNO', 'PKU', 2, 'ATR'],
  ['KNO', 'BTH', 3, 'A320'],
  ['KNO', 'PEN', 3, 'ATR'],
  ['KNO', 'KUL', 2, 'A320'],
  ['KNO', 'SIN', 1, 'A320'],
  ['KNO', 'JED', 4 / 7, 'A330'],
  ['KNO', 'GNS', 4, 'ATR'],
  ['HLP', 'KNO', 2, 'A320'],
];

/** One A320 a day each way that lands in between: its passengers keep their seats and their flight number. */
export const throughFlights: readonly (readonly [from: string, via: string, to: string])[] = [
  ['SUB', 'UPG', 'AMQ'],
];

/** Announced, so travellers may look for it, but not on sale: the search that never finds a flight. */
export const comingSoon: readonly (readonly [from: string, to: string])[] = [['HLP', 'MLG']];

/** Tour operators hold every seat of these flights, Jakarta to Bali and back: sold out on any day. */
export const alwaysFull: ReadonlySet<number> = new Set([102, 103]);

/** Stations where travellers change planes. */
export const hubs = ['CGK', 'SUB', 'DPS', 'UPG', 'KNO'] as const;
