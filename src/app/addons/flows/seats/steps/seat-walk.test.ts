/*
 * Walks through the seat steps as a traveller would, in both forms. The full form is checked by
 * the flights in the header and by the moment at which it ends, the shorter one by the segment in
 * its report.
 */
import { showScreen, standInHub } from '../../../../../testing/add-on-flow';
import { useAirline } from '../../../../../testing/airline';
import { seatSegmentFlow, seatWalkFlow } from './seat-walk-flow';
import { SeatWalkComponent } from './seat-walk.component';

useAirline();

/** A round trip with a change of planes on the way there only. */
async function open(flow: typeof seatWalkFlow, isReturnClosed = false) {
  const hub = await standInHub();
  const trip = await hub.sample.trip();
  // Dropped before the hand-over, so that the flow gets an empty list for the return.
  if (isReturnClosed) trip.journeys.pop();
  hub.sample.handOver(flow, trip);
  return { ...hub, trip, screen: showScreen(SeatWalkComponent) };
}

describe('The seat steps', () => {
  it.each([
    [false, ['CGK - SUB', 'SUB - DPS', 'DPS - CGK']],
    [true, ['CGK - SUB', 'SUB - DPS']],
  ])('lead through every flight that is open (return closed: %s)', async (isClosed, flights) => {
    const { screen, ends } = await open(seatWalkFlow, isClosed);
    for (const flight of flights) {
      await screen.find('app-passenger-header', flight);
      // Checked on each flight, so that an end before the last one is noticed.
      expect(ends).toEqual([]);
      await screen.tap(flight === flights.at(-1) ? 'Done' : 'Next flight');
    }
    expect(ends).toEqual(['MMB']);
  });

  it('serve the picked segment alone in their shorter form', async () => {
    const { screen, trip, events, ends } = await open(seatSegmentFlow);
    await screen.tap('SUB - DPS');
    await screen.tap('', 'button.regularseat');
    await screen.tap('Done');
    await vi.waitUntil(() => ends.length);
    // The picked flight is the second segment of the departure, hence index 1.
    const { segmentSellKey } = trip.journeys[0]!.seatSegments[1]!;
    expect(events).toMatchObject([{ status: 'seat', data: [{ segmentSellKey, passengerNumber: 0 }] }]);
  });
});
