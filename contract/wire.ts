// Forms that many requests and answers share. Ours: a request that is refused, with a status from 400 to 499, has
// changed nothing.
import { z } from 'zod';

/** A session of the reservation system: it names the booking that a request is about. */
export const signatureSchema = z.string().min(1);

/** Three letters, as in CGK. */
export const stationSchema = z.string().regex(/^[A-Z]{3}$/, 'must be a station code');

/** A day, "YYYY-MM-DD". Searches that are rebuilt from a booking send a date-time: the day counts. */
export const daySchema = z.union(
  [z.iso.date(), z.iso.datetime({ local: true, offset: true })],
  'must be a day, YYYY-MM-DD',
);

/** A number of travellers, or the index of one. No aircraft has more seats. */
export const countSchema = z.number().int().min(0).max(999);

/** The answer of requests that return no data. */
export interface Acknowledgement {
  statusCode: 200;
  statusMessage: string;
}

/** A list that is never empty. */
export type OneOrMore<T> = [T, ...T[]];

export type TripType = 'Domestic' | 'International';

/** "NR" regular economy, "CE" Crestline, the premium class, "PE" Comfortia. */
export type ProductClass = 'NR' | 'CE' | 'PE';

/** Adult, child, senior. Infants travel on an adult's lap, and only appear where they have a price. */
export type PassengerType = 'ADT' | 'CHD' | 'SRC';
export type PricedType = PassengerType | 'INF';
