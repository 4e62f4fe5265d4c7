/*
 * Runs `ActivityStore` against a simulated airline, mostly without its page. `enter` loads a store
 * and waits for it, and `stored` reads the codes in `memberPurchases`, the device's list that the
 * store writes the history to. Several tests hold back an answer in order to act in the middle of
 * a load. The last two render the whole page, to see both lists together.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of } from 'rxjs';
import { holdAnswer, useAirline, watchRequests } from '../../../../testing/airline';
import { memberWithTrips } from '../../../../testing/member-trips';
import { signIn } from '../../../../testing/payment-step';
import { show } from '../../../../testing/show';
import { watchToasts } from '../../../../testing/toasts';
import { startSession } from '../../../../testing/visitor';
import { wordsOf } from '../../../../testing/words';
import { TripService } from '../../../api/trip.service';
import { somethingBad } from '../../../core/overlays/messages';
import { Overlays } from '../../../core/overlays/overlays.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { memberPurchases, type RecentPurchase } from '../../../travel/bookings/recent-purchases';
import { ActivityComponent } from './activity.component';
import { ActivityStore } from './activity.store';

const airline = useAirline();
/**
 * A function, since the list has to be read anew after each step.
 */
const stored = () => memberPurchases.all.map(({ recordLocator }) => recordLocator);
const newStore = () => TestBed.runInInjectionContext(() => new ActivityStore());

/**
 * Without an argument each call makes a new store. Passing one loads it again, which is how a
 * retry is tested.
 */
async function enter(store = newStore()) {
  store.load();
  // Relies on `isLoading` being true by the time `load` returns, or the wait would end before
  // anything was asked.
  await vi.waitUntil(() => !store.isLoading());
  return store;
}

it('asks on one new session, and makes room for the history in a full list', async () => {
  const { signature: before, upcoming, history } = await memberWithTrips();
  // Nine entries fill the list, so the history only fits if older ones give way.
  for (const recordLocator of '123456789') memberPurchases.keep({ recordLocator } as RecentPurchase);
  // Watched from here on, so the requests of the setup don't count.
  const requests = watchRequests();
  const store = await enter();
  // Waits for the callback given to `doRefresh`; if it were never called, the test would time out.
  await new Promise<void>((ended) => store.doRefresh(ended));

  const signature = TestBed.inject(CredentialsService).credentials!.navitaire_token;
  expect(signature).not.toBe(before);
  // The lengths must match too, so these four are all the requests. Loading opens one session and
  // uses it for both lists; refreshing asks for the upcoming flights again, on the same session
  // and without the history.
  expect(requests()).toMatchObject([
    { call: 'GetSessionId' },
    { call: 'GetActivityFlight', body: { signature } },
    { call: 'GetHistoryFlight', body: { signature } },
    { call: 'GetActivityFlight', body: { signature } },
  ]);
  expect(store.cards()).toHaveLength(upcoming.length);
  const flown = history.map(({ recordLocator }) => recordLocator).toReversed();
  // The airline's history is turned round so that its first trip is stored last. The nine at the
  // end remain: with two flown trips, for example, 1 and 2 would drop out.
  expect(stored()).toEqual([...'123456789', ...flown].slice(-9));
});

it('keeps the newest seven of a long history, and what the member has added', async () => {
  const { flown } = await memberWithTrips();
  // Nine trips, the newest first, from 9 January down to the 1st.
  const history = [...'987654321'].map((day) => ({
    ...flown,
    recordLocator: day,
    journeyHistories: [{ ...flown.journeyHistories[0]!, deptime: `2026-01-0${day} 10:00:00` }],
  }));
  vi.spyOn(TestBed.inject(TripService), 'getFlightHistories').mockReturnValue(of(history));
  memberPurchases.keep({ recordLocator: 'added', status: 'Confirm', isNew: true } as RecentPurchase);
  await enter();
  // Days 1 and 2 are cut, and the rest is stored with the oldest first. Together with the added
  // booking that makes eight, below the nine that the list can hold.
  expect(stored()).toEqual(['added', ...'3456789']);
});

// The upcoming flights need a session, so a failure of either leaves no cards. A failed history
// leaves the cards in place, but still counts as failed.
it.each([
  { path: 'GetSessionId', status: 500, hasCards: false },
  { path: 'GetActivityFlight', status: 400, hasCards: false },
  { path: 'GetHistoryFlight', status: 500, hasCards: true },
])('shows what it has when $path fails, and all after a retry', async ({ path, status, hasCards }) => {
  const { flown } = await memberWithTrips();
  const said = watchToasts();
  airline().faults.add({ path, status });
  const store = await enter();
  expect([store.cards().length > 0, store.hasFailed(), stored()]).toEqual([hasCards, true, []]);
  // A failed load is told through `hasFailed` alone, without a toast.
  expect(said()).toEqual([]);

  // The same store again. The fault was used up by the first attempt, so this one gets its
  // answers.
  await enter(store);
  expect(store.hasFailed()).toBe(false);
  expect(stored()).toContain(flown.recordLocator);
});

it('leaves no trips on a device whose member has signed out meanwhile', async () => {
  await memberWithTrips();
  const answer = holdAnswer('GetHistoryFlight');
  const store = newStore();
  store.load();
  // The cards are there before the history has been answered, which gives a moment to sign out in
  // between.
  await vi.waitUntil(() => store.cards().length, { interval: 5 });
  // Called without credentials, this signs the member out. It must come before the answer is let
  // go, or the history would be stored for a member who is still signed in.
  TestBed.inject(CredentialsService).setCredentials();
  answer();
  await vi.waitUntil(() => !store.isLoading());
  expect(stored()).toEqual([]);
});

it('keeps no booking that was still being added when the member signed out', async () => {
  const { paid } = await memberWithTrips();
  const { lastName: lastname } = paid.journeyHistories[0]!.segmentHistories[0]!.passenggers[0]!;
  const data = { pnr: paid.recordLocator, lastname };
  // Stands in for the traveller who fills in the sheet and confirms it.
  vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({ role: 'confirm', data });
  const answer = holdAnswer('GetBooking');
  const store = newStore();
  // Not awaited yet: the promise can't settle while the booking's answer is held back.
  const added = store.addBook();
  await vi.waitUntil(() => store.isLoading(), { interval: 5 });
  TestBed.inject(CredentialsService).setCredentials();
  answer();
  await added;
  expect(stored()).toEqual([]);
});

it.each([
  { name: 'known' },
  { name: 'stranger', says: 'err.itinerary.not_found' },
  { name: 'unknown code', says: 'Booking number or email not found' },
  { name: 'outage', fault: { path: 'GetBooking', status: 500 }, says: somethingBad },
  {
    name: 'no stations',
    fault: { path: 'GetStationDetails', status: 400 },
    says: 'Your booking code is not valid or has been expired.',
  },
])('adds a booking to the member’s list, or says why not: $name', async ({ name, fault, says }) => {
  const { paid } = await memberWithTrips();
  const { lastName } = paid.journeyHistories[0]!.segmentHistories[0]!.passenggers[0]!;
  const said = watchToasts();
  // The last name is sent in lower case, which must still match the booking's. "Nobody" is on no
  // booking, so that case finds the code but fails on the name.
  const data = {
    pnr: name === 'unknown code' ? 'ZZZZZZ' : paid.recordLocator,
    lastname: name === 'stranger' ? 'Nobody' : lastName.toLowerCase(),
  };
  vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue({ role: 'confirm', data });
  if (fault) airline().faults.add(fault);
  await newStore().addBook();

  expect(said()).toEqual(says ? [says] : []);
  expect(stored()).toEqual(name === 'known' ? [paid.recordLocator] : []);

  // On another page, the traveller is told only of a call that failed.
  vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValueOnce('/left');
  // Added again, since the first attempt used the fault up.
  if (fault) airline().faults.add(fault);
  await newStore().addBook();
  // Skips the toast of the first attempt, as the watcher goes on collecting. A wrong name or code
  // now stays silent, while the two cases with a fault are reported again.
  expect(said().slice(says ? 1 : 0)).toEqual(fault ? [says] : []);
});

it('shows a booking once that stands in the airline’s list and in the device’s', async () => {
  const { paid, held, flown, upcoming, history } = await memberWithTrips();
  // Puts two bookings of the airline's list into the device's as well, where they would make two
  // more cards if they weren't left out.
  for (const { recordLocator } of [paid, held])
    memberPurchases.keep({ recordLocator, status: 'Hold', title: '', schedule: '' } as RecentPurchase);
  const { element } = await show(ActivityComponent);
  // The flown trip comes with the history, the last answer of a load, so both lists are filled by
  // then.
  await vi.waitFor(() => expect(wordsOf(element)).toContain(flown.journeyHistories[0]!.depCity));
  expect(element.querySelectorAll('app-trip-card')).toHaveLength(upcoming.length + history.length);
});

it('says so when a member has no trips yet', async () => {
  await signIn('guest');
  await startSession('yusuf@skyvale.test');
  const { element } = await show(ActivityComponent);
  await vi.waitFor(() => expect(wordsOf(element)).toContain('No Trip Found'));
});
