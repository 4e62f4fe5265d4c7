import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../testing/airline';
import { memberWithTrips } from '../../../../testing/member-trips';
import { FlightHistoryStore } from './flight-history.store';

const airline = useAirline();

async function historyOf(...stored: { recordLocator: string }[]) {
  const list = stored.map(({ recordLocator }) => ({ recordLocator }));
  localStorage.setItem('recent_buy_data_member', JSON.stringify(list));
  const store = TestBed.runInInjectionContext(() => new FlightHistoryStore());
  store.getHistoriesFlight();
  await vi.waitUntil(() => !store.isLoading());
  return store;
}

const codesOf = (store: FlightHistoryStore) => store.cards().map(({ trip }) => trip.code);

it('asks for the newest first, and shows each paid booking once, in the order of the answers', async () => {
  const { paid, held, flown, history } = await memberWithTrips();
  const others = history.filter((entry) => entry !== flown);
  airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', delay: 300 });
  const store = await historyOf(paid, held, ...others, flown, flown);

  expect(codesOf(store)).toHaveLength(history.length + 1);
  expect(store.cards().at(-1)!.trip).toMatchObject({
    code: flown.recordLocator,
    isNew: true,
    isRoundTrip: true,
    awaitsPayment: false,
    departures: flown.journeyHistories.map(({ deptime }) => deptime.replace(' ', 'T')),
  });
  expect(store.cards().filter(({ trip }) => trip.isNew)).toHaveLength(1);
});

it('finds the trips of a member who has only just signed in, or says that it could not ask', async () => {
  const { history } = await memberWithTrips();
  airline().faults.add({ path: 'GetHistoryFlight', status: 500 });
  const offline = await historyOf();
  expect([codesOf(offline), offline.isIncomplete()]).toEqual([[], true]);

  const store = await historyOf();
  const flown = history.map(({ recordLocator }) => recordLocator).toSorted();
  expect([codesOf(store).toSorted(), store.isIncomplete()]).toEqual([flown, false]);

  // On the way back from one of them, all cards are still there.
  store.getHistoriesFlight();
  expect([codesOf(store).toSorted(), store.isLoading()]).toEqual([flown, true]);
});

it.each([
  { path: 'GetBookingByRecordLocatorForB2c', status: 500, isIncomplete: true },
  { path: 'GetStationDetailsForB2C', status: 500, isIncomplete: true },
  { path: 'GetBookingByRecordLocatorForB2c', status: 429, isIncomplete: true },
  { path: 'GetBookingByRecordLocatorForB2c', status: 400, isIncomplete: false },
])('leaves out only the booking whose $path answers $status', async ({ isIncomplete, ...fault }) => {
  const { paid, history } = await memberWithTrips();
  airline().faults.add(fault);
  const store = await historyOf(...history, paid);
  expect(codesOf(store)).toHaveLength(history.length);
  expect(codesOf(store)).not.toContain(paid.recordLocator);
  expect(store.isIncomplete()).toBe(isIncomplete);
});
