/*
 * Exercises the store of the upcoming flights against a simulated airline, for the most part
 * without rendering the page. `openPage` prepares a member with trips and a store, and its
 * `choose` answers the action sheet and waits until the store has stopped loading. The tests then
 * compare the router's address, the handovers in the page state, the toasts and the store's
 * signals. Faults and held answers have to be set up before the action that is to meet them. The
 * last test renders the component, to cover the taps themselves.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { holdAnswer, useAirline } from '../../../../testing/airline';
import { memberWithTrips } from '../../../../testing/member-trips';
import { moment } from '../../../../testing/moment';
import { show } from '../../../../testing/show';
import { watchToasts } from '../../../../testing/toasts';
import { wordsOf } from '../../../../testing/words';
import { somethingBad } from '../../../core/overlays/messages';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { MANAGE_HANDOVER } from '../../../travel/add-ons/manage-handover';
import { checkinOf } from '../../../travel/bookings/checkin-handover';
import { memberPurchases } from '../../../travel/bookings/recent-purchases';
import { TrackingLink } from '../../../travel/bookings/tracking-link';
import type { FlightAction } from './flight-actions';
import { FlightComponent } from './flight.component';
import { UpcomingFlightsStore } from './upcoming-flights.store';

const airline = useAirline();

/**
 * The store isn't provided in root, so it is constructed by hand in an injection context. It loads
 * nothing by itself: a test that needs the list calls `getUpcomingFlight` first.
 */
async function openPage() {
  const trips = await memberWithTrips();
  const overlays = TestBed.inject(Overlays);
  const said = watchToasts();
  const store = TestBed.runInInjectionContext(() => new UpcomingFlightsStore());
  // Usable for a load, for tracking and for the look-up of the extras, since all three raise the
  // same flag.
  const settled = () => vi.waitUntil(() => !store.isLoading());

  /** Taps a booking, by default the paid one, and then a button of the sheet. */
  async function choose(action: FlightAction, entry = trips.paid) {
    // The spy has to be in place before the tap, as the sheet is asked for at once.
    vi.spyOn(overlays, 'actionSheet').mockResolvedValue(action);
    // For "manage" this promise resolves while the look-up is still running, which is why
    // `settled` follows.
    await store.presentActionSheet(entry);
    await settled();
  }
  return {
    ...trips,
    store,
    settled,
    choose,
    said,
    router: TestBed.inject(Router),
    state: TestBed.inject(PageStateService),
  };
}

// `keys` names everything that the action may leave in the page state. An empty array therefore
// also checks that nothing is left there, as for "cancel", which stays on "/".
it.each<{ action: FlightAction; page: string; keys: string[] }>([
  { action: 'checkin', page: '/flight/check-in', keys: ['upcomingSchedule'] },
  { action: 'boardingPass', page: '/flight/boarding-pass?pnr=<code>', keys: [] },
  { action: 'itinerary', page: '/flight/itinerary', keys: ['recordLocator'] },
  { action: 'cancel', page: '/', keys: [] },
])('leads from "$action" to $page', async ({ action, page, keys }) => {
  const { paid, choose, router, state } = await openPage();
  // The values that a handover could contain, by key. Each row picks its own from these:
  // "itinerary" expects just `recordLocator`, and "boardingPass" an empty object, because its code
  // travels in the address.
  const values: Record<string, unknown> = {
    ...checkinOf(paid.recordLocator),
    recordLocator: paid.recordLocator,
  };
  await choose(action);
  await vi.waitFor(() => expect(router.url).toBe(page.replace('<code>', paid.recordLocator)));
  // The storage may still be undefined if nothing was handed over, so it counts as empty.
  expect(state.storage ?? {}).toEqual(Object.fromEntries(keys.map((key) => [key, values[key]])));
});

it('tracks a flight without a name in the link', async () => {
  const { paid, choose, router } = await openPage();
  await choose('tracking');
  const code = router.parseUrl(router.url).queryParamMap.get('code')!;
  // `toEqual` on the whole content makes the test fail as soon as the link carries anything more,
  // such as a name.
  expect(TestBed.inject(TrackingLink).read(code)).toEqual({ pnr: paid.recordLocator, isMember: true });
});

it('opens the extras with the booking in a session of its own: a trip may be booked in the running one', async () => {
  const { paid, signature, choose, router, state } = await openPage();
  // The member's own session may have ended.
  airline().faults.add({ path: 'GetBookingByRecordLocator', status: 401 });
  await choose('manage');
  await vi.waitFor(() => expect(router.url).toBe(`/members/book/mmb?pnr=${paid.recordLocator}`));
  // Read after the address has changed; the store writes the handover before it navigates.
  const { requestBooking, keySelected, allowSeePrice } = state.read(MANAGE_HANDOVER)!;
  expect(requestBooking).toMatchObject({ Class: '', Trip: 'RoundTrip' });
  expect(requestBooking).not.toHaveProperty('ProductClass');
  // Two selected keys for the two journeys of the return trip.
  expect([keySelected.length, allowSeePrice]).toEqual([2, true]);
  const { reservations } = airline().world;
  // Both sessions are checked: the booking is loaded in the one that is handed over, and not in
  // the member's own.
  expect(reservations.worksOn(requestBooking!.Signature, paid.recordLocator)).toBe(true);
  expect(reservations.worksOn(signature, paid.recordLocator)).toBe(false);
});

it('adds nothing to a journey that is checked in', async () => {
  const { upcoming, choose, said, router } = await openPage();
  const { code } = airline().demo.booking('checkedIn');
  // Passes the entry explicitly, because the default is the paid booking, which isn't the one
  // checked in.
  await choose(
    'manage',
    upcoming.find(({ recordLocator }) => recordLocator === code),
  );
  expect([said(), router.url]).toEqual([['itin.label.no.extras'], '/']);
});

it('leaves a traveller alone who has gone elsewhere during that look-up', async () => {
  const { store, choose, router, state } = await openPage();
  // Holds back one half of the look-up, so that the navigation below surely happens while it is
  // running.
  const answer = holdAnswer('IsCorporateTicket');
  const chosen = choose('manage');
  // Without this wait the traveller might leave before the look-up has started, and the test would
  // prove nothing.
  await vi.waitUntil(() => store.isLoading(), { interval: 5 });
  await router.navigateByUrl('/members/book');
  answer();
  await chosen;
  // Neither the address nor the page state may change once the late answer has arrived.
  expect([router.url, state.read(MANAGE_HANDOVER)]).toEqual(['/members/book', undefined]);
});

it.each([
  { status: 404, says: ['messages.error.code.404'] },
  { status: 400, says: [somethingBad] },
  { status: 500, says: [somethingBad] },
])('stays on the page when half of that look-up answers $status', async ({ status, says }) => {
  const { choose, said, router, state } = await openPage();
  // Just this request fails; the other half of the look-up still answers, and yet nothing may be
  // handed over.
  airline().faults.add({ path: 'IsCorporateTicket', status });
  await choose('manage');
  expect([said(), router.url, state.read(MANAGE_HANDOVER)]).toEqual([says, '/', undefined]);
});

it('leaves the flown trips on the device for the list below, and the flights without them', async () => {
  const { upcoming, flown, store, settled } = await openPage();
  // The fault is used up by one request, so the second load below gets its history.
  airline().faults.add({ path: 'GetHistoryFlight', status: 500 });
  store.getUpcomingFlight();
  await settled();
  // The failed history must neither empty the upcoming flights nor put anything on the device.
  expect([store.upcomingSchedules(), memberPurchases.all]).toEqual([upcoming, []]);

  store.getUpcomingFlight();
  await settled();
  expect(memberPurchases.all.map(({ recordLocator }) => recordLocator)).toContain(flown.recordLocator);
});

// Three loads in a row: one fails with an empty list, one succeeds, and one fails with a filled
// list. Only the first may count as failed, since afterwards there are still flights to show.
it('tells a failed load from having no flights, and keeps the list when a refresh fails', async () => {
  const { upcoming, store, settled } = await openPage();
  const fail = () => airline().faults.add({ path: 'GetUpcomingFlight', status: 500 });
  fail();
  store.getUpcomingFlight();
  await settled();
  expect(store.hasFailed()).toBe(true);

  store.getUpcomingFlight();
  await settled();
  fail();
  // `doRefresh` doesn't raise `isLoading`, so its callback is awaited instead of `settled`.
  await new Promise<void>((ended) => store.doRefresh(ended));
  expect([store.hasFailed(), store.noSchedule(), store.upcomingSchedules()]).toEqual([
    false,
    false,
    upcoming,
  ]);
});

it('asks what to do with a return trip on a tap on either flight', async () => {
  const { paid } = await openPage();
  // Answering "cancel" ends each question without leaving the page, so the second flight can be
  // tapped too.
  const asks = vi.spyOn(TestBed.inject(Overlays), 'actionSheet').mockResolvedValue('cancel');
  const { element } = await show(FlightComponent);
  const card = await vi.waitUntil(() =>
    [...element.querySelectorAll('app-trip-card')].find((one) => wordsOf(one).includes(paid.recordLocator)),
  );
  const flights = [...card.querySelectorAll('button')];
  expect(flights).toHaveLength(2);
  for (const [index, flight] of flights.entries()) {
    expect(wordsOf(flight)).toContain(paid.journeyHistories[index]!.flightNo);
    flight.click();
    // Lets the first question end before the next tap, as the store asks one at a time.
    await moment();
    expect(asks).toHaveBeenCalledTimes(index + 1);
  }
});
