// Web check-in of one passenger on one segment, and a seat for a passenger without one.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

/** As the booking has it. */
export const checkinNameSchema = z.strictObject({
  Title: z.string(),
  FirstName: z.string(),
  LastName: z.string(),
});
export type CheckinName = z.infer<typeof checkinNameSchema>;

/**
 * POST /api/webcheckin/CheckinPassenger. Too late, it is refused with the `statusCode` 58649. Ours: asking again
 * changes nothing, and is answered alike.
 */
export const checkinPassengerSchema = z.strictObject({
  Name: checkinNameSchema,
  segmentSellKey: z.string(),
  RecordLocator: z.string(),
  Signature: signatureSchema,
});
export type CheckinPassengerRequest = z.infer<typeof checkinPassengerSchema>;

export interface CheckinPassengerResponse {
  isInfant: boolean;
  /** The segment that was asked for. */
  segments: {
    segmentSellKey: string;
    /** Ours: only the passenger's own seat, if they have one. */
    paxSeats: { passengerNumber: number; unitDesignator: string }[];
  }[];
}

/** POST /api/webcheckin/AssignSeatAtCheckinPassenger */
export const checkinSeatSchema = z.strictObject({
  PassengerNumbers: z.tuple([countSchema]),
  PassengerIds: z.tuple([z.number().int()]),
  segmentSellKey: z.string(),
  RecordLocator: z.string(),
  Signature: signatureSchema,
  isHaveSeat: z.literal(false),
});
export type CheckinSeatRequest = z.infer<typeof checkinSeatSchema>;
