import type { SeatZone } from '../../contract/seats.ts';

/** Each zone is a fee group of its own; the fee is in rupiah. */
export const zones: Record<SeatZone, { group: number; fee: number }> = {
  PES: { group: 1, fee: 249_000 },
  JZN: { group: 2, fee: 149_000 },
  RZN: { group: 3, fee: 75_000 },
};

/** The zones that a fare package includes. */
const included: Record<string, readonly SeatZone[]> = {
  KRV: ['JZN', 'RZN'],
  BPP: ['JZN', 'RZN'],
  BPB: ['JZN', 'RZN'],
  BPF: ['JZN', 'RZN'],
};

export function seatFee(zone: SeatZone, farePackage: string): number {
  return included[farePackage]?.includes(zone) ? 0 : zones[zone].fee;
}
