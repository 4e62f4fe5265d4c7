// The page that lists what there is to try, from the same records that the airline uses.
import { html, raw } from 'hono/html';
import { demoShipments } from '../cargo/cargo-desk.ts';
import { baggageRoute, parkRoute } from '../fares/promoted-flights.ts';
import { rupiah } from '../frame/money.ts';
import { alwaysFull, comingSoon } from '../network/route-table.ts';
import { carrier } from '../network/timetable.ts';
import { festivalClaims, fullNameOf } from '../reservations/festival-claims.ts';
import { busyGalleys } from '../reservations/service-stock.ts';
import type { World } from '../world.ts';
import { demoSportMembers } from './community.ts';
import type { Demo } from './demo.ts';
import { demoCredit, demoVouchers } from './funds.ts';
import { demoAccounts, partnerMembers } from './people.ts';
import { type DemoName, type DemoTrip, demoTrips } from './trips.ts';

interface Row {
  what: string;
  /** The page of the app that shows it. */
  opens?: string;
  /**
   * Plain text in which line breaks count: the style of `dd` keeps them, and the mails rely on
   * that.
   */
  shows: string;
}

interface Section {
  title: string;
  hint?: string;
  rows: readonly Row[];
}

/**
 * Builds every section anew on each call, so that mails sent since the last one appear. A section
 * without rows is left out, heading and all, as happens to the mails while the mailbox is empty.
 */
export function demoPage(world: World, demo: Demo) {
  const sections = [bookings(demo), addresses(), accounts(world), flights(), funds(), mails(world)];
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <link rel="icon" href="/icons/navira.svg" />
        <title>What to try in Navira</title>
        ${raw(`<style>${styles}</style>`)}
      </head>
      <body>
        <header>
          <h1>What to try in Navira</h1>
          <p>The local airline has all this from its start, and begins anew with the next.</p>
        </header>
        <main>${sections.filter(({ rows }) => rows.length).map(card)}</main>
      </body>
    </html>`;
}

/**
 * The `html` template escapes plain strings, such as the text of a mail, and takes nested `html`
 * results as markup. A missing hint is undefined, which the template renders as nothing.
 */
function card({ title, hint, rows }: Section) {
  return html`<section>
    <h2>${title}</h2>
    ${hint && html`<p>${hint}</p>`}
    <dl>
      ${rows.map(
        ({ what, opens, shows }) =>
          html`<div>
            <dt>${opens ? html`<a href="${opens}">${what}</a>` : what}</dt>
            <dd>${shows}</dd>
          </div>`,
      )}
    </dl>
  </section>`;
}

/**
 * Lists trips only: the orders without a flight, in `demoOrders`, get no row although they have
 * codes as well.
 */
function bookings(demo: Demo): Section {
  // The type argument widens each entry to `DemoTrip`, because many of the literal entries lack
  // `shows` or `opens` and could not be destructured alike.
  const rows = Object.entries<DemoTrip>(demoTrips).flatMap(
    ([name, { shows, opens = '/public-itinerary', journeys }]) => {
      const { code, lastName } = demo.booking(name as DemoName);
      // Names the first journey alone, so a return trip from CGK to DPS reads "CGK to DPS".
      // Replacing one hyphen is enough, as a route here has just one.
      const route = journeys[0]!.route.replace('-', ' to ');
      // A trip without `shows` gives an empty array, which `flatMap` drops. For the others the
      // code goes into the link as `pnr`, so that the page opens with the booking already chosen.
      return shows
        ? { what: `${code} ${lastName}`, opens: `${opens}?pnr=${code}`, shows: `${route}, ${shows}` }
        : [];
    },
  );
  return { title: 'Bookings', hint: 'Each is found by its code and last name, too.', rows };
}

/** Pages that no control of the app opens, or only after many steps. */
function addresses(): Section {
  // The row for the festival prints this claim's name and email, so the list must hold at least
  // one claim or the whole page fails.
  const winner = festivalClaims[0]!;
  const pages = {
    '/public/homecustomer': 'the home with all services, for guests',
    '/members/home': 'the same for members',
    '/public/homequickbook': 'a flight in a few taps, for guests',
    '/members/homequickbook': 'the same for members',
    '/hotel': 'hotels; those called Kota Lima are always full',
    '/cargo': `insure a shipment: ${demoShipments[0]!.awbNo}`,
    '/promobnv': `the festival's ticket of ${fullNameOf(winner)}, ${winner.email}`,
    '/public/rapidtest': 'rapid tests for a made booking',
    '/public/register/withhalcyramiles': 'registration for members of HalcyraMiles',
  };
  // Each key serves as both the label and the link, and the rows keep the order in which the
  // addresses are written above.
  return {
    title: 'Addresses',
    hint: 'No control of the app leads here. Sign in for what is for members, and out for what is for guests.',
    rows: Object.entries(pages).map(([address, shows]) => ({ what: address, opens: address, shows })),
  };
}

/**
 * Members of the sports community appear a second time here, since their accounts are in the first
 * group of rows too. The one who has not joined gets no second row.
 */
function accounts({ config }: World): Section {
  const row = ({ email, shows }: { email: string; shows: string }) => ({ what: email, shows });
  return {
    title: 'Members',
    hint: `All have the password ${config.loginTestPass}.`,
    rows: [
      ...demoAccounts(config).map(row),
      ...partnerMembers.map(({ email, shows }) => ({ what: email, shows: `HalcyraMiles: ${shows}` })),
      {
        what: demoSportMembers.renews,
        shows: 'has a ValeSport membership to renew, under More and Community',
      },
      { what: demoSportMembers.hasToPay, shows: 'has a ValeSport membership to pay' },
      { what: demoSportMembers.isHonorary, shows: 'has a ValeSport membership that never ends' },
    ],
  };
}

function flights(): Section {
  // Takes the first flight of the list. The route beside it is written by hand, so that first
  // entry has to stay a flight from CGK to DPS.
  const [soldOut] = alwaysFull;
  // The last key of `busyGalleys` is tied to a handwritten route in the same way. `Object.keys`
  // lists whole-number keys in ascending order, whatever order they are written in, so a higher
  // flight number would take over this row.
  return {
    title: 'Flights, on any day',
    rows: [
      { what: 'CGK to DPS', shows: `${carrier}${soldOut} is always sold out` },
      { what: 'CGK to DPS', shows: `${carrier}${Object.keys(busyGalleys).at(-1)} has no dining trays left` },
      {
        what: parkRoute.join(' to '),
        shows: 'has flights with a theme park ticket, sold for vouchers and credit alone',
      },
      {
        what: `${baggageRoute.join(' to ')}, changing planes`,
        shows: 'brings free baggage, and is sold for vouchers and credit alone',
      },
      { what: 'HLP to KNO', shows: 'has the lounge that comes with a Jade Zone seat' },
      { what: 'PKU to GNS', shows: 'ATRs only, with free baggage and room for two surprises' },
      ...comingSoon.map(([from, to]) => ({ what: `${from} to ${to}`, shows: 'has no flights yet' })),
    ],
  };
}

function funds(): Section {
  // The card number and the promotion code are written out here, while vouchers and credit follow
  // their tables: a voucher of 250,000 that "pays a part" gets both facts in one line, and a new
  // voucher gets its row by itself.
  return {
    title: 'Ways to pay',
    rows: [
      { what: '4111111111111111', shows: 'a card number' },
      { what: 'TERBANG10', shows: 'a promotion code' },
      ...Object.values(demoVouchers).map(({ reference, value, shows }) => ({
        what: reference,
        shows: `${rupiah(value)}, ${shows}`,
      })),
      ...Object.entries(demoCredit).map(([member, amount]) => ({
        what: member,
        shows: `${rupiah(amount)} in a credit file`,
      })),
    ],
  };
}

function mails({ mailbox }: World): Section {
  // Spreading an absent link adds no `opens` key, and `card` then prints the subject without a
  // link.
  const rows = mailbox.mails.map(({ to, subject, text, link }) => ({
    what: subject,
    ...(link && { opens: link }),
    shows: `to ${to}\n\n${text}`,
  }));
  // Turns the list round so that the last mail comes first. `map` has made a new array, so
  // reversing it in place leaves the mailbox in its own order.
  return { title: 'Mails sent', hint: 'Load this page again for newer ones.', rows: rows.reverse() };
}

/**
 * Declared below its use, which works because `demoPage` runs only after the module has loaded.
 * The header's side padding lines up with the cards: in a window 1400px wide it is 700 - 560 =
 * 140px, and `main` has a margin of 124px plus 16px of padding. The cards take two columns only
 * where 460 + 16 + 460 = 936px fit inside `main`.
 */
const styles = `
  * { box-sizing: border-box; margin: 0 }
  body { font: 1rem/1.5 system-ui, sans-serif; font-variant-numeric: tabular-nums; color: #14211a; background: #f4f7f4 }
  header { padding: 40px max(16px, 50% - 560px) 88px; color: #fff; background: linear-gradient(165deg, #04522a, #008c3c) }
  h1 { font-size: 1.75rem; letter-spacing: -.02em }
  main { columns: 460px 2; column-gap: 16px; max-width: 1152px; margin: -56px auto 32px; padding: 0 16px }
  section { break-inside: avoid; margin-bottom: 16px; padding: 20px; border-radius: 18px; background: #fff; box-shadow: 0 2px 12px #06301a14 }
  h2 { font-size: 1.125rem }
  section p { color: #55635a; font-size: .875rem }
  dl div { display: grid; grid-template-columns: repeat(auto-fit, minmax(min(200px, 100%), 1fr)); gap: 0 16px; padding: 10px 0; border-bottom: 1px solid #e3e8e4 }
  dl div:last-child { border: 0; padding-bottom: 0 }
  dt { font-size: .9375rem; font-weight: 600; overflow-wrap: anywhere }
  dd { color: #55635a; white-space: pre-line; overflow-wrap: anywhere }
  a { color: #00712f }
  :focus-visible { outline: 3px solid #00712f; outline-offset: 2px }
`;
