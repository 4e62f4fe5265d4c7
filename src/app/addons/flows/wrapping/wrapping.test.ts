/*
 * Drives the wrapping screen over a sample trip and checks the records, the events and the exit. A
 * helper opens the first visit at once and can open another on the same trip, which shows what
 * lasts between visits. Most tests centre on the limit of 20 and on how bought pieces count
 * towards it.
 */
import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import type { AddOnTrip } from '../frame/add-on-trip';
import { MmbWrappingComponent } from './mmb-wrapping.component';
import { wrappingFlow } from './wrapping-flow';

useAirline();

/**
 * `bought` is the number of pieces the first passenger has in the booking. `prepare` may change
 * the trip before it is handed over.
 */
async function open(bought = 0, prepare?: (trip: AddOnTrip) => void) {
  const hub = await standInHub();
  const trip = await hub.sample.trip({}, Array<string>(bought).fill('WRPZ'));
  prepare?.(trip);
  const wraps = (journey: number, paxIndex = 0) =>
    trip.journeys[journey]!.segments[0]!.passenggers[paxIndex]!.valewrapSsr;
  const visit = () => {
    hub.sample.handOver(wrappingFlow, trip);
    const screen = showScreen(MmbWrappingComponent);
    const field = async () => (await screen.find('.rule')).querySelector('input')!;
    return {
      ...screen,
      field,
      // The buttons have no text to go by, so they are found by the element before them.
      more: () => screen.tap('', 'input + button'),
      fewer: () => screen.tap('', 'label + button'),
      /** Types into the field, and resolves to what it then shows. */
      async type(text: string) {
        const input = await field();
        input.value = text;
        input.dispatchEvent(new Event('input'));
        await screen.tap('', '.ends');
        return input.value;
      },
    };
  };
  return { ...hub, trip, wraps, visit, screen: visit() };
}

/**
 * The record of new pieces, which has no `wrapBought`.
 */
const pieces = (wrapCount: number) => [{ wrapCount, ssrCode: 'WRPZ' }];

describe('The wrapping flow', () => {
  it('stores a count when its passenger or journey is left, and walks both journeys', async () => {
    const { screen, trip, wraps, events, ends } = await open();
    // Starts at 0, so this tap changes nothing and the next two make 2.
    await screen.fewer();
    await screen.more();
    await screen.more();
    await screen.tap('Budi');
    expect(screen.texts('.tab')[0]).toMatch(/^2.*130,000/);
    await screen.type('4');
    await screen.tap('Next flight');
    await screen.more();
    await screen.tap('Done');

    // The first passenger of the second journey has no record, because that journey opened on the
    // second passenger and the first was never visited.
    expect([wraps(0), wraps(0, 1), wraps(1), wraps(1, 1)]).toEqual([pieces(2), pieces(4), [], pieces(1)]);
    expect(events).toEqual(
      trip.journeys.map(({ segments: [data] }) => ({ status: 'valewrap', state: 'update', data })),
    );
    expect(ends).toEqual(['MMB']);
  });

  it('takes only whole counts from 0 to 20', async () => {
    const { screen } = await open();
    // "25" and "200" both give 20, so the second time the count doesn't change and the field must
    // still be corrected.
    const shown = { '25': '20', '200': '20', '-5': '0', '1.5': '1', '07': '7' };
    for (const [typed, count] of Object.entries(shown)) expect(await screen.type(typed)).toBe(count);
  });

  it('counts bought pieces against the limit, and saves the new ones alone', async () => {
    const { screen, wraps } = await open(3);
    expect(await screen.type('19')).toBe('17');
    // Raises 17 to 18, which makes 21 with the 3 bought. The field is then disabled, and one tap
    // on the other button brings the count back to 17.
    await screen.more();
    expect((await screen.field()).disabled).toBe(true);
    await screen.fewer();
    await screen.tap('Next flight');
    expect(wraps(0)).toEqual(pieces(17));
  });

  it('keeps the limit through a change of passenger and a second visit', async () => {
    const { screen, wraps, visit } = await open(3);
    await screen.tap('Budi');
    // Leaving with no new pieces restores the record of the booking.
    expect(wraps(0)[0]).toMatchObject({ wrapCount: 3, wrapBought: 3 });
    expect(await screen.type('25')).toBe('20');
    await screen.tap('Sari');
    await screen.type('19');
    // The passenger is left with 18 in hand, and the record gets 17.
    await screen.more();
    await screen.tap('Budi');
    expect(wraps(0)).toEqual(pieces(17));
    // The record now holds only the 17 new pieces, yet the limit still allows for the 3 bought,
    // because each handover reads them from the booking.
    expect(await visit().type('20')).toBe('17');
  });

  it('drops the count in hand when it is closed', async () => {
    const { screen, wraps, events, ends } = await open();
    await screen.type('5');
    await screen.tap('', 'app-page-header button');
    expect([wraps(0), events, ends]).toEqual([[], [], ['MMB']]);
  });

  it('passes a journey without wrapping', async () => {
    // Without an offer the second journey has nothing to sell, but "Done" must still lead out of
    // the flow.
    const { screen, ends } = await open(0, ({ journeys }) => (journeys[1]!.offer = null));
    await screen.tap('Next flight');
    await screen.find('app-comps-empty-screen');
    await screen.tap('Done');
    expect(ends).toEqual(['MMB']);
  });
});
