// The payment pages. They stand for other companies' sites, so they intentionally look unlike the app.
import { html, raw } from 'hono/html';
import { rupiah } from '../frame/money.ts';
import { type Booking, paymentCodeOf } from '../reservations/booking.ts';
import type { Bill } from './gateway.ts';
import { itineraryAddress, purchaseLines } from './mails.ts';

/**
 * What Hono's `html` gives: markup that counts as escaped already, or a promise of it. One result
 * can so be put into another template without being escaped twice, while plain strings still are
 * escaped.
 */
type Markup = ReturnType<typeof html>;

/** The companies that the pages pretend to belong to. */
const companies = {
  gateway: { name: 'Demo Gateway', colour: '#27408b' },
  bank: { name: 'Demo Bank', colour: '#0b5c73' },
  cashier: { name: 'Demo Cashier', colour: '#7a3e0a' },
};
export type Company = keyof typeof companies;

/**
 * The form sends nothing but the bill's key. The amount on the button is for the payer to read,
 * and isn't taken from the request. Cancel is a plain link, which leaves the bill unpaid.
 */
export function billPage(company: Company, bill: Bill, booking: Booking): Markup {
  return companyPage(
    company,
    'Pay Skyvale',
    html`${details(bill, booking)}
      <form method="post" action="/gateway/pay/${company}">
        <input type="hidden" name="key" value="${bill.key}" />
        <button>Pay ${rupiah(bill.amount)}</button>
      </form>
      <a class="quiet" href="${itineraryAddress(booking, '')}">Cancel</a>`,
  );
}

/**
 * Takes the amount from the bill, since a paid booking no longer owes it.
 */
export function receiptPage(company: Company, bill: Bill, booking: Booking): Markup {
  return companyPage(
    company,
    'Payment received',
    html`${details(bill, booking)} <a href="${itineraryAddress(booking, '')}">Back to Skyvale</a>`,
  );
}

/**
 * Without a booking there is no code or last name for an itinerary address, so the link leads to
 * the start page.
 */
export function refusalPage(company: Company, reason: string, booking?: Booking): Markup {
  return companyPage(
    company,
    'Nothing was charged',
    html`<p class="reason">${reason}</p>
      <a href="${booking ? itineraryAddress(booking, '') : '/'}">Back to Skyvale</a>`,
  );
}

function details({ amount, method }: Bill, booking: Booking): Markup {
  // The list of `html` results is joined without separators, so each line gets its own div. For a
  // room or a membership the lines are the notes of its fees, as it has no journeys.
  return html`<p class="amount">${rupiah(amount)}</p>
    <dl>
      <dt>Booking</dt>
      <dd>${booking.code}</dd>
      <dt>Payment code</dt>
      <dd>${paymentCodeOf(booking)}</dd>
      <dt>Method</dt>
      <dd>${method}</dd>
      <dt>For</dt>
      <dd class="lines">${purchaseLines(booking).map((line) => html`<div>${line}</div>`)}</dd>
    </dl>`;
}

/** A page in the company's colour, with a notice that it isn't real. */
export function companyPage(company: Company, title: string, content: Markup): Markup {
  const { name, colour } = companies[company];
  // The colour becomes a CSS variable on the root, so that one stylesheet serves every company.
  // The style element needs `raw`, as `html` would show its tags as text. The empty `data:,` icon
  // keeps browsers from asking the server for one.
  return html`<!doctype html>
    <html lang="en" style="--company: ${colour}">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="data:," />
        <title>${title} · ${name}</title>
        ${raw(`<style>${styles}</style>`)}
      </head>
      <body>
        <header>
          <b>${name}</b>
          <p>This page is not real. No money moves, and it asks for no card or password.</p>
        </header>
        <main>
          <h1>${title}</h1>
          ${content}
        </main>
      </body>
    </html>`;
}

/**
 * May stand below `companyPage`, which reads it when called, after the module has loaded. The card
 * is pulled 48px up into the header's bottom padding of 72px, which leaves 24px below the notice.
 * On a screen of 375px it is 343px wide, and from 452px on it stays at 420px.
 */
const styles = `
  * { box-sizing: border-box; margin: 0 }
  body { font: 1rem/1.45 system-ui, sans-serif; font-variant-numeric: tabular-nums; color: #1a1f2b; background: #eef0f4 }
  header { padding: 28px 24px 72px; text-align: center; color: #fff; background: var(--company) }
  header b { font-size: 1.25rem }
  header p { max-width: 380px; margin: 12px auto 0; padding: 8px 16px; border-radius: 10px; font-size: .875rem; color: #5c3a00; background: #ffe9b8 }
  main { width: min(420px, 100% - 32px); margin: -48px auto 32px; padding: 24px; border-radius: 16px; background: #fff; box-shadow: 0 8px 28px #1a1f2b1f }
  h1 { font-size: 1.125rem }
  .amount { font-size: 2rem; font-weight: 700; letter-spacing: -.02em }
  .reason { margin: 8px 0 24px; color: #525b6e }
  dl { display: grid; grid-template-columns: auto 1fr; gap: 10px 16px; margin: 16px 0 24px; padding-top: 16px; border-top: 1px solid #dfe3ea; font-size: .875rem }
  dt { color: #525b6e }
  dd { text-align: right; font-weight: 600 }
  .lines { grid-column: 1 / -1; margin-top: -6px; text-align: left; font-size: .8125rem }
  button, a { display: block; width: 100%; padding: 14px; border: 0; border-radius: 10px; font: inherit; font-weight: 700; text-align: center; text-decoration: none; color: #fff; background: var(--company); cursor: pointer }
  .quiet { margin-top: 8px; color: var(--company); background: none }
  :focus-visible { outline: 3px solid var(--company); outline-offset: 2px }
`;
