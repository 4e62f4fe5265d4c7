// A reservation gets its code and its deadline; notes and mails follow it.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

const text = z.string().nullish();

/** The miles that pay for a booking. A member who redeems none sends the first two fields alone. */
export const milesRedeemSchema = z.strictObject({
  LmsSignature: text,
  CustomerNumber: text,
  LmsAccountId: text,
  PaxAdult: countSchema.optional(),
  PaxChild: countSchema.optional(),
  PaxElderly: countSchema.optional(),
  PaxInfant: countSchema.optional(),
  RedeemMiles: z.number().optional(),
  UniqueHashCode: text,
  RedeemTotalMiles: z.number().optional(),
  MilesSessionId: text,
});

/**
 * POST /api/booking/BookingCommitPWA, /BookingCommitPWAB2C for guests, and
 * /api/payment/BookingCommitSendEticket, which also sends the ticket. Sent again, it names the booking that it has made.
 * Ours: without that code, a repeat is refused.
 */
export const bookingCommitSchema = z.strictObject({
  CorpInfo: text,
  CorpTripPlan: text,
  CustomerNumber: text,
  DisplayCurrencyCode: z.string(),
  HxfrPromoCode: text,
  IsBundling: z.boolean(),
  IsMiles: z.boolean(),
  UseTrailMiles: z.boolean().optional(),
  PaxAdult: countSchema,
  PaxChild: countSchema,
  PaxElderly: countSchema,
  PaxInfant: countSchema,
  PaxCount: countSchema,
  PromoCode: text,
  Redeem: milesRedeemSchema.nullish(),
  /** Of a booking that was made before; empty for a new one. */
  RecordLocator: text,
  Signature: signatureSchema,
  JourneyKey: z.array(z.string()),
  JourneyBundling: z.array(z.string()).nullish(),
  /** "MANAGE" for a booking that has its code, else "BOOKING". */
  Source: z.string(),
  BcLastName: text,
  IsReferal: z.union([z.string(), z.boolean()]).nullish(),
  isEzyIns: z.boolean().optional(),
  IsTopSpender: z.boolean().optional(),
  IsTier: z.boolean().optional(),
  IsSkipWriteToDb: z.boolean().optional(),
  HxBookCode: text,
  AppSource: z.string().optional(),
});
export type BookingCommitRequest = z.infer<typeof bookingCommitSchema>;
export interface BookingCommitResponse {
  bookingUpdateResponseData: {
    success: {
      recordLocator: string;
      /** Rupiah. Equal amounts mean that nothing is paid yet. */
      pnrAmount: { balanceDue: number; totalCost: number };
    };
  };
}

/** POST /api/booking/AddComment */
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
