import type { OccupiedSeat, SeatAvailabilityResponse, SeatGroupFee, SeatZone } from 'contract/seats';
import type { FlightSearchRequest } from '../search/flight-search-request';

/** The services that stand for the zone of a passenger's seat. */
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

/** One flight of a booking with its seats. A hub owns these records, and the seat pages write into them. */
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

/** One passenger's seat on one segment, from the "seat" event. A cancelled one has no `unitDesignator`. */
export interface SeatAssignment {
  customerNumber: string | null;
  passengerNumber: number;
  recordLocator: string;
  segmentSellKey: string;
  signature: string | null;
  unitDesignator: string | null;
  ssr: SeatZone | '' | null;
  /** Rupiah, like all amounts of a hub. The request to the airline has it in the display currency. */
  price: number;
  state?: SeatSellState;
}
