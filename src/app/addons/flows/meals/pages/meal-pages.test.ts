/*
 * Takes the three meal pages through real navigation: segment, passenger, meals and back. `open`
 * signs a member in, mounts the routes under the members' address and goes to the first page.
 * Leaving out the handover tests what happens to a visitor who comes directly.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Pages, showScreen, signInAs, standInHub } from '../../../../../testing/add-on-flow';
import { useAirline } from '../../../../../testing/airline';
import { oneOf } from '../../../../travel/add-ons/add-on-segment';
import { mealFlow } from '../meal-flow';
import { mealPagesRoutes } from './meal-pages.routes';

const airline = useAirline();

/**
 * The routes open further pages by path, so they are mounted at the full address rather than at
 * the root.
 */
const address = '/members/flight/manage/meals';

async function open({ hasHandover = true } = {}) {
  const hub = await standInHub();
  const trip = await hub.sample.trip();
  if (hasHandover) hub.sample.handOver(mealFlow, trip);
  // These pages are only for members.
  signInAs('Sari Wijaya');
  const router = TestBed.inject(Router);
  // The second route is an empty target for the redirect that the last test expects.
  router.resetConfig([
    { path: address.slice(1), children: mealPagesRoutes },
    { path: 'members/flight', children: [] },
  ]);
  // The outlet must be on screen before the navigation, or the page would have nowhere to appear.
  const screen = showScreen(Pages);
  await router.navigateByUrl(address);
  return { ...hub, router, screen, segments: trip.journeys[0]!.segments };
}

describe('The older hub’s meal pages', () => {
  it('save one passenger’s meals, and show them on the page that waited', async () => {
    const { screen, segments, events } = await open();
    await screen.tap('- DPS');
    await screen.tap('Budi');
    await screen.tick('Kids Meal');
    expect(screen.texts('app-meal-options').join()).not.toContain('Soto Ayam');
    await screen.tap('Confirm');
    // The passenger page is the one that waited below the list. The new count proves that it was
    // refreshed on return.
    await screen.find('button', '1 items');

    expect(segments[1]!.passenggers.map(({ mealSsrCodes }) => mealSsrCodes)).toEqual([
      [],
      [oneOf('MLKD', 55_000)],
      [],
    ]);
    expect(events).toEqual([{ status: 'meals', state: 'add', data: segments[1] }]);
  });

  it('let nobody be picked until the meals are there', async () => {
    const { screen } = await open();
    // Given without `times`, the fault hits one request, so the retry below succeeds.
    airline().faults.add({ path: 'GetSsrMeals', status: 500 });
    await screen.tap('- DPS');
    await screen.find('app-load-failed');
    expect(screen.texts('app-passenger-list')).toEqual([]);
    await screen.tap('', 'app-load-failed ion-button');
    await screen.find('button', 'Budi');
  });

  it('lead to the flights when nothing was handed over', async () => {
    const { router } = await open({ hasHandover: false });
    expect(router.url).toBe('/members/flight');
  });
});
