import { z } from 'zod';

/** The envelope of every request to the two frequent-flyer programmes. */
export const loyaltyApiRequestSchema = z.strictObject({
  source: z.string().min(1),
  paging: z.strictObject({ page: z.number().int().min(1), limit: z.number().int().min(1) }).optional(),
  parameter: z.strictObject({
    column: z.array(z.string()).optional(),
    criteria: z.record(z.string(), z.string()).optional(),
    sort: z.record(z.string(), z.string()).optional(),
    /** The operation's own fields. */
    data: z.record(z.string(), z.unknown()).optional(),
  }),
});
export type LoyaltyApiRequest = z.infer<typeof loyaltyApiRequestSchema>;

export interface LoyaltyApiResponse<Row = Record<string, unknown>> {
  status: {
    /** "0000" is success, "9005" that the member hasn't enough miles. */
    responsecode: string;
    responsedesc: string;
    /** For the member, when the call didn't succeed. */
    responsemessage: string;
  };
  result: Row[];
  paging?: { totalpage: number };
}

/** `parameter.data` of `/api/lumora/membervalidate`. */
export const memberValidationSchema = z.strictObject({ email: z.string().min(1) });

/** `parameter.data` of `/api/lumora/enrollment`. */
export const enrollmentSchema = z.strictObject({
  email: z.email(),
  password: z.string().min(8),
  title: z.string().min(1),
  firstName: z.string().min(1),
  lastName: z.string().min(1),
  gender: z.enum(['M', 'F']),
  dob: z.iso.date(),
  phoneCode: z.string(),
  phoneNumber: z.string(),
});

/** `parameter.data` of `/api/lumora/enrollmentupdate`: what changes. */
export const enrollmentUpdateSchema = enrollmentSchema.omit({ email: true, password: true }).partial();

/** `parameter.data` of `/api/lumora/changepassword`. */
export const lumoraPasswordSchema = z.strictObject({
  memberid: z.string().min(1),
  currentpassword: z.string(),
  newpassword: z.string().min(8),
});

/** A row of the `TransactionHistory` calls. */
export interface MilesTransaction {
  trxdate: string;
  /** In capitals, such as "ACCRUAL". */
  trxtype: string;
  comment: string;
  /** Below zero where miles were spent. */
  awardmiles: number;
}

/** A row of the `cardinfo` calls. The card whose status is "ACTIVE" is the one in use. */
export interface MilesCard {
  cardnumber: string;
  status: string;
}

export const awardListSchema = z.strictObject({ source: z.string().min(1), tier: z.string() });
export type AwardListRequest = z.infer<typeof awardListSchema>;

/** What a member may get for miles. */
export interface RedeemableAward {
  awardcode: string;
  awardstatus: string;
  description: string;
  partnername: string;
  /** In miles. An award without a price can't be redeemed. */
  fixprice?: number;
  active: boolean;
  categorytype: string;
  categorycode: string;
  /** HTML */
  termcondition: string;
  urlimage: string;
}

export const awardPurchaseSchema = z.strictObject({
  source: z.string().min(1),
  AwardCode: z.string().min(1),
  Quantity: z.number().int().positive(),
});
export type AwardPurchaseRequest = z.infer<typeof awardPurchaseSchema>;
