// Seats: the cabin of one segment with its fees, and the seat of one passenger in it.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

/** The row and a capital letter, as in 21C. */
const designatorSchema = z.string().regex(/^[1-9]\d?[A-K]$/, 'must be a seat, such as 21C');

/** The code that a seat is sold under: the Jade Zone, the regular zone, or the Comfortia cabin of the A330. */
export const seatZoneSchema = z.enum(['JZN', 'RZN', 'PES']);
export type SeatZone = z.infer<typeof seatZoneSchema>;

/** POST /api/booking/GetSeatAvaibility */
export const seatAvailabilitySchema = z.strictObject({
  IsBundling: z.literal(false),
  /** The segment is sold with a fare bundle. */
  IsPackage: z.boolean(),
  Signature: signatureSchema,
  SeatType: z.literal(1),
  SegmentSellKey: z.string(),
  DisplayCurrencyCode: z.string(),
  /** Only Her Journey asks who sits where. Every other search leaves the field out. */
  ShowGender: z.literal(true).optional(),
});
export type SeatAvailabilityRequest = z.infer<typeof seatAvailabilitySchema>;

export interface SeatAvailabilityResponse {
  /** The first one is the aircraft. Seats that others have taken are in none of its compartments. */
  equipmentInfos: { compartments: { seats: CompartmentSeat[] }[] }[];
  seatGroupFees: SeatGroupFee[];
  /** The taken seats, for those who ask with `ShowGender`. */
  seatByGenders: OccupiedSeat[];
}
export interface CompartmentSeat {
  seatDesignator: string;
  seatGroup: number;
  /** "Open", or "HeldForThisSession" for a seat of the session's own booking. */
  seatAvailability: string;
}
export interface SeatGroupFee {
  seatGroup: number;
  /** The first one is the price. */
  serviceCharges: SeatServiceCharge[];
}
export interface SeatServiceCharge {
  /** Rupiah. */
  amount: number;
  /** In the display currency that was asked for. */
  foreignAmount: number;
  foreignCurrencyCode: string;
}
export interface OccupiedSeat {
  unitDesignator: string;
  /** The occupant's salutation. */
  title: string;
}

/**
 * POST /api/booking/AssignSeats; unlike its neighbours in lower camel case. Ours: who has a seat already leaves it, and
 * its fee goes. In the same zone, the discount of a member's tier stays.
 */
export const assignSeatSchema = z.strictObject({
  customerNumber: z.string(),
  passengerNumber: countSchema,
  /** Empty while the booking isn't held. */
  recordLocator: z.string(),
  segmentSellKey: z.string(),
  signature: signatureSchema,
  unitDesignator: designatorSchema,
  /** Empty for a seat that comes with the dining experience. */
  ssr: z.union([seatZoneSchema, z.literal('')]),
  /** Ours: in the display currency that the cabin was last asked for in. */
  price: z.number().min(0),
  state: z.literal('NEW').optional(),
});
export type AssignSeatRequest = z.infer<typeof assignSeatSchema>;

/** POST /api/booking/CancelSeat */
export const seatCancelSchema = z.strictObject({
  PassengerNumber: countSchema,
  SegmentSellKey: z.string(),
  Signature: signatureSchema,
  UnitDesignator: designatorSchema,
});
export type SeatCancelRequest = z.infer<typeof seatCancelSchema>;
