/*
 * Renders the payment pages of three companies, which differ in how they find a bill but share
 * what comes after. Each route hands show() a function that finds the bill; show() runs it, picks
 * the receipt, the refusal or the bill, and turns refusals into pages. To pay, a route wraps its
 * finder in paid(), so that the page is picked after the payment.
 */
import { type Context, Hono } from 'hono';
import { z } from 'zod';
import { debitFormSchema, gatewayLinkSchema } from '../../contract/payment.ts';
import { Refusal, refuse } from '../frame/refusal.ts';
import { check } from '../frame/validate.ts';
import { originOf } from '../identity/mails.ts';
import type { Bill } from '../payments/gateway.ts';
import { type Company, billPage, receiptPage, refusalPage } from '../payments/pages.ts';
import { paymentCodeOf } from '../reservations/booking.ts';
import type { World } from '../world.ts';

const payFormSchema = z.strictObject({ key: z.string() });
const cashierMethod = 'ATM or store';

/** The payment pages outside the app: the gateway's, the bank's and the cashier's. */
export default function gatewayController({ reservations, gateway }: World): Hono {
  const pages = new Hono().basePath('/gateway');

  pages.get('/card', (context) =>
    show(context, 'gateway', () => gateway.find(check(gatewayLinkSchema, context.req.query()).key)),
  );

  pages.post('/debit', async (context) => {
    // The body is read before show() is called, because a finder has to be synchronous: show()
    // uses its result at once, inside its own try.
    const form = await context.req.parseBody();
    return show(context, 'bank', () => {
      const { reference_id, record_locator } = check(debitFormSchema, form);
      const bill = gateway.find(reference_id);
      // The form may name the booking by its code or by its payment code. Either must belong to
      // the bill that reference_id leads to.
      const names = [bill.code, paymentCodeOf(reservations.find(bill.code))];
      return names.includes(record_locator) ? bill : refuse(400, 'This payment is for another booking.');
    });
  });

  // At an ATM or in a store, the booking's code is enough to pay what is due.
  const atCashier = (code: string) => gateway.bill(reservations.find(code), cashierMethod);
  pages.get('/cashier/:code', (context) =>
    show(context, 'cashier', () => atCashier(context.req.param('code'))),
  );
  // GET shows the bill and POST pays it; both look it up anew by the booking's code.
  pages.post('/cashier/:code', (context) =>
    show(context, 'cashier', () => paid(context, atCashier(context.req.param('code')))),
  );

  // `as const` keeps the names as literal types, which show() needs for its Company parameter.
  for (const company of ['gateway', 'bank', 'cashier'] as const)
    pages.post(`/pay/${company}`, async (context) => {
      const form = await context.req.parseBody();
      return show(context, company, () => paid(context, gateway.find(check(payFormSchema, form).key)));
    });

  // Returns the bill so that it can serve as a finder. What gateway.pay() throws ends up in the
  // catch of show().
  function paid(context: Context, bill: Bill): Bill {
    gateway.pay(bill, originOf(context));
    return bill;
  }

  /** Shows a bill: due, paid, or no longer payable. People read this, so a refusal is a page, too. */
  function show(context: Context, company: Company, findBill: () => Bill): Response | Promise<Response> {
    // Set before the page is chosen, so it covers receipts and refusals alike. A stored copy could
    // show a bill as due after it has been paid.
    context.header('Cache-Control', 'no-store');
    try {
      const bill = findBill();
      const booking = reservations.find(bill.code);
      // Tested before the obstacles, so that opening the link of a paid bill again gives the
      // receipt and not a refusal.
      if (bill.isPaid) return context.html(receiptPage(company, bill, booking));
      const obstacle = gateway.obstacle(bill);
      if (obstacle) return context.html(refusalPage(company, obstacle, booking), 400);
      return context.html(billPage(company, bill, booking));
    } catch (error) {
      // The page prints statusMessage, so a refusal without one is thrown on, as is any other
      // error.
      if (!(error instanceof Refusal && 'statusMessage' in error.body)) throw error;
      return context.html(refusalPage(company, String(error.body.statusMessage)), error.status);
    }
  }

  return pages;
}
