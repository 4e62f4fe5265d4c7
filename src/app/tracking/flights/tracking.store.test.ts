/*
 * Follows tracking links through the store against a simulated airline. openPage prepares a
 * guest's session and returns the store with two helpers: follow makes a code as a link carries
 * it, loads it and waits for the end, and said lists the messages shown since. The tests compare
 * the booking that is left with those messages.
 */
import { TestBed } from '@angular/core/testing';
import type { DemoName } from '../../../../backend/demo/trips';
import { useAirline } from '../../../testing/airline';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { somethingBad } from '../../core/overlays/messages';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { CryptoService } from '../../core/session/crypto.service';
import { TrackingStore } from './tracking.store';

const airline = useAirline();
const notFound = 'Booking number or last name not found';

async function openPage() {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), TrackingStore] });
  await startSession('guest');
  // The spy keeps toasts from opening and records their texts for said.
  const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
  const store = TestBed.inject(TrackingStore);
  return {
    store,
    said: () => toast.mock.calls.map(([message]) => message),
    // The proof is what the code holds beside the locator, by default the right last name. The
    // code is returned so that a test can compare it with the one kept by the store.
    async follow(name: DemoName, proof: (lastName: string) => object = (lastname) => ({ lastname })) {
      const { code: pnr, lastName } = airline().demo.booking(name);
      const code = TestBed.inject(CryptoService).encryptAES(JSON.stringify({ pnr, ...proof(lastName) }));
      // load sets isLoading before it returns when the code is new, so the wait below can't end on
      // the state of an earlier code.
      store.load(code);
      await vi.waitFor(() => expect(store.isLoading()).toBe(false));
      return code;
    },
  };
}

// The columns after the booking are the proof, the number of flights shown and the messages. A
// mark other than true is turned down without a message. An unpaid booking with a wrong name says
// only that nothing was found, and not that a payment is due.
it.each<[string, DemoName, (lastName: string) => object, number | undefined, string[]]>([
  ['a name in other letters', 'connecting', (name) => ({ lastname: name.toLowerCase() }), 2, []],
  ['a member’s own booking', 'threeJourneys', () => ({ isMember: true }), 3, []],
  ['a name with a blank', 'connecting', (name) => ({ lastname: ` ${name}` }), 2, []],
  ['neither name nor mark', 'connecting', () => ({ isMember: 'yes' }), undefined, []],
  ['an unpaid booking', 'held', (lastname) => ({ lastname }), undefined, ['Please finish payment first']],
  ['a lapsed booking', 'lapsed', (lastname) => ({ lastname }), undefined, ['err.itinerary.expired']],
  ['an unpaid booking and a wrong name', 'held', () => ({ lastname: 'Nobody' }), undefined, [notFound]],
])('answers %s', async (_, name, proof, flights, messages) => {
  const { store, follow, said } = await openPage();
  await follow(name, proof);
  expect(store.tracked()?.schedule.journeyHistories.length).toBe(flights);
  expect(said()).toEqual(messages);
});

it.each([500, 504])('keeps the booking with its own link when a later one fails with %i', async (status) => {
  const { store, follow, said } = await openPage();
  const first = await follow('connecting');
  // Added between the two links, so the first one loads and only the second one fails.
  airline().faults.add({ path: 'GetStationDetails', status });
  await follow('direct');

  expect(store.tracked()).toMatchObject({
    paramCode: first,
    schedule: { recordLocator: airline().demo.booking('connecting').code },
  });
  expect(said()).toEqual([somethingBad]);
});

it('takes no booking for unknown while the device has no connection', async () => {
  const { store, follow, said } = await openPage();
  // Only the first question about the connection is answered with no; later ones get the real
  // value.
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValueOnce(false);
  await follow('direct');
  expect(said()).not.toContain(notFound);
  expect(store.hasFailed()).toBe(true);
});
