/*
 * Checks that a voucher or credit applied in the hub is still there when the traveller returns
 * with the same purchase. Four of the tests call apply, which opens the hub, applies one fund and
 * destroys the page, and then goOn, which stores a copy of the purchase and opens a new hub.
 * Between the two calls a test may change the simulated airline, to see when a fund is dropped.
 * The last test starts another purchase instead of calling goOn.
 */
import { TestBed } from '@angular/core/testing';
import { demoVouchers } from '../../../../backend/demo/funds';
import { useAirline } from '../../../testing/airline';
import { showHub } from '../../../testing/payment-hub';
import { grantCredit, signIn } from '../../../testing/payment-step';
import { showFigure } from '../../core/money/figure.pipe';
import { PageStateService } from '../../core/page-state/page-state.service';
import { FLIGHT_PURCHASE } from '../purchase/hold-request';
import { voucherUnavailable } from '../purchase/vouchers';
import { SamplePurchase } from '../sample-purchase';

/* The traveller applies a voucher or credit, goes back to the extras, and then on again. */

const airline = useAirline();

const { part } = demoVouchers;
const credit = 200_000;

/**
 * Returns the balance due before the fund is taken off, so that tests can derive their figures
 * from it. The credit is granted for a voucher too, but is not applied there.
 */
async function apply(fund: 'voucher' | 'credit', amount = credit) {
  await signIn('member');
  grantCredit(airline().world, amount);
  const { dataSummary } = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  const hub = await showHub();
  if (fund === 'voucher') await hub.enterVoucher(part.reference);
  else await hub.tap('Use TrailPoints');
  await hub.rest();
  hub.fixture.destroy();
  return dataSummary.bookingInfo.booking.bookingSum.balanceDue;
}

/** As the extras do: the same purchase in new records, and maybe at a new price. */
async function goOn(addedFees = 0) {
  const pageState = TestBed.inject(PageStateService);
  // The copy is a new object with the same record locator and signature, by which KeptFunds
  // recognises the purchase.
  const purchase = structuredClone(pageState.read(FLIGHT_PURCHASE)!);
  purchase.dataSummary.bookingInfo.booking.bookingSum.balanceDue += addedFees;
  pageState.replace(FLIGHT_PURCHASE, purchase);
  const hub = await showHub();
  await hub.rest();
  return hub;
}

it('a voucher is still applied, to the new price', async () => {
  const price = await apply('voucher');
  const hub = await goOn(50_000);
  expect(hub.total()).toBe(showFigure(price + 50_000 - part.value));
});

it('credit is still applied, also before the airline tells again how much there is', async () => {
  const price = await apply('credit');
  // With the balance request failing, the 200,000 that is taken off has to come from what was
  // kept.
  airline().faults.add({ path: 'RetrieveCreditShel', status: 500 });
  const hub = await goOn();
  await hub.tap('OVO');
  expect(hub.state()).toMatchObject({ isCreditFile: true, bookingSum: { balanceDue: price - credit } });
});

it('what has been spent elsewhere meanwhile is not', async () => {
  const price = await apply('voucher');
  // The same reference is issued again with expiry 0, so the hub refuses it and asks the full
  // price.
  airline().world.vouchers.issue({ ...part, expires: 0 });
  let hub = await goOn();
  expect([hub.total(), hub.toasts()]).toEqual([showFigure(price), [voucherUnavailable]]);

  await hub.tap('Use TrailPoints');
  await hub.rest();
  hub.fixture.destroy();
  // Takes the granted 200,000 back, so that nothing is left to cover the kept credit.
  grantCredit(airline().world, -credit);
  hub = await goOn();
  await hub.tap('OVO');
  expect(hub.state()).toMatchObject({ isCreditFile: false, bookingSum: { balanceDue: price } });
});

it('who no longer wants the credit that covered all finds the banks and stores', async () => {
  await apply('credit', 20_000_000);
  const hub = await goOn();
  expect(hub.rows()).not.toContain('Indomart');
  await hub.tap('Cancel');
  await hub.rest();
  await vi.waitFor(() => expect(hub.rows()).toEqual(expect.arrayContaining(['Indomart', 'ATM BNI'])));
});

it('the next purchase begins without', async () => {
  await apply('voucher');
  // A second sample flight is another purchase to KeptFunds, which then has no funds to hand out.
  await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  const hub = await showHub();
  expect(hub.rows()).toContain('Get a discount');
});
