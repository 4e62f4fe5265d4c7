import { TestBed } from '@angular/core/testing';
import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { SurpriseSsrState } from '../../../core/constants/enums';
import { provideCore } from '../../../core/provide-core';
import type { SampleRoute } from '../../../travel/sample-trip';
import { MmbWonderaComponent } from './mmb-wondera.component';
import { hasRoom } from './steps/surprise-quota';
import { WonderaStepsComponent } from './steps/wondera-steps.component';
import { SURPRISE_TIME, TimerSurpriseComponent } from './timer-surprise.component';
import { wonderaFlow } from './wondera-flow';

const airline = useAirline();

/**
 * `held` lists the codes that the first passenger already has in the booking. The handover has to
 * come before a screen is shown, since the store reads it on creation.
 */
async function open(route: SampleRoute = {}, held: string[] = []) {
  const hub = await standInHub();
  const trip = await hub.sample.trip(route, held);
  hub.sample.handOver(wonderaFlow, trip);
  const { passenggers } = trip.journeys[0]!.segments[0]!;
  // A function, so that each call reads the records as they are at that moment, one list for each
  // passenger.
  const surprises = () =>
    passenggers.map(({ surpriseSsrs }) =>
      surpriseSsrs.map(({ ssrCode, note, state }) => [ssrCode, note, state]),
    );
  const prices = () => passenggers.map(({ surpriseSsrs }) => surpriseSsrs.map(({ price }) => price));
  return { ...hub, surprises, prices };
}

/**
 * Imitates the event of Ionic's input, which carries the text in `detail.value`.
 */
async function sender(screen: ReturnType<typeof showScreen>, value: string) {
  (await screen.find('ion-input')).dispatchEvent(new CustomEvent('ionInput', { detail: { value } }));
}

const { NEW, DEFAULT } = SurpriseSsrState;

describe('Wondera', () => {
  it('saves nothing without a sender, and keeps what the booking holds beside the new', async () => {
    const { surprises, toast, ends, events } = await open({}, ['SID3']);
    const screen = showScreen(MmbWonderaComponent);
    await screen.tap('Budi');
    await screen.tick('Flowers');
    await screen.tap('Next flight');
    expect(toast.mock.calls[0]![0]).toBe('Please Choose your Wondera and Fill form');
    // The toast alone wouldn't prove that nothing was saved, so the second passenger's records and
    // the hub's events are checked too.
    expect([surprises()[1], events]).toEqual([[], []]);

    await sender(screen, 'Sari');
    expect(screen.texts('.tab')[1]).toMatch(/Anniversary.*150,000/);
    await screen.tap('Next flight');
    // The first passenger keeps the booked SID3 in its default state, the second gets the new SID2
    // with its sender, and the third stays empty.
    expect(surprises()).toEqual([[['SID3', '', DEFAULT]], [['SID2', 'Sari', NEW]], []]);
    expect(ends).toEqual(['NEXTFLIGHT']);
  });

  it('shows an earlier choice, drops it only on "Done", and never more than the flight has', async () => {
    const { surprises, toast } = await open({ to: 'TKG', flights: ['Direct'] });
    const first = showScreen(MmbWonderaComponent);
    // Three passengers want the same cake, of which the flight has two, so "Done" is refused until
    // the third lets go.
    for (const name of ['Sari', 'Budi', 'Bayu']) {
      await first.tap(name);
      await first.tick('Birthday cake');
      await sender(first, 'Oma');
    }
    await first.tap('Done');
    expect(toast.mock.calls[0]![0]).toBe('Wondera left 2');
    await first.tick('Birthday cake', false);
    await first.tap('Done');

    const second = showScreen(MmbWonderaComponent);
    await second.tick('Birthday cake', false);
    // The first passenger's cake is unticked on the screen, but the record still holds it until
    // "Done" is tapped.
    expect(surprises().map(({ length }) => length)).toEqual([1, 1, 0]);
    await second.tap('Done');
    expect(surprises()).toEqual([[], [['SID1', 'Oma', NEW]], []]);
  });

  it('lets who holds more than is left go on, as long as nothing is added', async () => {
    const { toast, ends } = await open({ to: 'TKG', flights: ['Direct'] }, ['SID1', 'SID2', 'SID3']);
    const screen = showScreen(MmbWonderaComponent);
    // Waits until the offers are on the screen, so that "Done" is judged by the loaded stock.
    await screen.find('.offer', 'Flowers');
    await screen.tap('Done');
    expect([toast.mock.calls, ends]).toEqual([[], ['MMB']]);

    // Now a second passenger adds one, and the same stock that was no obstacle before leads to the
    // toast.
    await screen.tap('Budi');
    await screen.tick('Flowers');
    await sender(screen, 'Sari');
    await screen.tap('Done');
    expect(toast.mock.calls[0]![0]).toBe('Wondera left 1');
  });

  it('can be chosen anew by who has the last ones from this very visit', async () => {
    const { sample, toast, ends } = await standInHub();
    const codes = ['SID1', 'SID2'];
    const trip = await sample.trip({ to: 'TKG', flights: ['Direct'] }, codes);
    // Renamed because the sold entries below spell this key with a capital.
    const { segmentSellKey: SegmentSellKey, passenggers } = trip.journeys[0]!.segments[0]!;
    // Turns the booked surprises into ones chosen during this visit, each with a sender.
    for (const one of passenggers[0]!.surpriseSsrs) Object.assign(one, { state: NEW, note: 'Oma' });
    // Lists the same two codes as sold to passenger 0. With these entries, a new sender for them
    // isn't refused for lack of stock.
    trip.sold = codes.map((SsrCode) => ({ SegmentSellKey, PassengerNumber: 0, SsrCode, SsrNumber: 1 }));
    sample.handOver(wonderaFlow, trip);

    const screen = showScreen(MmbWonderaComponent);
    await sender(screen, 'Opa');
    await screen.tap('Done');
    expect([toast.mock.calls, ends]).toEqual([[], ['MMB']]);
  });

  it('loses no choice when the offer doesn’t arrive, and can ask again', async () => {
    const { surprises } = await open({ flights: ['Direct'] });
    const first = showScreen(MmbWonderaComponent);
    await first.tick('Flowers');
    await sender(first, 'Budi');
    await first.tap('Done');

    // Fails one request only, so the second visit can't load while the retry further down
    // succeeds.
    airline().faults.add({ path: 'GetEvent', status: 500, times: 1 });
    const second = showScreen(MmbWonderaComponent);
    await second.find('app-load-failed');
    await second.tap('Done');
    // Saving without a catalogue writes back what the first visit chose, instead of emptying the
    // record.
    expect(surprises()[0]).toEqual([['SID2', 'Budi', NEW]]);

    await second.tap('', 'app-load-failed ion-button');
    await second.find('.tab', 'Anniversary');
  });
});

describe('The surprise steps', () => {
  it('lead from segment to item, and replace an occasion’s item after a question', async () => {
    const { surprises, prices, events, alert } = await open();
    const screen = showScreen(WonderaStepsComponent);
    await screen.tap('CGK - ');
    await screen.tap('Budi');
    // The second round picks another item for the same occasion, which is what raises the
    // question.
    for (const [item, from] of [
      ['Birthday cake', '<b>Sari'],
      ['Chocolate box', 'Bayu'],
    ] as const) {
      await screen.tap('Birthday', 'app-wondera-theme button');
      await screen.tap(item);
      await sender(screen, from);
      await screen.tap('Save');
    }
    // One message for two saves: the first had nothing to replace. The sender appears in it just
    // as typed.
    expect(alert.mock.calls.map(([{ message }]) => message)).toEqual([
      'Do you want to cancel Birthday cake from <b>Sari ?',
    ]);
    await screen.tap('Confirm');
    expect(surprises()[1]).toEqual([['SID3', 'Bayu', NEW]]);
    expect(prices()[1], 'what the airline charges').toEqual([120_000]);

    // Tapping the passenger who now has a surprise takes it away again.
    await screen.tap('Budi');
    expect(surprises()[1]).toEqual([]);
    expect(events.map(({ state }) => state)).toEqual(['add', 'delete']);
  });

  // The rule is more than a comparison of the two numbers: with 2 left there is room beside 3
  // taken but not beside 4, and with 1 left there is none beside 1. With 0 left there is none at
  // all.
  it.each([
    [2, 3, true],
    [3, 0, true],
    [1, 1, false],
    [2, 4, false],
    [0, 0, false],
    [0, 5, false],
  ])('with %i left and %i taken have room: %s', (available, taken, expected) => {
    expect(hasRoom(available, taken)).toBe(expected);
  });
});

it('counts down to the surprise, and then goes', () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  // The extra half second keeps the target off the ticks, so that rounding down is tested as well.
  TestBed.configureTestingModule({
    providers: [provideCore(), { provide: SURPRISE_TIME, useValue: new Date(Date.now() + 90_061_500) }],
  });
  const banner = TestBed.createComponent(TimerSurpriseComponent);
  // Moves the clock all but one second ahead without firing timers, then lets a single tick pass.
  // So 90,060 seconds don't need as many ticks.
  const after = (seconds: number) => {
    vi.setSystemTime(Date.now() + (seconds - 1) * 1000);
    vi.advanceTimersByTime(1000);
    banner.detectChanges();
    return [...(banner.nativeElement as HTMLElement).querySelectorAll('.value')]
      .map(({ textContent }) => textContent)
      .join();
  };
  // After 1 second 90,060.5 are left, rounded down to 1 day, 1 hour and 1 minute. After 90,061
  // there is half a second left, shown as zeros. One more second gives -0.5, rounded down to -1,
  // and the banner is gone.
  expect([after(1), after(90_060), after(1)]).toEqual(['1,01,01,00', '0,00,00,00', '']);
});
