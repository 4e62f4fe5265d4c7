/*
 * Tests the two pages where guests find their bookings, from typing into the form to what is
 * stored, shown or opened. Requests are answered by a simulated airline with demo bookings, whose
 * faults and reservations a test can change. `open` shows a page and records its toasts, and
 * `send` fills in the form. The first group checks the list kept on the device, the second the
 * look-up that leads on to the itinerary.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { show } from '../../../testing/show';
import { watchToasts } from '../../../testing/toasts';
import { wordsOf } from '../../../testing/words';
import { somethingBad } from '../../core/overlays/messages';
import { PageStateService } from '../../core/page-state/page-state.service';
import { MANAGE_HANDOVER } from '../../travel/add-ons/manage-handover';
import { guestPurchases } from '../../travel/bookings/recent-purchases';
import { MybookingCustomerComponent } from './mybooking-customer.component';
import { MybookingRetailComponent } from './mybooking-retail.component';

const airline = useAirline();
// All tests run as a guest, as these pages are meant for people without an account.
beforeEach(() => signIn('guest'));

/**
 * Toasts are watched before the page is shown, so that those which appear while it opens count as
 * well.
 */
async function open<Page>(screen: Type<Page>) {
  const said = watchToasts();
  const { fixture, element: page } = await show(screen);
  return { fixture, page, said };
}

async function send(...typed: [code: string, lastName: string]): Promise<void> {
  // Queried anew at each call and in the whole document, because the fields may appear late and,
  // in the sheet, outside the page's element.
  const inputs = () => [...document.querySelectorAll<HTMLInputElement>('app-booking-code-fields input')];
  await vi.waitUntil(() => inputs().length === 2);
  for (const [index, input] of inputs().entries()) {
    input.value = typed[index]!;
    // Setting the value by code fires no event, so the form would not notice the text without this
    // one.
    input.dispatchEvent(new Event('input', { bubbles: true }));
  }
  // Unlike `submit()`, this fires the submit event on which the form's handler depends.
  inputs()[0]!.form!.requestSubmit();
}

describe('A guest’s bookings', () => {
  // Waits until the sheet is gone, but not for the answer. Callers therefore wait for the card or
  // the toast themselves.
  async function add(page: HTMLElement, code: string, lastName: string): Promise<void> {
    page.querySelector<HTMLElement>('app-add-trip-button button')!.click();
    await send(code, lastName);
    await vi.waitUntil(() => !document.querySelector('app-add-book-number'));
  }

  it('keep a booking once, under its own code and its first passenger’s name', async () => {
    const { code, lastName } = airline().demo.booking('return');
    const { page, said, fixture } = await open(MybookingCustomerComponent);
    expect(wordsOf(page)).toContain('No Trip Found');
    // The same booking is added twice, first with its code in lower case. Only one entry may
    // result.
    for (const typed of [code.toLowerCase(), code]) {
      await add(page, typed, lastName.toUpperCase());
      await fixture.whenStable();
      await vi.waitFor(() => expect(wordsOf(page.querySelector('app-trip-card')!)).toContain('Round Trip'));
    }
    // The name was typed in capitals, yet the entry must have the spelling of the booking.
    expect(guestPurchases.all).toMatchObject([
      { recordLocator: code, lastname: lastName, status: 'Confirm' },
    ]);
    expect(said()).toEqual([]);
    expect(wordsOf(page)).not.toContain('No Trip Found');
  });

  // Each row breaks one thing: the name, the code or a request. What a row leaves out falls back
  // to the correct value.
  it.each([
    { when: 'the name has a letter too many', after: 'a', says: 'err.itinerary.not_found' },
    { when: 'the code is unknown', other: 'NOPE00', says: 'Booking number or email not found' },
    { when: 'the stations fail', path: 'GetStationDetailsForB2C', says: somethingBad },
  ])('store nothing when $when', async ({ after = '', other, path, says }) => {
    const { code, lastName } = airline().demo.booking('direct');
    // The fault is set before the page opens, so it is already in force when the booking is added.
    if (path) airline().faults.add({ path, status: 500 });
    const { page, said } = await open(MybookingCustomerComponent);
    await add(page, other ?? code, lastName + after);
    await vi.waitFor(() => expect(said()).toEqual([says]));
    // Checked only after the toast, when the attempt is over. Earlier, an empty list would prove
    // nothing.
    expect(guestPurchases.all).toEqual([]);
  });

  // These bookings have no flights, so the card has to draw its text from something else.
  it.each([
    { name: 'hotel', shows: 'Kuta Garden Hotel' },
    { name: 'membership', shows: 'ValeSport membership is waiting for your payment' },
  ] as const)('keep a $name, too', async ({ name, shows }) => {
    const { code, lastName } = airline().demo.booking(name);
    const { page, said } = await open(MybookingCustomerComponent);
    await add(page, code, lastName);
    await vi.waitFor(() => expect(wordsOf(page.querySelector('app-trip-card')!)).toContain(shows));
    expect(said()).toEqual([]);
  });

  it('say why a booking doesn’t appear that wasn’t paid in time', async () => {
    const { code, lastName } = airline().demo.booking('lapsed');
    const { page, said } = await open(MybookingCustomerComponent);
    await add(page, code, lastName);
    await vi.waitFor(() => expect(said()).toEqual(['err.itinerary.expired']));
    // The booking is stored all the same. It is only kept out of the list on screen, which is why
    // the toast has to explain it.
    expect(guestPurchases.all).toMatchObject([{ recordLocator: code }]);
  });

  it.each(['h1', 'button'])('ask nothing when the sheet is left by the %s of its title row', async (part) => {
    const { page } = await open(MybookingCustomerComponent);
    // Starts after the page has opened, so that only requests caused by the sheet are counted.
    const requests = watchRequests();
    page.querySelector<HTMLElement>('app-add-trip-button button')!.click();
    const row = 'app-add-book-number app-page-header';
    // The row's title and its button must both close the sheet, and neither may submit the form.
    (await vi.waitUntil(() => document.querySelector<HTMLElement>(`${row} ${part}`))).click();
    await vi.waitUntil(() => !document.querySelector('app-add-book-number'));
    expect(requests()).toEqual([]);
  });

  it('show a hold that was paid in time, also when the app is opened only after its deadline', async () => {
    const { code, lastName } = airline().demo.booking('held');
    const first = await open(MybookingCustomerComponent);
    await add(first.page, code, lastName);
    await vi.waitUntil(() => first.page.querySelector('app-trip-card'));
    // Removes the first page, as if the app were closed, while the stored booking remains.
    first.fixture.destroy();
    // The payment reaches only the airline. The device still knows the booking as an unpaid hold.
    airline().world.reservations.pay(code, 'Cash');
    // Moves the stored deadline into the past. Judged by that alone, the booking would count as
    // lapsed, so the card can appear only if the payment is noticed.
    guestPurchases.update(code, (one) => ({ ...one, expiredDate: '2020-01-01T00:00:00Z' }));

    const { page } = await open(MybookingCustomerComponent);
    await vi.waitUntil(() => page.querySelector('app-trip-card'));
    expect(wordsOf(page)).not.toContain('No Trip Found');
  });
});

describe('The retail look-up', () => {
  it.each([
    { name: 'direct', allowSeePrice: true },
    { name: 'corporate', allowSeePrice: true },
    { name: 'agent', allowSeePrice: false },
  ] as const)(
    'opens the $name booking as it was typed, with the promotion',
    async ({ name, allowSeePrice }) => {
      const { code, lastName } = airline().demo.booking(name);
      const router = TestBed.inject(Router);
      // The address must be set before the page opens, because the promotion in it has to reach
      // the itinerary.
      await router.navigateByUrl('/public/payment?promo=TERBANG10');
      await open(MybookingRetailComponent);
      // Typed in lower case, and expected in the same form in the new address.
      await send(code.toLowerCase(), lastName);
      await vi.waitFor(() =>
        expect(router.url).toBe(
          `/itinerary-retail?pnr=${code.toLowerCase()}&lastname=${lastName}&promo=TERBANG10`,
        ),
      );
      // The itinerary depends on this hand-over. Of the three bookings, only the agent's must hide
      // its prices.
      expect(TestBed.inject(PageStateService).read(MANAGE_HANDOVER)).toMatchObject({
        isFromMyBooking: true,
        allowSeePrice,
        requestBooking: { ProductClass: 'NR' },
      });
    },
  );

  // The look-up must not stumble over a booking without journeys, and must open it without a
  // toast.
  it.each(['hotel', 'membership'] as const)('opens a $0, which has no flights', async (name) => {
    const { code, lastName } = airline().demo.booking(name);
    const { said } = await open(MybookingRetailComponent);
    await send(code, lastName);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain(`/itinerary-retail?pnr=${code}`));
    expect(said()).toEqual([]);
  });

  it('keeps what was typed after a wrong name, until the page is left', async () => {
    const { code } = airline().demo.booking('direct');
    const { page, said, fixture } = await open(MybookingRetailComponent);
    // Reads the fields anew at each call, so that waiting sees their current content.
    const typed = () => [...page.querySelectorAll('input')].map(({ value }) => value);
    await send(code, 'Nobody');
    await vi.waitFor(() => expect(said()).toEqual(['Booking number or last name not found']));
    await vi.waitFor(() => expect(typed()).toEqual([code, 'Nobody']));
    // Called by hand, since the test shows the component without the Ionic navigation that would
    // call it.
    fixture.componentInstance.ionViewWillLeave();
    await vi.waitFor(() => expect(typed()).toEqual(['', '']));
  });
});
