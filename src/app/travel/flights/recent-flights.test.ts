/*
 * Tests the list of recent flights through what it leaves in `localStorage`. The tests share one
 * list and one storage key, so the storage is emptied before each.
 */
import { emptySearch } from '../search/flight-search-request';
import type { SelectedJourneyKey } from './flight-selection';
import { RecentFlightList } from './recent-flights';

const recent = new RecentFlightList('recent');

function sell(Arival: string): void {
  // Signature, referral code and miles session all contain "secret", so one search of the stored
  // text covers the three.
  recent.add({
    requestBooking: { ...emptySearch(), Arival, Signature: 'secret', ReferalCode: 'friend@secret.test' },
    keySelected: [{ farekey: 'W', milesSessionId: 'secret' } as SelectedJourneyKey],
    flightData: { originCity: '', destCity: '', flightType: '' },
  });
}

beforeEach(() => localStorage.clear());
afterEach(() => vi.restoreAllMocks());

it('remembers the last seven flights, newest first', () => {
  // Of nine sales, 1 and 2 are the oldest and drop out.
  for (let flight = 1; flight <= 9; flight++) sell(`${flight}`);
  expect(recent.all.map(({ requestBooking }) => requestBooking.Arival).join('')).toBe('9876543');
});

it('keeps no session and no e-mail address on the device', () => {
  sell('DPS');
  // Shows that something was stored; otherwise the next check would pass on an empty storage.
  expect(localStorage.getItem('recent')).toContain('DPS');
  expect(localStorage.getItem('recent')).not.toContain('secret');
});

it('gets over a list that it can neither read nor write', () => {
  localStorage.setItem('recent', '{"not":"a list"}');
  expect(recent.all).toEqual([]);
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  expect(() => sell('DPS')).not.toThrow();
});
