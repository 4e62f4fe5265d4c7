import { HttpClient, type HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type {
  BankPaymentRequest,
  CardPaymentRequest,
  OtpCheckAnswer,
  PaymentGatewayResponse,
  PaymentOptionGroup,
  PaymentValidationAnswer,
  VoucherDetail,
  VoucherInfoAnswer,
  VoucherInfoRequest,
  VoucherPaymentRequest,
  WalletPaymentRequest,
} from 'contract/payment';
import { failIfEmpty, failureAsValue } from './failures';

/** Starts the payment of a held booking, and pays with vouchers and credit. No call is repeated. */
@Injectable({ providedIn: 'root' })
export class PaymentService {
  readonly #http = inject(HttpClient);

  /** Never fails: emits a failure as a value. */
  doPaymentCc(request: CardPaymentRequest): Observable<PaymentGatewayResponse | HttpErrorResponse> {
    return this.#start('CreditCardPaymentMMB', request).pipe(failureAsValue());
  }

  /** Never fails: emits a failure as a value. */
  doPaymentCcHotel(request: CardPaymentRequest): Observable<PaymentGatewayResponse | HttpErrorResponse> {
    return this.#start('CreditCardPaymentHotel', request).pipe(failureAsValue());
  }

  doPaymentEBanking(request: BankPaymentRequest): Observable<PaymentGatewayResponse> {
    return this.#start('EBankingPaymentMMB', request);
  }

  doEWalletBanking(request: WalletPaymentRequest): Observable<PaymentGatewayResponse> {
    return this.#start('EWalletPayment', request);
  }

  /** The banks and stores, with their logos and instructions. */
  getPaymentContent(): Observable<PaymentOptionGroup[]> {
    return this.#http.get<PaymentOptionGroup[]>('/api/payment/GetPaymentOptions');
  }

  getVoucherDetail(voucherCode: string): Observable<VoucherDetail> {
    return this.#http.get<VoucherDetail>('/api/payment/GetVoucherDetail', { params: { voucherCode } });
  }

  /** Mails a voucher's one-time code, outside any booking session. */
  sendOTPVoucher(voucherCode: string): Observable<unknown> {
    return this.#http.get('/api/payment/sendOTP', { params: { voucherCode } });
  }

  /** Mails a voucher's one-time code. */
  sendOTPVoucherV1(signature: string, voucherCode: string): Observable<unknown> {
    return this.#http.post('/api/payment/SendOTPV1', { Signature: signature, VoucherCode: voucherCode });
  }

  checkOTPVoucher(voucherCode: string, otp: string): Observable<OtpCheckAnswer> {
    return this.#http.post<OtpCheckAnswer>('/api/payment/checkOTP', { KodeVoucher: voucherCode, OTP: otp });
  }

  /** How much of the session's booking the voucher can pay. The answer may be empty. */
  getVoucherInfo(request: VoucherInfoRequest): Observable<VoucherInfoAnswer | null> {
    return this.#http.post<VoucherInfoAnswer | null>('/api/vouchers/GetVoucherInfo', request);
  }

  addVoucherPayment(request: VoucherPaymentRequest): Observable<PaymentValidationAnswer> {
    return this.#http
      .post<PaymentValidationAnswer>('/api/payment/AddPaymentVoucher', request)
      .pipe(failIfEmpty());
  }

  /** Pays the session's booking from the member's credit, as far as that goes. */
  PaymentCreditFile(signature: string): Observable<PaymentValidationAnswer> {
    return this.#http
      .post<PaymentValidationAnswer>('/api/payment/AddPaymentCreditFile', { Signature: signature })
      .pipe(failIfEmpty());
  }

  #start(call: string, request: object): Observable<PaymentGatewayResponse> {
    return this.#http.post<PaymentGatewayResponse>(`/api/payment/${call}`, request);
  }
}
