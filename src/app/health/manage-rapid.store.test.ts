/*
 * Runs the store that sells rapid tests for a made booking against a simulated airline, from
 * loading the offers to the handover to payment. `open` puts a demo booking into the page state,
 * stubs the sheet and the alert, loads the store, and returns readers for what was requested,
 * sold, shown and handed over. The tests untick passengers by writing into the section in the page
 * state, whose records the store reads when it saves. They also inject faults at the airline, to
 * see which requests are repeated and which are not.
 */
import { TestBed } from '@angular/core/testing';
import type { DemoName } from '../../../backend/demo/trips';
import { watchRequests } from '../../testing/airline';
import { lookAtBooking, useMorning } from '../../testing/booking-change';
import { goTo } from '../../testing/itinerary-page';
import { arrivesAt } from '../../testing/visitor';
import { Overlays } from '../core/overlays/overlays.service';
import { buildKey } from '../travel/bookings/booked-search';
import { PAYMENT_HANDOVER } from '../travel/payment/payment-handover';
import { RAPID_TEST_HANDOVER } from '../addons/flows/rapid/rapid-tests';
import { ManageRapidStore } from './manage-rapid.store';
import { RAPID_TEST_LOOKUP } from './rapid-lookup';

const airline = useMorning();
const email = 'new@example.test';

/**
 * Reads the address from the airline's own reservation, so that a test can type exactly what the
 * booking holds.
 */
const contactOf = (name: DemoName) =>
  airline().world.reservations.find(airline().demo.booking(name).code).contact!.email;

/** Opens the page for a demo booking. Its sheet returns the `typed` address, and its alert the `role`. */
async function open(name: DemoName, { typed = email, role = 'confirm' } = {}) {
  const { found, requestBooking, toast, pageState } = await lookAtBooking(airline().demo.booking(name).code, [
    ManageRapidStore,
  ]);
  const { booking } = found;
  // This has to come before the store is injected: a field initializer of the store reads the
  // lookup once, and without it `load` returns at once. The store also finds an earlier purchase
  // by the identity of `keySelected`.
  pageState.replace(RAPID_TEST_LOOKUP, {
    getBooking: booking,
    requestBooking,
    keySelected: buildKey(booking),
  });
  const overlays = TestBed.inject(Overlays);
  vi.spyOn(overlays, 'sheet').mockResolvedValue({ role: 'confirm', data: { emailRapid: typed } });
  const store = TestBed.inject(ManageRapidStore);
  await store.load();
  // Watching starts after `load`, so the requests for the offers and stations don't show up in
  // `calls`.
  const sent = watchRequests();
  return {
    booking,
    requestBooking,
    store,
    pageState,
    alert: vi.spyOn(overlays, 'alert').mockResolvedValue(role),
    // These are the live records: setting `rapidTestSsr` to null here is what unticking a
    // passenger does.
    section: () => pageState.read(RAPID_TEST_HANDOVER)!,
    toasts: () => toast.mock.calls.map(([message]) => message),
    calls: () => sent().map(({ call }) => call),
    sold: () => sent(/SellByOtherSsr/).map(({ body }) => body as { ssrSegments: object[] }),
    paid: () => pageState.read(PAYMENT_HANDOVER)!.dataBooking!.bookingInfo.booking,
  };
}

/**
 * The contact goes first and the sale second. The booking is read last, because the record for the
 * payment has to include the tests just sold.
 */
const firstPurchase = ['AddPassengerInfo', 'SellByOtherSsr', 'GetBookingFromStateAll'];

it('sells a test to everybody in the family, and loses neither the infant nor a digit of the phone', async () => {
  const { store, booking, paid, calls, pageState } = await open('family');
  // Two taps at once must lead to one purchase, so the requests below appear once, not twice.
  await Promise.all([store.saveRapid(), store.saveRapid()]);

  expect(calls()).toEqual(firstPurchase);
  // Comparing the whole contact shows that only the address changed. The update sends the complete
  // contact again, so a field that it garbled would differ here.
  const [before, after] = [booking.bookingContacts[0]!, paid().bookingContacts[0]!];
  expect(after).toEqual({ ...before, emailAddress: email });
  expect(paid().passengers.map(({ infant }) => infant)).toEqual(
    booking.passengers.map(({ infant }) => infant),
  );
  const tests = paid().journeys[0]!.segments[0]!.paxSSRs.filter(({ ssrCode }) => ssrCode === 'RPD');
  expect(tests.map(({ passengerNumber }) => passengerNumber)).toEqual([0, 1, 2]);
  expect(paid().bookingSum.balanceDue).toBeGreaterThan(0);
  // The tests are in the booking by now, so the payment gets no services that are still to be
  // sold.
  expect(pageState.read(PAYMENT_HANDOVER)).toMatchObject({
    recordLocator: null,
    dataSsr: { ssrSegments: [] },
  });
});

// The last two columns tell whether the contact is updated and whether the test is sold. "cancel"
// keeps the old address and still sells, while "backdrop" counts as undecided and stops before the
// sale.
it.each([
  ['the address is the same', {}, false, true],
  ['the traveller updates it', { role: 'confirm' }, true, true],
  ['the traveller keeps the old one', { role: 'cancel' }, false, true],
  ['the question stays without an answer', { role: 'backdrop' }, false, false],
])('asks who has bought before about another address: %s', async (situation, answer, updates, sells) => {
  const isSame = situation.endsWith('same');
  const typed = isSame ? contactOf('healthTests') : email;
  const { store, alert, calls, sold } = await open('healthTests', { typed, ...answer });
  await store.saveRapid();
  // With the same address, the store returns before it would ask.
  expect(alert).toHaveBeenCalledTimes(isSame ? 0 : 1);
  expect(calls().includes('AddPassengerInfo')).toBe(updates);
  expect(sold().map(({ ssrSegments }) => ssrSegments)).toMatchObject(
    // The first passenger holds the test already.
    sells ? [[{ sellByOtherSsrs: [{ PassengerNumber: 1, SsrCode: 'RPD' }] }]] : [],
  );
});

// After a lost answer the sale may have gone through, and after a failed read it has. The second
// try therefore has to find out what the booking holds before it sells.
it.each([
  ['SellByOtherSsr', { losesAnswer: true }],
  ['SellByOtherSsr', { status: 503 }],
  ['GetBookingFromStateAll', { status: 503, times: 3 }],
] as const)('sells each test once when %s fails at first: %o', async (path, fault) => {
  const { store, toasts, paid, section } = await open('connecting');
  airline().faults.add({ path, ...fault });
  await store.saveRapid();
  // The state returns to "offered" instead of staying at "loading", so the traveller can try again
  // with the same choices.
  expect([toasts(), store.state()]).toEqual([['Something went wrong.'], 'offered']);
  expect(section().segmentDepart).toHaveLength(2);

  await store.saveRapid();
  const held = paid().journeys[0]!.segments.map(
    ({ paxSSRs }) => paxSSRs.filter(({ ssrCode }) => ssrCode === 'RPD').length,
  );
  // One test on the first flight and none on the connection. A repeated sale would give 2 in the
  // first place.
  expect(held).toEqual([1, 0]);
});

it.each(['kept', 'built anew'])(
  'charges who comes back from the payment to a page %s for just what is ticked then',
  async (page) => {
    const { store, booking, section, sold, calls, paid } = await open('family');
    await store.saveRapid();
    // The balance consists of three equal tests, so a third of it is the price of one.
    const test = paid().bookingSum.balanceDue / 3;
    store.leave();
    // `TestBed.inject` would return the existing instance. The constructor needs an injection
    // context, since the fields call `inject`.
    const again = page === 'kept' ? store : TestBed.runInInjectionContext(() => new ManageRapidStore());
    await again.load();
    await again.saveRapid();
    // Nothing was unticked in between, so saving again must not sell again.
    expect(sold()).toHaveLength(1);
    // The address is the same.
    expect(calls().filter((call) => call === 'AddPassengerInfo')).toHaveLength(1);

    await goTo('/public/rapidtest/manage');
    await again.load();
    section().segmentDepart[0]!.passenggers[1]!.rapidTestSsr = null;
    await again.saveRapid();
    // One of three tests was unticked, so two are left on top of the original cost.
    expect(paid().bookingSum.totalCost).toBe(booking.bookingSum.totalCost + 2 * test);
  },
);

// The number is how many `CancelSsr` requests are expected: one that the airline refuses, or none
// if the reservation is already held and the store learns this beforehand.
it.each([
  ['is refused', 1],
  ['is held by now', 0],
])('says so of a test that is not taken back, since it %s', async (_reason, cancellations) => {
  const { store, section, toasts, sold, calls, requestBooking } = await open('family');
  await store.saveRapid();
  const { reservations } = airline().world;
  if (!cancellations) reservations.hold(reservations.current(requestBooking.Signature));
  await goTo('/public/rapidtest/manage');
  await store.load();
  const [, second] = section().segmentDepart[0]!.passenggers;
  second!.rapidTestSsr = null;
  airline().faults.add({ path: 'CancelSsr', status: 400 });
  await store.saveRapid();
  // The unticked passenger is marked as having bought the test, because it stays in the booking.
  // The next save then doesn't offer it for sale.
  expect([toasts(), second!.rapidBought]).toEqual([['page.manage.label.stays'], true]);
  expect(calls().filter((call) => call === 'CancelSsr')).toHaveLength(cancellations);
  await store.saveRapid();
  expect(sold()).toHaveLength(1);
});

it('remembers the address that was given on an earlier visit', async () => {
  const { store, alert, calls } = await open('healthTests');
  // The purchase outlives `leave`, so the second round continues it. By then the typed address
  // equals the one in the booking, and the store neither asks nor updates.
  for (const fault of [{ status: 400 }, {}]) {
    store.leave();
    await store.load();
    airline().faults.add({ path: 'SellByOtherSsr', ...fault });
    await store.saveRapid();
  }
  expect(alert).toHaveBeenCalledOnce();
  expect(calls().filter((call) => call === 'AddPassengerInfo')).toHaveLength(1);
});

it('leads who has left it open for a day back to find the booking anew', async () => {
  const { store, toasts, pageState } = await open('family');
  // 25 hours, one more than a day.
  airline().world.clock.advance(25 * 3_600_000);
  await store.saveRapid();
  await arrivesAt('/public/rapidtest');
  // The reason given in the refusal is shown in place of the general message. The lookup is
  // cleared as well, so the page can't continue with the ended session.
  expect(toasts()).toEqual(['The booking session has ended. Please search again.']);
  expect(pageState.read(RAPID_TEST_LOOKUP)).toBeUndefined();
});

// A closed journey gets null as its offer without a request, and with no offer at all the state is
// "unavailable".
it('offers nobody a test before a flight that has left', async () => {
  const { store } = await open('flown');
  expect(store.state()).toBe('unavailable');
});

it('sells tests only for what is still to be flown', async () => {
  const { store, booking, sold } = await open('lastOfThree');
  await store.saveRapid();
  // The section shows two journeys at most, but the segments are built by the index in the whole
  // booking. A mix-up of the two indexes would sell on an earlier flight.
  const { segmentSellKey } = booking.journeys[2]!.segments[0]!;
  expect(sold().map(({ ssrSegments }) => ssrSegments)).toMatchObject([[{ SegmentSellKey: segmentSellKey }]]);
});

it('sells nothing once everybody is unticked', async () => {
  const { store, section, toasts, sold } = await open('return');
  const { segmentDepart, segmentReturn } = section();
  // Both directions have to be cleared, as one ticked passenger is enough for a sale. With none
  // left, the store stops before it asks for the address.
  for (const { passenggers } of [...segmentDepart, ...segmentReturn])
    for (const passenger of passenggers) passenger.rapidTestSsr = null;
  await store.saveRapid();
  expect([toasts(), sold()]).toEqual([['page.rapid.label.manage.error.no.pick'], []]);
});
