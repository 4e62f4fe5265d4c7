import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { oneOf } from '../../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../frame/add-on-trip';
import { MmbSouvraComponent } from './mmb-souvra.component';
import { souvraFlow } from './souvra-flow';

useAirline();

/** The departure has two segments, the return one. */
async function open(journeyIndex: number, changes: Partial<AddOnTrip> = {}, held?: string[]) {
  const hub = await standInHub();
  // The changes replace whole properties of the trip before the flow reads it. The codes in held
  // go into the sample itself.
  const trip = { ...(await hub.sample.trip({}, held)), ...changes };
  hub.sample.handOver(souvraFlow, trip, { journeyIndex });
  return { ...hub, segments: trip.journeys[journeyIndex]!.segments, screen: showScreen(MmbSouvraComponent) };
}

/**
 * A constant tuple, so that it can be spread into the two arguments of tap.
 */
const back = ['', 'app-page-header button'] as const;

describe('Souvra', () => {
  it('adds souvenirs to one passenger on the segment that was picked, and cancels them on a yes', async () => {
    const { screen, segments, events, alert } = await open(0);
    // The second passenger, on both segments: the first entry shows that the other flight stays
    // untouched.
    const [budiFirst, budi] = segments.map(({ passenggers }) => passenggers[1]!);
    await screen.find('app-step-offer', '165,000');
    // The first segment ends in SUB, so this text fits the second one alone.
    await screen.tap('- DPS');
    await screen.tap('Budi');
    expect(screen.texts('ion-checkbox > b')).toEqual(['Model aircraft A320', 'Batik travel pouch']);
    await screen.find('p', 'Coming Soon');
    await screen.tick('Batik');
    await screen.tick('Model aircraft');
    await screen.tap('Confirm');
    // The pouch was ticked first, yet the codes come in the order of the list: SVR1, then SVR2.
    expect(budi!.souvraSsrCodes).toEqual([oneOf('SVR1', 275_000), oneOf('SVR2', 165_000)]);
    expect(budiFirst!.souvraSsrCodes).toEqual([]);

    // Holds for one question. The first tap therefore changes nothing, and the second gets the
    // usual answer, which removes both items.
    alert.mockResolvedValueOnce('cancel');
    await screen.tap('2 items');
    expect(budi!.souvraSsrCodes).toHaveLength(2);
    await screen.tap('2 items');
    expect([budi!.souvraSsrCodes, screen.texts('.tile .badge')]).toEqual([[], []]);
    // Both events carry the whole segment, and not just the souvenirs that changed.
    expect(events).toEqual(
      ['add', 'delete'].map((state) => ({ status: 'souvra', state, data: segments[1] })),
    );
  });

  it('asks before it takes nothing for an answer, and tells the hub nothing', async () => {
    const { screen, events, ends, alert } = await open(1);
    await screen.tap('Sari');
    // The first Confirm stays on the list because of this answer. The second goes on to the
    // passengers, which makes two questions in all.
    alert.mockResolvedValueOnce('cancel');
    await screen.tap('Confirm');
    await screen.tap('Confirm');
    await screen.find('app-souvra-pax');
    await screen.tap(...back);
    expect([alert.mock.calls.length, events, ends]).toEqual([2, [], ['MMB']]);
  });

  it('has nothing to confirm without a catalogue, but a way back', async () => {
    // Souvenirs are recognised by the catalogue, so without it the list is empty whatever the
    // airline offers.
    const { screen, ends } = await open(1, { souvraMenu: null });
    await screen.tap('Sari');
    await screen.find('app-empty-state');
    expect(screen.texts('ion-footer')).toEqual([]);
    await screen.tap(...back);
    expect(ends).toEqual(['MMB']);
  });

  it('doesn’t offer again what the passenger holds', async () => {
    // The booking has SVR1 already, which leaves the pouch as the one item to choose.
    const { screen } = await open(0, {}, ['SVR1']);
    await screen.tap('CGK - ');
    await screen.tap('Sari');
    expect(screen.texts('ion-checkbox > b')).toEqual(['Batik travel pouch']);
  });
});
