/*
 * Follows a payment from the press of a step's button to the page where it ends, against a
 * simulated airline. Each test signs in and puts a purchase into the page state before it shows
 * the step. The outcome is then read from the router's address, the step's state, the windows or
 * forms that were recorded, and the lists of recent purchases. The hotel tests also drive the
 * interval by which the gateway's window is watched, and the phone tests answer and send the
 * events of native plugins in place of browser windows.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline } from '../../../../testing/airline';
import { sampleStep, showStep, signIn, type StepName, steps } from '../../../../testing/payment-step';
import { usePhone } from '../../../../testing/phone';
import { guestPurchases, memberPurchases } from '../../../travel/bookings/recent-purchases';
import type { HotelPayment } from '../../../travel/payment/hotel-payment';
import { SamplePurchase } from '../../sample-purchase';

/* From a step's button on: the gateway, the bank, the status, the itinerary. */

const airline = useAirline();

/**
 * The order matters: the purchase belongs to the session of whoever signed in, and has to be in
 * the page state when the step is shown.
 */
async function open(name: StepName, who: 'guest' | 'member' = 'guest') {
  await signIn(who);
  await sampleStep().flight(steps[name].channel);
  return showStep(name);
}

/**
 * The sample lays keys over whole properties, so a test that changes the room's currency has to
 * give its price again.
 */
const price = { totalRateWithTax: 1_450_000 };

/**
 * Just the interval functions are faked: a test moves the watch on the gateway by hand, while
 * promises and setTimeout keep running in real time. They are faked before the button is pressed,
 * so an interval that the press starts is under the test's control.
 */
async function openHotel(keys?: Partial<HotelPayment>) {
  await signIn('guest');
  await TestBed.inject(SamplePurchase).hotel(keys);
  const step = showStep('card');
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  return step;
}

const url = () => TestBed.inject(Router).url;
/**
 * Navigation goes on after a press or click has returned, so the address is checked again and
 * again until it matches or the wait runs out.
 */
const arrivesAt = (address: string) => vi.waitFor(() => expect(url()).toBe(address));

// Without this, the fake intervals of a hotel test would stay in place for the tests after it.
afterEach(() => vi.useRealTimers());

// The second value is the fromPage that the step leaves behind. It need not be the step's own
// name: a store passes for "atm".
it.each<[StepName, string]>([
  ['atm', 'atm'],
  ['store', 'atm'],
  ['virtualAccount', 'BCAVA'],
])('leads from %s straight to the itinerary, as "%s"', async (name, fromPage) => {
  const step = await open(name, 'member');
  await step.press();
  await arrivesAt(`/public-itinerary?pnr=${step.state().recordLocator}`);
  expect(step.state().fromPage).toBe(fromPage);
  expect(guestPurchases.all).toEqual([]);
});

// The second value is the end of the address. Without a promotion the parameter is left out
// altogether, not sent empty.
it.each([
  ['Indomart', '&promo=Indomart'],
  [undefined, ''],
])(
  'leads from a store to the retail itinerary after a pause, with the promotion %s',
  async (promo, query) => {
    const step = await open('retailStore');
    step.state().promo = promo;
    await step.press();
    // Right after the press the message is shown and the address has not changed yet; the
    // itinerary follows later.
    expect([step.text(), url()]).toEqual([expect.stringContaining("We're working on your payment"), '/']);
    const { recordLocator } = step.state();
    await arrivesAt(`/itinerary-retail?pnr=${recordLocator}${query}`);
    expect(guestPurchases.all).toMatchObject([{ recordLocator }]);
  },
);

it("opens a wallet's page, remembers a guest's purchase without its session, and waits", async () => {
  const step = await open('wallet');
  await step.press();
  const { recordLocator, urlLinkPayment } = step.state();
  expect(step.bodyOf('EWalletPayment')).toMatchObject({
    WalletCode: '008~LINKAJAAPPLINK',
    PaymentKindType: 2,
  });
  expect(step.windows.mock.calls).toEqual([[urlLinkPayment, '_system', undefined]]);
  expect(step.text()).not.toContain('Open the payment page');
  // An array in toMatchObject has to match in length, so exactly one purchase is listed. Fields of
  // it that are not named here are not compared. The empty Signature shows that the list does not
  // keep the session of the purchase.
  expect(guestPurchases.all).toMatchObject([
    {
      ...{
        recordLocator,
        title: 'CGK - DPS',
        subTitle: 'Round-Trip',
        description: '3 Penumpang',
        lastname: 'Wijaya',
      },
      schedule2: expect.stringMatching(/^\d\d \w{3} \d{4}$/) as string,
      journeyName: expect.stringMatching(/^Jakarta.* - .*Denpasar/) as string,
      requestBooking: { Signature: '' },
    },
  ]);
  // The opened wallet page does not move the app; it stays where it is until the panel's button is
  // clicked.
  expect(url()).toBe('/');
  step.page.querySelector<HTMLElement>('app-payment-status ion-button')!.click();
  await arrivesAt(`/public-itinerary?pnr=${recordLocator}`);
});

it('offers the link when the browser blocks the window', async () => {
  const step = await open('card');
  // A browser returns null from window.open when it blocks the window. It does so once here, so
  // the click on the panel's button gets a window.
  step.windows.mockReturnValueOnce(null);
  await step.press();
  step.page.querySelector<HTMLElement>('app-payment-status ion-button')!.click();
  const link = step.state().urlLinkPayment;
  // Both attempts use the link that is in the state.
  expect(step.windows.mock.calls.map(([address]) => address)).toEqual([link, link]);
});

it.each([
  ['tab', () => document.dispatchEvent(new Event('visibilitychange'))],
  ['window', () => window.dispatchEvent(new Event('focus'))],
])(
  'leads whoever comes back from the gateway to the itinerary, by %s, but nobody who has yet to open it',
  async (_, comeBack) => {
    const step = await open('card');
    // The refused window means that the payer has not been to the gateway yet, so the event that
    // follows must lead nowhere.
    step.windows.mockReturnValueOnce(null);
    await step.press();
    comeBack();
    // Waiting before the check gives a wrong navigation the time to show up in the address.
    await step.rest();
    expect(url()).toBe('/');

    // This attempt does open the window, and from then on the very same event counts as a return.
    step.page.querySelector<HTMLElement>('app-payment-status ion-button')!.click();
    await step.rest();
    comeBack();
    await arrivesAt(`/public-itinerary?pnr=${step.state().recordLocator}`);
  },
);

it.each(['flight', 'hotel'])(
  'goes on with the payment of a %s in a window that shows another site already',
  async (what) => {
    const step = what === 'hotel' ? await openHotel() : await open('card');
    // A browser throws this error when a script touches a window that shows another origin.
    // Setting the opener and reading the location both fail here, and the step must go on as if
    // the window had opened normally: no toast, no link and no button.
    const refuse = () => {
      throw new DOMException('Blocked a frame', 'SecurityError');
    };
    Object.defineProperty(step.gateway, 'opener', { set: refuse });
    Object.defineProperty(step.gateway, 'location', { get: refuse });
    await step.press();
    expect([step.toasts(), step.button()]).toEqual([[], null]);
    expect(step.text()).not.toContain('Open the payment page');
  },
);

it('only opens the gateway for a payment that the card form has started', async () => {
  await signIn('guest');
  const handover = await sampleStep().flight('card');
  const postData = { url: 'U', key: 'K' } as never;
  // These fields make the purchase look booked, with the gateway's answer already there, before
  // the step is shown. The press then makes no calls at all and opens the callback address with
  // the fields of postData as its query, so U and K end up as url=U&key=K.
  Object.assign(handover, {
    recordLocator: 'ABC123',
    paymentCCResponse: { callbackUrl: '/gateway/card', postData },
  });
  const step = showStep('card');
  await step.press();
  expect(step.calls()).toEqual([]);
  expect(step.windows.mock.lastCall?.[0]).toContain('/gateway/card?url=U&key=K');
});

it("posts an online debit's form from the app's own page, and the bank takes it", async () => {
  const step = await open('onlineDebit');
  // It takes two presses: the first books and asks for the payment, the second submits the form
  // that came of it.
  await step.press();
  await step.press();
  // The recorded contexts hold the "this" of each submit call, which is the form itself, so its
  // fields can be read although the browser has posted nothing.
  const form = step.forms.mock.contexts[0] as HTMLFormElement;
  const fields = Object.fromEntries(new FormData(form)) as Record<string, string>;
  // The apostrophe in the user's name has to reach the field unchanged.
  expect(fields).toMatchObject({
    record_locator: step.state().recordLocator,
    klikBCA_userID: `sa'ri`,
    site: 'mevermint',
  });
  expect(step.calls()).toEqual(['BookingCommitPWA', 'EBankingPaymentMMB']);
  expect(step.events().at(-1)).toMatchObject([
    'Payment Successful-Online Payment',
    { payment_method: 'klikbca' },
  ]);
  // The simulated airline also answers for the bank. It gets the fields encoded as a browser would
  // post them, and a status below 400 means that it accepts them or redirects.
  const bank = await airline().request(
    new Request(form.action, {
      method: 'POST',
      body: new URLSearchParams(fields).toString(),
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
    }),
  );
  expect(bank.status).toBeLessThan(400);
});

it.each([
  { who: 'guest', what: 'flight', list: guestPurchases },
  { who: 'guest', what: 'hotel', list: guestPurchases },
  { who: 'member', what: 'hotel', list: memberPurchases },
] as const)(
  'lists a $who’s $what that is booked, and whose card request failed',
  async ({ who, what, list }) => {
    await signIn(who);
    if (what === 'hotel') await TestBed.inject(SamplePurchase).hotel();
    else await sampleStep().flight('card');
    // The fault hits the card request alone, so the booking before it succeeds. That booking must
    // be listed as held although the payer sees an error.
    airline().faults.add({ path: 'EWalletPayment', status: 503 });
    const step = showStep('card');
    await step.press();
    expect(step.toasts()).toHaveLength(1);
    expect(list.all).toMatchObject([{ isHotel: what === 'hotel', status: 'Hold', lastname: 'Wijaya' }]);
  },
);

describe('a hotel', () => {
  // The capitals in the path are deliberate input: the itinerary has to be recognised whatever the
  // case.
  it.each([
    ['loads the itinerary', { location: { pathname: '/Public-Itinerary' } }],
    ['is closed', { closed: true }],
  ])("leads to its itinerary once the gateway's window %s", async (_, change) => {
    const step = await openHotel();
    await step.press();
    // As long as the window stays as it is, watching it for three seconds must not lead on.
    await vi.advanceTimersByTimeAsync(3000);
    expect([step.button(), step.state().fromPage]).toEqual([null, undefined]);

    // Changes the gateway's window in place, as a payer or the site in it would, and the next turn
    // of the interval notices.
    Object.assign(step.gateway, change);
    await vi.advanceTimersByTimeAsync(3000);
    await step.rest();
    const { recordLocator } = step.state();
    await arrivesAt(`/public-itinerary?pnr=${recordLocator}`);
    expect(step.windows).toHaveBeenCalledOnce();
    expect(sessionStorage.getItem(`HOTELCHECKOUT${recordLocator}`)).toContain('order_expire_datetime');
    expect(guestPurchases.all).toMatchObject([{ isHotel: true, description: '1 Kamar', guest: '2 Tamu' }]);
  });

  it('leads there as soon as the payer looks at the app again, and leaves an open gateway alone', async () => {
    const step = await openHotel();
    await step.press();
    // Focus alone is enough: the gateway's window is neither closed nor at the itinerary, and no
    // interval has to be advanced by the test.
    window.dispatchEvent(new Event('focus'));
    await arrivesAt(`/public-itinerary?pnr=${step.state().recordLocator}`);
    expect(step.gateway.close).not.toHaveBeenCalled();
  });

  it('stops watching when the step is left', async () => {
    const step = await openHotel();
    await step.press();
    // Leaving comes before the window closes. Six seconds are twice the wait that is enough
    // elsewhere to notice a closed window, so an interval that was still running would set
    // fromPage.
    step.back();
    step.fixture.destroy();
    step.gateway.closed = true;
    await vi.advanceTimersByTimeAsync(6000);
    expect([step.state().fromPage, step.gateway.close.mock.calls]).toEqual([undefined, []]);
  });

  it('offers the link when the browser blocks the window, and names the hotel’s own price', async () => {
    const step = await openHotel({ RoomChoosen: { rateInfo: { currency: 'SGD', price } } });
    step.windows.mockReturnValue(null);
    await step.press();
    await vi.waitFor(() => expect(step.text()).toContain('Open the payment page'));
    // The spaces are optional because the text of neighbouring elements may be joined without one.
    expect(step.text()).toMatch(/Total amount ?SGD ?1,450,000/);
  });
});

describe('on a phone', () => {
  const phone = usePhone();
  // The page over the app may open after the press has returned. Its events mean something only
  // once it is there, so tests wait for the first recorded call.
  const opened = () => vi.waitUntil(() => phone().callsOf('InAppBrowser.openWebView').length);

  it.each([
    ['opens a card’s gateway in the system’s browser', true],
    ['offers the gateway where the system has opened none', false],
  ])('%s', async (_, completed) => {
    // The system's answer decides: when nothing was opened, the panel offers the link just as it
    // does for a blocked window in a browser.
    phone().answers['AppLauncher.openUrl'] = { completed };
    const step = await open('card');
    await step.press();
    expect(phone().callsOf('AppLauncher.openUrl')).toEqual([{ url: step.state().urlLinkPayment }]);
    expect(step.windows).not.toHaveBeenCalled();
    expect(step.text().includes('Open the payment page')).toBe(!completed);
  });

  it("runs an online debit's form once in a page over the app, and shows the payment code", async () => {
    const step = await open('onlineDebit');
    await step.press();
    // The first press has already brought the bank's answer; its code is kept here to compare with
    // what the panel shows after the second.
    const paymentCode = step.state().ebankingResponse!.postData.record_locator;
    await step.press();
    await opened();
    // The first page to load is the one in which the form's script has to run.
    phone().tell('InAppBrowser.browserPageLoaded');
    // The bank's own page.
    phone().tell('InAppBrowser.browserPageLoaded');
    const { recordLocator } = step.state();
    // Two pages have loaded but one script has run: the form must not be posted again from the
    // page that it led to.
    expect(phone().callsOf('InAppBrowser.executeScript')).toEqual([
      { code: expect.stringContaining(`["record_locator","${recordLocator}"]`) as string },
    ]);
    expect(step.text()).toMatch(new RegExp(`${recordLocator}.*Payment Code ?${paymentCode}`));
    expect(step.forms).not.toHaveBeenCalled();
  });

  it("runs a membership's there too: the app's own page would lose its fields, or its place", async () => {
    await signIn('member');
    await sampleStep().membership('onlineDebit');
    const step = showStep('onlineDebit');
    await step.press();
    await step.press();
    await opened();
    phone().tell('InAppBrowser.browserPageLoaded');
    const { recordLocator } = step.state();
    expect(phone().callsOf('InAppBrowser.executeScript')).toEqual([
      { code: expect.stringContaining(`["record_locator","${recordLocator}"]`) as string },
    ]);
    expect(step.forms).not.toHaveBeenCalled();
    phone().tell('InAppBrowser.closeEvent');
    // The panel's button is still there after the page over the app has closed, and leads on to
    // the itinerary.
    step.page.querySelector<HTMLElement>('app-payment-status ion-button')!.click();
    await arrivesAt(`/public-itinerary?pnr=${recordLocator}`);
  });

  it("closes a hotel's gateway at the airline's itinerary, and nowhere else", async () => {
    const step = await openHotel();
    await step.press();
    await opened();
    // The path is right but the origin is not the app's own, so the page has to stay open.
    phone().tell('InAppBrowser.urlChangeEvent', { url: 'https://gateway.test/public-itinerary' });
    expect(phone().callsOf('InAppBrowser.close')).toEqual([]);
    // Here origin and path both match, and the query does not matter.
    phone().tell('InAppBrowser.urlChangeEvent', { url: 'http://localhost/public-itinerary?pnr=A' });
    phone().tell('InAppBrowser.closeEvent');
    // The page's own close event follows, and must not cause a second call to close it.
    expect(phone().callsOf('InAppBrowser.close')).toHaveLength(1);
    // The itinerary is reached by way of the same watch as in a browser, so the interval has to
    // move on first.
    await vi.advanceTimersByTimeAsync(3000);
    await arrivesAt(`/public-itinerary?pnr=${step.state().recordLocator}`);
    expect(step.windows).not.toHaveBeenCalled();
  });
});
