import { showScreen, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { oneOf } from '../../../travel/add-ons/add-on-segment';
import type { SampleRoute } from '../../../travel/sample-trip';
import type { AddOnJourney } from '../frame/add-on-trip';
import { MmbPaxServiceComponent } from './mmb-pax-service.component';
import { paxServiceFlow } from './pax-service-flow';

const airline = useAirline();

const direct: SampleRoute = { flights: ['Direct'] };
/**
 * Parts of the names in paxServices, enough to find a label: "VIP Service Departure" occurs in
 * "Joumpa Airport VIP Service Departure".
 */
const names = {
  PSJD: 'VIP Service Departure',
  PSPD: 'Special Services Departure',
  PSJA: 'VIP Service Arrival',
  PSPA: 'Special Services Arrival',
};

/**
 * The order matters: prepare must change the journey before the handover, so that the screen
 * starts with the altered offers, bundle or choices.
 */
async function open(route: SampleRoute = {}, prepare?: (journey: AddOnJourney) => unknown, held?: string[]) {
  const hub = await standInHub();
  const trip = await hub.sample.trip(route, held);
  const journey = trip.journeys[0]!;
  await prepare?.(journey);
  hub.sample.handOver(paxServiceFlow, trip);
  const screen = showScreen(MmbPaxServiceComponent);
  return {
    ...hub,
    journey,
    screen,
    async choose(...codes: (keyof typeof names)[]) {
      for (const code of codes) await screen.tap(names[code], 'label');
    },
    // One string for each segment, with the codes joined by commas and '' where nothing is chosen.
    // Services already bought are not in it.
    chosen: (paxIndex = 0) =>
      journey.segments.map(({ passenggers }) =>
        passenggers[paxIndex]!.paxServiceSsr.map((one) => one.ssrCode).join(),
      ),
  };
}

describe('The passenger service flow', () => {
  // A direct flight has one segment, so both ends share one record. PSPD replaces PSJD as both are
  // for departure, and PSJA is added. The order of sale then puts PSJA before PSPD, whatever the
  // order of the taps.
  it('keeps one service for each end of a direct flight, also when the traveller goes back', async () => {
    const { screen, journey, choose, chosen, events, ends } = await open(direct);
    await choose('PSJD', 'PSPD', 'PSJA');
    expect(chosen()).toEqual(['PSJA,PSPD']);
    expect(screen.texts('.tab')[0]).toMatch(/DPS-CGK.*625,000/);
    await screen.tap('', 'app-page-header button');
    expect(events).toEqual([{ status: 'paxservice', state: 'update', data: journey.segments }]);
    expect(ends).toEqual(['MMB']);

    // There is no second handover, so the two choices shown must come from the records that the
    // first screen changed.
    const again = showScreen(MmbPaxServiceComponent);
    await again.find('.tab', 'CGK-DPS');
    expect(again.texts('.chosen')).toHaveLength(2);
  });

  // PSPA is taken out of the first segment's list. It can be chosen only if the page looks up the
  // arrival's offer elsewhere.
  it('asks what a connection’s last segment offers, and books the arrival there', async () => {
    const { screen, choose, chosen, ends } = await open({}, ({ offer }) => {
      const [first] = offer!.ssrSegments;
      first!.availablePaxSsrList = first!.availablePaxSsrList.filter(({ ssrCode }) => ssrCode !== 'PSPA');
    });
    await choose('PSPA', 'PSJD');
    await screen.tap('Budi');
    await choose('PSPD', 'PSJA');
    // Reset clears Budi, who is the current passenger; the first passenger keeps PSJD on the first
    // segment and PSPA on the last.
    await screen.tap('Reset');
    await screen.tap('Next flight');
    expect([chosen(0), chosen(1), ends]).toEqual([['PSJD', 'PSPA'], ['', ''], ['NEXTFLIGHT']]);
  });

  it('leaves an earlier arrival service its price when the airline doesn’t answer', async () => {
    // The fault is added after the sample trip is built, so it hits the page's own request for the
    // arrival. PSJA, chosen earlier, must survive without an offer.
    const { screen, journey, choose, toast } = await open({}, ({ segments }) => {
      segments[1]!.passenggers[0]!.paxServiceSsr = [oneOf('PSJA', 350_000)];
      return airline().faults.add({ path: 'GetSsrAvailability', status: 500 });
    });
    await screen.find('.greyed');
    await choose('PSJD');
    expect(journey.segments[1]!.passenggers[0]!.paxServiceSsr).toEqual([oneOf('PSJA', 350_000)]);
    expect(screen.texts('.greyed')).toHaveLength(2);
    // The tab still counts the 350,000 of the earlier PSJA beside the new PSJD.
    expect(screen.texts('.tab')[0]).toContain('700,000');
    expect(toast).not.toHaveBeenCalled();
  });

  // A bundle and a bought service both grey out the departure options, so the tap on PSJD changes
  // nothing and PSPA alone is recorded.
  it.each([
    ['the fare BPB has', 'BPB', [], /DPS.*275,000/],
    ['the fare BPF has', 'BPF', [], /DPS.*275,000/],
    ['the booking holds', null, ['PSPD'], /CGK-DPS.*550,000/],
  ])('sells only the arrival where %s a departure service', async (_, bundle, held, tab) => {
    const { screen, choose, chosen } = await open(direct, (journey) => (journey.bundle = bundle), held);
    await choose('PSJD', 'PSPA');
    expect(chosen()).toEqual(['PSPA']);
    expect(screen.texts('.tab')[0]).toMatch(tab);
    await screen.tap('Reset');
    // Reset empties the choices but not what was bought: no mark remains with a bundle, one with
    // the held PSPD.
    expect(screen.texts('.chosen')).toHaveLength(held.length);
  });
});
