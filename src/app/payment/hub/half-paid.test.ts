/*
 * Tests what the hub shows as due after a payment step has spent a voucher or credit and then
 * failed, or was interrupted. The setup opens the hub with one fund applied and returns helpers
 * that choose a method, pay, and go back from a card payment that failed. Most tests spend the
 * fund this way, then cancel it, choose another method or reopen the hub. They compare the total
 * on the page with the balance that the airline's booking really owes.
 */
import { TestBed } from '@angular/core/testing';
import { demoVouchers } from '../../../../backend/demo/funds';
import { balanceOf } from '../../../../backend/reservations/booking';
import { useAirline } from '../../../testing/airline';
import { showHub } from '../../../testing/payment-hub';
import { buySeat, faults, grantCredit, seatFee, signIn } from '../../../testing/payment-step';
import { showFigure } from '../../core/money/figure.pipe';
import { SamplePurchase } from '../sample-purchase';
import { PayChain } from '../steps/engine/pay-chain.service';
import { VoucherSheets } from '../voucher/voucher-sheets.service';

/* A step spends a voucher or credit and then fails. Whatever the traveller does next, they see what is still due. */

const airline = useAirline();

const credit = 200_000;
const { part, miles } = demoVouchers;

/**
 * Applies the fund directly on the bill. The confirmation is replaced on the prototype, which
 * reaches the instance that the hub itself provides, so a cancellation goes through without a
 * dialog.
 */
async function begin(fund: 'credit' | typeof part) {
  await signIn('member');
  const { world } = airline();
  grantCredit(world, credit);
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  await buySeat(world, purchase);
  vi.spyOn(VoucherSheets.prototype, 'confirmCancel').mockResolvedValue(true);

  const hub = await showHub();
  if (fund === 'credit') hub.store.bill.isCreditApplied.set(true);
  else hub.store.bill.voucher.set(world.vouchers.detail(fund.reference));

  const { turn } = TestBed.inject(PayChain);
  // The hub can look settled while a payment still runs, so the shared turn has to end first.
  const rest = async () => {
    await vi.waitUntil(() => !turn.isRunning(), { interval: 5 });
    await hub.rest();
  };
  const choose = async (method: string) => {
    await hub.tap(method);
    await rest();
  };
  // Returns right after the click, while the payment is still running. Callers that need its
  // result must await rest; one test uses the gap to click Back.
  const payNow = async () => {
    hub.page
      .querySelector('ion-checkbox')!
      .dispatchEvent(new CustomEvent('ionChange', { detail: { checked: true } }));
    await hub.fixture.whenStable();
    (await hub.control('Pay Now')).click();
  };
  // By default the gateway call fails, which comes after the fund has been spent. Going back makes
  // the hub catch up with what the airline has booked.
  const failByCard = async (call = 'EWalletPayment', fault = 'fails') => {
    airline().faults.add(faults[fault]!(call));
    await choose('Credit Card');
    await payNow();
    await rest();
    await hub.tap('Back');
    await rest();
  };
  // Read before any payment, with the seat included.
  const price = purchase.dataSummary.bookingInfo.booking.bookingSum.balanceDue;
  /** What the made booking owes. Changes that are only in the session are lost with the page. */
  const due = () => {
    const { reservations } = world;
    return balanceOf(reservations.find(reservations.current(purchase.dataSsr.Signature).code));
  };
  return { hub, price, due, rest, choose, payNow, failByCard };
}

// The last column is what the fund has really paid. A lost answer still counts in full, since the
// airline took the voucher, while a plain failure of the same call counts as 0. The miles voucher
// also takes the seat fee off.
it.each([
  [part, 'EWalletPayment', 'fails', part.value],
  [part, 'AddPaymentVoucher', 'loses its answer', part.value],
  [part, 'AddPaymentVoucher', 'fails', 0],
  [miles, 'EWalletPayment', 'fails', miles.value + seatFee],
])('a voucher that is cancelled counts as far as it was spent (%#)', async (voucher, call, fault, spent) => {
  const { hub, price, due, choose, failByCard } = await begin(voucher);
  await failByCard(call, fault);
  await hub.store.cancelVoucher();
  await hub.rest();

  expect([hub.total(), due()]).toEqual([showFigure(price - spent), price - spent]);
  // The message that something was already paid may appear only if the cancelled voucher had spent
  // anything.
  expect(hub.toasts().includes('payment.already_paid')).toBe(spent > 0);
  await choose('ATM BNI');
  expect(hub.total()).toBe(showFigure(price - spent));
});

it('a voucher that stays applied is counted once, and still gives its seats', async () => {
  const { hub, due, rest, choose, payNow, failByCard } = await begin(miles);
  vi.spyOn(window, 'open').mockReturnValue(null);
  // The voucher has paid by now, but the seat fee is not yet waived.
  await failByCard('OverrideFee');
  const inTheHub = hub.total();
  await choose('OVO');
  const onTheStep = hub.total();
  await payNow();
  await rest();
  // The balance is read after the second payment, which has waived the fee. Both earlier totals
  // must therefore have left out the seats already and subtracted the voucher once.
  expect([inTheHub, onTheStep]).toEqual([showFigure(due()), showFigure(due())]);
});

it.each(['BCA Virtual Account', 'ATM BNI'])(
  'credit that was spent is not asked for again by %s',
  async (method) => {
    const { hub, price, due, rest, choose, payNow, failByCard } = await begin('credit');
    await failByCard();
    await choose(method);
    // The 200,000 are gone from both the total and the remaining credit, so the next step has none
    // to spend again.
    expect([hub.total(), hub.store.bill.remainingCredit()]).toEqual([showFigure(price - credit), 0]);
    await payNow();
    await rest();
    // These methods leave the rest to be paid later, so the booking still owes the price less the
    // credit.
    expect([due(), hub.state().fromPage]).toEqual([price - credit, expect.any(String)]);
  },
);

it('credit that was spent stays spent when it is cancelled', async () => {
  const { hub, price, failByCard } = await begin('credit');
  await failByCard();
  // Cancelling can't bring back what the airline has already taken, so the total stays reduced.
  await hub.store.cancelPaymentWithCreditFile();
  await hub.rest();
  expect([hub.total(), hub.store.bill.remainingCredit()]).toEqual([showFigure(price - credit), 0]);
});

it('the voucher stays applied until the airline tells what is due, as to a hub that is opened again', async () => {
  const { hub, price, failByCard } = await begin(part);
  // First for the payment, then for the list.
  airline().faults.add(faults['fails']!('GetBookingFromStateAll'));
  await failByCard('GetBookingFromStateAll');
  // Since the list could not learn the new balance, it keeps the voucher applied. The total is
  // right either way: the full price less the applied voucher equals the balance less nothing.
  expect([hub.total(), hub.toasts().length]).toEqual([showFigure(price - part.value), 2]);
  expect(hub.store.bill.voucher()).toBeDefined();

  hub.fixture.destroy();
  // A new hub finds the bill outdated and catches up as it opens. This time the airline answers,
  // and the voucher must not be subtracted twice.
  const again = await showHub();
  await again.rest();
  expect(again.total()).toBe(showFigure(price - part.value));
});

it('a voucher that was partly used elsewhere counts for what it has paid', async () => {
  const { hub, due, rest, choose, payNow } = await begin(part);
  await choose('Credit Card');
  // Lowered by 50,000 after the step has opened, so the step still counts on the old value.
  airline().world.vouchers.issue({ ...part, value: part.value - 50_000 });
  await payNow();
  await rest();
  await hub.tap('Back');
  await rest();
  expect(hub.total()).toBe(showFigure(due()));
  expect(hub.rows()).toContain('ATM BNI');
});

it('a payment is seen to its end: until then there is no way back to the list', async () => {
  const { hub, rest, choose, payNow } = await begin(part);
  vi.spyOn(window, 'open').mockReturnValue(null);
  await choose('Credit Card');
  // Looked up before the payment starts, so the click can follow at once while the payment runs.
  const back = await hub.control('Back');
  await payNow();
  back.click();
  await rest();
  expect([hub.store.page(), hub.state().fromPage]).toEqual(['CC', 'cc']);
});

it('a miles voucher that covers all but the seats finishes the purchase: no gateway takes nothing', async () => {
  const { hub, price, due, rest } = await begin(miles);
  const { vouchers, clock } = airline().world;
  // Covers the price without the seat fee. The waiver removes that fee, so price - (price - fee) -
  // fee = 0 is left for a gateway.
  vouchers.issue({ ...miles, value: price - seatFee, expires: clock.now().getTime() + 60_000 });
  // The bill still holds the details from the setup, so the reissued voucher has to be applied
  // again.
  hub.store.bill.voucher.set(vouchers.detail(miles.reference));
  await hub.tap('Finish Your Payment');
  await rest();
  expect(due()).toBe(0);
});
