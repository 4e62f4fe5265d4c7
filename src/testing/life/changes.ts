/*
 * Changes an existing booking the way a traveller would from the itinerary: other flights, an
 * upgrade, extras or check-in. Each function first goes through `tap`, which runs the itinerary's
 * action and tells whether it led away. If it didn't, the change isn't offered and the function
 * ends quietly. Once it did, the rest runs inside `letIn`, where a later toast or refusal fails
 * the test.
 */
import { convertToParamMap } from '@angular/router';
import { CheckPaxStore } from '../../app/check-in/passengers/check-pax.store';
import { provideCheckinFlow, publicFlow } from '../../app/check-in/checkin-flow';
import { CheckInProcessStore } from '../../app/check-in/process/check-in-process.store';
import { CheckInStore } from '../../app/check-in/start/check-in.store';
import { BookingSheets } from '../../app/booking/search/sheets/booking-sheets.service';
import { ScheduleStore } from '../../app/booking/schedule/schedule.store';
import { BookingStatusEnum } from '../../app/core/constants/enums';
import type { Itinerary } from '../../app/itinerary/page/itinerary';
import { ItineraryActions } from '../../app/itinerary/page/itinerary-actions';
import { ItineraryStore } from '../../app/itinerary/page/itinerary.store';
import { RescheduleStore } from '../../app/reschedule/page/reschedule.store';
import { UpgradeStore } from '../../app/reschedule/upgrade/upgrade.store';
import { goTo, settled } from '../itinerary-page';
import { flightsPage, takeFlights } from './buying';
import { type Extra, shop } from './extras';
import { letIn, on, path, until } from './visit';

const itinerary = '/public-itinerary';

/** Runs an action of the itinerary. Resolves to whether it led to another page, and wasn't refused. */
export async function tap(
  code: string,
  act: (actions: ItineraryActions, shown: Itinerary) => Promise<void> | false,
): Promise<boolean> {
  await goTo(itinerary, { pnr: code });
  await on([ItineraryStore, ItineraryActions], async (get) => {
    // No screen is there to pass the route's parameters on, so the store gets them by hand.
    get(ItineraryStore).enter(convertToParamMap({ pnr: code }));
    await until(() => get(ItineraryStore).itinerary());
    await act(get(ItineraryActions), get(ItineraryStore).itinerary()!);
  });
  // An action that returns false or is refused leaves the address as it was, so the address alone
  // decides.
  return path() !== itinerary;
}

/** `ways` are the journeys, 0 and 1; `place` is that of the new flight. */
export async function move(code: string, ways: readonly number[], place: number): Promise<void> {
  if (!(await tap(code, (actions, shown) => actions.reschedule(shown)))) return;
  await letIn('Reschedule', async () => {
    // Carries the outcome out of the first `on`, whose stores are destroyed before those of the
    // flight list are created.
    let isSearching = false;
    await on([BookingSheets, RescheduleStore], async (get) => {
      const store = get(RescheduleStore);
      store.enter();
      // A journey that isn't listed counts as empty, and rows that can't be rescheduled are
      // dropped. With `ways` of 0 and 1 and only the second open, just that one is ticked.
      const open = ways.flatMap((way) => store.rows()[way] ?? []).filter((row) => row.canReschedule);
      for (const row of open) store.tick(row, true);
      isSearching = open.length > 0;
      // With nothing ticked there is no search, and so no list to choose from.
      if (!isSearching) return;
      store.searchFlight();
      await until(() => !store.isLoading());
    });
    if (isSearching) await on(flightsPage, (get) => takeFlights(get(ScheduleStore), place));
  });
}

export async function upgrade(code: string, ways: readonly number[]): Promise<void> {
  // When no upgrade is offered, the action isn't called and the false result keeps the itinerary
  // open.
  if (!(await tap(code, (actions, shown) => shown.offersUpgrade && actions.crestline(shown)))) return;
  await letIn('Upgrade', () =>
    on([UpgradeStore], async (get) => {
      const store = get(UpgradeStore);
      store.enter();
      await until(() => store.page() !== 'loading');
      for (const offer of ways.flatMap((way) => store.offered()[way] ?? []))
        store.chooseToReschedule(offer, true);
      // Called once after the choices, and also when none of `ways` had an offer.
      await store.cancelFlightJourney();
    }),
  );
}

export async function addExtras(code: string, extras: readonly Extra[]): Promise<string[]> {
  if (!(await tap(code, (actions, shown) => actions.nextMMB(shown)))) return [];
  let chosen: string[] = [];
  // The action has already led to a hub, and its address tells which of the two sets of providers
  // fits.
  const hub = path().startsWith('/members') ? 'member' : 'guest';
  await letIn('Extras', async () => (chosen = await shop(hub, extras)));
  return chosen;
}

/** Checks everybody in for one journey. */
export async function checkIn(code: string, way: number): Promise<void> {
  // A booking that isn't confirmed yields false here, so check-in isn't even tried.
  const isThere = await tap(
    code,
    (actions, { booking }) =>
      booking.bookingInfo.bookingStatus === BookingStatusEnum.CONFIRMED && actions.goToCheckinPage(),
  );
  if (!isThere) return;
  await letIn('Check-in', () =>
    on([provideCheckinFlow(publicFlow), CheckInStore, CheckPaxStore], async (get) => {
      const [start, passengers] = [get(CheckInStore), get(CheckPaxStore)];
      start.populateData();
      await until(() => !start.isLoading());
      // Refusals listed on the start page come before anything was offered, so they end the visit
      // without failing it.
      if (start.refusals().length) return;
      start.showCheckPax();
      passengers.populateData();
      // Leaves out passengers whose standing isn't "open". A missing journey gives no rows, and
      // then nothing is checked in.
      const rows = passengers.journeys()[way]?.rows.filter(({ standing }) => standing === 'open') ?? [];
      if (!rows.length) return;
      for (const row of rows) passengers.choosePaxToCheckin(row, true);
      passengers.getCheckedvalue();
      // `on` builds each injector directly under the test module's, not under the outer one. The
      // flow must therefore be provided again, while the outer stores stay alive until the process
      // is done.
      await on([provideCheckinFlow(publicFlow), CheckInProcessStore], async (inner) => {
        await inner(CheckInProcessStore).start();
        // The view is compared once the requests and their effects are through.
        await settled();
        expect(inner(CheckInProcessStore).view()).toBe('success');
      });
    }),
  );
}
