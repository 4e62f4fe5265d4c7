import type { OccupiedSeat, SeatAvailabilityResponse, SeatGroupFee, SeatZone } from 'contract/seats';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** The codes that name a seat's zone among a passenger's services. */
export const seatZones: readonly SeatZone[] = ['RZN', 'JZN', 'PES'];
export const isZone = (code: string) => seatZones.some((zone) => zone === code);

/** What a seat map is drawn from: the aircraft, the search, and the airline's answer about the cabin. */
export interface SeatData {
  /** "320", "330" or "ATR", as the segment's first leg names its equipment. */
  planeType: string;
  requestBook?: Partial<Pick<FlightSearchRequest, 'Class' | 'ProductClass' | 'RequestType' | 'Signature'>>;
  equipmentInfos?: SeatAvailabilityResponse['equipmentInfos'];
  seatGroupfees?: SeatGroupFee[];
  seatByGenders?: OccupiedSeat[];
}

/** One flight of a booking with its seats. The record is a hub's own, and the seat pages write into it. */
export interface SeatSegment extends SeatData {
  departure: string;
  arrival: string;
  std: string;
  sta: string;
  recordLocator: string;
  segmentSellKey: string;
  passenggers: SeatPassenger[];
  /** The journey's fare bundle, on its first segment only. */
  selectedBundle?: string | null;
}

export interface SeatPassenger {
  firstName: string;
  lastName: string;
  /** Equals the position in the list. */
  passenggerNumber: number;
  unitDesignator?: string | null;
  /** Empty for the seat of a dining experience. */
  ssr?: SeatZone | '' | null;
  /** Rupiah. */
  price?: number;
}

export const SeatSellState = { NEW: 'NEW', DELETE: 'DELETE' } as const;
export type SeatSellState = keyof typeof SeatSellState;

/** One passenger's seat on one segment, as the "seat" event tells a hub of it. A cancelled one is all null. */
export interface SeatAssignment {
  customerNumber: string | null;
  passengerNumber: number;
  recordLocator: string;
  segmentSellKey: string;
  signature: string | null;
  unitDesignator: string | null;
  ssr: SeatZone | '' | null;
  /** Rupiah, like every sum of a hub. Only the request to the airline names the display currency's amount. */
  price: number;
  state?: SeatSellState;
}
