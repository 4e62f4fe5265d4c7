/*
 * Drives the card page through its rendered view against a simulated airline, and checks the
 * calls, toasts, bills and bookings that result. `open` signs in, prepares a sample flight, with a
 * voucher if one is given, and only then renders the page through `show`. Since `show` types a
 * complete card, each test that uses it changes just the fields it is about. The last test needs
 * no view and calls `schemesShown` directly.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { demoVouchers } from '../../../../../backend/demo/funds';
import { useAirline } from '../../../../testing/airline';
import { isOff } from '../../../../testing/is-off';
import { sampleStep, showView, signIn } from '../../../../testing/payment-step';
import { PaymentService } from '../../../api/payment.service';
import { SamplePurchase } from '../../sample-purchase';
import { schemesShown } from './card-form';
import { CreditCardComponent } from './credit-card.component';

const airline = useAirline();
/**
 * The flight's card call, by which the tests find its body, its place among the calls and the
 * answer to lose. A hotel's card goes to another call.
 */
const cardCall = 'CreditCardPaymentMMB';
/**
 * The keys must equal the `appField` names in the template, as `type` builds its selectors from
 * them.
 */
const goodCard = {
  'Credit card number': '4111111111111111',
  'Exp Month': '12',
  'Exp Year': '2099',
  CVV: '123',
  'Name on card': 'SARI WIJAYA',
};

/**
 * Renders the page for the step that was prepared before, so signing in and the sample purchase
 * must come first.
 */
async function show() {
  const view = showView(CreditCardComponent);
  async function type(fields: Record<string, string>): Promise<void> {
    for (const [name, value] of Object.entries(fields)) {
      // Each name is tried both as an input and as a select, so a test needn't know which of the
      // two a field is.
      await view.tell(`ion-input[appField="${name}"]`, 'ionInput', { value });
      await view.tell(`ion-select[appField="${name}"]`, 'ionChange', { value });
    }
  }
  async function next(): Promise<void> {
    view.button()!.click();
    await view.rest();
  }
  /** Ticks the terms and pays. Resolves to the bill that the gateway then shows. */
  async function pay() {
    await view.press();
    // The link may be relative, hence the base. Its `key` is what the simulated gateway files the
    // bill under.
    const link = new URL(view.state().urlLinkPayment!, location.href);
    return airline().world.gateway.find(link.searchParams.get('key')!);
  }
  await type(goodCard);
  return { ...view, type, next, pay };
}

/**
 * `total` is the cost in the sample step, which the voucher tests take as the sum before the
 * voucher's value is deducted.
 */
async function open(who: 'guest' | 'member', voucher?: { reference: string }) {
  await signIn(who);
  const dataVoucher =
    voucher && (await firstValueFrom(TestBed.inject(PaymentService).getVoucherDetail(voucher.reference)));
  const { bookingSum } = await sampleStep().flight('card', { dataVoucher });
  return { ...(await show()), total: bookingSum!.totalCost };
}

it('keeps "Next" for a card that is complete', async () => {
  const form = await open('member');
  expect(isOff(form.button())).toBe(false);
  // One fault for each field: 14 digits where 15 are the least, no month, a year of five
  // characters where four are the most, a CVV of one digit where two are the least, and no name.
  const faults = {
    'Credit card number': '41111111111111',
    'Exp Month': '',
    'Exp Year': '20999',
    CVV: '1',
    'Name on card': '',
  };
  for (const [name, value] of Object.entries(faults)) {
    // The good card is typed again in each round, so that the fault of the round before is gone
    // and only one field can be what stops "Next".
    await form.type({ ...goodCard, [name]: value });
    expect(isOff(form.button()), name).toBe(true);
  }
});

it("sends a guest's card once, keeps nothing of it, and its terms only open the gateway", async () => {
  const form = await open('guest');
  await form.type({ Email: 'sari@example.test', Province: 'Bali', Installment: 'HSBC03 ' });
  await form.next();
  // The plan's trailing space must reach the call untouched, and the province sent is "DKI
  // Jakarta" even though "Bali" was typed.
  expect(form.bodyOf(cardCall)).toMatchObject({
    ...{ CardNumber: '4111111111111111', CardExpMonth: '12', CreditInstallment: 'HSBC03 ' },
    ...{ CardHolderEmail: 'sari@example.test', BillingProvince: 'DKI Jakarta', BillingCountry: '' },
    CustomerNumber: '11111',
  });
  // The order counts too. The same list is compared again after paying, which proves that the
  // terms send nothing more to the airline.
  const calls = ['BookingCommitPWA', 'SendEmailVoucher', 'GetBookingFromStateAll', cardCall];
  expect(form.calls()).toEqual(calls);

  expect(await form.pay()).toMatchObject({ amount: form.total, method: 'Credit Card' });
  expect(form.calls()).toEqual(calls);
  expect(form.text()).toContain(form.state().recordLocator);
  expect(JSON.stringify([form.state(), localStorage, sessionStorage])).not.toContain('4111111111111111');
});

it("says all that is wrong with a member's card, and holds no second time for a better one", async () => {
  const form = await open('member');
  // Both values pass the form's own checks, with 16 digits and a year of four characters, so it is
  // the server that refuses them. The first toast is its message, the others come from its faults
  // by field.
  await form.type({ 'Credit card number': '4111111111111112', 'Exp Year': '2001' });
  await form.next();
  expect(form.toasts()).toEqual([
    'The card was not accepted.',
    'The card number is not valid.',
    'The card has expired.',
  ]);

  await form.type(goodCard);
  await form.next();
  // Counted over both tries: the first one left its record locator in the hand-over, so the second
  // goes on without a commit.
  expect(form.calls().filter((call) => call === 'BookingCommitPWA')).toHaveLength(1);
  expect(form.bodyOf(cardCall)).toMatchObject({ CardHolderEmail: 'sari@skyvale.test', PostalCode: '40135' });
  expect(form.bodyOf(cardCall)).not.toHaveProperty('CreditInstallment');
});

// The miles voucher lowers the bill by its value and brings free bags. The personal one is refused
// with a toast, yet the payment goes on for the full sum.
it.each([
  { voucher: demoVouchers.miles, pays: demoVouchers.miles.value, freeBags: true, toasts: [] },
  {
    voucher: demoVouchers.personal,
    pays: 0,
    freeBags: false,
    toasts: ['page.book.label.voucher_unavailable'],
  },
])('shows what the gateway takes after $voucher.reference', async ({ voucher, pays, freeBags, toasts }) => {
  const form = await open('member', voucher);
  await form.next();
  expect(form.toasts()).toEqual(toasts);
  expect(form.calls().includes('SellByOtherSsr')).toBe(freeBags);
  expect(form.text()).toContain((form.total - pays).toLocaleString('en-US'));
  expect((await form.pay()).amount).toBe(form.total - pays);
});

// Loses the answer of one call in turn, so the airline may have done the work while the page knows
// nothing of it. "Next" is then pressed again without the fault.
it.each(['AddPaymentVoucher', 'SellByOtherSsr', 'BookingCommitPWA', cardCall])(
  'ends in one booking with the voucher spent once when the answer of %s is lost',
  async (path) => {
    const form = await open('guest', demoVouchers.miles);
    airline().faults.add({ path, losesAnswer: true });
    await form.next();
    expect(form.page.querySelector('app-cc-term')).toBeNull();

    airline().faults.clear();
    await form.next();
    const { code, amount } = await form.pay();
    const { services, travellers, payments } = airline().world.reservations.find(code);
    // A voucher spent twice would show as two payments, or as a bill lowered by more than its
    // value.
    expect([amount, payments.length]).toEqual([form.total - demoVouchers.miles.value, 1]);
    const bags = services.filter((service) => service.code === 'FB05');
    // As many different pairs of traveller and flight as bags means that nobody has two bags on
    // one flight. The next check, at least one bag for each traveller, keeps an empty list from
    // passing.
    expect(new Set(bags.map(({ traveller, flight }) => `${traveller} ${flight}`)).size).toBe(bags.length);
    expect(bags.length).toBeGreaterThanOrEqual(travellers.length);
  },
);

it('checks a hotel out first, pays for its adults, and gives its state back', async () => {
  await signIn('member');
  const hotel = await TestBed.inject(SamplePurchase).hotel();
  const form = await show();
  await form.next();
  expect(form.calls()).toEqual(['Checkout', 'CreditCardPaymentHotel']);
  expect(form.bodyOf('CreditCardPaymentHotel')).toMatchObject({ PaxCount: 2, PaxAdult: 2, PaxChild: 0 });
  expect(form.state().bookingSum?.balanceDue).toBe(hotel.DataBook.price);

  form.back();
  // `toBe` asks for the very same object, so going back must not leave a copy of the hotel's
  // state.
  expect(form.state()).toBe(hotel);
  expect(form.left.mock.calls).toEqual([[{ from: 'CC' }]]);
});

// Without a code no scheme is named, while "BNIPROMO" names MasterCard and VISA only.
it.each([
  [undefined, []],
  ['BNIPROMO', ['MasterCard', 'VISA']],
  ['', ['American Express', 'JCB', 'MasterCard', 'VISA']],
])('under the promotion %s names the schemes %j', (code, names) => {
  expect(schemesShown(code).map(({ desc }) => desc)).toEqual(names);
});
