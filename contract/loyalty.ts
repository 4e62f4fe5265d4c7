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
  /** "AIR" for the airline's own flights and upgrades. */
  categorytype: string;
  categorycode: string;
  /** HTML */
  termcondition: string;
  urlimage: string;
  pricingby: string;
  allbranch: boolean;
  alltiers: boolean;
}

export const awardPurchaseSchema = z.strictObject({
  source: z.string().min(1),
  AwardCode: z.string().min(1),
  Quantity: z.number().int().positive(),
});
export type AwardPurchaseRequest = z.infer<typeof awardPurchaseSchema>;

/** POST /api/loyalty/GetMileageInfo */
export const mileageInfoRequestSchema = z.strictObject({
  memberId: z.string().min(1),
  retrieveProfileType: z.literal('MEMBER_CARD'),
  uniqueHashCode: z.string().min(1),
});
export type MileageInfoRequest = z.infer<typeof mileageInfoRequestSchema>;

export interface MileageInfoResponse {
  retrieveProfileResponse: { retrieveMemberResponse: { memberCard: MemberCard } };
}

/** Each `…Specified` says whether the field before it carries a value. */
export interface MemberCard {
  awardMiles: number;
  awardMilesSpecified: boolean;
  nextCard: string;
  qualifyingMiles: number;
  qualifyingMilesSpecified: boolean;
  qualifyingSectors: number;
  qualifyingSectorsSpecified: boolean;
  /** "BR" blue, "SR" silver, "GR" gold, "PR" platinum, "JR" junior. */
  tier: string;
  totalAwardMilesSinceEnrollment: number;
  totalAwardMilesSinceEnrollmentSpecified: boolean;
  totalQualifyingMilesSinceEnrollment: number;
  totalQualifyingMilesSinceEnrollmentSpecified: boolean;
  validFrom: string | null;
  validFromSpecified: boolean;
  validUntil: string | null;
  validUntilSpecified: boolean;
  actionType: string;
  maxTierMiles: number;
}

/** POST /api/loyalty/RetroClaim: the miles of one flown flight that haven't arrived. */
export const retroClaimSchema = z.strictObject({
  customerNumber: z.string(),
  /** Both as on the ticket. */
  firstName: z.string().min(1),
  lastName: z.string().min(1),
  bookingCode: z.string().min(1),
  departureStation: z.string().min(1),
  arrivalStation: z.string().min(1),
  signature: z.string().min(1),
  /** The number of the card that gets the miles. */
  memberId: z.string().min(1),
});
export type RetroClaimRequest = z.infer<typeof retroClaimSchema>;
