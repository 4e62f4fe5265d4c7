// Selling, cancelling, moving and upgrading the journeys of a booking.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

/** The package sold with one direction. */
const bundlingSegmentSchema = z.strictObject({
  /** The journey's sell key up to its first "^". */
  SegmentSellKey: z.string(),
  SellByOtherSsrs: z.array(z.strictObject({ PassengerNumber: countSchema, SsrCode: z.string() })),
});
export type BundlingSegment = z.infer<typeof bundlingSegmentSchema>;

/**
 * POST /api/booking/SellFlights (and /SellFlightDUO, /SellFlightsForB2C). Ours: a session that holds flights already
 * refuses.
 */
export const sellFlightsSchema = z.strictObject({
  Elderly: countSchema,
  Adult: countSchema,
  /** There is no count of infants: they are added with the passengers. */
  Child: countSchema,
  Signature: signatureSchema,
  PromoCode: z.string().nullable(),
  IsMiles: z.boolean(),
  UseTrailMiles: z.boolean().optional(),
  CustomerNumber: z.string(),
  OrgCode: z.string(),
  IsPackage: z.boolean(),
  DisplayCurrencyCode: z.string(),
  /** Fare key and journey key, each with both directions joined by "."; a guest's one-way sale adds two times. */
  BookingInfo: z.array(z.string()),
  BundlingSegments: z.array(bundlingSegmentSchema).nullable(),
  IsReferal: z.boolean().optional(),
});
export type SellFlightsRequest = z.infer<typeof sellFlightsSchema>;

/** POST /api/booking/CancelJourney: one journey leaves a booking that isn't held yet, with all that was sold on it. */
export const cancelJourneySchema = z.strictObject({ Signature: signatureSchema, JourneySellKey: z.string() });
export type CancelJourneyRequest = z.infer<typeof cancelJourneySchema>;

/**
 * POST /api/booking/Reschedule: journeys of a made booking are exchanged; keys of several are joined by ".". Ours: the
 * new ones cost what the session's last search has shown, as in an upgrade.
 */
export const rescheduleSchema = z.strictObject({
  Signature: signatureSchema,
  PNR: z.string(),
  JourneySellKeyRemove: z.string(),
  JourneySellKeyAdd: z.string(),
  FareSellKeyAdd: z.string(),
  /** Add-ons to carry over. */
  ListSegments: z.array(
    z.strictObject({
      PaxNumber: countSchema,
      /** The sell key of a segment of the new journeys. */
      SegmentFareKey: z.string(),
      SSR: z.array(z.strictObject({ SSR: z.string() })),
    }),
  ),
});
export type RescheduleRequest = z.infer<typeof rescheduleSchema>;

/** POST /api/booking/UpdateJourney: one journey moves into the premium class. Ours: one that is there already stays. */
export const upgradeJourneySchema = z.strictObject({
  Signature: signatureSchema,
  JourneySellKeyRemove: z.string(),
  JourneySellKeyAdd: z.string(),
  FareSellKeyAdd: z.string(),
  PNR: z.string(),
  DepSsr: z.string(),
  ArvSsr: z.string(),
  ListPax: z.array(
    z.strictObject({ PaxNumber: z.string(), SSR: z.array(z.strictObject({ SSR: z.string() })) }),
  ),
});
export type UpgradeJourneyRequest = z.infer<typeof upgradeJourneySchema>;

/** The answer of a reschedule and of an upgrade: what the booking costs now. */
export interface ChangedBooking {
  recordLocator: string;
  balanceDue: number;
  totalCost: number;
}
