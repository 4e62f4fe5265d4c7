/*
 * Checks how miles are written and how the history store walks through its pages. The expected
 * list comes from the simulated airline itself, so the test doesn't depend on a fixed number of
 * transactions, only on there being more than one page.
 */
import { TestBed } from '@angular/core/testing';
import type { LoyaltyApiRequest } from 'contract/loyalty';
import { useAirline, watchRequests } from '../../../testing/airline';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { provideCore } from '../../core/provide-core';
import { TransactionHistoryStore } from './transaction-history.store';
import { numbering } from './transactions';

// Only the plus is added by numbering. The minus comes with the figure, and zero has no sign.
it.each([
  [1500, 'en-US', '+1,500 Mileages'],
  [1500, 'id-ID', '+1.500 Mileages'],
  [-20_000, 'id-ID', '-20.000 Mileages'],
  [0, 'en-US', '0 Mileages'],
])('writes %d miles in %s as "%s"', (miles, language, text) => {
  expect(numbering(miles, language)).toBe(text);
});

describe('The history', () => {
  const airline = useAirline();

  it('leaves out no page that failed, and asks for none after the last', async () => {
    TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), TransactionHistoryStore] });
    await startSession('member');
    const { identity, miles } = airline().world;
    const whole = miles.statement(identity.accounts.find('sari@skyvale.test')!, 'trailMiles');
    const pages = Math.ceil(whole.length / 10);
    const sent = watchRequests();
    const store = TestBed.inject(TransactionHistoryStore);
    const ask = async () => {
      // The end of the list may come into sight twice.
      store.requestTrailMilesTransHistory();
      // The first call has set isLoading before it returns, so this one must send nothing.
      store.requestTrailMilesTransHistory();
      await vi.waitFor(() => expect(store.isLoading()).toBe(false));
    };

    await ask();
    airline().faults.add({ path: 'TransactionHistory', status: 500, times: 1 });
    await ask();
    expect(store.hasFailed()).toBe(true);
    // The first round repeats the failed page 2, and the last one comes after the final page and
    // must send nothing.
    for (let page = 2; page <= pages + 1; page++) await ask();

    const asked = sent(/TransactionHistory/).map(({ body }) => (body as LoyaltyApiRequest).paging!.page);
    // With 3 pages this is 1, 2, 2, 3: the second page appears twice because its first request
    // failed.
    expect(asked).toEqual([1, 2, ...Array.from({ length: pages - 1 }, (_, index) => index + 2)]);
    expect(store.transactionHistoryData().map(({ comment }) => comment)).toEqual(
      whole.map(({ comment }) => comment),
    );
  });
});
