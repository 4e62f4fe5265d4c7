/*
 * Runs the meal flow's screen against a simulated airline and checks what it leaves behind. `open`
 * stands in the hub, takes a sample trip, lets the test change it, hands it over and then shows
 * the screen. The tests tap and tick by visible text, then compare the trip's own segments, the
 * published events and the ways the flow ended. The segments of both journeys are flattened into
 * one list: 0 and 1 are the way there, 2 is the way back.
 */
import { TestBed } from '@angular/core/testing';
import { showScreen, signInAs, standInHub } from '../../../../testing/add-on-flow';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { CurrencyService } from '../../../core/money/currency.service';
import { type AddOnSegment, oneOf } from '../../../travel/add-ons/add-on-segment';
import type { AddOnTrip } from '../frame/add-on-trip';
import type { SampleStart } from '../frame/sample-add-ons';
import { mealFlow } from './meal-flow';
import { MmbMealsComponent } from './mmb-meals.component';

const airline = useAirline();

/** A round trip with a change of planes on the way there only. */
async function open(start: SampleStart = {}, prepare?: (trip: AddOnTrip) => unknown, held?: string[]) {
  // The hub must be set up first, since the sample trip and the handover both come from it.
  const hub = await standInHub();
  const trip = await hub.sample.trip({}, held);
  // Awaited before the handover, so that the screen starts with the changed trip. Its result is
  // ignored, which lets a test pass `journeys.pop()` as it is.
  await prepare?.(trip);
  hub.sample.handOver(mealFlow, trip, start);
  const segments = trip.journeys.flatMap((journey) => journey.segments);
  return { ...hub, segments, screen: showScreen(MmbMealsComponent) };
}

/**
 * One string per passenger, with the codes joined by commas. A passenger without meals gives an
 * empty string, not a missing entry.
 */
const mealsOn = ({ passenggers }: AddOnSegment) =>
  passenggers.map(({ mealSsrCodes }) => mealSsrCodes.map(({ ssrCode }) => ssrCode).join());

describe('The meal flow', () => {
  it('saves flight after flight into the hub’s records, and keeps the tab', async () => {
    const { screen, segments, events, ends } = await open();
    await screen.tap('Budi');
    await screen.tick('Nasi Rendang');
    await screen.tick('Kids Meal');
    await screen.tick('Nasi Goreng');
    await screen.tick('Kids Meal', false);
    // MLNG at 65,000 and MLRD at 75,000 make 140,000. The Kids Meal was unticked again and must
    // not count.
    expect(screen.texts('.tab')[1]).toMatch(/2 Meals Selected.*IDR\s?140,000/);
    await screen.tap('Next flight');
    await screen.tap('Next flight');
    await screen.tick('Chicken Pasta');
    await screen.tap('Done');

    // The codes aren't in the order of the ticks, for MLRD was ticked before MLNG. The third
    // flight's meal belongs to Budi, although his tab was tapped only on the first flight.
    expect(segments.map(mealsOn)).toEqual([
      ['', 'MLNG,MLRD', ''],
      ['', '', ''],
      ['', 'MLPS', ''],
    ]);
    // The second flight is published too, although nothing was chosen there: a save writes the
    // segment whether or not it changed.
    expect(events).toEqual(segments.map((data) => ({ status: 'meals', state: 'add', data })));
    expect(ends).toEqual(['MMB']);
  });

  it('shows the earlier ticks again without asking the airline, and asks for whom it hasn’t asked yet', async () => {
    const { screen } = await open({ journeyIndex: 1 });
    await screen.tick('Nasi Goreng');
    await screen.tap('Done');

    // Counting starts after the first visit, so the requests made there are left out.
    const requests = watchRequests();
    // Shown again without a new handover. The ticks must come from the saved records and Sari's
    // offer from the page state.
    const again = showScreen(MmbMealsComponent);
    await again.find('ion-checkbox', 'Nasi Goreng');
    expect(again.texts('.chosen').join()).toContain('Nasi Goreng');
    expect(requests(/GetSsrMeals/)).toHaveLength(0);
    // Budi's tab wasn't opened on the first visit, so there is no answer kept for him and one
    // request is due.
    await again.tap('Budi');
    await again.find('ion-checkbox');
    expect(requests(/GetSsrMeals/)).toHaveLength(1);
    expect(again.texts('.chosen')).toEqual([]);
  });

  it('names what is bought already, and offers nothing of it, nor what has no price or belongs to another menu', async () => {
    // The held meal is Sari's alone, which is why Budi is still offered it below.
    const { screen } = await open({}, undefined, ['MLRD']);
    await screen.find('ion-checkbox');
    const forSari = screen.texts('[role=listitem].card').join();
    expect(screen.texts('.notice').join()).toContain('Nasi Rendang');
    await screen.tap('Budi');
    await screen.find('ion-checkbox');
    const forBudi = screen.texts('[role=listitem].card').join();

    expect(forSari).not.toContain('Nasi Rendang');
    expect(forBudi).toContain('Nasi Rendang');
    expect(screen.texts('.notice')).toEqual([]);
    expect(forBudi).not.toMatch(/Soto Ayam|Batik|Sate Lilit/);
  });

  it('keeps earlier meals of passengers who aren’t looked at, and writes rupiah in any currency', async () => {
    const { screen, segments } = await open({ journeyIndex: 1 }, async ({ journeys }) => {
      // This is the same segment as `segments[2]`, the only one walked when starting at journey 1.
      journeys[1]!.segments[0]!.passenggers[2]!.mealSsrCodes = [oneOf('MLKD', 55_000)];
      TestBed.inject(CurrencyService).currency = 'USD';
      // The shown currency follows the chosen one with a delay. Without the wait, the test could
      // run before the change has taken effect.
      await vi.waitUntil(() => TestBed.inject(CurrencyService).shownCurrency === 'USD');
    });
    await screen.tick('Nasi Goreng');
    await screen.tap('Done');
    // The third passenger's tab was never opened, so no offer was loaded for them and the save
    // writes back the meal they had.
    expect(segments[2]!.passenggers.map(({ mealSsrCodes }) => mealSsrCodes)).toEqual([
      [{ ssrCode: 'MLNG', price: 65_000, amount: 1, totalPrice: 65_000 }],
      [],
      [oneOf('MLKD', 55_000)],
    ]);
  });

  it('labels the member’s own tab once it has a meal, and lowers no price', async () => {
    const { screen } = await open({}, (trip) => {
      // The odd case and the trailing space must not keep the name from matching the passenger's.
      signInAs('SARI wijaya ');
      trip.benefitByTier = { ...trip.benefitByTier!, pbmDiscount: 10 };
    });
    // Hidden badges are still in the page, so they are left out by their inline style.
    const labels = () => screen.texts('.tab .badge:not([style*=hidden])');
    await screen.tap('Budi');
    await screen.tick('Nasi Goreng');
    // Budi has a meal but isn't the member, and the member has no meal yet. Each of the two
    // conditions alone must show nothing.
    expect(labels()).toEqual([]);
    await screen.tap('Sari');
    await screen.tick('Nasi Goreng');
    expect(labels()).toEqual(['Discount 10%']);
    // Still the full 65,000, not the 58,500 that ten percent off would give.
    expect(screen.texts('.tab')[0]).toContain('65,000');
  });

  it('saves nothing when it is closed', async () => {
    const { screen, segments, events, ends } = await open();
    await screen.tick('Nasi Goreng');
    await screen.tap('', 'app-page-header button');
    expect([mealsOn(segments[0]!), events, ends]).toEqual([['', '', ''], [], ['MMB']]);
  });

  it('takes a double tap for one', async () => {
    // Without the return journey, two segments remain, so the button reads "Done" after one step.
    const { screen, segments, events } = await open({}, ({ journeys }) => journeys.pop());
    const button = await screen.find('ion-button', 'Next flight');
    // Both clicks come without a pause between them. If the second counted, `segments[1]` would be
    // published as well.
    button.click();
    button.click();
    await screen.find('ion-button', 'Done');
    expect(events.map(({ data }) => data)).toEqual([segments[0]]);
  });

  it('stays within the departure for a hub that asks for the journey', async () => {
    // Two segments lie on the way there, so "Done" comes after one "Next flight" and the return
    // flight isn't visited.
    const { screen, ends } = await open({ hasNext: false });
    await screen.tap('Next flight');
    await screen.tap('Done');
    expect(ends).toEqual(['MMB']);
  });

  it('edits a later segment alone', async () => {
    // Naming a segment makes the walk an edit: the button says "Done" at once, and the other
    // segments aren't published.
    const { screen, segments, events, ends } = await open({ segmentIndex: 1 });
    await screen.tap('Done');
    expect([events.map(({ data }) => data), ends]).toEqual([[segments[1]], ['MMB']]);
  });

  it('names the flight of a connection’s second leg', async () => {
    const { screen, segments } = await open({ segmentIndex: 1 });
    // The first run of digits in the sell key is taken as the flight number that the header must
    // show.
    const [number] = /\d+/.exec(segments[1]!.segmentSellKey)!;
    await screen.find('app-page-header', number);
  });

  it('asks again after a failure, which keeps nobody from the next flight', async () => {
    const requests = watchRequests();
    const { screen, segments } = await open({}, ({ journeys }) => {
      journeys[0]!.segments[0]!.passenggers[0]!.mealSsrCodes = [oneOf('MLKD', 55_000)];
      // Two failures use up the first load and the retry, so the request for the next flight is
      // answered.
      airline().faults.add({ path: 'GetSsrMeals', status: 500, times: 2 });
    });
    await screen.tap('', 'app-load-failed ion-button');
    await vi.waitUntil(() => requests(/GetSsrMeals/).length === 2);
    await screen.find('app-load-failed');
    await screen.tap('Next flight');
    await screen.find('ion-checkbox', 'Nasi Goreng');
    // Saving without an offer must keep the earlier MLKD and not empty the list.
    expect(mealsOn(segments[0]!)).toEqual(['MLKD', '', '']);
  });
});
