/*
 * Checks when the list offers seats of its own accord on entry. `open` sets up the guests' hub
 * over a made booking, adjusts what is handed over and adds faults if asked; `show` then renders a
 * page and waits for the given content. They are separate so that one test can show two pages over
 * the same state.
 */
import { TestBed } from '@angular/core/testing';
import { useAirline } from '../../../../../testing/airline';
import { now, prepareHub } from '../../../../../testing/hub';
import type { RequestType } from '../../../../travel/search/flight-search-request';
import { HUB_HANDOVER } from '../../engine/hub-handover';
import { guestHub } from '../../hubs';
import { OPENERS } from '../../openers/opener';
import { guestOpeners } from '../../openers/openers';
import { MmbComponent } from './mmb.component';

const airline = useAirline({ now });

async function open({ allowSeePrice = true, fails = 0, RequestType = 'Swivo' as RequestType } = {}) {
  TestBed.configureTestingModule({ providers: [{ provide: OPENERS, useValue: guestOpeners }] });
  const { pageState, sheet, handover } = await prepareHub(guestHub, { isMade: true });
  pageState.merge(HUB_HANDOVER, {
    allowSeePrice,
    requestBooking: { ...handover.requestBooking, RequestType },
  });
  if (fails) airline().faults.add({ path: 'GetBookingFromStateAll', status: 500, times: fails });
  const show = async (content: string) => {
    const page = TestBed.createComponent(MmbComponent);
    // Called by hand, since Ionic calls it only for pages in its router outlet.
    page.componentInstance.ionViewWillEnter();
    await vi.waitUntil(() => (page.nativeElement as HTMLElement).querySelector(content));
    return page;
  };
  return { sheet, show };
}

it('offers seats each time that it opens', async () => {
  const { sheet, show } = await open();
  for (const times of [1, 2]) {
    const page = await show('.tiles');
    await vi.waitFor(() => expect(sheet).toHaveBeenCalledTimes(times));
    // Gone before the next round, so that the second call can come only from the second page.
    page.destroy();
  }
});

it.each([
  ['while it has failed to load', { fails: 9 }, 'app-load-failed'],
  ['where they come with the fare', { RequestType: 'Hjn' as const }, '.tiles'],
  ['where a guest can buy nothing for an agency’s booking', { allowSeePrice: false }, '.tiles'],
])('offers no seats %s', async (_, setting, content) => {
  const { sheet, show } = await open(setting);
  await show(content);
  // That nothing happens can't be awaited. The sheet's module is loaded first, so that loading it
  // takes up none of the 100 ms in which a wrong offer would show.
  await import('../../../flows/seats/mmb-info-modal.component');
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(sheet).not.toHaveBeenCalled();
});
