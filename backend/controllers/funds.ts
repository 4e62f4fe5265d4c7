/*
 * Connects the calls about prepaid funds to the voucher and credit services. For a voucher there
 * are its details, a one-time code, the redeemable amount and the payment; for a credit file, the
 * amount left and the payment. Both payments meet in settle(), which edits the session's booking
 * and reports a failure as data in an ordinary answer.
 */
import { type Context, Hono } from 'hono';
import {
  type CreditShell,
  type OtpCheckAnswer,
  type PaymentValidationAnswer,
  type VoucherInfoAnswer,
  checkOtpSchema,
  creditFilePaymentSchema,
  creditShellSchema,
  sendOtpSchema,
  voucherInfoSchema,
  voucherPaymentSchema,
  voucherQuerySchema,
} from '../../contract/payment.ts';
import { json, query } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import type { Booking } from '../reservations/booking.ts';
import type { World } from '../world.ts';
import { done } from './shared/done.ts';

/** Vouchers and credit files. Both pay the booking of a session, before its hold or after it. */
export default function fundsController({ reservations, identity, vouchers, credit, till }: World): Hono {
  const funds = new Hono().basePath('/api');

  funds.get('/payment/GetVoucherDetail', query(voucherQuerySchema), (context) =>
    context.json(vouchers.detail(context.req.valid('query').voucherCode)),
  );

  funds.get('/payment/sendOTP', query(voucherQuerySchema), (context) => {
    vouchers.sendCode(context.req.valid('query').voucherCode);
    return context.json(done);
  });

  funds.post('/payment/SendOTPV1', json(sendOtpSchema), (context) => {
    const { Signature, VoucherCode } = context.req.valid('json');
    reservations.check(Signature);
    vouchers.sendCode(VoucherCode);
    return context.json(done);
  });

  funds.post('/payment/checkOTP', json(checkOtpSchema), (context) => {
    const { KodeVoucher, OTP } = context.req.valid('json');
    // Mind the direction: 0 means that the code is right and 1 that it isn't, the reverse of the
    // cargo and banner calls, where 1 comes with the data.
    const answer: OtpCheckAnswer = vouchers.checkCode(KodeVoucher, OTP)
      ? { statusCode: 0 }
      : { statusCode: 1, statusMessage: 'The code is wrong or has expired.' };
    return context.json(answer);
  });

  funds.post('/vouchers/GetVoucherInfo', json(voucherInfoSchema), (context) => {
    const { Signature, VoucherReference } = context.req.valid('json');
    // The session's current booking goes in along with the voucher, since the question is what
    // this voucher can pay of this booking.
    const redeemableAmount = vouchers.redeemable(VoucherReference, reservations.current(Signature));
    return context.json({ getVoucherInfoResponseData: { redeemableAmount } } satisfies VoucherInfoAnswer);
  });

  funds.post('/payment/AddPaymentVoucher', json(voucherPaymentSchema), (context) => {
    const { Signature, AccountNumber, Amount } = context.req.valid('json');
    return settle(context, Signature, (booking) => vouchers.pay(AccountNumber, booking, Amount));
  });

  funds.post('/account/RetrieveCreditShel', json(creditShellSchema), (context) => {
    const foreignAmount = credit.left(identity.member(context));
    // Without any credit, the answer is null as a whole and not an account with an amount of 0.
    return context.json(foreignAmount ? ({ account: { foreignAmount } } satisfies CreditShell) : null);
  });

  // No amount is passed on, unlike with a voucher: credit.pay() has just the member and the
  // booking to go by.
  funds.post('/payment/AddPaymentCreditFile', json(creditFilePaymentSchema), (context) =>
    settle(context, context.req.valid('json').Signature, (booking) =>
      credit.pay(identity.member(context), booking),
    ),
  );

  /** Pays the session's booking. `pay` returns the reason if it can't. */
  function settle(
    context: Context,
    signature: string,
    pay: (booking: Booking) => string | undefined,
  ): Response {
    // The callback returns the list of errors, and edit() hands it on. A failed payment is
    // therefore a normal answer with one entry and a successful one has an empty list, so callers
    // must look at the list and not at the status.
    const paymentValidationErrors = reservations.edit(signature, (booking) => {
      // A reason ends the edit before the till is called, so a payment that failed isn't followed
      // by a hold. A paid booking without a code isn't held here either; that is left to its
      // commit.
      const errorDescription = pay(booking);
      if (errorDescription) return [{ errorDescription }];
      // Stores the payment of a made booking at once, since no hold follows.
      if (booking.code) till.hold(booking, originOf(context));
      return [];
    });
    return context.json({
      bookingPaymentResponse: { validationPayment: { paymentValidationErrors } },
    } satisfies PaymentValidationAnswer);
  }

  return funds;
}
