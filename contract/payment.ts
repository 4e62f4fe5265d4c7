// Paying for a booking: channels, vouchers and the gateways' answers.

/** GET /api/payment/GetPaymentOptions answers with a list of these. */
export interface PaymentOptionGroup {
  /** "ATM" holds the banks, "Retail" the stores. */
  name: string;
  categories: PaymentOptionCategory[];
}
export interface PaymentOptionCategory {
  name: string;
  imageUrl: string;
  /** How to pay there, step by step. */
  description: string[];
  isAvailable: boolean;
}

/** GET /api/payment/GetVoucherDetail?voucherCode= */
export interface VoucherDetail {
  /** Only "Available" can be used. */
  status: string;
  voucherReference: string;
  voucherBasisCode?: string;
  /** Rupiah. */
  voucherAvailable: number;
  /** The booking that it was given for, or empty. */
  bookingCode: string;
  email: string;
  expiration: string;
}

export interface PaymentGatewayResponse {
  callbackUrl: string;
  postData: Record<string, string>;
}
