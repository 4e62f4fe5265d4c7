import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../testing/airline';
import { memberWithTrips } from '../../../../testing/member-trips';
import { StorageKeys } from '../../../core/constants/storage-keys';
import { FlightHistoryStore } from './flight-history.store';

const airline = useAirline();

async function historyOf(...codes: string[]) {
  const list = JSON.stringify(codes.map((recordLocator) => ({ recordLocator })));
  localStorage.setItem(StorageKeys.recent_buy_data_member, list);
  const store = TestBed.runInInjectionContext(() => new FlightHistoryStore());
  store.getHistoriesFlight();
  await vi.waitUntil(() => !store.isLoading());
  expect(localStorage.getItem(StorageKeys.recent_buy_data_member)).toBe(list);
  return store;
}

it('shows each paid booking once, in the order of the answers', async () => {
  const { paid, held, flown } = await memberWithTrips();
  airline().faults.add({ path: 'GetBookingByRecordLocatorForB2c', delay: 300 });
  const codes = [paid, held, flown, flown].map(({ recordLocator }) => recordLocator);
  const store = await historyOf(...codes);

  expect(store.cards().map(({ trip }) => trip)).toMatchObject([
    {
      code: flown.recordLocator,
      isNew: true,
      isRoundTrip: true,
      awaitsPayment: false,
      departures: flown.journeyHistories.map(({ deptime }) => deptime.replace(' ', 'T')),
    },
    { code: paid.recordLocator, isNew: false },
  ]);
});

it.each([
  { path: 'GetBookingByRecordLocatorForB2c', status: 500, isIncomplete: true },
  { path: 'GetStationDetailsForB2C', status: 500, isIncomplete: true },
  { path: 'GetBookingByRecordLocatorForB2c', status: 429, isIncomplete: true },
  { path: 'GetBookingByRecordLocatorForB2c', status: 400, isIncomplete: false },
])('leaves out only the booking whose $path answers $status', async ({ isIncomplete, ...fault }) => {
  const { paid, flown } = await memberWithTrips();
  airline().faults.add(fault);
  const store = await historyOf(paid.recordLocator, flown.recordLocator);
  expect(store.cards().map(({ trip }) => trip.code)).toEqual([flown.recordLocator]);
  expect(store.isIncomplete()).toBe(isIncomplete);
});
