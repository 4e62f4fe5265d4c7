/*
 * Checks which passengers hold a rapid test after a visit is saved, closed or broken off, and
 * after the test is chosen for everybody. The sample trip has two departing segments and one
 * returning, so each result has three entries. Each visit needs its own handover before the screen
 * is shown.
 */
import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import type { AddOnTrip } from '../frame/add-on-trip';
import { rapidFlow } from './rapid-flow';
import { RapidPageComponent } from './rapid-page.component';
import { chooseRapidForAll, rapidOffers } from './rapid-tests';

useAirline();

/** By segment, the numbers of the passengers who take the test. */
const tested = ({ journeys }: AddOnTrip) =>
  journeys.flatMap(({ segments }) =>
    segments.map(({ passenggers }) =>
      passenggers.flatMap((one) => (one.rapidTestSsr ? one.passenggerNumber : [])).join(),
    ),
  );

describe('The rapid test', () => {
  it('is chosen for every flight of a journey, and a cancelled visit changes nothing', async () => {
    const { sample, events, ends } = await standInHub();
    const trip = await sample.trip();
    sample.handOver(rapidFlow, trip);
    const first = showScreen(RapidPageComponent);
    await first.tick('Budi');
    await first.tap('save');
    // Budi is passenger 1. One tick on the departure covers both its flights and leaves the return
    // alone.
    expect(tested(trip)).toEqual(['1', '1', '']);

    // A new handover takes new copies. With the first ones, closing would restore the state before
    // Budi's saved test.
    sample.handOver(rapidFlow, trip);
    const second = showScreen(RapidPageComponent);
    await second.tick('Budi', false);
    await second.tick('Bayu');
    await second.tap('close');
    expect(tested(trip)).toEqual(['1', '1', '']);
    // Each visit reports and exits once, also the cancelled one.
    expect([events.length, ends]).toEqual([2, ['MMB', 'MMB']]);
  });

  it('is not sold to one who ticks it and leaves by the browser', async () => {
    const { sample, events } = await standInHub();
    const trip = await sample.trip();
    sample.handOver(rapidFlow, trip);
    const screen = showScreen(RapidPageComponent);
    await screen.tick('Budi');
    screen.destroy();
    // Destroying the screen undoes the tick and still sends one update.
    expect([tested(trip), events.length]).toEqual([['', '', ''], 1]);
  });

  it('goes to everybody on the journeys that have it, and is not sold with a made booking', async () => {
    const trip = await (await standInHub()).sample.trip({ to: 'LOP' });
    chooseRapidForAll(trip);
    // The return's offer is the second, although the departure has two flights.
    expect(tested(trip)).toEqual(['0,1,2', '0,1,2', '']);
    // The list keeps one entry for each journey, null instead of left out, because others look it
    // up by the journey's index.
    expect(rapidOffers({ ...trip, isFromMyBooking: true })).toEqual([null, null]);
  });
});
