/*
 * Drives the swab screen by its visible texts and checks the passengers' `pcrSwabSsr`, the
 * published events and the way the flow ends. Each test starts with `open`, which builds a trip,
 * hands one of its journeys over and waits for the passenger tabs.
 */
import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { oneOf } from '../../../travel/add-ons/add-on-segment';
import { getSsrDetail } from '../../../travel/add-ons/offers';
import type { AddOnJourney } from '../frame/add-on-trip';
import { MmbPcrSwabComponent } from './mmb-pcr-swab.component';
import { swabFlow } from './swab-flow';

useAirline();

/**
 * `held` lists the codes that the trip has already. `prepare` changes the journey before the
 * handover, so that the flow is given the changed data.
 */
async function open(journeyIndex = 0, prepare?: (journey: AddOnJourney) => void, held?: string[]) {
  const hub = await standInHub();
  const trip = await hub.sample.trip({}, held);
  const journey = trip.journeys[journeyIndex]!;
  prepare?.(journey);
  hub.sample.handOver(swabFlow, trip, { journeyIndex });
  const screen = showScreen(MmbPcrSwabComponent);
  await screen.find('.tab');
  // A function, so that each call reads the passengers afresh after the taps. The screen writes to
  // the same passenger objects.
  const chosen = () => journey.segments[0]!.passenggers.map(({ pcrSwabSsr }) => pcrSwabSsr);
  return { ...hub, journey, screen, chosen };
}

describe('The swab flow', () => {
  it('keeps a passenger’s last test, and asks for the return', async () => {
    // A passenger has one slot for a test, so the second tap replaces the first and only DDS2 at
    // 275,000 is left.
    const { screen, journey, chosen, events, ends } = await open();
    await screen.tap('Antigen', 'label');
    await screen.tap('PCR', 'label');
    expect(screen.texts('.tab')[0]).toMatch(/PCR swab test.*275,000/);
    await screen.tap('Next flight');

    expect(chosen()).toEqual([oneOf('DDS2', 275_000), null, null]);
    expect(events).toEqual([{ status: 'pcrSwab', state: 'update', data: journey.segments }]);
    expect(ends).toEqual(['NEXTFLIGHT']);
  });

  it('shows a bought test at no cost, and sells no other beside it', async () => {
    // With DDS1 held, the other test is closed and its row has only the product's name. That is
    // why the tap looks for its price.
    const { screen, chosen } = await open(0, undefined, ['DDS1']);
    await screen.tap('275,000', 'label');
    expect(chosen()[0]).toBeNull();
    expect(screen.texts('.tab')[0]).toMatch(/Antigen swab test.*IDR\s?0$/);
    expect(screen.texts('.chosen')).toEqual([expect.stringMatching(/ZudaDaduvi.*95,000/)]);
  });

  it('gives no test away that is listed at no price', async () => {
    const { screen, chosen } = await open(0, ({ offer }) => {
      getSsrDetail(offer, 'DDS1')!.paxFees[0]!.bookingServiceCharges[0]!.amount = 0;
    });
    await screen.tap('Antigen', 'label');
    expect(chosen()[0]).toBeNull();
  });

  it('can be left from a journey that has no tests', async () => {
    // Index 1 hands over the second journey, here without an offer, so the empty screen takes the
    // place of the tests.
    const { screen, ends } = await open(1, (journey) => (journey.offer = null));
    await screen.find('app-comps-empty-screen');
    await screen.tap('Done');
    expect(ends).toEqual(['MMB']);
  });
});
