/*
 * Prepares a session that is ready to pay, and the calls that pay for it. `payer` takes a
 * `traveller` through search, sale and passengers, in that order because each step needs the one
 * before, and then adds payment requests that share the session's `Signature`. `visit` plays the
 * browser on the gateway's pages, and `paid` reads the outcome straight from the airline's world
 * instead of through a request.
 */
import type {
  CreditShell,
  PaymentGatewayResponse,
  PaymentValidationAnswer,
  VoucherDetail,
  VoucherInfoAnswer,
} from '../../contract/payment.ts';
import type { openAirline } from './open-airline.ts';
import { daysAhead, traveller, withSeats } from './traveller.ts';

type Airline = ReturnType<typeof openAirline>;

/** The fields that all payments for one adult have in common. */
export const oneAdult = {
  ...{ PaxCount: 1, PaxAdult: 1, PaxChild: 0, PaxElderly: 0, PaxInfant: 0 },
  ...{ IsBundling: false, IsWallet: false, IsMiles: false, UseTrailMiles: false },
  CustomerNumber: '472917012',
  Redeem: { LmsSignature: '', CustomerNumber: '472917012' },
};
/**
 * The default `fields` of `start`. Other fields replace this object as a whole; they aren't merged
 * with it.
 */
export const byCard = { PaymentType: 4, PaymentKindType: 2, UserId: '', WalletCode: '008~CREDITCARD' };

/** A traveller whose session has a flight with its passenger, but no held booking. */
export async function payer(airline: Airline, member?: string) {
  // Without a member the token stays undefined, not null, so `send` falls back to the guest's
  // token.
  const token = member && (await airline.signIn(member)).body.access_token;
  const self = await traveller(airline, token);
  const { Signature, ask } = self;
  const [day] = await self.search('CGK-DPS', daysAhead(airline, 20));
  await self.sell([withSeats(day!, 3)]);
  await self.addPassengers();
  // An empty list means that the payment passed validation. A status other than 200 rejects
  // instead, because `ask` throws before there is an answer to read.
  const errorsOf = async (answer: Promise<PaymentValidationAnswer>) =>
    (await answer).bookingPaymentResponse.validationPayment.paymentValidationErrors.map(
      ({ errorDescription }) => errorDescription,
    );
  return {
    ...self,
    total: (await self.booking()).bookingSum.totalCost,
    // Asks anew at each call, because payments change the balance; `total` is read once, before
    // any payment.
    due: async () => (await self.booking()).bookingSum.balanceDue,
    voucher: (code: string) => ask<VoucherDetail>(`/api/payment/GetVoucherDetail?voucherCode=${code}`),
    credit: () => ask<CreditShell | null>('/api/account/RetrieveCreditShel', { Signature }),
    payByCredit: () => errorsOf(ask('/api/payment/AddPaymentCreditFile', { Signature })),
    async payByVoucher(reference: string, amount?: number) {
      const info = { Signature, VoucherReference: reference, OverrideRestrictions: false };
      const { getVoucherInfoResponseData } = await ask<VoucherInfoAnswer>(
        '/api/vouchers/GetVoucherInfo',
        info,
      );
      // Only a missing amount falls back to what the voucher can redeem; an explicit 0 is sent as
      // 0.
      const Amount = amount ?? getVoucherInfoResponseData.redeemableAmount;
      const fixed = { State: 'New', CurrencyCode: 'IDR', PaymentMethodCode: 'VO', PaymentType: 'Voucher' };
      return errorsOf(
        ask('/api/payment/AddPaymentVoucher', { ...fixed, AccountNumber: reference, Amount, Signature }),
      );
    },
    // `fields` is spread last, so it can also replace the passenger counts, the code or the
    // signature.
    start: (RecordLocator: string, call = 'EWalletPayment', fields: object = byCard) =>
      ask<PaymentGatewayResponse>(`/api/payment/${call}`, {
        ...oneAdult,
        RecordLocator,
        Signature,
        ...fields,
      }),
  };
}

/** Opens a page of the gateway, or submits a form to it. Resolves to the text of the page. */
export async function visit(
  airline: Airline,
  address: string,
  form?: Record<string, string>,
): Promise<string> {
  // Without a form, `init` is undefined and the request is a GET. The base address only matters
  // for relative addresses.
  const init = form && { method: 'POST', body: new URLSearchParams(form) };
  return (await airline.request(new Request(new URL(address, 'http://navira.test'), init))).text();
}

export function paid({ world }: Airline, code: string) {
  return world.reservations.find(code).payments.map(({ method, amount }) => [method, amount]);
}
