// Promotion codes, promoted flights and promotional passes.
import { z } from 'zod';
import { daySchema, signatureSchema } from './wire.ts';

/** POST /api/booking/IsPromotionCodeExist, which refuses an unknown code, and /ApplyPromotionCode */
export const promotionCodeSchema = z.strictObject({
  PromotionCode: z.string(),
  Signature: signatureSchema,
});
export type PromotionCodeRequest = z.infer<typeof promotionCodeSchema>;

/** GET /api/common/CheckPromoCode: the travel fair's codes. */
export const travelFairQuerySchema = z.strictObject({ promoCode: z.string(), dot: daySchema });

/** GET /api/promo/GetPromoAvailability. `promoType` is "BXV" or "Rozuz", in any case. */
export const promoAvailabilityQuerySchema = z.strictObject({
  flightDate: daySchema,
  departure: z.string(),
  arrival: z.string(),
  promoType: z.string(),
});
export interface PromoAvailabilityEntry {
  flightNoAvailabilities: {
    /** Digits alone: screens look for it inside "ZV683". */
    flightNo: string;
  }[];
}

/** GET /api/promo/GetPromoData. `promoType` is "Youngra". */
export const promoDataQuerySchema = z.strictObject({
  dotStart: daySchema,
  dotEnd: daySchema,
  dep: z.string(),
  arr: z.string(),
  promoType: z.string(),
});
export interface PromoDataEntry {
  /** Without the carrier code; empty means every flight. */
  flightNumber: string;
  classOfServices: string;
  /** Goes into a booking comment. */
  tag: string;
}

/** POST /api/promo/GeneratePromo; /GeneratePromoV2 also takes the e-mail address. */
export const generatePromoSchema = z.strictObject({ pnr: z.string(), email: z.string().optional() });
export type GeneratePromoRequest = z.infer<typeof generatePromoSchema>;

/** GET /api/promo/GetInfoBNV: the festival's ticket, by the person who has won it. */
export const bnvInfoQuerySchema = z.strictObject({ email: z.string(), fullname: z.string() });
export type BnvInfoRequest = z.infer<typeof bnvInfoQuerySchema>;
export type BnvInfoResponse = BnvClaim | BnvRefusal;
export interface BnvClaim {
  statusCode: 200;
  statusMessage: string;
  data: {
    /** The booking session that was opened for the claim. */
    signature: string;
    contactInfo: { name: PersonName; email: string; phoneCode: string; phone: string; address: string };
    /** `birthDate` is "YYYY-MM-DD", `nationality` a country code. */
    paxInfo: { name: PersonName; nationality: string; birthDate: string };
  };
}
export interface BnvRefusal {
  statusCode: 0;
  /** Not entitled, claimed already, the system is busy, no such e-mail address. */
  statusMessage: '55041' | '55042' | '55043' | '55044';
  data: null;
}
interface PersonName {
  /** "MR", "MRS" or "MS" */
  title: string;
  firstName: string;
  lastName: string;
}

/** GET /api/common/GetKuotaPCR: the answer is a bare number, the free PCR tests left on that day of travel. */
export const pcrQuotaQuerySchema = z.strictObject({ Dot: daySchema });

/** GET /api/common/GetPerkPass */
export const perkPassQuerySchema = z.strictObject({ Id: z.string() });
export interface PerkPass {
  benefit: string;
  campaignName: string;
  content: string;
  description: string;
  perkPassId: string;
  merchantCode: string;
  merchantName: string;
  /** Picture of the benefit. */
  url: string;
  validityCheck: string;
  validityMeasurement: string;
  validityUnit: string;
  valueBenefit: string;
}

/** POST /api/common/ClaimPerkPass; GET /api/common/GetClaimPerkPass takes the same as its query. */
export const perkPassClaimSchema = z.strictObject({ Email: z.string(), PerkPassId: z.string() });
export type PerkPassClaimRequest = z.infer<typeof perkPassClaimSchema>;
export interface PerkPassClaimInfo extends PerkPass {
  email: string;
  isAvailableToClaim: boolean;
}
