/*
 * Runs the payment steps against a simulated airline and breaks their calls one at a time. The
 * `chains` table gives each combination of step, traveller and way of paying with the calls it
 * should make; `prepare` leaves the matching hand-over, and `begin` then shows the step, which
 * reads that hand-over as it is created. `begin` also notes codes, funds and the shown amount
 * beforehand, and its checks compare the outcome with these. Each chain runs once undisturbed and
 * then once per call and fault, with a retry where the fault stops it. The tests at the end cover
 * combinations that the table can't express.
 */
import { TestBed } from '@angular/core/testing';
import { demoVouchers } from '../../../../backend/demo/funds';
import { balanceOf, costOf, milesOf } from '../../../../backend/reservations/booking';
import { useAirline } from '../../../testing/airline';
import { isOff } from '../../../testing/is-off';
import {
  buySeat,
  faults,
  grantCredit,
  sampleStep,
  showStep,
  signIn,
  type StepName,
  steps,
} from '../../../testing/payment-step';
import { openOtherSession } from '../../../testing/visitor';
import { showFigure } from '../../core/money/figure.pipe';
import { CredentialsService } from '../../core/session/credentials.service';
import { SamplePurchase } from '../sample-purchase';

/* Every call of every chain goes wrong in every way. Whatever happened, the traveller ends up as if nothing had. */

const airline = useAirline();

const credit = 200_000;
const milesEach = 100;
/**
 * 4 × 100 = 400 miles is both the total handed to the step and what the finished booking must
 * show.
 */
const people = 4;
const renewalPrice = 180_000;
const extra = 'XB10';

type Paying =
  | 'money'
  | 'voucher'
  | 'miles voucher'
  | 'credit'
  | 'miles'
  | 'unsold add-ons'
  | 'membership'
  | 'renewal'
  | 'hotel';

const hold = 'BookingCommitPWA';
/**
 * Expected only of guests at the ATM and the store: on the card and online debit steps guests use
 * the same hold as members.
 */
const guestHold = 'BookingCommitPWAB2C';
/**
 * The card and wallet chains spend a voucher after the hold, the store's chain before it.
 */
const voucher = ['GetVoucherInfo', 'AddPaymentVoucher'];
const waiver = ['SellByOtherSsr', 'OverrideFee'];
/**
 * Only flights ask for the booking's state first; hotels and memberships go straight to
 * EWalletPayment.
 */
const gateway = ['GetBookingFromStateAll', 'EWalletPayment'];

/** The calls of each chain, in their order. */
const chains: [StepName, 'guest' | 'member', Paying, string[]][] = [
  ['card', 'guest', 'voucher', [hold, 'AddComment', ...voucher, ...gateway]],
  ['card', 'member', 'credit', [hold, 'AddComment', 'AddPaymentCreditFile', ...gateway]],
  ['card', 'member', 'miles', [hold, 'AddComment', ...gateway]],
  ['card', 'guest', 'hotel', ['Checkout', 'EWalletPayment']],
  ['wallet', 'member', 'miles voucher', [hold, 'AddComment', ...voucher, ...waiver, hold, ...gateway]],
  ['card', 'guest', 'renewal', ['ExtendMembership', 'EWalletPayment']],
  ['wallet', 'guest', 'membership', ['SetMembership', 'EWalletPayment']],
  ['atm', 'guest', 'money', [guestHold, 'SendEmailVoucher', 'AddComment']],
  ['atm', 'member', 'credit', ['AddPaymentCreditFile', hold, 'AddComment']],
  ['atm', 'member', 'unsold add-ons', ['SellSsrWithRecordLocator', 'SendEmailVoucher', 'AddComment']],
  ['virtualAccount', 'member', 'miles', [hold, 'AddComment']],
  ['store', 'guest', 'voucher', [...voucher, guestHold, 'AddComment']],
  ['retailStore', 'member', 'credit', ['AddPaymentCreditFile', hold, 'AddComment']],
  ['onlineDebit', 'guest', 'money', [hold, 'AddComment', 'EBankingPaymentMMB']],
  ['onlineDebit', 'guest', 'membership', ['SetMembership', 'EBankingPaymentMMB']],
];

/** Leaves the hand-over. Resolves to the amount that a voucher or the credit file is to pay. */
async function prepare(name: StepName, paying: Paying): Promise<number> {
  const { world } = airline();
  const { channel } = steps[name];
  if (paying === 'hotel') await TestBed.inject(SamplePurchase).hotel();
  if (paying === 'membership') await sampleStep().membership(channel);
  // A renewal is a membership hand-over with extendMembershipParam in place of setMembershipParam,
  // and is expected to call ExtendMembership instead of SetMembership.
  if (paying === 'renewal') {
    const signature = TestBed.inject(CredentialsService).activeCredentials!.navitaire_token;
    const bookingSum = { totalCost: renewalPrice, balanceDue: renewalPrice };
    await sampleStep().membership(channel, {
      dataSummary: { bookingInfo: { booking: { bookingSum } } },
      setMembershipParam: null,
      extendMembershipParam: { signature, MembershipId: 1, IdUser: 1 },
    });
  }
  // Nothing is prepaid here, so the whole price must stay due.
  if (paying === 'hotel' || paying === 'membership' || paying === 'renewal') return 0;

  let purchase = await TestBed.inject(SamplePurchase).flight({}, { flights: ['Direct'] });
  // Adds a tag, since no comment is sent without one.
  purchase.requestBooking!.UseTrailMiles = true;
  if (paying === 'credit') grantCredit(world, credit);
  if (paying === 'miles voucher') await buySeat(world, purchase);
  if (paying === 'miles') {
    // The miles have to be set on both sides: in the airline's booking here, and in the summary
    // that the step reads below.
    world.reservations.edit(purchase.dataSsr.Signature, (booking) => {
      booking.miles = { programme: 'trailMiles', prices: [milesEach] };
    });
    purchase = {
      ...purchase,
      trailMilesSummary: { redeemMiles: milesEach, redeemMilesTotal: people * milesEach },
    };
  }
  if (paying === 'unsold add-ons') {
    const SegmentSellKey = purchase.keySelected![0]!.journeykey;
    const sellByOtherSsrs = [{ PassengerNumber: 0, SsrCode: extra }];
    // One passenger and one code, so exactly one service with this code must be sold in the end,
    // however often the call is repeated.
    purchase.dataSsr.ssrSegments = [{ SegmentSellKey, IsPackage: false, isBundling: false, sellByOtherSsrs }];
  }
  // Other ways of paying have no entry here, which leaves both `held` and `dataVoucher` undefined.
  const held = { voucher: demoVouchers.part, 'miles voucher': demoVouchers.miles }[paying as string];
  const dataVoucher = held && world.vouchers.detail(held.reference);
  const creditUsed = paying === 'credit' ? credit : undefined;
  await sampleStep().flight(channel, { dataVoucher, creditUsed }, purchase);
  return creditUsed ?? dataVoucher?.voucherAvailable ?? 0;
}

/** What is left on the vouchers and in the member's credit file. */
function funds(): number {
  // Within this function `credit` is the airline's store of credit files and hides the constant of
  // 200,000.
  const { vouchers, credit, identity, config } = airline().world;
  const left = [demoVouchers.part, demoVouchers.miles].map(({ reference }) => vouchers.detail(reference));
  // The sum starts from the credit file, so one figure reveals money taken from any of the three
  // sources.
  return left.reduce(
    (sum, one) => sum + one.voucherAvailable,
    credit.left(identity.accounts.find(config.loginTestUser)),
  );
}

describe.each(chains)('%s, as a %s, with %s', (name, who, paying, calls) => {
  async function begin() {
    await signIn(who);
    const { reservations, gateway } = airline().world;
    // Reservations without a code yet are left out, and a code that occurs twice counts once.
    const codes = () => [...new Set(reservations.standing().flatMap(({ code }) => code || []))];
    // Taken before `prepare`, so that a booking made during the preparation counts as new, too.
    const before = codes();
    const prepaid = await prepare(name, paying);
    await openOtherSession();
    const step = showStep(name);
    const amount = () =>
      Number(step.page.querySelector('app-header app-price b')!.textContent.replaceAll(',', ''));
    const shown = amount();
    // Read after `prepare`, which may grant credit; earlier, the grant would distort the
    // difference.
    const fundsBefore = funds();
    // A step has gone on when it shows a closing page or has opened the gateway's window.
    const hasGoneOn = () =>
      !!step.page.querySelector('app-payment-complete, app-payment-complete-retail, app-op-term') ||
      step.windows.mock.calls.length > 0;

    const isFlight = !['hotel', 'membership', 'renewal'].includes(paying);
    const expectOneSoundBooking = () => {
      expect(hasGoneOn()).toBe(true);
      const made = codes().filter((code) => !before.includes(code));
      // Comparing whole lists rules out a second booking as well as a code that the step doesn't
      // know.
      expect(made).toEqual([step.state().recordLocator]);
      // The hub gets this record back, and must lead the traveller to the booking from there, too.
      if (isFlight) expect(step.state().paymentStorage!.recordLocator).toBe(made[0]);
      const booking = reservations.find(made[0]!);
      // What the booking has received and what the funds have lost must both equal the prepaid
      // amount. With credit that is 200,000 each: a payment made twice would show as 400,000, a
      // lost one as 0.
      expect(costOf(booking) - balanceOf(booking)).toBe(prepaid);
      expect(fundsBefore - funds()).toBe(prepaid);
      const sold = (code: string) => booking.services.filter((service) => service.code === code).length;
      expect(sold('FB05')).toBe(paying === 'miles voucher' ? 3 : 0);
      expect(sold(extra)).toBe(paying === 'unsold add-ons' ? 1 : 0);
      if (paying === 'miles')
        expect(reservations.paidWithMiles(booking.owner, 'trailMiles').map(milesOf)).toEqual([
          people * milesEach,
        ]);
      // The hub can't know the price of add-ons that aren't sold yet.
      if (paying !== 'unsold add-ons') expect(balanceOf(booking)).toBe(shown);
      // One window at most, also after a failure and a retry. The online debit is paid by a bank
      // form instead, so no window is expected there.
      expect(step.windows).toHaveBeenCalledTimes(calls.includes('EWalletPayment') ? 1 : 0);
      const [link] = step.windows.mock.calls[0] ?? [];
      // The payment's key is in the gateway's link or, for the bank, in the answer kept in the
      // page state. Steps such as the ATM have neither, and skip the comparison below.
      const key = link
        ? new URL(link).searchParams.get('key')
        : step.state().ebankingResponse?.postData.reference_id;
      if (key) expect(gateway.find(key)).toMatchObject({ code: made[0], amount: shown });
    };
    /** A traveller who gives up after a failure must still be led to a booking that was made. */
    const expectToKnowIt = () => {
      const made = codes().filter((code) => !before.includes(code));
      // Either no booking was made and the state has no code, or the one that was made is in the
      // state. A booking missing from the state fails here.
      if (isFlight) expect(made).toEqual(step.state().recordLocator ? [step.state().recordLocator] : []);
    };
    return { step, amount, shown, hasGoneOn, expectOneSoundBooking, expectToKnowIt };
  }

  it('makes its calls in order, and leaves due what it showed', async () => {
    const { step, expectOneSoundBooking } = await begin();
    await step.press();
    expect(step.calls()).toEqual(calls);
    expect(step.toasts()).toEqual([]);
    expectOneSoundBooking();
  });

  it.each(calls.flatMap((call) => Object.keys(faults).map((fault) => [call, fault])))(
    '%s %s',
    async (call, fault) => {
      const { step, amount, shown, hasGoneOn, expectOneSoundBooking, expectToKnowIt } = await begin();
      // Added only after `begin`, so that the fault can't hit the preparation. Nothing removes it
      // before the retry, which nevertheless has to succeed.
      airline().faults.add(faults[fault]!(call));

      await step.fillIn();
      const button = step.button()!;
      // The second tap comes before the screen is drawn again.
      button.click();
      button.click();
      // Without this wait, the third tap could come before the slow call has even started.
      await vi.waitUntil(() => step.calls().includes(call), { interval: 1 });
      // The third finds what is on the screen by then.
      if (fault === 'is slow') step.button()?.click();
      await step.rest();

      // These two steps are expected to finish without regard to the comment's result, so a fault
      // in it must neither stop them nor call for a retry.
      const isUnawaited = call === 'AddComment' && (name === 'virtualAccount' || name === 'retailStore');
      if (fault === 'is slow' || isUnawaited) {
        // The exact list also proves that the extra taps started no calls of their own.
        expect(step.calls()).toEqual(calls);
      } else {
        expect(hasGoneOn()).toBe(false);
        expect(step.toasts()).not.toEqual([]);
        expectToKnowIt();
        // The price must stay the same even if the voucher or credit was already spent when the
        // chain broke; otherwise the retry would seem to cost something else.
        expect(amount()).toBe(shown);
        // Nothing that was ticked or typed is lost.
        expect(isOff(step.button())).toBe(false);
        step.button()!.click();
        await step.rest();
      }
      // Reached with or without a retry: the outcome has to be the same.
      expectOneSoundBooking();
    },
  );
});

it('makes one booking when neither its hold nor the question after it is answered', async () => {
  await signIn('guest');
  await prepare('atm', 'money');
  const step = showStep('atm');
  // Both faults are needed: the airline makes the booking but its answer is lost, and the question
  // that could reveal the code fails as well.
  airline().faults.add(faults['loses its answer']!(guestHold));
  airline().faults.add(faults['fails']!('GetBookingFromStateAll'));
  await step.press();
  expect(step.state().recordLocator).toBeFalsy();
  await step.press();
  // The repeated hold names the booking that already exists, so that no second one is made.
  expect(step.bodyOf(guestHold)).toMatchObject({ RecordLocator: step.state().recordLocator });
  expect(step.page.querySelector('app-payment-complete')).toBeTruthy();
});

it.each([
  { paying: 'voucher', call: 'AddPaymentVoucher' },
  { paying: 'credit', call: 'AddPaymentCreditFile' },
] as const)('spends $paying once when the answer to it is empty', async ({ paying, call }) => {
  await signIn('member');
  const prepaid = await prepare('store', paying);
  const step = showStep('store');
  const before = funds();
  // The airline does spend the money, but its answer is a success with an empty body, which must
  // not pass for a completed payment.
  airline().faults.add({ path: call, losesAnswer: true, status: 200, body: null });
  await step.press();
  expect(step.page.querySelector('app-payment-complete')).toBeNull();
  await step.press();
  expect(step.page.querySelector('app-payment-complete')).toBeTruthy();
  expect(before - funds()).toBe(prepaid);
});

it.each(['voucher', 'credit'] as const)(
  'says how much is due before the gateway opens, if the %s was partly used elsewhere',
  async (paying) => {
    await signIn('member');
    await prepare('card', paying);
    const step = showStep('card');
    const { world } = airline();
    // The hand-over still counts on the full amount, so 50,000 more is due than the step has
    // shown.
    if (paying === 'credit') grantCredit(world, -50_000);
    else world.vouchers.issue({ ...demoVouchers.part, value: demoVouchers.part.value - 50_000 });
    await step.press();
    expect([step.toasts(), step.windows.mock.calls]).toEqual([['payment.more_due'], []]);

    // The airline's own balance is the measure: the header must have moved from the amount first
    // shown to this one.
    const due = balanceOf(world.reservations.find(step.state().recordLocator!));
    expect(step.page.querySelector('app-header app-price b')!.textContent).toBe(showFigure(due));
    // Now that the new amount is on the screen, a second tap accepts it and may open the gateway.
    step.button()!.click();
    await step.rest();
    expect(step.windows).toHaveBeenCalledOnce();
  },
);

it('asks for no second payment of a hotel that was paid unseen', async () => {
  await signIn('guest');
  await prepare('card', 'hotel');
  const step = showStep('card');
  airline().faults.add({ path: 'EWalletPayment', losesAnswer: true });
  await step.press();
  // Pays behind the step's back. On the next press the step looks the order up, finds it no longer
  // payable and closes without asking the gateway again.
  airline().world.reservations.pay(step.state().recordLocator!, 'card');
  await step.press();
  expect(step.calls().filter((call) => call === 'EWalletPayment')).toHaveLength(1);
  expect(step.page.querySelector('app-payment-complete')).toBeTruthy();
});

it('takes a hotel’s payment also when the airline doesn’t tell whether it is paid', async () => {
  await signIn('guest');
  await prepare('card', 'hotel');
  const step = showStep('card');
  airline().faults.add({ path: 'EWalletPayment', status: 503 });
  await step.press();
  // Hits the lookup that precedes a repeated hotel payment. Its failure must count as "unknown",
  // not as "paid", or the traveller could never pay.
  airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 503 });
  await step.press();
  expect(step.windows).toHaveBeenCalledOnce();
});
