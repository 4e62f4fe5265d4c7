/*
 * Drives the lounge page through taps on a sample trip, then checks what was written to the trip's
 * passengers and what the hub was told. `open` prepares the trip, hands it over and shows the
 * page, and returns helpers that the cases share. The table at the end renders the terms sheet
 * alone, without the page.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { showScreen, signInAs, standInHub } from '../../../../testing/add-on-flow';
import { useAirline } from '../../../../testing/airline';
import { I18nService } from '../../../core/texts/i18n.service';
import { oneOf } from '../../../travel/add-ons/add-on-segment';
import { getSsrDetail } from '../../../travel/add-ons/offers';
import type { SampleRoute } from '../../../travel/sample-trip';
import type { AddOnTrip } from '../frame/add-on-trip';
import type { SampleStart } from '../frame/sample-add-ons';
import { loungeFlow } from './lounge-flow';
import { LoungeTncComponent } from './lounge-tnc.component';
import { MmbLoungeComponent } from './mmb-lounge.component';

useAirline();

interface Setting {
  route?: SampleRoute;
  held?: string[];
  start?: SampleStart;
  prepare?: (trip: AddOnTrip) => void;
}

/**
 * The order matters: `prepare` changes the trip before its keys are handed over, and the page
 * reads the handover as soon as it is created.
 */
async function open({ route, held, start, prepare }: Setting = {}) {
  const hub = await standInHub();
  const trip = await hub.sample.trip(route, held);
  prepare?.(trip);
  hub.sample.handOver(loungeFlow, trip, start);
  const screen = showScreen(MmbLoungeComponent);
  await screen.find('.card');
  // Reads the trip anew at each call. It gives one string for each segment, with the passengers'
  // codes between commas: ",APHL," means that only the second of three has a lounge.
  const chosen = () =>
    trip.journeys.flatMap(({ segments }) =>
      segments.map(({ passenggers }) => passenggers.map(({ loungeSsr }) => loungeSsr?.ssrCode ?? '').join()),
    );
  return { ...hub, trip, screen, chosen, choose: (name: string) => screen.tap(name, 'label') };
}

describe('The lounge flow', () => {
  // The first passenger's choice is reset. Budi's Halcyra is replaced by Concordia, and the tap on
  // Dazedar leaves Concordia in place. The three strings at the end are the first journey's two
  // segments and the second journey's one, so the empty middle string shows that a connecting
  // segment gets no lounge.
  it('writes one lounge for each passenger on a journey’s first segment, and reports each journey', async () => {
    const { screen, trip, choose, chosen, events, ends } = await open();
    await choose('Halcyra');
    await screen.tap('Reset');
    await screen.tap('Budi');
    await choose('Halcyra');
    await choose('Concordia');
    await choose('Dazedar');
    expect(screen.texts('.tab')[1]).toMatch(/Concordia Lounge.*IDR\s?150,000/);
    await screen.tap('Next');
    await choose('Dazedar');
    await screen.tap('Done');

    expect(chosen()).toEqual([',APHL,', ',,', 'APSL,,']);
    expect(trip.journeys[0]!.segments[0]!.passenggers[1]!.loungeSsr).toEqual(oneOf('APHL', 150_000));
    expect(events).toEqual(
      trip.journeys.map(({ segments: data }) => ({ status: 'lounge', state: 'update', data })),
    );
    expect(ends).toEqual(['MMB']);
  });

  // With a single journey handed over, the button says "Done" from the start. Leaving by the
  // header's button ends the flow without an event, although "LHX" is already on the passenger.
  it('stays on its journey where the hub doesn’t lead on; going back keeps the choice and reports nothing', async () => {
    const { screen, choose, chosen, events, ends } = await open({ start: { hasNext: false } });
    expect(screen.texts('ion-button')).toEqual(['Done']);
    await choose('Halcyra');
    await screen.tap('', 'app-page-header button');
    expect([chosen()[0], events, ends]).toEqual(['LHX,,', [], ['MMB']]);
  });

  // The bundle is set on the first journey alone. Tapping its only row writes no code, and the
  // second journey still sells lounges as usual.
  it('offers no choice on the journey whose fare has a lounge', async () => {
    const { screen, choose, chosen } = await open({
      prepare: ({ journeys }) => (journeys[0]!.bundle = 'BPB'),
    });
    expect(screen.texts('.card')).toEqual([expect.stringContaining('Lounge Bundling')]);
    await choose('Lounge Bundling');
    await screen.tap('Next');
    await choose('Dazedar');
    expect(chosen()).toEqual([',,', ',,', 'APSL,,']);
  });

  // The lounge already held fills the tab with its name and price, while the passenger's
  // `loungeSsr` stays empty after the tap on Concordia.
  it('sells no second lounge to who has one', async () => {
    const { screen, choose, chosen } = await open({ held: ['LHX'] });
    await choose('Concordia');
    expect(chosen()[0]).toBe(',,');
    expect(screen.texts('.chip')).toEqual([]);
    expect(screen.texts('.tab')[0]).toMatch(/Halcyra Lounge.*175,000/);
    expect(screen.texts('.chosen .badge')).toEqual(['page.manage.label.unpaid']);
  });

  // Only the first passenger gets a seat with "JZN". The same tap is then refused for that
  // passenger and accepted for Budi, which gives ",LHLP,".
  it('keeps a lounge from the passenger whose seat includes it, and from no other', async () => {
    const { screen, choose, chosen } = await open({
      route: { from: 'HLP', to: 'KNO', flights: ['Direct'] },
      prepare: ({ journeys }) =>
        Object.assign(journeys[0]!.seatSegments[0]!.passenggers[0]!, { unitDesignator: '1A', ssr: 'JZN' }),
    });
    await choose('Skyvale Lounge');
    await screen.tap('Budi');
    await choose('Skyvale Lounge');
    expect(chosen()).toEqual([',LHLP,']);
  });

  // The lounge stays in the journey's offer and only its fees are emptied, so this covers a
  // missing price and not a missing entry.
  it('takes a lounge without a fee for one that isn’t offered', async () => {
    const { choose, chosen } = await open({
      prepare: ({ journeys }) => (getSsrDetail(journeys[0]!.offer, 'LHX')!.paxFees = []),
    });
    await choose('Halcyra');
    expect(chosen()[0]).toBe(',,');
  });

  // The signed-in name differs in case and has a trailing space, and must still match Sari. Budi
  // picks the same lounge first and gets no badge. Sari's tab shows 175,000 beside "Discount 10%",
  // so the price is not reduced.
  it('shows the tier’s discount to the member alone, once a lounge is chosen, and lowers no price', async () => {
    const { screen, choose } = await open({
      prepare(trip) {
        signInAs('SARI wijaya ');
        trip.benefitByTier = { ...trip.benefitByTier!, loungeDiscount: 10 };
      },
    });
    await screen.tap('Budi');
    await choose('Halcyra');
    expect(screen.texts('.badge')).toEqual([]);
    await screen.tap('Sari');
    await choose('Halcyra');
    expect(screen.texts('.tab')[0]).toMatch(/175,000.*Discount 10%/);
  });
});

// The number counts list items, nested bullets included: 2 for a sheet with a link, 7 + 5 + 6 = 18
// for the full terms, and 0 for an unknown code.
it.each([
  ['LHX', 'en-US', 2, 'Learn More https://www.skyvale.test/en/skyvale-lounge'],
  ['APHL', 'id-ID', 2, 'selengkapnya https://www.skyvale.test/skyvale-lounge'],
  ['APSL', 'id-ID', 2, 'Selengkapnya https://www.skyvale.test/skyvale-lounge'],
  ['LHLP', 'id-ID', 18, undefined],
  ['XYZ', 'en-US', 0, undefined],
])('The terms of lounge %s in %s', async (code, language, points, link) => {
  await standInHub();
  const texts = TestBed.inject(I18nService);
  texts.init('en-US', ['en-US', 'id-ID']);
  await texts.complete();
  const fixture = TestBed.createComponent(LoungeTncComponent, {
    bindings: [inputBinding('loungeSsr', signal(code))],
  });
  await fixture.whenStable();
  // The language changes after the first rendering, so the texts and the link's address have to
  // follow it in a sheet that is already open.
  texts.language = language;
  await texts.complete();
  await fixture.whenStable();

  const sheet = fixture.nativeElement as HTMLElement;
  const anchor = sheet.querySelector('a');
  expect(sheet.querySelectorAll('li')).toHaveLength(points);
  // A text key left untranslated would show up as ".tnc." in the sheet.
  expect(sheet.textContent).not.toContain('.tnc.');
  expect(anchor ? `${anchor.textContent} ${anchor.href}` : undefined).toBe(link);
});
