// Add-ons: what a flight offers, what it costs, and its sale on a reservation. SSR is the airline
// world's word for one service sold to one passenger on one segment.
import { z } from 'zod';
import { countSchema, signatureSchema } from './wire.ts';

/** POST /api/booking/GetSsrAvailability, /GetSsrMealsAvailability and /GetSsrXtraBaggageAvailability */
export const segmentSsrSchema = z.strictObject({
  Signature: signatureSchema,
  /** Of a segment that the session's booking holds. */
  SegmentSellKey: z.string(),
  /** Ours: absent, rupiah. */
  DisplayCurrencyCode: z.string().optional(),
});
export type SegmentSsrRequest = z.infer<typeof segmentSsrSchema>;
export interface SsrAvailabilityResponse {
  ssrSegments: SsrSegment[];
}
export interface SsrSegment {
  segmentSellKey: string;
  availablePaxSsrList: AvailableSsr[];
}
export interface AvailableSsr {
  ssrCode: string;
  ssrName: string;
  /** Units left on the flight. */
  available: number;
  /** Rupiah. */
  price: number;
  /** Empty for a service that is listed but can't be bought. */
  paxFees: SsrFee[];
}
export interface SsrFee {
  /** Contains "HM" for meals. */
  feeCode: string;
  /** The first one is the price. */
  bookingServiceCharges: {
    /** Rupiah. */
    amount: number;
    /** In the display currency. */
    foreignAmount: number;
    /** "BAG" for extra baggage. */
    ticketCode: string;
  }[];
}

const soldSsrSchema = z.strictObject({
  PassengerNumber: countSchema,
  SsrCode: z.string(),
  /** A count of pieces, or the sender of a surprise. */
  FeeNote: z.union([z.string(), z.number()]).optional(),
  /** Both are only sent for a member's free bags: the price, and the code again. */
  price: z.literal(0).optional(),
  ssrCode: z.string().optional(),
});
export type SoldSsr = z.infer<typeof soldSsrSchema>;

const ssrSellSegmentSchema = z.strictObject({
  SegmentSellKey: z.string(),
  IsPackage: z.boolean(),
  isBundling: z.boolean(),
  sellByOtherSsrs: z.array(soldSsrSchema),
});
export type SsrSellSegment = z.infer<typeof ssrSellSegmentSchema>;

/** POST /api/booking/SellByOtherSsr; POST /api/booking/SellSsrWithRecordLocator also holds the booking. */
export const ssrSellSchema = z.strictObject({
  customerNumber: z.string(),
  Signature: signatureSchema,
  /** Absent when a miles voucher gives free bags. */
  IsHxfrPromo: z.boolean().optional(),
  IsHjnPromo: z.boolean().optional(),
  OrgCode: z.string(),
  /** Null or empty for the booking of the session. */
  RecordLocator: z.string().nullable(),
  IsPackageInc: z.boolean(),
  IsInsurance: z.boolean(),
  IncAmount: z.number(),
  ssrSegments: z.array(ssrSellSegmentSchema),
  IsTier: z.boolean().optional(),
  IsDiningExp: z.boolean().optional(),
  BundlingProductCode: z.string().optional(),
  AppSource: z.string(),
});
/** `AppSource` is filled in as the request is sent. */
export type SsrSellRequest = Omit<z.infer<typeof ssrSellSchema>, 'AppSource'>;

/** POST /api/booking/CancelSsr. Ours: to cancel a seat's zone that was never sold is no error. */
export const ssrCancelSchema = z.strictObject({
  Signature: signatureSchema,
  PassengerNumber: countSchema,
  SsrNumber: countSchema,
  SsrCode: z.string(),
  SegmentSellKey: z.string(),
});
export type SsrCancelRequest = z.infer<typeof ssrCancelSchema>;

/** POST /api/booking/OverrideFee */
export const overrideFeeSchema = z.strictObject({
  currencyCode: z.string(),
  signature: signatureSchema,
  passengerNo: countSchema,
  /** The fee's `feeNumber`. */
  feeNo: countSchema,
  /** The fee's new amount; 0 waives it. */
  netAmount: z.number().min(0),
});
export type OverrideFeeRequest = z.infer<typeof overrideFeeSchema>;

/** POST /api/booking/GetInsuranceInfo */
export const insurancePremiumSchema = z.strictObject({
  Departure: z.string(),
  Arrival: z.string(),
  PaxCount: countSchema,
  Signature: signatureSchema,
  /** The number of journeys. */
  TripType: z.literal([1, 2]),
  /** The first departure and the last arrival, as the booking has them. */
  DateOne: z.string(),
  DateTwo: z.string(),
});
export type InsurancePremiumRequest = z.infer<typeof insurancePremiumSchema>;
export interface InsurancePremium {
  /** Rupiah: per passenger, and for all. */
  premiPriceInfo: { priceAmount: number; totalAmount: number };
}

/** POST /api/booking/GetPriceInsurance */
export const insurancePricesSchema = z.strictObject({ signature: signatureSchema });
export interface InsurancePrices {
  superShield: InsurancePrice;
  shieldPlus: InsurancePrice;
  /** Per kilogram of free baggage. */
  shieldBaggage: InsurancePrice;
  protectPlus: InsurancePrice;
}
export interface InsurancePrice {
  insPriceDomestic: number;
  insPriceInternational: number;
}

/** GET /api/booking/GetAllDiningMenu. `product` is "DEX", the dining experience, or "SOUVRA", souvenirs. */
export const diningMenuQuerySchema = z.strictObject({
  /** Without the carrier code. */
  flightNo: z.string(),
  flightDate: z.string(),
  departure: z.string(),
  arrival: z.string(),
  product: z.enum(['DEX', 'SOUVRA']),
});
export interface DiningMenu {
  /** Orders sold on the flight. */
  sold: number;
  subCategories: {
    id: number;
    name: string;
    description: string;
    imgPath: string;
    menuItems: { ssrCode: string; name: string; imgPath: string }[];
  }[];
}

/** GET /api/common/GetEvent: the occasions of the in-flight surprises. */
export interface SurpriseEvent {
  id: number;
  name: string;
  description: string;
  urlImage: string;
}

/** GET /api/common/GetEventDetail?id= */
export interface SurpriseEventItem {
  id: number;
  eventId: number;
  name: string;
  /** Lines are separated by "/". */
  description: string;
  ssrCode: string;
  urlImage: string;
  isActive: boolean;
  createdBy: string;
  createdDate: string;
  updatedBy: string;
  updatedDate: string;
}

/** GET /api/common/BenefitByTier?Tier= */
export interface TierBenefits {
  /** Kilograms. */
  extraBaggage: number;
  /** Percent. */
  jznDiscount: number;
  rznDiscount: number;
  loungeDiscount: number;
  pbmDiscount: number;
}
