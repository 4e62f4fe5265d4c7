/*
 * Follows the two miles programmes from the search flag to the sale, on a page opened against a
 * simulated airline. A member's choice is held against the balance last loaded into
 * `MilesBalances`, while a search by budget or by a guest has to drop the flag and sell for
 * rupiah. The last test separates the balance that is loaded at each entry from the one that is
 * loaded with the flights.
 */
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { byBudget, choose, firstFree, handedOver, openSchedule } from '../../../testing/schedule-page';
import { AccountService } from '../../api/account.service';
import { FLIGHT_SELECTION } from '../../travel/flights/flight-selection';
import { guestRoad, memberRoad } from '../road';
import { BudgetFinder } from './find/budget-finder.service';
import { MilesBalances, milesUnknown } from './find/miles-balances.service';
import { canPay } from './rules/miles';

const airline = useAirline();
const forMoney = { IsMiles: false, UseTrailMiles: false };

/**
 * Each row ties a search flag to the call that fetches its balance, the journey's price field and
 * the summary field in the selection.
 */
const programmes = [
  { flag: 'UseMileage', ask: 'getInfoMiles', price: 'totalMileageAmount', summary: 'mileageSummary' },
  {
    flag: 'UseTrailMiles',
    ask: 'getTrailInfoMiles',
    price: 'totalTrailMilesAmount',
    summary: 'trailMilesSummary',
  },
] as const;

it.each(programmes)(
  'sells with $flag only what the member can pay',
  async ({ flag, ask, price, summary }) => {
    const { store, search, pageState, toast } = await openSchedule(memberRoad, {
      [flag]: true,
      Adult: 2,
      Infant: 1,
    });
    // Fetched before the method is mocked, so that the mocked answers differ from a real one in
    // their balance alone.
    const answer = await firstValueFrom(TestBed.inject(AccountService)[ask]());
    const have = (awardmiles: number) => {
      vi.spyOn(TestBed.inject(AccountService), ask).mockReturnValue(
        of({ ...answer, result: [{ awardmiles }] }),
      );
      // Loads at once, because a choice is checked against the stored balance and doesn't ask for
      // a new one.
      TestBed.inject(MilesBalances).load(flag, search.requestBooking()!).subscribe();
    };
    // Read before choosing, as the list then moves on to the return flights.
    const there = firstFree(store).journey[price];
    await choose(store);
    // Two adults and an infant make three shares. `peek` already finds this summary, though `read`
    // still gives no selection until the return is chosen too.
    expect(pageState.peek(FLIGHT_SELECTION)[summary]).toEqual({
      redeemMiles: there,
      redeemMilesTotal: 3 * there,
    });

    const back = firstFree(store).journey[price];
    const redeemMilesTotal = 3 * (there + back);
    // One mile short for both directions together. With prices of 1000 and 1200 the total is 3 *
    // 2200 = 6600, so 6599 must be refused.
    have(redeemMilesTotal - 1);
    await choose(store);
    expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
    expect(toast).toHaveBeenCalledExactlyOnceWith('redeem.message.pointExceed', { duration: 2000 });

    have(redeemMilesTotal);
    store.chooseJourney(firstFree(store));
    // `redeemMiles` is now the return's price for one person, while the total covers both
    // directions.
    expect((await handedOver())[summary]).toEqual({ redeemMiles: back, redeemMilesTotal });
  },
);

it('pays nothing from a balance that is not known', () => {
  const trailMilesSummary = { redeemMiles: 0, redeemMilesTotal: 0 };
  // Even a price of 0 is refused, since the balances hold no entry for the programme that the
  // summary belongs to.
  expect(canPay({ trailMilesSummary }, { UseMileage: 100 })).toBe(false);
});

it.each(programmes)(
  'sells a flight within a budget for rupiah, though $flag was left on',
  async ({ flag }) => {
    const { store } = await openSchedule(memberRoad, { ...byBudget, [flag]: true });
    const sent = watchRequests();
    const { flightDUOs } = TestBed.inject(BudgetFinder);
    // Candidates get their prices one by one after the list arrives, so this waits for the first
    // that has a flight with free seats.
    store.chooseJourneyDUO(
      await vi.waitUntil(() => flightDUOs().find(({ item }) => item && !item.isFullyBooked)),
    );
    expect((await handedOver()).requestBooking[flag]).toBe(false);
    expect(sent(/SellFlights/)[0]!.body).toMatchObject(forMoney);
  },
);

it.each(programmes)('ignores $flag on the public page', async ({ flag, summary }) => {
  const sent = watchRequests();
  const { store, search } = await openSchedule(guestRoad, { Trip: 'OneWay', [flag]: true });
  // The cards take from here whether they show miles.
  expect(search.requestBooking()![flag]).toBe(false);
  store.chooseJourney(firstFree(store));
  expect((await handedOver())[summary]).toBeUndefined();
  expect(sent(/milesinfo/)).toEqual([]);
  expect(sent(/SellFlights/)[0]!.body).toMatchObject(forMoney);
});

// `UseMileage` is loaded by each visit, `UseTrailMiles` only behind the flights of a started
// search, which a return doesn't repeat.
it.each([
  { flag: 'UseMileage', failure: milesUnknown },
  { flag: 'UseTrailMiles', failure: undefined },
])('asks for the balance of $flag again on a return only for the parent group', async ({ flag, failure }) => {
  const { store, search } = await openSchedule(memberRoad, { [flag]: true });
  store.leave();
  // Added after the first load has succeeded, so that only a request made by the second entry can
  // fail.
  airline().faults.add({ path: 'milesinfo', status: 500 });
  store.enter();
  await vi.waitFor(() => expect(search.isLoading()).toBe(false));
  expect(search.failure()?.reason).toBe(failure);
});
