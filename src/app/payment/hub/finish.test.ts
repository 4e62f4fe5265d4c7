/*
 * Tests how the hub finishes a purchase by voucher or credit file alone, against a simulated
 * airline whose world the tests read and change. A shared setup signs in, issues both funds, opens
 * the hub on a flight with a seat and applies one fund. Its helpers then read the booking and the
 * fund from the airline's side, so a wrong charge shows even if the page looks right. A table of
 * expected chains has each call broken in turn. The later tests change the world before the tap,
 * leave nothing due, use a purchase that is no flight, or let the traveller leave.
 */
import { TestBed } from '@angular/core/testing';
import { demoVouchers } from '../../../../backend/demo/funds';
import { balanceOf, costOf } from '../../../../backend/reservations/booking';
import { useAirline } from '../../../testing/airline';
import { showHub } from '../../../testing/payment-hub';
import { buySeat, faults, grantCredit, seatFee, signIn } from '../../../testing/payment-step';
import { arrivesAt, openOtherSession } from '../../../testing/visitor';
import { APP_CONFIG, appConfig } from '../../core/config/config';
import { showFigure } from '../../core/money/figure.pipe';
import { PageStateService } from '../../core/page-state/page-state.service';
import { heldBooking } from '../purchase/held-booking';
import { Settlement } from '../purchase/settlement.service';
import { voucherUnavailable } from '../purchase/vouchers';
import { SamplePurchase } from '../sample-purchase';
import { MmbPaymentRetailComponent } from './mmb-payment-retail.component';

/* "Finish Your Payment": every call of every chain goes wrong in every way, and the traveller tries again. */

const airline = useAirline();

/**
 * More than the price, so either fund can cover the whole purchase, and what it lacks afterwards
 * is what was spent.
 */
const plenty = 20_000_000;
const seated = 3;
/**
 * Request names in the order in which they must be sent. The table below joins these pieces into
 * whole chains.
 */
const voucher = ['GetVoucherInfo', 'AddPaymentVoucher'];
const waiver = ['SellByOtherSsr', 'OverrideFee'];
const ticket = 'BookingCommitSendEticket';

interface Finishing {
  who: 'guest' | 'member';
  paying: 'voucher' | 'miles voucher' | 'credit';
  production?: boolean;
  isRetail?: boolean;
}

/**
 * Brings a purchase to the moment before the tap on the button. The helpers in the result read the
 * airline's world anew at each call, except for the price, which is a number fixed before the
 * finish.
 */
async function begin({ who, paying, production = false, isRetail = false }: Finishing) {
  TestBed.configureTestingModule({
    providers: [{ provide: APP_CONFIG, useValue: { ...appConfig, production } }],
  });
  await signIn(who);
  const { reservations, vouchers, credit, identity, clock } = airline().world;
  const member = identity.accounts.find(appConfig.loginTestUser)!;
  // Of the two codes, only the miles one leads to the waiver calls, the free bags and the free
  // seats that the tests expect.
  const basisCode = paying === 'miles voucher' ? 'vomil' : 'GIFT';
  // Both funds start at the same amount, whichever is applied, so spent can subtract from one
  // figure. The voucher expires a minute ahead on the airline's own clock.
  vouchers.issue({ reference: 'ALL', basisCode, value: plenty, expires: clock.now().getTime() + 60_000 });
  credit.grant(member, plenty);

  const codes = () => [...new Set(reservations.standing().flatMap(({ code }) => code || []))];
  // Taken before the purchase, so a retail booking, which is held before the hub opens, also
  // counts as made by this test.
  const before = codes();
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'], isHeld: isRetail });
  // The seat adds a fee that a miles voucher waives. The price below is read after this and
  // includes it.
  await buySeat(airline().world, purchase);
  // Adds a tag, since no comment is sent without one.
  purchase.requestBooking!.UseTrailMiles = true;

  await openOtherSession();
  const hub = await showHub(isRetail ? MmbPaymentRetailComponent : undefined);
  // Set on the bill itself, which bypasses the voucher sheets and the one-second pause of the
  // credit switch.
  if (paying === 'credit') hub.store.bill.isCreditApplied.set(true);
  else hub.store.bill.voucher.set(vouchers.detail('ALL'));
  await hub.control('Finish Your Payment');
  // From here on the recorded calls are those of the finish alone, so they can be compared with a
  // whole chain.
  hub.forgetCalls();

  // Fails the test unless exactly one new code exists and the page state holds the same one. A
  // retry that made a second booking would be caught here.
  const booking = () => {
    const made = codes().filter((code) => !before.includes(code));
    expect(made).toEqual([hub.state().recordLocator]);
    return reservations.find(made[0]!);
  };
  return {
    hub,
    booking,
    hasGoneOn: () => !!hub.page.querySelector('app-payment-complete, app-payment-complete-retail'),
    freeBags: () => booking().services.filter(({ code }) => code === 'FB05').length,
    price: purchase.dataSummary.bookingInfo.booking.bookingSum.totalCost,
    spent: () =>
      plenty - (paying === 'credit' ? credit.left(member) : vouchers.detail('ALL').voucherAvailable),
    async finish() {
      await hub.tap('Finish Your Payment');
      await hub.rest();
    },
  };
}

// Each row pairs a purchase with its full chain. Both rows of a member with an accepted voucher in
// the normal hub differ in the commit because production is an input to that choice. The retail
// hub picks the B2C commit even for a member in production.
describe.each<[Finishing, string[]]>([
  [{ who: 'guest', paying: 'voucher' }, [...voucher, 'BookingCommitPWAB2C', 'AddComment']],
  [{ who: 'member', paying: 'voucher' }, [...voucher, 'BookingCommitPWA', 'AddComment']],
  [
    { who: 'member', paying: 'miles voucher', production: true },
    [...voucher, ...waiver, ticket, 'AddComment'],
  ],
  [{ who: 'member', paying: 'credit' }, ['AddPaymentCreditFile', ticket, 'AddComment']],
  [
    { who: 'member', paying: 'miles voucher', production: true, isRetail: true },
    [...voucher, ...waiver, 'BookingCommitPWAB2C', 'AddComment'],
  ],
])('finishing %j', (finishing, calls) => {
  // Crosses each call of the chain with each fault. The credit row, with three calls, thus gives
  // three tests per fault.
  it.each(calls.flatMap((call) => Object.keys(faults).map((fault) => [call, fault])))(
    '%s %s',
    async (call, fault) => {
      const { hub, finish, hasGoneOn, booking, freeBags, price, spent } = await begin(finishing);
      // Added only after the setup, so that no request of the setup can meet the fault. It is used
      // up by one call, which is why the second try below gets through.
      airline().faults.add(faults[fault]!(call));

      const button = await hub.control('Finish Your Payment');
      button.click();
      // The finish must have reached the faulty call before the next step, or the second start
      // would not fall into the middle of the chain.
      await vi.waitUntil(() => hub.calls().includes(call), { interval: 1 });
      // Starts a second finish through the store while the first waits for its answer. It must
      // send nothing, so the calls below still equal the chain, each sent once.
      if (fault === 'is slow') void hub.store.finishPayment();
      await hub.rest();

      if (fault === 'is slow') {
        expect(hub.calls()).toEqual(calls);
      } else {
        // A failed call must leave the traveller in the hub with a message. The second try then
        // has to complete the same booking.
        expect(hasGoneOn()).toBe(false);
        expect(hub.toasts()).toContain('Failed to finish payment');
        await finish();
      }
      expect(hasGoneOn()).toBe(true);
      expect(balanceOf(booking())).toBe(0);
      // The fund has paid the booking's cost once. If the retry had charged it again, for instance
      // after an answer that was lost, spent would exceed the cost.
      expect(spent()).toBe(costOf(booking()));
      expect(booking().comments).toContain('#IsTrailMiles');
      const isWaived = finishing.paying === 'miles voucher';
      // With a miles voucher, each of the three seated passengers has a free bag and the fund pays
      // the price less the seat fee. Otherwise there are no free bags and it pays the full price.
      expect([freeBags(), price - spent()]).toEqual(isWaived ? [seated, seatFee] : [0, 0]);
    },
  );
});

it('holds the booking when the airline refuses a miles voucher, says so, and gives nothing for free', async () => {
  const { hub, finish, booking, freeBags, hasGoneOn } = await begin({
    who: 'member',
    paying: 'miles voucher',
    production: true,
  });
  const { reference } = demoVouchers.expired;
  // Only the reference changes. The page still counts on the amount of the valid voucher, so the
  // refusal comes as a surprise during the finish.
  hub.store.bill.voucher.update((applied) => ({ ...applied!, voucherReference: reference }));
  await finish();

  // No waiver call follows the refusal, and the commit is the one that only holds, although
  // production is on.
  expect(hub.calls()).toEqual([...voucher, 'BookingCommitPWA', 'SendEmailVoucher', 'AddComment']);
  expect(hub.bodyOf('SendEmailVoucher')).toMatchObject({ PNR: booking().code, NoVoucher: reference });
  expect([hasGoneOn(), freeBags(), balanceOf(booking())]).toEqual([true, 0, costOf(booking())]);
  // No toast asks the traveller to enter the voucher again.
  hub.fixture.destroy();
  expect(hub.toasts()).toEqual([voucherUnavailable]);
});

it('commits nothing when the credit has gone in the meantime, and offers other ways to pay', async () => {
  const { hub, finish, hasGoneOn } = await begin({ who: 'member', paying: 'credit' });
  // Takes back what the setup granted. The finish pays before it commits, so the refusal ends the
  // chain before a ticket is requested.
  grantCredit(airline().world, -plenty);
  await finish();

  expect(hub.calls()).not.toContain(ticket);
  expect(hub.toasts()).toEqual([
    'Payment using credit files cannot be used. Please contact our call center.',
  ]);
  expect(hasGoneOn()).toBe(false);
  expect(hub.rows()).toContain('Credit Card');
});

it.each(['credit', 'voucher', 'miles voucher'] as const)(
  'offers other ways to pay the rest when the %s was partly used elsewhere meanwhile',
  async (paying) => {
    const { hub, finish, price } = await begin({ who: 'member', paying, production: true });
    const { world } = airline();
    // The fund shrinks to this after the hub has opened: for the credit, 20,000,000 + (100,000 -
    // 20,000,000) = 100,000.
    const left = 100_000;
    if (paying === 'credit') grantCredit(world, left - plenty);
    else world.vouchers.issue({ reference: 'ALL', value: left });
    await finish();

    const waived = paying === 'miles voucher' ? seatFee : 0;
    // A plain voucher leaves the price less 100,000, a miles voucher that less the seat fee too.
    // The credit was granted in each case, so it stays whole unless it was the fund in use.
    expect([hub.total(), hub.store.bill.remainingCredit()]).toEqual([
      showFigure(price - left - waived),
      paying === 'credit' ? 0 : plenty,
    ]);
    expect(hub.rows()).toContain('Credit Card');
  },
);

it.each(['credit', 'voucher'] as const)('confirms what costs nothing, and sends no %s', async (paying) => {
  await signIn('member');
  const { reservations, vouchers } = airline().world;
  const purchase = await TestBed.inject(SamplePurchase).flight();
  // Pays the balance in the airline's session, and the reread below brings the zero into the
  // purchase before the hub opens.
  reservations.edit(purchase.dataSsr.Signature, (booking) => {
    booking.payments.push({ method: 'card', amount: balanceOf(booking), at: 0 });
  });
  await TestBed.inject(Settlement).reread(purchase);
  const hub = await showHub();
  if (paying === 'credit') hub.store.bill.isCreditApplied.set(true);
  else hub.store.bill.voucher.set(vouchers.detail(demoVouchers.part.reference));
  await hub.tap('Finish Your Payment');
  await hub.rest();
  // With nothing due, the finish takes the voucher path without a voucher, even if credit is
  // applied.
  expect([hub.toasts(), hub.store.page()]).toEqual([[], 'COMPLETE']);
});

it.each(['credit', 'voucher'])(
  'leads to a booking that was paid elsewhere meanwhile, and says nothing against the %s',
  async (paying) => {
    await signIn('member');
    const { world } = airline();
    grantCredit(world, plenty);
    const { recordLocator } = await TestBed.inject(SamplePurchase).flight({}, { isHeld: true });
    heldBooking.note(recordLocator!);
    const hub = await showHub();
    if (paying === 'credit') hub.store.bill.isCreditApplied.set(true);
    else
      hub.store.bill.voucher.set({
        ...world.vouchers.detail(demoVouchers.part.reference),
        voucherAvailable: plenty,
      });
    // Paid only after the hub has opened, so its bill still shows an amount due.
    world.reservations.pay(recordLocator!, 'card');
    await hub.tap('Finish Your Payment');
    await hub.rest();

    // This page has spent nothing on the booking, so the failure counts as a booking closed
    // elsewhere and leads to the itinerary.
    expect([hub.toasts(), hub.store.page()]).toEqual([[], 'PAYMENT']);
    await arrivesAt(`/public-itinerary?pnr=${recordLocator}`);
  },
);

it('ends the purchase of a traveller who has left, and keeps out of the next page’s state', async () => {
  const { hub, spent } = await begin({ who: 'guest', paying: 'voucher' });
  airline().faults.add({ path: 'AddPaymentVoucher', delay: 40 });
  // Called on the store to keep the promise, which can still be awaited once the page is
  // destroyed.
  const finished = hub.store.finishPayment();
  hub.fixture.destroy();
  TestBed.inject(PageStateService).storage = {};
  await finished;

  expect(spent()).toBeGreaterThan(0);
  // The comment is the last call of the chain, so the purchase ran to its end. The emptied state
  // must stay empty, since the code and the completion are no longer written to it.
  expect(hub.calls()).toContain('AddComment');
  expect(hub.state()).toEqual({});
});

it.each(['hotel', 'membership'] as const)(
  'spends no credit on a %s, which it could not commit',
  async (kind) => {
    await signIn('member');
    grantCredit(airline().world, plenty);
    await TestBed.inject(SamplePurchase)[kind]();
    const hub = await showHub();
    hub.store.bill.isCreditApplied.set(true);
    await hub.tap('Finish Your Payment');
    await hub.rest();

    // The finish stops before its first request, as there is no commit request for these kinds.
    // What remains are calls from opening the hub.
    expect(hub.calls().filter((call) => call !== 'GetPaymentOptions')).toEqual(['RetrieveCreditShel']);
    expect(hub.toasts()).toEqual(['Failed to finish payment']);
  },
);
