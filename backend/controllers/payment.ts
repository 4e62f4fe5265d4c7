/*
 * Turns a payment request into a gateway address and the form data to send there. Each payment
 * call passes through `billFor`, which checks the request against the held booking and gets a
 * bill; wallets and cards reach it through `linkFor`, Klik BCA directly. The answers have the same
 * fields in both cases: those that a call doesn't fill stay empty strings from `noLink` or
 * `noForm`.
 */
import { type Context, Hono } from 'hono';
import {
  type WalletPaymentRequest,
  type CardRefusal,
  type PaymentGatewayResponse,
  bankPaymentSchema,
  cardPaymentSchema,
  walletPaymentSchema,
} from '../../contract/payment.ts';
import { Refusal, refuse } from '../frame/refusal.ts';
import { json } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import { cardFaults } from '../payments/cards.ts';
import { cardProduct, gatewayProducts, paymentOptions, walletKinds } from '../payments/channels.ts';
import type { Bill } from '../payments/gateway.ts';
import { checkCounts } from '../payments/party.ts';
import { paymentCodeOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';

/**
 * The part that wallet, bank and card requests have in common, so that `linkFor` and `billFor` can
 * serve them alike.
 */
type GatewayRequest = Omit<WalletPaymentRequest, 'PaymentType' | 'PaymentKindType' | 'UserId'>;

const noLink = { url: '', key: '', paymentId: '', bankCode: '', productCode: '', commCode: '' };
const noForm = { reference_id: '', record_locator: '', service: '', klikBCA_userID: '', site: '' };

/** Starts payments at the gateway. Nothing is charged until the payer confirms on the gateway's page. */
export default function paymentController({ reservations, till, gateway, clock }: World): Hono {
  const payment = new Hono().basePath('/api/payment');

  payment.get('/GetPaymentOptions', (context) => context.json(paymentOptions));

  payment.post('/EWalletPayment', json(walletPaymentSchema), (context) => {
    const request = context.req.valid('json');
    return context.json(
      linkFor(context, request, request.WalletCode ?? walletKinds[request.PaymentKindType]!),
    );
  });

  payment.post('/EBankingPaymentMMB', json(bankPaymentSchema), (context) => {
    const request = context.req.valid('json');
    const { key, code } = billFor(context, request, 'Klik BCA');
    const form = {
      reference_id: key,
      record_locator: paymentCodeOf(reservations.find(code)),
      service: 'klikbca',
      klikBCA_userID: request.UserId,
      site: 'skyvale',
    };
    const callbackUrl = `${originOf(context)}/gateway/debit`;
    return context.json({ callbackUrl, postData: { ...noLink, ...form } } satisfies PaymentGatewayResponse);
  });

  for (const path of ['/CreditCardPaymentMMB', '/CreditCardPaymentHotel'])
    payment.post(path, inCardWords, json(cardPaymentSchema), (context) => {
      const request = context.req.valid('json');
      // An object without keys means that no fault was found. The test comes before `linkFor`, so
      // a refused card creates no bill.
      const modelState = cardFaults(request, clock.now());
      if (Object.keys(modelState).length)
        throw new Refusal(400, { message: 'The card was not accepted.', modelState } satisfies CardRefusal);
      return context.json(linkFor(context, request, cardProduct));
    });

  function linkFor(context: Context, request: GatewayRequest, product: string): PaymentGatewayResponse {
    // The product is looked up before `billFor` runs, so an unknown wallet leaves the booking
    // untouched.
    const method = gatewayProducts[product] ?? refuse(400, `There is no wallet "${product}".`);
    const { id, key } = billFor(context, request, method);
    // A product of the form `A~B` gives the bank code `A` and the product code `B`; without a
    // tilde the product code is an empty string.
    const [bankCode = '', productCode = ''] = product.split('~');
    const url = originOf(context);
    const link = { url, key, paymentId: id, bankCode, productCode, commCode: 'SKYVALE' };
    return { callbackUrl: `${url}/gateway/card`, postData: { ...link, ...noForm } };
  }

  function billFor(context: Context, request: GatewayRequest, method: string): Bill {
    const { Signature, RecordLocator } = request;
    if (!RecordLocator) refuse(400, 'Only a booking that is held can be paid.');
    // Compares the counts before the edit below, so a request that is refused here changes
    // nothing.
    checkCounts(reservations.find(RecordLocator), request);
    // Stores fees that were waived or added since the hold: the payer has been shown the session's amount.
    if (reservations.worksOn(Signature, RecordLocator))
      reservations.edit(Signature, (booking) => till.hold(booking, originOf(context)));
    // Finds the booking again, because the edit above may have changed what is stored.
    return gateway.bill(reservations.find(RecordLocator), method);
  }

  return payment;
}

/** Converts refusals to the format of the card calls, which have the reason in `message`. */
async function inCardWords(context: Context, next: () => Promise<void>): Promise<void> {
  // Hono catches what the later handlers throw and puts it in `context.error`, so the code below
  // still runs after a refusal. This middleware stands before `json` in the route, so that
  // refusals of the body are converted too.
  await next();
  const { error } = context;
  // The refusal for card faults has a `message` already and no `statusMessage`, so it passes
  // unchanged.
  if (error instanceof Refusal && 'statusMessage' in error.body)
    context.res = context.json(
      { message: String(error.body.statusMessage) } satisfies CardRefusal,
      error.status,
    );
}
