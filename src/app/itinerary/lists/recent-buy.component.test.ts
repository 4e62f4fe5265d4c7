/*
 * Tests `RecentBuyComponent` against a demo airline, both as cards and as notifications. `keep`
 * stores a demo booking in a device list, and `show` renders the component and waits until its
 * look-ups have ended. The tests then read texts, tap entries and check the URL, the requests or
 * the stored lists. The order matters: `keep` itself looks the booking up, so faults and request
 * watching are set up after it and before the step that should meet them.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import type { DemoName } from '../../../../backend/demo/trips';
import { holdAnswer, useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { watchToasts } from '../../../testing/toasts';
import { wordsOf } from '../../../testing/words';
import { somethingBad } from '../../core/overlays/messages';
import { PageStateService } from '../../core/page-state/page-state.service';
import { I18nService } from '../../core/texts/i18n.service';
import { addedBooking } from '../../travel/bookings/added-booking';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import {
  guestPurchases,
  memberPurchases,
  type RecentPurchase,
  updateInBothLists,
} from '../../travel/bookings/recent-purchases';
import { RecentBuyComponent } from './recent-buy.component';

const airline = useAirline();
const url = () => TestBed.inject(Router).url;

/** Puts a demo booking into a list, as adding it by its code does. */
async function keep(name: DemoName, changes: Partial<RecentPurchase> = {}, list = guestPurchases) {
  const { record, stations } = await firstValueFrom(
    TestBed.inject(BookingLookup).find(airline().demo.booking(name).code, {
      session: 'none',
      paths: 'b2c',
      beside: ['stations'],
    }),
  );
  // `changes` come last, so a test can overwrite any stored value, even the code, while the
  // airline's own booking stays as it is.
  const entry = { ...addedBooking(record, stations)!, ...changes };
  list.keep(entry);
  return entry;
}

async function show(inputs: { isPageNotif?: boolean; isPast?: boolean } = {}) {
  const fixture = TestBed.createComponent(RecentBuyComponent);
  // The inputs must be set before the first `detectChanges`, because `ngOnInit` reads
  // `isPageNotif` then to decide whether to load.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const list = fixture.componentInstance;
  const ready = vi.fn();
  list.stopParent.subscribe(ready);
  fixture.detectChanges();
  if (inputs.isPageNotif) list.refresh();
  const settled = async () => {
    // `refresh` sets `isLoading` synchronously, so this wait can't end before a refresh that was
    // just called has begun.
    await vi.waitUntil(() => !list.isLoading());
    await fixture.whenStable();
  };
  await settled();
  // The elements are queried anew on each call, since a refresh may render others.
  const items = () => [
    ...(fixture.nativeElement as HTMLElement).querySelectorAll('app-trip-card, app-trip-notification'),
  ];
  const tap = (index: number) => items()[index]!.querySelector('button')!.click();
  return { fixture, list, ready, settled, items, tap };
}

describe('As cards', () => {
  beforeEach(() => signIn('guest'));

  it('follow a payment in both lists, past a booking that the airline has forgotten', async () => {
    // The look-up goes by the changed code, so the first of the two look-ups fails. The store has
    // to turn that error into a value, or the chain would end before it reaches the held booking.
    await keep('direct', { recordLocator: 'GONE99', schedule: '01 Jan 2001' });
    const held = await keep('held');
    memberPurchases.keep(held);
    const { fixture, items, list, settled } = await show();
    expect(items().map((card) => wordsOf(card).includes('is waiting for your payment'))).toEqual([
      false,
      true,
    ]);
    // Only the last stored entry can become `newPNR`, here the second of two, and only a new
    // entry's card gets a code.
    expect(wordsOf(items()[1]!.querySelector('.new')!)).toBe(held.recordLocator);

    // This changes the booking at the airline alone. The lists on the device learn of it through
    // the next refresh.
    airline().world.reservations.pay(held.recordLocator, 'Cash');
    list.refresh();
    fixture.detectChanges();
    // The cards stay, or the page would lose its scroll position.
    expect([list.isLoading(), items().length]).toEqual([true, 2]);
    await settled();
    // Changes by another page are shown at once.
    updateInBothLists(held.recordLocator, (entry) => ({ ...entry, departDesc: 'Elsewhere' }));
    // `refresh` shows the stored entries before the first answer arrives, so the new text is
    // expected while `isLoading` is still true.
    list.refresh();
    fixture.detectChanges();
    expect([list.isLoading(), wordsOf(items()[1]!)]).toEqual([true, expect.stringContaining('Elsewhere')]);
    await settled();
    expect(wordsOf(items()[1]!)).not.toContain('is waiting for your payment');
    for (const stored of [guestPurchases.all[1], memberPurchases.all[0]])
      expect(stored).toMatchObject({ status: 'Confirm', balanceDue: 0 });
  });

  it('keep a hotel that was paid, also past its deadline', async () => {
    const { code } = airline().demo.booking('hotel');
    // The stored entry is a hold whose deadline passed in 2020, so the card has to follow the
    // airline's answer and not the stored status.
    const hotel = { recordLocator: code, isHotel: true, status: 'Hold', title: 'DENPASAR', schedule: '' };
    guestPurchases.keep({ ...hotel, expiredDate: '2020-01-01T00:00:00Z' } as RecentPurchase);
    expect(wordsOf((await show()).items()[0]!)).not.toContain('is waiting for your payment');
  });

  it.each([
    { when: 'without a deadline, as the payment page leaves it', changes: { expiredDate: undefined } },
    { when: 'past its deadline, if the airline can’t say whether it was paid', isDown: true },
    { when: 'not past its deadline, if the airline knows nothing of it', status: 400, cards: 0 },
  ])('show a hold: $when', async ({ changes, isDown, status = isDown && 500, cards = 1 }) => {
    // The first row passes an object whose `expiredDate` is undefined, so `??` keeps it and the
    // deadline is removed. The other two rows get the one of 2020.
    await keep('held', changes ?? { expiredDate: '2020-01-01T00:00:00Z' });
    // The rows give no fault, 500 and 400. After a 500 the store filters by `mayBeShown`, which
    // keeps the overdue hold. The 400 counts as a refusal, and `isKnown` then drops it.
    if (status) airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status });
    const { items } = await show();
    expect(items()).toHaveLength(cards);
    if (isDown) expect(wordsOf(items()[0]!)).toContain('The time to pay has ended');
  });

  it.each([{}, { isPast: true }, { isPageNotif: true }])(
    'show a trip that has landed in %j',
    async (list) => {
      await keep('flown');
      const { items, fixture } = await show(list);
      expect(items()).toHaveLength(1);
      // Among the upcoming trips, it has its own heading.
      const headings = (fixture.nativeElement as HTMLElement).querySelectorAll('h2');
      // The three runs expect 1, 0 and 0 headings. The check goes by the presence of the key, not
      // by its value.
      expect(headings).toHaveLength('isPast' in list || 'isPageNotif' in list ? 0 : 1);
    },
  );

  it('ask for one booking at a time, and for none once the list has gone', async () => {
    await keep('direct');
    await keep('return');
    // The delay keeps the first look-up open. With two bookings stored, a single request in the
    // list shows that the second waits its turn.
    airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', delay: 5000 });
    const requests = watchRequests();
    // `show` can't be used here, as it would wait for the loading to end.
    const fixture = TestBed.createComponent(RecentBuyComponent);
    fixture.detectChanges();
    await vi.waitUntil(() => requests().length);
    fixture.destroy();
    expect(requests()).toMatchObject([{ isCalledOff: true }]);
  });

  it('open a booking once, on a session of its own', async () => {
    const { recordLocator, lastname } = await keep('direct');
    const { tap } = await show();
    // Watching starts after `show`, so the look-ups of the list itself aren't counted.
    const requests = watchRequests();
    tap(0);
    tap(0);
    await vi.waitFor(() => expect(url()).toBe(`/public-itinerary?pnr=${recordLocator}&lastname=${lastname}`));
    // Each call appears once although the card was tapped twice, so the second tap must have no
    // effect while the first is being handled.
    expect(requests().map(({ call }) => call)).toEqual([
      'GetSessionId',
      'GetBookingByRecordLocator',
      'IsCorporateTicket',
    ]);
  });

  it.each([
    { isPast: false, opens: false },
    { isPast: true, opens: true },
  ])('with a stranger’s last name, past: $isPast', async ({ isPast, opens }) => {
    // An upcoming trip is looked up with the stored last name, which the airline refuses. A past
    // one opens without that look-up, so the wrong name isn't noticed here.
    await keep('direct', { lastname: 'Nobody' });
    const said = watchToasts();
    (await show({ isPast })).tap(0);
    // The two rows end differently, so this waits for whichever comes first, a toast or a new URL.
    await vi.waitUntil(() => said().length || url() !== '/');
    expect(url().startsWith('/public-itinerary')).toBe(opens);
    expect(said()).toEqual(opens ? [] : ['Booking number or last name not found']);
  });

  it('say that the airline couldn’t be asked, and stay', async () => {
    await keep('direct');
    const { tap } = await show();
    const said = watchToasts();
    // This is the last of the three calls made on opening, so the booking has already been found
    // when the failure comes.
    airline().faults.add({ path: 'IsCorporateTicket', status: 500 });
    tap(0);
    await vi.waitFor(() => expect(said()).toEqual([somethingBad]));
    expect(url()).toBe('/');
  });

  it('leave a traveller who has gone elsewhere meanwhile', async () => {
    await keep('direct');
    const { tap, items, fixture } = await show();
    const answer = holdAnswer('IsCorporateTicket');
    tap(0);
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    answer();
    await fixture.whenStable();
    // Waiting until the card is no longer busy makes sure that the opener has finished. Otherwise
    // the URL could be checked before a late navigation.
    await vi.waitUntil(() => items()[0]!.querySelector('[aria-busy=false]'));
    expect(url()).toBe('/elsewhere');
  });
});

describe('As notifications', () => {
  it.each([
    { who: 'guest', lines: 1, page: '/public/checkin' },
    { who: 'member', lines: 2, page: '/flight/check-in' },
  ] as const)('lead a $who to check-in, and are read then', async ({ who, lines, page }) => {
    await signIn(who);
    const entry = await keep('connecting');
    // The same booking is now in both lists. For a member, notifications join the lists without
    // merging, which gives 2 lines. A guest's are merged into 1.
    memberPurchases.keep(entry);
    const { items, tap, ready } = await show({ isPageNotif: true });
    expect(ready.mock.calls).toEqual([[true]]);
    expect(items().map(({ className }) => className)).toEqual(Array(lines).fill('un-read'));
    expect(wordsOf(items()[0]!)).toContain(`Your flight from ${entry.title} is ready to check-in`);

    tap(0);
    await vi.waitFor(() => expect(url()).toBe(page));
    const opened = TestBed.inject(PageStateService).read(CHECKIN_HANDOVER);
    expect(opened).toEqual(checkinOf(entry.recordLocator));
    // One tap marks both copies as read, because `markRead` updates the stored lists by booking
    // code.
    expect([guestPurchases.all[0]!.isView, memberPurchases.all[0]!.isView]).toEqual([true, true]);
  });

  it('tell their age in a language that is chosen later', async () => {
    await signIn('guest');
    await keep('connecting');
    const { items, fixture } = await show({ isPageNotif: true });
    expect(wordsOf(items()[0]!)).toMatch(/ ago$/);
    // The language changes after the first rendering and no refresh follows, so the text has to
    // adapt by itself.
    TestBed.inject(I18nService).init('id-ID', ['id-ID']);
    await vi.waitFor(async () => {
      await fixture.whenStable();
      expect(wordsOf(items()[0]!)).toMatch(/ yang lalu$/);
    });
  });

  it('are ready also when there are none, or the airline is down', async () => {
    await signIn('guest');
    // With nothing stored, the chain completes at once with an empty list and still reports ready.
    // The refresh below adds the second call.
    const { list, ready, settled, items } = await show({ isPageNotif: true });
    await keep('held');
    airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', status: 500 });
    list.refresh();
    await settled();
    expect(ready).toHaveBeenCalledTimes(2);
    expect(wordsOf(items()[0]!)).toContain('Complete Your Payment');
  });
});
