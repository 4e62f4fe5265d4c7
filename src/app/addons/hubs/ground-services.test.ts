/*
 * Checks the lounges and the wrapping of hubs that have been opened on a booking. The lounge cases
 * read the keys that a flow gets from the store's trip. The wrapping case taps through the real
 * screen, sells through the store and then enters the hub again, so that each round starts from
 * the booking that the last one left.
 */
import { TestBed } from '@angular/core/testing';
import { showScreen } from '../../../testing/add-on-flow';
import { useAirline } from '../../../testing/airline';
import { now, openHub, servicesOf } from '../../../testing/hub';
import { OpenSheet } from '../../core/overlays/open-sheet';
import { loungeFlow } from '../flows/lounge/lounge-flow';
import { MmbWrappingComponent } from '../flows/wrapping/mmb-wrapping.component';
import { wrappingFlow } from '../flows/wrapping/wrapping-flow';
import { embeddedHub, guestHub, retailHub } from './hubs';

useAirline({ now });

it.each([
  [guestHub, ['LHX', 'APHL']],
  [embeddedHub, ['LHX', 'APHL']],
  [retailHub, ['LHX']],
])('A hub offers those of Jakarta’s lounges that it sells (case %#)', async (hub, codes) => {
  const { store } = await openHub(hub);
  expect(Object.keys(loungeFlow.keys(store.trip()!).ssrLounge[0]!)).toEqual(codes);
});

it('Every visit to the wrapping sells its new pieces alone, also as many as are bought', async () => {
  TestBed.configureTestingModule({ providers: [{ provide: OpenSheet, useValue: { close: vi.fn() } }] });
  const { store, pageState, booking, enter } = await openHub(guestHub, {
    route: { flights: ['Direct'] },
    held: ['WRPZ', 'WRPZ'],
    isMade: true,
  });
  const { totalCost } = (await booking()).bookingSum;

  // Pieces added in the visit, then pieces held after it. The first visit adds exactly as many as
  // the booking holds, the second none at all.
  for (const [more, inAll] of [
    [2, 4],
    [0, 4],
    [1, 5],
  ] as const) {
    pageState.merge(wrappingFlow.handover, wrappingFlow.keys(store.trip()!));
    const screen = showScreen(MmbWrappingComponent);
    for (let piece = 0; piece < more; piece++) await screen.tap('', 'input + button');
    await screen.tap('Done');
    screen.destroy();
    const shown = store.total();
    await store.goToPayment();

    const sold = await booking();
    expect(servicesOf(sold)).toEqual(Array(inAll).fill('0 0 WRPZ'));
    // `totalCost` already includes the two pieces held at first, so five in all cost 3 × 65,000 =
    // 195,000 more.
    expect([shown, sold.bookingSum.totalCost]).toEqual(Array(2).fill(totalCost + (inAll - 2) * 65_000));
    await enter();
  }
});
