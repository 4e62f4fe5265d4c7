/*
 * Runs both hub pages against a simulated airline and checks what they list, what they apply, and
 * what they hand to the next step. Most tests call open, which signs in, stores a sample flight
 * and shows a hub, and then tap controls by their visible text. The results are read from the
 * rows, the total, the toasts, the recorded airline calls and the state passed on. Faults have to
 * be added, and session entries set, before the hub opens, because it sends its requests on entry.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { AlertButton } from '@ionic/angular';
import { demoVouchers } from '../../../../backend/demo/funds';
import { useAirline } from '../../../testing/airline';
import { showHub } from '../../../testing/payment-hub';
import { grantCredit, signIn } from '../../../testing/payment-step';
import { CurrencyService } from '../../core/money/currency.service';
import { Overlays } from '../../core/overlays/overlays.service';
import type { FlightPurchase } from '../purchase/hold-request';
import { PAYMENT_HOST, retailHost } from '../purchase/payment-host';
import { voucherUnavailable } from '../purchase/vouchers';
import { SamplePurchase } from '../sample-purchase';
import { MmbPaymentRetailComponent } from './mmb-payment-retail.component';
import { PaymentPageComponent } from './payment-page.component';

const airline = useAirline();

const wallets = ['LinkAja', 'ShopeePay', 'OVO', 'Indodana'];
/**
 * Writes an amount as the hub shows it, so 500000 becomes "500,000". Totals are compared as text.
 */
const figure = (amount: number) => amount.toLocaleString('en-US');

/**
 * Opens a hub for a member with a flight in the page state. The retail hub gets a held booking,
 * the main hub one that is not held yet. The returned due is the price before any voucher or
 * credit, from which the tests work out what must remain.
 */
async function open({ keys = {} as Partial<FlightPurchase>, credit = 0, isRetail = false } = {}) {
  await signIn('member');
  if (credit) grantCredit(airline().world, credit);
  const purchase = await TestBed.inject(SamplePurchase).flight(keys, {
    flights: ['Direct'],
    isHeld: isRetail,
  });
  const hub = await showHub(isRetail ? MmbPaymentRetailComponent : undefined);
  return { hub, due: purchase.dataSummary.bookingInfo.booking.bookingSum.balanceDue };
}

it('lists the airline’s stores and banks, and those that take no payment as such', async () => {
  const { hub } = await open();
  expect(hub.rows()).toEqual([
    ...['Get a discount', ...wallets, 'Credit Card', 'Online Debit', 'Indomart', 'Sentramart', 'Warung Kita'],
    ...['BCA Virtual Account', 'ATM BNI', 'ATM Mandiri', 'ATM BCA'],
  ]);
  // Channels that take no payment stay in the list as disabled buttons, with the reason in the
  // same text as the name.
  expect([...hub.page.querySelectorAll('button:disabled')].map(({ textContent }) => textContent)).toEqual([
    expect.stringMatching(/Warung Kita.*Not available right now/),
    expect.stringMatching(/ATM BCA.*Not available right now/),
  ]);
});

it('does without the credit that the airline fails to tell, and asks again for both lists with one tap', async () => {
  // Two failures, one for the stores and one for the banks. BCA Virtual Account is still listed,
  // since it does not depend on either list.
  airline().faults.add({ path: 'GetPaymentOptions', status: 500, times: 2 });
  airline().faults.add({ path: 'RetrieveCreditShel', status: 500 });
  const { hub } = await open({ credit: 1000 });
  expect(hub.rows()).toEqual([
    'Get a discount',
    ...wallets,
    'Credit Card',
    'Online Debit',
    'BCA Virtual Account',
  ]);
  expect(hub.page.querySelectorAll('app-list-pending [role=alert]')).toHaveLength(2);

  // Both lists show their own alert, but a single tap has to bring back Indomart from the one and
  // ATM BNI from the other.
  await hub.tap('Try again');
  await vi.waitFor(() => expect(hub.rows()).toEqual(expect.arrayContaining(['Indomart', 'ATM BNI'])));
  expect(hub.page.querySelector('app-list-pending')).toBeNull();
});

// The keys are laid over the sample purchase. The two ways on match the page's outputs: "Sign In"
// goes with SIGN_IN, and "Choose another flight" with FLIGHTS. The promotion is flagged on the
// second selected flight alone, which is enough to close the channels.
it.each<[string, Partial<FlightPurchase>, string[]]>([
  ['hidden prices', { allowSeePrice: false }, ['Get a discount', 'Sign In']],
  [
    'a promotion’s fare',
    { keySelected: [{}, { isRozuzPromo: true }] as never },
    ['Get a discount', 'Choose another flight'],
  ],
])('offers a way on in place of the channels with %s', async (_name, keys, rows) => {
  const { hub } = await open({ keys });
  expect(hub.rows()).toEqual(rows);
});

it('keeps to the card for who came by the bank’s promotion', async () => {
  sessionStorage.setItem('StatusPromo', '1');
  sessionStorage.setItem('PromoPaymentCode', 'BNIPROMO');
  const { hub } = await open();
  expect(hub.rows()).toEqual(['Get a discount', 'Credit Card']);
  // The whole array is compared, so the number of requests is fixed too: one for the credit and
  // one for payment options.
  expect(hub.calls()).toEqual(['RetrieveCreditShel', 'GetPaymentOptions']);
});

// The same kind of session entries narrowed the list to the card in the test above. For a
// membership they must not count. Its list has no voucher line, and no stores or banks either.
it('lets a membership be paid in all its ways, also after a link to a promotion for flights', async () => {
  sessionStorage.setItem('StatusPromo', '1');
  sessionStorage.setItem('PromoPaymentCode', 'XBPROMO');
  await signIn('guest');
  await TestBed.inject(SamplePurchase).membership();
  const hub = await showHub();
  expect(hub.rows()).toEqual([...wallets, 'Credit Card', 'Online Debit']);
});

it('builds each hand-over anew, with the code of a step that was left after its hold', async () => {
  const { hub } = await open();
  await hub.tap('Indodana');
  // The passenger count leaves infants out: 2 adults, 1 child and 0 elders make 3, while the 1
  // infant is counted apart.
  expect(hub.state()).toMatchObject({
    ...{ paymentType: 4, recordLocator: '', selectedPayType: { code: '014~INDODANA' } },
    dataForCc: { paxCount: 3, adtCount: 2, chdCount: 1, elderCount: 0, infCount: 1 },
  });
  // Stands for a step that has already held the booking. The code must reach the next step's hold
  // request, or the airline would be asked to hold a booking without the code it already has.
  hub.state().paymentStorage!.recordLocator = 'ABC123';
  await hub.tap('Back');
  await hub.tap('BCA Virtual Account');

  expect(hub.page.querySelector('app-bca-va')).not.toBeNull();
  expect(hub.state()).toMatchObject({ isB2C: false, holdBookingRequest: { RecordLocator: 'ABC123' } });
  // These keys belong to the hand-over for Indodana. If the state were extended instead of built
  // anew, they would still be there for the virtual account.
  for (const key of ['selectedPayType', 'dataForCc', 'dataBooking'])
    expect(hub.state()).not.toHaveProperty(key);
});

it('returns the focus to the line that was pressed, also when the browser had translated its name', async () => {
  const { hub } = await open();
  // Overwrites the name in the page as a browser's translation would. Focus must come back by the
  // line's position, because the list is drawn again with the original name.
  (await hub.control('Credit Card')).querySelector('b')!.textContent = 'Kreditkarte';
  await hub.tap('Kreditkarte');
  await hub.tap('Back');
  const line = await hub.control('Credit Card');
  // The directive sets the focus in an animation frame, after the list is rendered, so the test
  // has to wait for it.
  await vi.waitFor(() => expect(document.activeElement).toBe(line));
});

// The line changes its name between the two rounds, from "Use TrailPoints" to "Cancel", and its
// pressed state tells which of the two has the focus. KeepFocusDirective finds it in both, because
// the credit is the first group whether or not the voucher's section is there.
it('returns the focus to the credit, although the voucher’s line above it goes and comes', async () => {
  const { hub } = await open({ credit: 1000 });
  for (const [control, isApplied] of [
    ['Use TrailPoints', 'true'],
    ['Cancel', 'false'],
  ] as const) {
    await hub.tap(control);
    await vi.waitFor(() => expect(document.activeElement?.ariaPressed).toBe(isApplied));
  }
});

it('takes a voucher off the total, in the traveller’s currency, until it is cancelled', async () => {
  const { hub, due } = await open({ credit: 1000 });
  const currency = TestBed.inject(CurrencyService);
  currency.init('IDR', ['IDR', 'USD']);
  currency.currency = 'USD';
  // The shown currency follows the chosen one with a delay. Without this wait the total could
  // still be in rupiah when it is read.
  await vi.waitUntil(() => currency.shownCurrency === 'USD');
  await hub.enterVoucher(demoVouchers.miles.reference);
  await hub.rest();

  // The last six rows are the applied voucher, four wallets and the card. Online debit, stores and
  // banks would come after the card, so this also proves that they are gone.
  expect(hub.rows().slice(-6)).toEqual([expect.anything(), ...wallets, 'Credit Card']);
  expect(hub.text()).toContain('Free Baggage');
  expect(hub.text()).not.toContain('TrailPoints');
  const shown = Number(hub.total()!.replaceAll(',', ''));
  // The voucher is taken off in rupiah first and the rest is converted. One decimal of precision
  // allows a difference below 0.05, which leaves room for the rounding of the shown figure.
  expect(shown).toBeCloseTo((due - demoVouchers.miles.value) * currency.getRateValue, 1);

  // The order matters: "no" has to leave the voucher in place, so that "yes" still finds one to
  // cancel.
  for (const [answer, isKept] of [
    ['button.no', true],
    ['button.yes', false],
  ] as const) {
    // Answers the alert without drawing it, by returning the role of the button with the wanted
    // text. The page decides on that role.
    vi.spyOn(TestBed.inject(Overlays), 'alert').mockImplementation(({ buttons }) =>
      Promise.resolve((buttons as AlertButton[]).find(({ text }) => text === answer)?.role),
    );
    await hub.tap('You have potential');
    await hub.rest();
    expect(hub.rows().includes('Get a discount')).toBe(!isKept);
  }
});

it.each([demoVouchers.expired.reference, 'NO SUCH&ONE'])(
  'keeps the sheet and the number "%s"',
  async (number) => {
    const { hub } = await open();
    await hub.enterVoucher(number);
    await vi.waitFor(() => expect(hub.toasts()).toEqual([voucherUnavailable]));
    // The typed number stays in the field after the refusal, so that the traveller can correct it.
    // Closing the sheet then leaves the purchase without a voucher.
    expect(document.querySelector('ion-input')!.value).toBe(number);
    await hub.tap('Close');
    await hub.rest();
    expect(hub.rows()).toContain('Get a discount');
  },
);

describe('a voucher that belongs to a mailbox', () => {
  const { reference, refundOf, value } = demoVouchers.personal;
  // A function and not a constant, because a resend brings another mail. It takes the first six
  // digits in a row from the newest mail to the voucher's mailbox.
  const mailedCode = () => /\d{6}/.exec(airline().world.mailbox.latest(refundOf.email)!.text)![0];

  it('is applied with the newest code, and with no other', async () => {
    const { hub, due } = await open();
    await hub.enterVoucher(reference);
    await hub.submit('app-otp-modal', 'wrong');
    await vi.waitFor(() => expect(hub.toasts()).toEqual(['OTP Validation Error']));
    // A wrong code changes nothing in the price and leaves the code dialog open for the next
    // attempt.
    expect(hub.total()).toBe(figure(due));

    await hub.tap('Kirim Ulang');
    await hub.control('Kirim Ulang');
    // Entering the voucher sent the first code, and the tap on the resend button the second.
    expect(hub.calls().filter((call) => call === 'SendOTPV1')).toHaveLength(2);
    await hub.submit('app-otp-modal', mailedCode());
    await hub.rest();
    expect(hub.total()).toBe(figure(due - value));
  });

  // The expected toasts also steer the set-up: the one case that has a toast is the one in which
  // sending the code fails. The retail hub has asksForCode set to false, so it drops such a
  // voucher without a message.
  it.each([
    ['the traveller cancels', {}, []],
    ['no code can be sent', {}, [voucherUnavailable]],
    ['the hub is the retail one', { isRetail: true }, []],
  ])('is not applied when %s', async (why, how, toasts) => {
    if (toasts.length) airline().faults.add({ path: 'SendOTPV1', status: 500 });
    const { hub } = await open(how);
    await hub.enterVoucher(reference);
    if (why === 'the traveller cancels') await hub.tap('Cancel');
    await hub.rest();
    expect(hub.rows()).toContain('Get a discount');
    expect(hub.toasts()).toEqual(toasts);
  });
});

it('hands a step what the credit leaves, and has all of the credit again when it is cancelled', async () => {
  const { hub, due } = await open({ credit: 500_000 });
  await hub.tap('Use TrailPoints');
  await hub.rest();
  // The amount is what remains of the member's credit, so it falls from 500,000 to 0. The total
  // above the list stays at the full price; the reduction appears in the state for the step, as
  // balanceDue.
  expect(hub.text()).toMatch(/Amount : IDR ?0/);
  expect(hub.total()).toBe(figure(due));

  await hub.tap('Credit Card');
  expect(hub.state()).toMatchObject({
    ...{ isCreditFile: true, bookingSum: { totalCost: due, balanceDue: due - 500_000 } },
    otherData: { dataCreditFile: { creditAmount: 500_000 } },
  });
  await hub.tap('Back');
  await hub.tap('Cancel');
  await hub.rest();
  expect(hub.text()).toMatch(/Amount : IDR ?500,000/);
});

it.each(['voucher', 'credit'])('a page that is opened again has no %s applied', async (fund) => {
  const { hub, due } = await open({ credit: 500_000 });
  if (fund === 'voucher') await hub.enterVoucher(demoVouchers.part.reference);
  else await hub.tap('Use TrailPoints');
  await hub.rest();
  expect(hub.rows()).not.toContain('Get a discount');
  hub.fixture.destroy();
  // A voucher that is left unused is expected to bring one toast when the page goes, and credit
  // none.
  expect(hub.toasts()).toEqual(fund === 'voucher' ? ['payment.voucher_unused'] : []);

  const again = await showHub();
  expect(again.rows()).toContain('Get a discount');
  await again.tap('OVO');
  expect(again.state()).toMatchObject({ isCreditFile: false, bookingSum: { balanceDue: due } });
  expect(again.state().dataVoucher).toBeUndefined();
});

it('adds its choice to a membership’s record, and leaves no wallet in it for the card', async () => {
  await signIn('guest');
  const { setMembershipParam, dataSummary } = await TestBed.inject(SamplePurchase).membership();
  const hub = await showHub();
  expect(hub.rows()).toEqual([...wallets, 'Credit Card', 'Online Debit']);
  // Choosing a wallet writes selectedPayType into the record. Going back and taking the card must
  // clear it, or the card step would receive OVO along with paymentType 1.
  await hub.tap('OVO');
  await hub.tap('Back');
  await hub.tap('Credit Card');
  expect(hub.state()).toMatchObject({
    ...{ setMembershipParam, bookingSum: dataSummary.bookingInfo.booking.bookingSum },
    ...{ paymentType: 1, selectedPayType: undefined },
  });
});

it('leaves a hotel’s state as it is, and names the currency that it is priced in', async () => {
  await signIn('guest');
  const rateInfo = { currency: 'SGD', price: { totalRateWithTax: 140 } };
  const hotel = await TestBed.inject(SamplePurchase).hotel({ RoomChoosen: { rateInfo } });
  const hub = await showHub();
  expect(hub.page.querySelector('app-header app-price small')?.textContent).toBe('SGD');
  expect([hub.rows(), hub.total()]).toEqual([['Credit Card'], figure(hotel.DataCommit.myorder.total)]);
  await hub.tap('Credit Card');
  // Compares identity and not content: the step gets the very object that was stored for the
  // hotel, with no copy made and no flight fields added.
  expect(hub.state()).toBe(hotel);
});

describe('the retail hub', () => {
  it('finds its store in any case, and shows the prices on the way', async () => {
    // The address has the name in capitals while the airline lists "Indomart". The match ignores
    // case, and the state below keeps promo as it came but takes the name from the list.
    const { hub, due } = await open({ keys: { promo: 'INDOMART' }, isRetail: true });
    // No credit is requested, because this hub has hasCreditFile set to false. For the same reason
    // isCreditFile is missing from the state at the end.
    expect(hub.calls()).toEqual(['GetPaymentOptions']);
    await hub.tap('View Payment Details');
    expect(hub.text()).toMatch(new RegExp(`Payment Detail.*Grand Total.*${figure(due)}`));
    await hub.tap('Back');
    await hub.tap('Indomart');
    expect(hub.state()).toMatchObject({
      ...{ promo: 'INDOMART', selectedPayType: { name: 'Indomart' } },
      holdBookingRequest: { Source: 'MANAGE' },
    });
    expect(hub.state()).not.toHaveProperty('isCreditFile');
  });

  it('asks again for a store that did not arrive', async () => {
    // Just the first request fails, so the retry succeeds and the store's line can be pressed.
    airline().faults.add({ path: 'GetPaymentOptions', status: 500, times: 1 });
    const { hub } = await open({ keys: { promo: 'Indomart' }, isRetail: true });
    await hub.tap('Try again');
    expect((await hub.control('Indomart')).disabled).toBe(false);
  });

  it('sells at the store only without a voucher that covers a part, and says so', async () => {
    const { hub } = await open({ keys: { promo: 'Indomart' }, isRetail: true });
    // Answers yes to the question that follows "Cancel the voucher", after which the store is
    // offered again.
    vi.spyOn(TestBed.inject(Overlays), 'alert').mockImplementation(({ buttons }) =>
      Promise.resolve((buttons as AlertButton[]).find(({ text }) => text === 'button.yes')?.role),
    );
    await hub.enterVoucher(demoVouchers.miles.reference);
    await hub.rest();
    expect(hub.rows()).not.toContain('Indomart');
    await hub.tap('Cancel the voucher');
    await hub.rest();
    expect(hub.rows()).toContain('Indomart');
  });

  it('leads nowhere without a store', async () => {
    // ATM BNI is a bank in the airline's lists and not a store, so the lookup finds nothing and
    // the line has a general name and is disabled.
    const { hub } = await open({ keys: { promo: 'ATM BNI' }, isRetail: true });
    expect((await hub.control('Retails')).disabled).toBe(true);
  });

  // A record locator leads to the itinerary, with the last name in the address if there is one.
  // Without a locator the way back is the public payment page. The promo goes along in all three
  // cases, so that the store is not lost.
  it.each([
    [
      { recordLocator: 'ABC123', lastName: 'Wijaya' },
      '/itinerary-retail?pnr=ABC123&lastname=Wijaya&promo=Indomart',
    ],
    [{ recordLocator: 'ABC123' }, '/itinerary-retail?pnr=ABC123&promo=Indomart'],
    [{ recordLocator: null }, '/public/payment?promo=Indomart'],
  ])('goes back from %j to %s', async (keys, address) => {
    // The provider must be set before anything is injected, since TestBed refuses further
    // configuration once it has been instantiated.
    TestBed.configureTestingModule({ providers: [{ provide: PAYMENT_HOST, useValue: retailHost }] });
    await signIn('guest');
    await TestBed.inject(SamplePurchase).flight({ ...keys, promo: 'Indomart' }, { flights: ['Direct'] });
    // Creates the page around the hub, and not the hub alone, because the route for "Back" comes
    // from the host and the hub itself just emits an event.
    const fixture = TestBed.createComponent(PaymentPageComponent);
    await fixture.whenStable();
    (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[aria-label=Back]')!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
  });
});
