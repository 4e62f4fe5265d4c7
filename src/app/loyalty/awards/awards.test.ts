/*
 * Checks redeeming awards through the store, with a simulated airline that can be told to fail.
 * The helper starts a session, answers the overlays with a confirmation and runs the membership
 * check, so a test begins with its list and balance loaded. The tests then compare the message
 * shown, the miles left and the loading and failure flags. Faults are added after that first
 * check, so they hit the redemption or what follows it.
 */
import { TestBed } from '@angular/core/testing';
import type { Fault } from '../../../../backend/frame/faults';
import { useAirline, watchRequests } from '../../../testing/airline';
import { provideAnyPage, startSession } from '../../../testing/visitor';
import { Overlays } from '../../core/overlays/overlays.service';
import { provideCore } from '../../core/provide-core';
import { activationRequest } from '../../travel/miles-card';
import { AwardsStore } from './awards.store';

const airline = useAirline();

async function open(who: Parameters<typeof startSession>[0] = 'member') {
  TestBed.configureTestingModule({ providers: [provideCore(), provideAnyPage(), AwardsStore] });
  await startSession(who);
  const overlays = TestBed.inject(Overlays);
  // Both overlays answer at once with a confirmation, so a redemption runs through without a tap.
  // The action sheet's spy also records the messages, which are compared by subHeader.
  vi.spyOn(overlays, 'sheet').mockResolvedValue({ role: 'confirm' });
  const message = vi.spyOn(overlays, 'actionSheet').mockResolvedValue('confirm');
  const store = TestBed.inject(AwardsStore);
  await store.checkMembership();
  return {
    store,
    messages: () => message.mock.calls.map(([{ subHeader }]) => subHeader),
    // The code must be in the loaded list: the assertion hides a missing award from the compiler
    // only.
    redeem: (code: string) => store.viewTnC(store.redeemList().find(({ awardcode }) => awardcode === code)!),
    miles: () => store.loyaltyTrailMiles()!.awardMiles,
  };
}

it.each<{ code: string; fault?: Fault; message: string; left: number }>([
  { code: 'KUTA1N', message: 'redeem_miles.success', left: 6_150 },
  { code: 'UPCREST', message: 'redeem_miles.insufficient_point', left: 24_650 },
  { code: 'PARKDAY', message: 'This award is no longer given out.', left: 24_650 },
  {
    code: 'KUTA1N',
    fault: { path: 'BuyRedeem', status: 500 },
    message: 'Something bad happened, please try again later',
    left: 24_650,
  },
  // The message must not suggest another try: that would pay twice.
  {
    code: 'KUTA1N',
    fault: { path: 'BuyRedeem', losesAnswer: true },
    message: 'redeem_miles.perhaps_redeemed',
    left: 6_150,
  },
])('redeems $code once after a double tap: $message', async ({ code, fault, message, left }) => {
  const { store, redeem, messages, miles } = await open();
  if (fault) airline().faults.add(fault);
  const sent = watchRequests();
  // The second call starts before the first has finished, as in a double tap. One request may go
  // out: KUTA1N leaves 6,150 of 24,650 miles, so it costs 18,500, and a second payment would show
  // in the balance or the message.
  await Promise.all([redeem(code), redeem(code)]);
  expect(sent(/BuyRedeem/)).toHaveLength(1);
  expect(messages()).toEqual([message]);
  expect(miles()).toBe(left);
  expect([store.isLoading(), store.hasFailed()]).toEqual([false, false]);
});

it('offers another try when the list or the new balance does not arrive', async () => {
  const { store, redeem, messages, miles } = await open();
  // The fault strikes once, after the redemption itself has succeeded. So the success message
  // still appears while hasFailed turns true, and reload then fetches the balance: 24,650 less
  // 1,500 is 23,150.
  airline().faults.add({ path: 'profileorvane', status: 500, times: 1 });
  await redeem('COFFEE50');
  expect(messages()).toEqual(['redeem_miles.success']);
  expect([store.isLoading(), store.hasFailed()]).toEqual([false, true]);
  await store.reload();
  expect(store.hasFailed()).toBe(false);
  expect(miles()).toBe(23_150);
});

it.each([
  ['budi@skyvale.test', []],
  ['ratna@skyvale.test', [activationRequest]],
] as const)('lets %s, who has no active card, wait for nothing', async (who, told) => {
  const { store, messages } = await open(who);
  expect([store.isLoading(), messages()]).toEqual([false, told]);
});
