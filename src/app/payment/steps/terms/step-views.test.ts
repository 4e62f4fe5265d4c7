/*
 * Runs each way to pay through its real terms page against a simulated airline, and checks what
 * the traveller reads, which calls go out and in what order, and which events are reported. A test
 * first prepares a purchase for the step's channel, then shows the step and presses its button.
 * Faults, spies and changes to the purchase must come before the press that they are to affect.
 * Later groups cover the amount, the hold, refused vouchers, failures, events and memberships.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { demoVouchers } from '../../../../../backend/demo/funds';
import { holdAnswer, useAirline } from '../../../../testing/airline';
import { isOff } from '../../../../testing/is-off';
import { sampleStep, showStep, signIn, type StepName, steps } from '../../../../testing/payment-step';
import { PaymentService } from '../../../api/payment.service';
import { CurrencyService } from '../../../core/money/currency.service';
import { showFigure } from '../../../core/money/figure.pipe';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { voucherUnavailable } from '../../purchase/vouchers';
import { SamplePurchase } from '../../sample-purchase';
import { somethingWentWrong } from '../../purchase/failed-payment';

const airline = useAirline();

/**
 * Signs in first and then puts a sample flight in place for the channel of the named step. The
 * returned purchase is live: tests change it afterwards to steer the step.
 */
async function prepare(
  name: StepName,
  who: 'guest' | 'member' = 'guest',
  { voucher = '', creditUsed = 0 } = {},
) {
  await signIn(who);
  // Zero credit is passed as undefined, so that the purchase looks like one for which no credit
  // was chosen.
  return sampleStep().flight(steps[name].channel, {
    dataVoucher: voucher ? airline().world.vouchers.detail(voucher) : undefined,
    creditUsed: creditUsed || undefined,
  });
}

// The last column is what the step emits when the traveller goes back, compared as the only
// emission.
it.each<[StepName, string, unknown]>([
  ['card', 'while your payment is being processed.', { from: 'CC' }],
  ['wallet', 'being processed with LinkAja', 'BACK'],
  ['atm', 'being processed with ATM BNI', 'BACK'],
  ['virtualAccount', 'being processed with BCA Virtual Account', { from: 'BCAVA' }],
  ['store', 'How to pay 1. Go to any Indomart', 'BACK'],
  ['retailStore', 'being processed with Indomart', 'BACK'],
  ['onlineDebit', 'Payment with Online Debit', { from: 'OP' }],
])('%s says "%s", waits for the traveller, and gives the hub its record back', async (name, words, back) => {
  const { paymentStorage } = await prepare(name);
  const step = showStep(name);
  expect(step.text()).toContain(words);
  // Nothing has been ticked yet, so the button is off and the click below must cause no call.
  // Going back has to work all the same.
  expect(isOff(step.button())).toBe(true);
  step.button()!.click();
  step.back();
  expect(step.calls()).toEqual([]);
  expect(step.left.mock.calls).toEqual([[back]]);
  // Compared by identity: the hub must find the very record it handed over, not an equal copy.
  expect(TestBed.inject(PageStateService).storage).toBe(paymentStorage);
});

// The purchase is prepared for the store channel but shown on the atm step, which must neither
// call the airline nor show a message.
it('a step takes no purchase that was meant for another', async () => {
  await prepare('store');
  const step = showStep('atm');
  await step.press();
  expect([step.calls(), step.toasts()]).toEqual([[], []]);
});

describe('the amount', () => {
  it('is less the voucher, in the currency of the traveller', async () => {
    const { bookingSum } = await prepare('card', 'guest', { voucher: demoVouchers.part.reference });
    vi.spyOn(TestBed.inject(CurrencyService), 'getRateValue', 'get').mockReturnValue(0.5);
    // The voucher is worth 250,000 and the rate is 0.5, so the page must show half of the balance
    // less 250,000. Converting before the voucher comes off would give another figure.
    expect(showStep('card').text()).toContain(showFigure((bookingSum!.balanceDue - 250_000) / 2));
  });

  it.each<StepName>(['wallet', 'store'])(
    'is named on %s in rupiah, too, for who sees dollars',
    async (name) => {
      const { bookingSum } = await prepare(name);
      const currency = TestBed.inject(CurrencyService);
      currency.init('IDR', ['IDR', 'USD']);
      currency.currency = 'USD';
      // The rate arrives asynchronously. Shown earlier, the page would still be in rupiah and have
      // no second amount to name.
      await vi.waitUntil(() => currency.isConverted);
      expect(showStep(name).text()).toContain(`You pay in rupiahIDR${showFigure(bookingSum!.balanceDue)}`);
    },
  );

  // The first two steps declare no credit at all. The atm step does declare it, but here the
  // traveller is a guest.
  it.each<[StepName, 'guest' | 'member']>([
    ['virtualAccount', 'member'],
    ['onlineDebit', 'member'],
    ['atm', 'guest'],
  ])('is whole on %s for a %s, where credit is not spent', async (name, who) => {
    // The credit makes the balance differ from the total; otherwise the two checks on the text
    // below would contradict each other.
    const { bookingSum } = await prepare(name, who, { creditUsed: 100_000 });
    const step = showStep(name);
    expect(step.text()).toContain(showFigure(bookingSum!.totalCost));
    expect(step.text()).not.toContain(showFigure(bookingSum!.balanceDue));
    await step.press();
    expect(step.calls()).not.toContain('AddPaymentCreditFile');
  });
});

describe('the hold', () => {
  // The card step asks for a member hold and virtualAccount for a session hold, which go out as
  // two different calls.
  it.each<[StepName, string, object]>([
    ['card', 'BookingCommitPWA', { HxBookCode: null }],
    ['virtualAccount', 'BookingCommitPWAB2C', { IsSkipWriteToDb: true }],
  ])('of a guest on %s is %s with %o', async (name, call, fields) => {
    await prepare(name);
    const step = showStep(name);
    await step.press();
    expect(step.bodyOf(call)).toMatchObject(fields);
  });

  it.each<StepName>(['card', 'onlineDebit'])(
    'is refused in words on %s while add-ons are unsold',
    async (name) => {
      // With no hold request the step has nothing to send, so it must stop before the first call
      // and tell the traveller.
      (await prepare(name)).holdBookingRequest = null;
      const step = showStep(name);
      await step.press();
      expect([step.calls(), step.toasts()]).toEqual([[], [somethingWentWrong]]);
    },
  );

  it('keeps the traveller; if the page goes all the same, it opens nothing and runs alone', async () => {
    const { paymentStorage } = await prepare('card');
    // Keeps the airline's answer back until answer() is called, so it has to be set up before the
    // click that starts the hold.
    const answer = holdAnswer('BookingCommitPWA');
    const step = showStep('card');
    await step.fillIn();
    step.button()!.click();
    step.back();
    // While the hold is under way, going back is ignored, since the booking may already exist at
    // the airline.
    expect(step.left).not.toHaveBeenCalled();
    step.fixture.destroy();
    // Destroying the page does not cancel the run: the hold still goes out.
    await vi.waitUntil(() => step.calls().includes('BookingCommitPWA'));

    const next = showStep('atm');
    // The first run has not ended, so the next step offers no button until the answer is in. This
    // prevents two payments of one purchase at a time.
    expect(next.button()).toBeNull();
    answer();
    await next.rest();
    expect(next.button()).not.toBeNull();
    // The abandoned run still records its locator in the shared purchase, but it neither moves on
    // to a completion page nor opens a window.
    expect(paymentStorage!.recordLocator).toMatch(/^\w{6}$/);
    expect(next.state()).not.toHaveProperty('fromPage');
    expect(next.windows).not.toHaveBeenCalled();
  });
});

describe('a refused voucher', () => {
  const voucher = demoVouchers.expired.reference;

  // The card step spends the voucher after the hold, so a refusal leaves a booking behind. The
  // second press must send that booking's locator instead of holding another, and neither press
  // may reach the gateway.
  it('leaves the card step held, and its next hold names the booking', async () => {
    await prepare('card', 'guest', { voucher });
    const step = showStep('card');
    await step.press();
    expect(step.toasts()).toEqual([voucherUnavailable]);
    // The event carries the general message, although the toast names the voucher as the cause.
    expect(step.events()).toEqual([['Error CC', { status: false, msg: somethingWentWrong }]]);
    await step.press();
    expect(step.bodyOf('BookingCommitPWA')).toMatchObject({ RecordLocator: step.state().recordLocator });
    expect(step.calls()).not.toContain('EWalletPayment');
  });

  it('is also one of which the airline says nothing', async () => {
    await prepare('atm', 'guest', { voucher: demoVouchers.part.reference });
    // This voucher is otherwise valid, so the refusal comes from the null answer alone. It stops
    // the atm step before the hold, because that step checks vouchers first.
    vi.spyOn(TestBed.inject(PaymentService), 'getVoucherInfo').mockReturnValue(of(null));
    const step = showStep('atm');
    await step.press();
    expect([step.calls(), step.toasts()]).toEqual([[], [voucherUnavailable]]);
  });

  it('holds nothing at a store', async () => {
    await prepare('store', 'guest', { voucher });
    const step = showStep('store');
    await step.press();
    // The store step spends the voucher before the hold, so the list ends at the refusal and
    // contains no hold call.
    expect(step.calls()).toEqual(['GetVoucherInfo', 'AddPaymentVoucher']);
    expect(step.toasts()).toEqual([voucherUnavailable]);
    expect(step.events()).toEqual([['Error Convenience Store', { status: false, msg: 'Error add voucher' }]]);
  });
});

// The body is the same in each row. The airline's own words are shown for status 400, while 500
// and 504 give the general message.
it.each<[StepName, number, string]>([
  ['wallet', 400, 'Sold out'],
  ['atm', 500, somethingWentWrong],
  ['virtualAccount', 504, somethingWentWrong],
  ['onlineDebit', 504, somethingWentWrong],
])('%s tells of a hold that fails with %i: %s', async (name, status, said) => {
  await prepare(name);
  const step = showStep(name);
  // The same fault must also catch BookingCommitPWAB2C, the hold that virtualAccount makes for a
  // guest.
  airline().faults.add({ path: 'BookingCommitPWA', status, body: { statusMessage: 'Sold out' } });
  await step.press();
  expect(step.toasts()).toEqual([said]);
});

it.each<[StepName, string]>([
  ['wallet', 'flight'],
  ['card', 'hotel'],
])('%s leaves it to the question for a new sign-in to tell why a %s is not paid', async (name, order) => {
  await prepare(name, 'member');
  if (order === 'hotel') await TestBed.inject(SamplePurchase).hotel();
  // The promise never settles, so the question stays open and the step remains waiting on it while
  // the toasts are checked.
  const alert = vi.spyOn(TestBed.inject(Overlays), 'alert').mockReturnValue(new Promise(() => {}));
  const step = showStep(name);
  // Both faults are needed: the 401 makes the session look expired, and the refused token request
  // rules out a silent renewal, which leaves only the question.
  airline().faults.add({ path: 'EWalletPayment', status: 401 });
  airline().faults.add({ path: '/oauth/token', status: 400, body: { error: 'invalid_grant' } });
  await step.press();
  // The question's code is fetched first.
  await vi.waitFor(() => expect(alert).toHaveBeenCalledOnce());
  expect(step.toasts()).toEqual([]);
});

describe('events', () => {
  // The wallet step reports nothing because its definition declares no events.
  it.each<[StepName, string[]]>([
    // The hub names no pay type for a card.
    ['card', []],
    ['wallet', []],
    ['atm', ['Payment Successful-ATM']],
    ['virtualAccount', ['Payment Start-BCA VA']],
    ['store', ['Payment Successful-Convenience Store']],
    ['onlineDebit', ['Payment Start-Online Payment']],
  ])('of %s are %j', async (name, events) => {
    await prepare(name);
    const step = showStep(name);
    await step.press();
    // Only the names are compared here; the test below looks at the attributes.
    expect(step.events().map(([event]) => event)).toEqual(events);
  });

  it.each([
    ['RoundTrip', 14],
    ['OneWay', 12],
    ['MultiCity', 0],
  ])('tell of a %s in %i attributes', async (Trip, count) => {
    const { paymentStorage, bookingSum } = await prepare('atm');
    Object.assign(paymentStorage!.requestBooking!, { Trip });
    const step = showStep('atm');
    await step.press();
    // A missing event and an event without attributes both count as 0, which is what the MultiCity
    // row expects.
    const attributes = step.events()[0]?.[1] ?? {};
    expect(Object.keys(attributes)).toHaveLength(count);
    if (count)
      expect(attributes).toMatchObject({
        ...{
          total_passengers: 3,
          booking_type: Trip,
          user_email: 'sari@example.test',
          payment_method: 'ATM BNI',
        },
        ...{ total_payment: bookingSum!.totalCost, booking_code: step.state().recordLocator },
      });
  });
});

describe('a membership', () => {
  it('is booked once, whichever ways of paying are tried, and leaves no trace of a flight', async () => {
    await signIn('guest');
    await sampleStep().membership('card');
    const card = showStep('card');
    // The payment fails after the membership has been booked, so the second step starts with a
    // booking that already exists.
    airline().faults.add({ path: 'EWalletPayment', status: 500 });
    await card.press();
    card.back();
    card.fixture.destroy();

    const step = showStep('card');
    await step.press();
    const { recordLocator, numericRecordLocator } = step.state();
    // The second step goes straight to the gateway. A membership call in this list would mean that
    // the traveller was booked twice.
    expect(step.calls()).toEqual(['EWalletPayment']);
    expect(step.state().paymentStorage?.dataBooking?.bookingInfo.booking).toMatchObject({ recordLocator });
    expect(localStorage.getItem('valesport_PNR')).toBe(recordLocator);
    // The pattern also fixes the order on the page: locator, amount, then numeric locator.
    expect(step.text()).toMatch(new RegExp(`${recordLocator}.*180,000.*${numericRecordLocator}`));
    // What a flight would leave behind, a recent purchase in storage and payment events, must be
    // absent.
    expect([localStorage.getItem('recent_buy_data'), step.events()]).toEqual([null, []]);
  });

  it('is renewed where no new one is asked for', async () => {
    await signIn('guest');
    const extendMembershipParam = { signature: '', MembershipId: 1, IdUser: 1 };
    // With setMembershipParam null the step has to choose the extension, and it must send these
    // parameters unchanged.
    await sampleStep().membership('wallet', {
      setMembershipParam: null,
      extendMembershipParam,
    });
    const step = showStep('wallet');
    await step.press();
    expect(step.calls()[0]).toBe('ExtendMembership');
    expect(step.bodyOf('ExtendMembership')).toEqual(extendMembershipParam);
  });
});
