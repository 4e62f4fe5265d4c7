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
