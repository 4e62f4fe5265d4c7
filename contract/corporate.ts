import { z } from 'zod';

export const corporateLookupSchema = z.strictObject({ email: z.string().min(1), token: z.string().min(1) });

/** What the corporate-member server knows of the person behind a corporate account. */
export interface CorporateFamilyMember {
  items: {
    /** The company. Absent when the account belongs to none any more. The name is spelled so on the wire. */
    PertnerItem?: CorporatePartner;
    AccountRequestor?: {
      PartnerCorpName: string;
      /** Promotion code of the company's discount. */
      PartnerCorpDiscount: string;
      /** Code of the baggage that the company pays, "0" for none. */
      PartnerCorpBaggage: string;
    };
  };
}

export interface CorporatePartner {
  Status: 'ACTIVE' | 'INACTIVE';
  Code: string;
  Name: string;
  /** Tax number. */
  Npwp: string;
  Address: string;
}
