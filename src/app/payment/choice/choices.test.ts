/*
 * Drives the bank, store and wallet choice pages against a simulated airline: which options a
 * promotion leaves, what happens when the options fail to load, and where a choice leads. `open`
 * signs in, leaves a sample hand-over in the page state and only then shows the view, because
 * `ChoiceStore` reads the hand-over as it is created. The tests then take an option and check the
 * page state and the requests that were sent.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../testing/airline';
import { isOff } from '../../../testing/is-off';
import { sampleStep, showView, signIn } from '../../../testing/payment-step';
import { wordsOf } from '../../../testing/words';
import { PageStateService } from '../../core/page-state/page-state.service';
import { SamplePurchase } from '../sample-purchase';
import { STEP_HANDOVER } from '../steps/engine/step-handover';
import { ATMComponent, CSComponent } from './channel-views';
import { WalletPaymentComponent } from './wallet-payment.component';

const airline = useAirline();
const views = { atm: ATMComponent, store: CSComponent, wallet: WalletPaymentComponent };

/**
 * `channel` belongs to the hand-over and defaults to the page's own, so that a test can open a
 * page with a hand-over meant for another.
 */
async function open(name: keyof typeof views, { channel = name, isHeld = false } = {}) {
  await signIn('member');
  const purchase = await TestBed.inject(SamplePurchase).flight({}, { isHeld });
  await sampleStep().flight(channel, {}, purchase);
  const choice = showView(views[name]);
  // While the placeholder is there, a test that expects an empty list could pass too early.
  await vi.waitUntil(() => !choice.page.querySelector('app-channels-loading'));
  // A function, so that each call reads the radios as they are then.
  const rows = () =>
    [...choice.page.querySelectorAll('ion-radio')].map(
      ({ value, disabled }) => `${value}${disabled ? ' (off)' : ''}`,
    );
  // The event only sets the choice. The click starts the move to the terms, and `rest` lets it
  // finish before the test looks.
  async function take(value: string): Promise<void> {
    await choice.tell('ion-radio-group', 'ionChange', { value });
    choice.button()!.click();
    await choice.rest();
  }
  return { ...choice, purchase, rows, take };
}

// Session storage outlives a test, and a promotion left there could shorten the lists of the next
// one.
afterEach(() => sessionStorage.clear());

// The same code can act differently by status and page: XBPROMO with status "1" leaves no bank but
// one store, and with "classpromo" it leaves three stores.
it.each([
  { name: 'atm', status: '', code: '', rows: ['ATM BNI', 'ATM Mandiri', 'ATM BCA (off)'] },
  { name: 'atm', status: '1', code: 'BNIPROMO', rows: ['ATM BNI'] },
  { name: 'atm', status: '1', code: 'XBPROMO', rows: [] },
  { name: 'store', status: 'classpromo', code: 'XBPROMO', rows: ['Indomart', 'Sentramart', 'Warung Kita'] },
  { name: 'store', status: '1', code: 'XBPROMO', rows: ['Indomart'] },
  { name: 'store', status: '1', code: '', rows: [] },
] as const)('$name under promotion "$status" "$code" lists $rows', async ({ name, status, code, rows }) => {
  sessionStorage.setItem('StatusPromo', status);
  sessionStorage.setItem('PromoPaymentCode', code);
  const choice = await open(name);
  expect(choice.rows()).toEqual(rows);
  // Off even where options are listed, since none is chosen yet.
  expect(isOff(choice.button())).toBe(true);
});

it('names rupiah on the total while the rate to the chosen currency is unknown', async () => {
  await signIn('member');
  await sampleStep().flight('atm');
  // Merged before the view exists, so that the store finds the changed currency when it reads the
  // hand-over.
  TestBed.inject(PageStateService).merge(STEP_HANDOVER, { currencyCode: 'USD' });
  const card = showView(ATMComponent).page.querySelector('app-tpl-hold-itinerary')!;
  await vi.waitFor(() => expect(wordsOf(card)).toMatch(/^Total Amount IDR [\d,]+ \( IDR [\d,]+ \)$/));
});

it('offers to ask again for banks that did not arrive', async () => {
  await signIn('member');
  await sampleStep().flight('atm');
  // Added after the sample step, which loads payment content itself, and before the view, so that
  // the page's own request is the one that fails.
  airline().faults.add({ path: 'GetPaymentOptions', status: 500 });
  const { page } = showView(ATMComponent);
  const retry = await vi.waitUntil(() => page.querySelector<HTMLElement>('app-load-failed ion-button'));

  // Cleared before the click, or the second request would fail as well.
  airline().faults.clear();
  retry.click();
  await vi.waitFor(() => expect(page.querySelectorAll('ion-radio')).toHaveLength(3));
  expect(page.querySelector('app-load-failed')).toBeNull();
});

it('lists no bank for a hand-over of another type', async () => {
  const choice = await open('atm', { channel: 'store' });
  expect(choice.rows()).toEqual([]);
  expect(choice.text()).not.toContain('Payment with');
});

it.each([
  { name: 'atm', chosen: 'ATM Mandiri', from: 'ATM' },
  { name: 'store', chosen: 'Sentramart', from: 'CS' },
] as const)(
  'takes $chosen to its terms, and from there goes back to the hub',
  async ({ name, chosen, from }) => {
    const choice = await open(name);
    await choice.take(chosen);
    expect(choice.state()).toMatchObject({
      selectedPayType: { name: chosen, checked: true },
      useMileage: false,
    });
    expect(choice.page.querySelector('app-terms-page')!.textContent).toContain(chosen);
    // The one request is for the list: taking a bank or store sends nothing more.
    expect(choice.calls()).toEqual(['GetPaymentOptions']);

    choice.back();
    expect(choice.left.mock.calls).toEqual([[{ from }]]);
    // `toBe` asks for the very object that the hub left, not an equal copy.
    expect(choice.state()).toBe(choice.purchase);
  },
);

describe('the choice of a wallet', () => {
  it.each([
    { name: 'dana', PaymentKindType: 3, WalletCode: '008~DANAPAY', method: 'DANA' },
    { name: 'gopay', PaymentKindType: 5, WalletCode: undefined, method: 'GoPay' },
  ])('ends at the gateway with $method', async ({ name, method, PaymentKindType, WalletCode }) => {
    const choice = await open('wallet', { isHeld: true });
    await choice.take(name);
    expect(choice.bodyOf('EWalletPayment')).toMatchObject({ PaymentKindType });
    // Compares the value alone, so that a body without `WalletCode` matches the undefined of
    // GoPay.
    expect(choice.bodyOf('EWalletPayment')).toSatisfy(
      (body: { WalletCode?: string }) => body.WalletCode === WalletCode,
    );

    await choice.press();
    const key = new URL(choice.state().urlLinkPayment!).searchParams.get('key')!;
    expect(airline().world.gateway.find(key).method).toBe(method);
  });

  it("stays, with the airline's reason, for a booking that isn't held", async () => {
    const choice = await open('wallet');
    await choice.take('ovo');
    expect(choice.toasts()).toEqual(['Only a booking that is held can be paid.']);
    expect(isOff(choice.button())).toBe(false);
    // The page state is replaced only after the request succeeds, so a refused wallet leaves no
    // trace in it.
    expect(choice.state().selectedPayType?.name).not.toBe('ovo');
  });
});
