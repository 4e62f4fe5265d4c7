// Holding a booking, which gives it a code and a deadline, and the notes and mails that follow.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

const text = z.string().nullable();

const payerSchema = z.strictObject({ LmsSignature: z.string(), CustomerNumber: z.string() });

/** The miles that pay for a booking. Without any, only the payer. */
export const milesRedeemSchema = z.union(
  [
    payerSchema,
    payerSchema.extend({
      LmsAccountId: z.string(),
      PaxAdult: countSchema,
      PaxChild: countSchema,
      PaxElderly: countSchema,
      PaxInfant: countSchema,
      RedeemMiles: z.number(),
      UniqueHashCode: z.string(),
      RedeemTotalMiles: z.number(),
      /** The session that quoted the miles. Only for a hold: null for a booking that was made before. */
      MilesSessionId: text.optional(),
    }),
  ],
  'must say who pays, and nothing or everything of the miles',
);

/**
 * POST /api/booking/BookingCommitPWA, /BookingCommitPWAB2C for guests, and
 * /api/payment/BookingCommitSendEticket, which also sends the ticket. Sent again, it names the booking that it has
 * made. Ours: without that code, a repeat is refused.
 */
export const bookingCommitSchema = z.strictObject({
  CorpInfo: text,
  CorpTripPlan: text,
  /** The text "null" for a traveller without a card. */
  CustomerNumber: z.string(),
  DisplayCurrencyCode: z.string(),
  HxfrPromoCode: text,
  IsBundling: z.boolean(),
  IsMiles: z.boolean(),
  UseTrailMiles: z.boolean(),
  PaxAdult: countSchema,
  PaxChild: countSchema,
  PaxElderly: countSchema,
  PaxInfant: countSchema,
  PaxCount: countSchema,
  PromoCode: text,
  /** Null for guests. */
  Redeem: milesRedeemSchema.nullable(),
  /** Of a booking that was made before; null or empty for a new one. */
  RecordLocator: text,
  Signature: signatureSchema,
  /** Of the first two journeys; it may be empty. Ours: others than the session's are refused. */
  JourneyKey: z.array(z.string()),
  /** Of a company's booking; else empty. */
  JourneyBundling: z.array(z.string()),
  /** "MANAGE" for a booking that has its code, else "BOOKING". */
  Source: z.string(),
  BcLastName: text,
  /** The referral's code, or empty. */
  IsReferal: z.string(),
  isEzyIns: z.boolean(),
  IsTopSpender: z.boolean().optional(),
  IsTier: z.boolean().optional(),
  IsSkipWriteToDb: z.literal(true).optional(),
  HxBookCode: z.null().optional(),
  AppSource: z.string(),
});
/** `AppSource` is filled in as the request is sent. */
export type BookingCommitRequest = Omit<z.infer<typeof bookingCommitSchema>, 'AppSource'>;
export interface BookingCommitResponse {
  bookingUpdateResponseData: {
    success: {
      recordLocator: string;
      /** Rupiah. Equal amounts mean that nothing is paid yet. */
      pnrAmount: { balanceDue: number; totalCost: number };
    };
  };
}

/** POST /api/booking/AddComment. Ours: a comment that the booking has already is left out. */
export const bookingCommentSchema = z.strictObject({
  Signature: signatureSchema,
  RecordLocator: z.string(),
  Comments: z.array(z.string()),
});
export type BookingCommentRequest = z.infer<typeof bookingCommentSchema>;

/** POST /api/common/SendEmailVoucher */
export const voucherMailSchema = z.strictObject({
  Signature: signatureSchema,
  PNR: z.string(),
  /** Empty without a voucher. */
  NoVoucher: z.string(),
});
export type VoucherMailRequest = z.infer<typeof voucherMailSchema>;
