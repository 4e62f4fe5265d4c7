// Paying for a booking: the channels, the gateway, vouchers and the member's credit.
import { z } from 'zod';
import { milesRedeemSchema } from './commit.ts';
import { countSchema, signatureSchema } from './wire.ts';

/** GET /api/payment/GetPaymentOptions answers a list of these. */
export interface PaymentOptionGroup {
  /** "ATM" and "Retail" are offered as channels; any group may be opened for its instructions. */
  name: string;
  categories: PaymentOptionCategory[];
}

/** A bank or a chain of stores. */
export interface PaymentOptionCategory {
  name: string;
  imageUrl: string;
  /** How to pay there, step by step. */
  description: string[];
  isAvailable: boolean;
}

/** The fields of every request to the gateway. None is an amount: the booking's balance is charged. */
const gatewayPayment = {
  RecordLocator: z.string(),
  Signature: signatureSchema,
  PaxCount: countSchema,
  IsBundling: z.boolean(),
  /** "11111" for a guest's card. */
  CustomerNumber: z.string(),
  PaxElderly: countSchema,
  PaxAdult: countSchema,
  PaxChild: countSchema,
  PaxInfant: countSchema,
  IsWallet: z.boolean(),
  IsMiles: z.boolean(),
  UseTrailMiles: z.boolean(),
  Redeem: milesRedeemSchema,
};

/** POST /api/payment/EWalletPayment: wallets, and cards that are typed on the gateway's page. */
export const walletPaymentSchema = z.strictObject({
  ...gatewayPayment,
  /** Absent for a hotel and a membership. */
  PaxChild: countSchema.optional(),
  /** Both absent for a hotel. */
  IsMiles: z.boolean().optional(),
  UseTrailMiles: z.boolean().optional(),
  PaymentType: z.literal(4),
  /** Always 2 with a `WalletCode`. Without one, it identifies the wallet, from 1 to 5. */
  PaymentKindType: z.number().int().min(1).max(5),
  UserId: z.string(),
  /** The gateway's bank code, "~" and its product code: "008~CREDITCARD". */
  WalletCode: z.string().optional(),
});
export type WalletPaymentRequest = z.infer<typeof walletPaymentSchema>;

/** POST /api/payment/EBankingPaymentMMB */
export const bankPaymentSchema = z.strictObject({
  ...gatewayPayment,
  /** Absent for a membership. */
  PaxChild: countSchema.optional(),
  /** Klik BCA. */
  PaymentType: z.literal(1),
  /** The payer's user id at the bank, as typed. */
  UserId: z.string().min(1),
});
export type BankPaymentRequest = z.infer<typeof bankPaymentSchema>;

/** POST /api/payment/CreditCardPaymentMMB, and /CreditCardPaymentHotel. Refused with a `CardRefusal`. */
export const cardPaymentSchema = z.strictObject({
  ...gatewayPayment,
  CardNumber: z.string(),
  CardExpMonth: z.string(),
  CardExpYear: z.string(),
  CardSecurityCode: z.string(),
  CardHolderName: z.string(),
  CardHolderEmail: z.string(),
  CardHolderPhone: z.string(),
  BillingAddress: z.string(),
  BillingCity: z.string(),
  BillingProvince: z.string(),
  /** Empty for guests, who aren't asked for it. */
  BillingCountry: z.string(),
  PostalCode: z.string(),
  /** Absent when the whole amount is paid at once. */
  CreditInstallment: z.string().min(1).optional(),
});
export type CardPaymentRequest = z.infer<typeof cardPaymentSchema>;

export interface CardRefusal {
  message: string;
  /** What is wrong, by the request's field. */
  modelState?: Record<string, string[]>;
}

/** The answer of all three: the address to which the payer is sent, and the fields to send there. */
export interface PaymentGatewayResponse {
  callbackUrl: string;
  /** Fields that the channel doesn't use are empty. */
  postData: GatewayLinkData & DebitFormData;
}

/** The query of the gateway's page, for cards and wallets. The values need no escaping. */
export const gatewayLinkSchema = z.strictObject({
  url: z.string(),
  key: z.string(),
  paymentId: z.string(),
  bankCode: z.string(),
  productCode: z.string(),
  commCode: z.string(),
});
export type GatewayLinkData = z.infer<typeof gatewayLinkSchema>;

/** The form that is posted to the bank, for an online debit. */
export const debitFormSchema = z.strictObject({
  reference_id: z.string(),
  /** The booking's numeric code. The app posts the booking code in its place. */
  record_locator: z.string(),
  service: z.string(),
  klikBCA_userID: z.string(),
  site: z.string(),
});
export type DebitFormData = z.infer<typeof debitFormSchema>;

/** GET /api/payment/GetVoucherDetail, and /sendOTP */
export const voucherQuerySchema = z.strictObject({ voucherCode: z.string() });

export interface VoucherDetail {
  /** Only "Available" can be used. */
  status: string;
  voucherReference: string;
  /** The kind of voucher. With "MIL" in it, bags and seats come free; some kinds need a mailed code. */
  voucherBasisCode?: string | null;
  /** Rupiah. */
  voucherAvailable: number;
  /** The booking that it was issued for; empty when none. */
  bookingCode?: string | null;
  /** The address to which its one-time code is mailed. */
  email?: string | null;
  expiration?: string | null;
}

/** POST /api/payment/SendOTPV1 */
export const sendOtpSchema = z.strictObject({ Signature: signatureSchema, VoucherCode: z.string() });

/** POST /api/payment/checkOTP */
export const checkOtpSchema = z.strictObject({ KodeVoucher: z.string(), OTP: z.string() });
export interface OtpCheckAnswer {
  /** Anything but 0 refuses the code. */
  statusCode?: number;
  statusMessage?: string;
}

/** POST /api/vouchers/GetVoucherInfo */
export const voucherInfoSchema = z.strictObject({
  Signature: signatureSchema,
  VoucherReference: z.string(),
  OverrideRestrictions: z.literal(false),
});
export type VoucherInfoRequest = z.infer<typeof voucherInfoSchema>;
export interface VoucherInfoAnswer {
  /** Rupiah: what the voucher can pay of the session's booking. */
  getVoucherInfoResponseData: { redeemableAmount: number };
}

/** POST /api/payment/AddPaymentVoucher. Ours: a repeat is refused where the voucher has nothing left to pay. */
export const voucherPaymentSchema = z.strictObject({
  State: z.literal('New'),
  /** The voucher's reference. */
  AccountNumber: z.string(),
  Amount: z.number().min(0),
  CurrencyCode: z.literal('IDR'),
  PaymentMethodCode: z.literal('VO'),
  PaymentType: z.literal('Voucher'),
  Signature: signatureSchema,
});
export type VoucherPaymentRequest = z.infer<typeof voucherPaymentSchema>;

/** POST /api/account/RetrieveCreditShel: an empty answer means that the member has no credit. */
export const creditShellSchema = z.strictObject({ Signature: signatureSchema });
export interface CreditShell {
  /** Rupiah. */
  account: { foreignAmount: number };
}

/** POST /api/payment/AddPaymentCreditFile: pays the session's booking. Ours: a repeat is refused likewise. */
export const creditFilePaymentSchema = z.strictObject({ Signature: signatureSchema });

/** The answer of a payment by voucher or credit file. A refusal isn't an HTTP error, but a list of errors. */
export interface PaymentValidationAnswer {
  bookingPaymentResponse: {
    validationPayment: { paymentValidationErrors: { errorDescription: string }[] };
  };
}
