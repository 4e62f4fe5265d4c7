/*
 * Tests the grid in its embedded form against a simulated airline. `open` prepares a booking,
 * replaces the overlay sheet by a fixed answer and only then renders, because the grid makes its
 * offer as soon as it is entered. It returns the screen, the spy on the sheet and a reader of the
 * displayed total, by which the tests tell whether something was sold.
 */
import { TestBed } from '@angular/core/testing';
import { showScreen, standInHub } from '../../../../../testing/add-on-flow';
import { useAirline } from '../../../../../testing/airline';
import { Overlays } from '../../../../core/overlays/overlays.service';
import { InnerPages } from '../../../../core/routing/inner-pages';
import { HealthDocStore } from '../../../../core/storage/health-doc-store';
import type { SampleRoute } from '../../../../travel/sample-trip';
import type { HubHandover } from '../../engine/hub-handover';
import { prepareNewBooking } from '../sample-hub';
import { MmbMainComponent } from './mmb-main.component';

const airline = useAirline();
// The Covid flag belongs to a static store, which a new TestBed doesn't replace, so it would carry
// over into the next test.
afterEach(() => HealthDocStore.deleteIsCovid());

/** `answer` is the traveller's answer to the offer of a rapid test. */
async function open(
  handover: Partial<HubHandover> = {},
  answer = {},
  beforeEntry = () => {},
  route: SampleRoute = { flights: ['Direct'] },
) {
  await standInHub();
  await TestBed.runInInjectionContext(() => prepareNewBooking(route, handover));
  const sheet = vi.spyOn(TestBed.inject(Overlays), 'sheet').mockResolvedValue(answer);
  // Runs after the booking is prepared and before the grid exists, so faults added here hit the
  // requests of the grid and not those of the preparation.
  beforeEntry();
  const screen = showScreen(MmbMainComponent);
  // The grid has no tiles without a trip, so finding this one means that the booking has loaded.
  await screen.find('.square', 'Souvra');
  // The commas between thousands must go, or `Number` gives NaN. It also gives NaN while no total
  // is displayed.
  const total = () => Number(screen.texts('[slot=total] b')[0]?.replaceAll(',', ''));
  return { screen, sheet, total };
}

describe('The grid of extras', () => {
  it('leaves out what is paused, what failed to load, and what a made booking is not sold', async () => {
    HealthDocStore.setCovid(true);
    const { screen, sheet } = await open({ isFromMyBooking: true, allowSeePrice: false }, {}, () =>
      airline().faults.add({ path: 'GetInsuranceInfo', status: 500 }),
    );
    // Covid pauses lounge, baggage and meals, and the failed request leaves insurance without
    // products to offer.
    expect(screen.texts('.square')).toEqual(['page.manage.label.seat', 'Souvra']);
    expect(screen.texts('app-price')).toEqual([]);
    expect(sheet).not.toHaveBeenCalled();
  });

  it.each([
    { way: 'back', isSold: false },
    { way: 'close', isSold: false },
    { way: 'save', isSold: true },
  ])('proposes the rapid test to who wants to learn more of it; $way: sold $isSold', async (row) => {
    // Resolved by the test itself, which keeps the offer open long enough to look at the page
    // beneath it.
    let answer!: (answer: object) => void;
    const { screen, sheet, total } = await open({}, new Promise((resolve) => (answer = resolve)));
    const isPaymentOff = () => document.querySelector<HTMLButtonElement>('ion-footer ion-button')!.disabled;
    await vi.waitUntil(() => sheet.mock.calls.length);
    // A tap beside the offer, or before the next page opens, must not start the payment.
    await vi.waitFor(() => expect(isPaymentOff()).toBe(true));
    const before = total();
    answer({ role: 'learn' });
    await screen.find('.flow app-rapid-page');
    const boxes = document.querySelectorAll<HTMLIonCheckboxElement>('.flow ion-checkbox');
    // An empty set would fail, so this proves both that there are boxes and that each one is
    // ticked in advance.
    expect(new Set([...boxes].map(({ checked }) => checked))).toEqual(new Set([true]));

    vi.spyOn(TestBed.inject(Overlays), 'alert').mockResolvedValue('confirm');
    if (row.way === 'back') TestBed.inject(InnerPages).back();
    else await screen.tap(row.way, '.flow ion-button');
    // Leaving the flow has to give the payment button back, whichever way was taken.
    await vi.waitFor(() => expect([screen.texts('.flow'), isPaymentOff()]).toEqual([[], false]));
    expect(total() > before).toBe(row.isSold);
  });

  it('offers the rapid test on every entry, until the answer is yes', async () => {
    // A "no" arrives with the role `confirm` as well; only `isRapidAgree` tells it from a "yes".
    const no = { role: 'confirm', data: { isRapidAgree: false } };
    const { screen, sheet, total } = await open({}, no, undefined, { flights: ['Connecting', 'Direct'] });
    await vi.waitUntil(() => sheet.mock.calls.length);
    const before = total();
    const enter = () => screen.get(MmbMainComponent).ionViewWillEnter();

    sheet.mockResolvedValue({ role: 'confirm', data: { isRapidAgree: true } });
    airline().faults.add({ path: 'GetSsrAvailability', status: 500, times: 3 });
    await enter();
    // Still the one call from the first entry: an entry that fails to load makes no offer. The
    // retry then brings the second, which is answered with "yes".
    expect(sheet).toHaveBeenCalledTimes(1);
    await screen.tap('button.retry');
    const { price } = sheet.mock.calls[0]![2] as { price: number };
    await vi.waitFor(() => expect(total()).toBe(before + price));
    expect(price).toBeGreaterThan(0);
    await enter();
    // No third call, since `hasRapidTest` now finds the tests that were chosen.
    expect(sheet).toHaveBeenCalledTimes(2);
  });

  it('has its page back when the phone’s button has led out of a flow, and then lets the button through', async () => {
    const { screen } = await open({ isFromMyBooking: true });
    await screen.tap('createmenu');
    await screen.tap('Sari');
    await screen.tap('Meals');
    await screen.tap('Sate Lilit');

    // "Back" goes from step to step, like the steps' own arrows, and keeps the tray.
    const goBack = () => vi.waitUntil(() => TestBed.inject(InnerPages).back());
    await goBack();
    await screen.find('.flow app-dex-menu .badge', 'Package Selected');
    await goBack();
    await screen.find('.flow app-dex-pax');
    await goBack();
    await vi.waitFor(() => expect(screen.texts('.flow, .covered')).toEqual([]));
    // With no flow left to step back in, `back` returns false, which leaves the button to others.
    expect(TestBed.inject(InnerPages).back()).toBe(false);
  });
});
