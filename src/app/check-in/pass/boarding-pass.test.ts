/*
 * Tests the list of boarding passes and the pass itself against a simulated airline with demo
 * bookings. A test first calls `start`, which configures the flow and signs in, then `goTo`, which
 * checks the booking in and sets the address, and then `open`, which creates the page that reads
 * it. Faults are added before the step whose requests they should meet. Later calls of `goTo`
 * change the address under the open page.
 */
import { Location } from '@angular/common';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { CheckInDesk } from '../../../../backend/check-in/check-in-desk';
import type { DemoName } from '../../../../backend/demo/trips';
import { recordOf } from '../../../../backend/reservations/record';
import { useAirline, watchRequests } from '../../../testing/airline';
import { signIn } from '../../../testing/payment-step';
import { wordsOf } from '../../../testing/words';
import { appConfig } from '../../core/config/config';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { CredentialsService } from '../../core/session/credentials.service';
import { SystemBrowser } from '../../platform/system-browser';
import { CHECKIN_HANDOVER, checkinOf } from '../../travel/bookings/checkin-handover';
import { memberFlow, provideCheckinFlow, publicFlow } from '../checkin-flow';
import { BoardingPassComponent } from './list/boarding-pass.component';
import { PrintBoardingComponent } from './print/print-boarding.component';

const airline = useAirline();

/**
 * The flow has to be provided first, because `TestBed` takes no more configuration once something
 * has been injected from it. The spies replace the overlays, so that nothing opens and the calls
 * can be counted.
 */
async function start(who: 'guest' | 'member' = 'guest') {
  TestBed.configureTestingModule({
    providers: [provideCheckinFlow(who === 'guest' ? publicFlow : memberFlow)],
  });
  await signIn(who);
  // Without this listener the router would ignore the step back in `comeBack`, since no
  // application start has set it up here.
  TestBed.inject(Router).setUpLocationChangeListener();
  const overlays = TestBed.inject(Overlays);
  return {
    alert: vi.spyOn(overlays, 'alert').mockResolvedValue(undefined),
    toast: vi.spyOn(overlays, 'toast').mockResolvedValue(),
  };
}

/** Goes to the address of a demo booking's passes. The booking is checked in for the given journey, if any. */
async function goTo(name: DemoName, checkedInFor?: number, paxidx = 0) {
  // `checkedInFor` is an index into the booking's journeys: 1 checks in the second. Left out, it
  // becomes -1, which finds no journey, so the loop has nothing to do.
  const { reservations, inventory } = airline().world;
  const { code } = airline().demo.booking(name);
  // A function, not a value, because the record is read twice: the segment returned at the end has
  // to show the state after check-in. It is the first journey's first segment, whichever journey
  // was checked in.
  const record = () => recordOf(reservations.find(code), reservations.now());
  for (const { segmentSellKey } of record().bookingInfo.booking.journeys[checkedInFor ?? -1]?.segments ?? [])
    new CheckInDesk(reservations, inventory).atCounter(code, segmentSellKey);

  await TestBed.inject(Router).navigateByUrl(`/?pnr=${code}&paxidx=${paxidx}`);
  return { code, segment: record().bookingInfo.booking.journeys[0]!.segments[0]! };
}

/**
 * Checks in the first journey. An omitted `paxidx` is passed on as undefined, which gives the
 * default of 0.
 */
const goToPass = (name: DemoName, paxidx?: number) => goTo(name, 0, paxidx);

/** Steps back to the open page, whose query is set again, as by Ionic's outlet. */
function comeBack(): void {
  // `go` changes the address without telling the router, and only `back` raises the event it
  // listens to. The router then navigates to the address with `&again`, but not at once, so a test
  // has to wait for the effect.
  const location = TestBed.inject(Location);
  location.go(`${location.path()}&again`);
  location.go('/elsewhere');
  location.back();
}

function open(page: Type<unknown>) {
  const fixture = TestBed.createComponent(page);
  // Detects changes before each query, so that repeated attempts in `shows` see the current state.
  // Elements found earlier may be outdated after that.
  const all = (selector: string) => {
    fixture.detectChanges();
    return [...(fixture.nativeElement as HTMLElement).querySelectorAll<HTMLElement>(selector)];
  };
  return {
    all,
    texts: (selector: string) => all(selector).map(wordsOf),
    // Waits for exactly `count` matches, so more than that fails as well.
    shows: (selector: string, count = 1) => vi.waitFor(() => expect(all(selector)).toHaveLength(count)),
  };
}

describe('The list of boarding passes', () => {
  it('shows two journeys, leads to the pass of the second, and from there still to check-in', async () => {
    const { alert } = await start();
    const [pageState, router] = [TestBed.inject(PageStateService), TestBed.inject(Router)];
    const credentials = TestBed.inject(CredentialsService);
    credentials.updateActive({ is_in_use: true });
    const { code } = await goTo('threeJourneys', 1);
    const page = open(BoardingPassComponent);
    await page.shows('app-comps-schedule', 2);
    comeBack();
    // Waits until the return has reached the router. Otherwise the single alert would be counted
    // before a second one had a chance to appear.
    await vi.waitFor(() => expect(router.url).toContain('again'));
    expect(alert).toHaveBeenCalledOnce();

    // Only the second journey is checked in, so its button leads to the pass, and the first one's
    // leads to check-in further down.
    page.all('app-tpl-passenger button')[1]!.click();
    await vi.waitFor(() =>
      expect(router.url).toBe(
        `/public/boarding-pass/print-boarding?pnr=${code}&paxidx=0&selectedJourneyIdx=1`,
      ),
    );

    await page.shows('app-comps-schedule', 2);
    // Until then, a purchase may go on over which a link has opened the list.
    expect(pageState.storage).toBeUndefined();
    expect(airline().world.reservations.worksOn(credentials.signature, code)).toBe(false);
    page.all('app-tpl-passenger button')[0]!.click();
    await vi.waitFor(() => expect(router.url).toBe(`/public/checkin?bc=${code}`));
    expect(pageState.read(CHECKIN_HANDOVER)).toEqual(checkinOf(code));
  });

  it('leads to the pass of a third journey once the first has been flown', async () => {
    await start();
    // The index in the address counts the booking's journeys, not those on show: two are listed,
    // yet the last one's pass has index 2.
    await goTo('lastOfThree', 2);
    const page = open(BoardingPassComponent);
    await page.shows('app-comps-schedule', 2);
    page.all('app-tpl-passenger button').at(-1)!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toContain('selectedJourneyIdx=2'));
  });

  it('starts anew for another booking, and shows nobody of an unpaid one', async () => {
    await start();
    await goTo('family');
    const page = open(BoardingPassComponent);
    await page.shows('app-tpl-passenger li', 3);

    // The page stays open while the address changes to another booking, so the family's three
    // passengers have to disappear.
    await goTo('unpaidExtras');
    await page.shows('app-comps-empty-screen');
    expect(page.texts('.page')[0]).toContain('Please complete your payment first');
    expect(page.all('app-tpl-passenger, ion-footer')).toEqual([]);
  });

  it('does without the stations, and offers to ask again for the booking unless it has one', async () => {
    const { toast } = await start();
    await goTo('direct');
    const busy = { path: 'GetBookingByRecordLocator', status: 400, body: { statusMessage: 'Busy' } };
    airline().faults.add(busy);
    airline().faults.add({ path: 'GetStationDetails', status: 504, times: 2 });
    const page = open(BoardingPassComponent);
    await page.shows('app-load-failed');

    page.all('app-load-failed ion-button')[0]!.click();
    await page.shows('app-tpl-passenger li');
    expect(page.all('app-comps-schedule')).toEqual([]);
    // The one toast comes from the failed booking. The stations' failures raise none and merely
    // leave out the schedules.
    expect(toast.mock.calls.map(([text]) => text)).toEqual(['Busy']);

    // This time the booking fails when the page already has one: the toast appears again, but the
    // passenger stays listed.
    airline().faults.add(busy);
    comeBack();
    await vi.waitFor(() => expect(toast).toHaveBeenCalledTimes(2));
    expect(page.all('app-tpl-passenger li')).toHaveLength(1);
  });
});

describe('The boarding pass', () => {
  it("is followed by the infant's, whichever answer comes first", async () => {
    await start();
    const { code, segment } = await goToPass('family');
    const requests = watchRequests();
    // Holds back a check-in answer, so that the order on the page can't rest on which answer
    // arrives first.
    airline().faults.add({ path: 'CheckinPassenger', delay: 300 });
    const page = open(PrintBoardingComponent);
    await page.shows('.stub img', 2);

    const { unitDesignator: seat } = segment.paxSeats.find(({ passengerNumber }) => passengerNumber === 0)!;
    expect(page.texts('h2')).toEqual([
      'Hi MRS Ayu Wijaya, this is your e-boarding pass!',
      'Hi Nara Wijaya, this is your e-boarding pass!',
    ]);
    // The infant's pass carries the seat of the adult, passenger 0, but no baggage of its own.
    expect(page.texts('.holder dd')).toEqual([seat, seat]);
    expect(page.texts('.details > :nth-child(2) dd')).toEqual([
      expect.stringMatching(/^Regular \/ \d+Kg$/),
      '-',
    ]);
    expect(page.texts('.cities')[0]).toBe('Jakarta Denpasar, Bali');
    expect(page.texts('.stub b')[0]).toBe(`${code} / Seq # ${segment.paxSegments[0]!.boardingSequence}`);
    // A set drops duplicates, so a size of 2 proves that the infant's barcode isn't the adult's.
    expect(new Set(page.all('.stub img').map((picture) => picture.getAttribute('src'))).size).toBe(2);
    expect(requests().map(({ call }) => call)).toEqual([
      ...['GetBookingByRecordLocatorForB2c', 'GetStationName', 'GetStationName'],
      ...['CheckinPassenger', 'GetBarcodeBase64', 'CheckinPassenger', 'GetBarcodeBase64'],
    ]);
  });

  it('lists the services that the airline has sold', async () => {
    await start();
    await goToPass('return');
    const page = open(PrintBoardingComponent);
    await page.shows('app-pass');
    expect(page.texts('.services dd')).toEqual(['WRPZ[1]', 'SID1', 'DXR1', 'DXM1', 'DXS1', 'DEX', 'RZN']);
  });

  it('asks again for a seat and cities that weren’t there yet, and stays meanwhile', async () => {
    await start();
    await goToPass('direct');
    // Two failures, one for each city's name, so that both are missing at first and both can be
    // loaded by the retry.
    airline().faults.add({ path: 'GetStationName', status: 400, times: 2 });
    const { fetch } = globalThis;
    // Empties the segments of the check-in answer, which leaves the pass without a seat. Other
    // answers pass through unchanged.
    globalThis.fetch = async (address, init) => {
      const answer = await fetch(address, init);
      const isSeat = (address as string).includes('CheckinPassenger');
      return isSeat ? Response.json({ ...(await answer.json()), segments: [] }) : answer;
    };
    const page = open(PrintBoardingComponent);
    await page.shows('.stub img');
    expect(page.texts('.holder dd')).toEqual(['-', 'Try again']);
    expect(page.texts('.cities')).toEqual(['']);

    // Has to be restored before the click, or the repeated request would come back without a seat
    // again.
    globalThis.fetch = fetch;
    page.all('.holder button')[0]!.click();
    // Checked without waiting: the pass must still be there while the new requests run.
    expect(page.all('app-pass')).toHaveLength(1);
    await vi.waitFor(() => expect(page.texts('.holder dd')).toEqual([expect.stringMatching(/^\d+[A-K]$/)]));
    await vi.waitFor(() => expect(page.texts('.cities')).toEqual(['Surabaya Jakarta']));
  });

  it('shows a failed barcode as failed, and asks again only for what is missing', async () => {
    const { toast } = await start();
    await goToPass('through');
    airline().faults.add({ path: 'GetBarcodeBase64', status: 400, body: { statusMessage: 'No' } });
    const page = open(PrintBoardingComponent);
    await page.shows('.stub img, .failed', 2);
    expect(page.all('.stub img')).toHaveLength(1);
    expect(page.texts('.band dd.figure')).toEqual(['- -', expect.stringMatching(/^[A-F]?\d+$/)]);
    expect(toast).not.toHaveBeenCalled();

    // Watching starts after the first load, so only the retry is recorded. Two clicks in a row
    // must lead to a single request, and the barcode that did arrive isn't asked for again.
    const requests = watchRequests();
    const retry = page.all('.failed ion-button')[0]!;
    retry.click();
    retry.click();
    await page.shows('.stub img', 2);
    expect(requests().map(({ call }) => call)).toEqual(['GetBarcodeBase64']);
  });

  // `shown` is the number of passes beside the failure: none without the booking, but one if only
  // the check-in request fails.
  it.each([
    { path: 'GetBookingByRecordLocator', shown: 0 },
    { path: 'CheckinPassenger', shown: 1 },
  ])('comes back from a failed $path', async ({ path, shown }) => {
    const { toast } = await start();
    await goToPass('connecting');
    airline().faults.add({ path, status: 400, body: { statusMessage: 'Busy' } });
    const page = open(PrintBoardingComponent);
    await page.shows('app-load-failed');
    expect(page.all('app-pass')).toHaveLength(shown);
    expect(toast.mock.calls.map(([text]) => text)).toEqual(['Busy']);

    page.all('app-load-failed ion-button')[0]!.click();
    await page.shows('.stub img', 2);
    expect(page.texts('app-route-line')).toEqual([
      expect.stringMatching(/^CGK/),
      expect.stringMatching(/DPS$/),
    ]);
  });

  it("never gets a late answer that was meant for somebody else's", async () => {
    await start();
    await goToPass('family', 1);
    // Keeps the barcode of passenger 1 unanswered while the address moves on to passenger 2. The
    // first request must then be called off and the second one completed.
    airline().faults.add({ path: 'GetBarcodeBase64', delay: 5000 });
    const requests = watchRequests();
    const page = open(PrintBoardingComponent);
    await page.shows('.stub .bone');

    const { segment } = await goToPass('family', 2);
    await page.shows('.stub img');
    expect(page.texts('.name')).toEqual(['MSTR Raka Wijaya']);
    const { unitDesignator } = segment.paxSeats.find(({ passengerNumber }) => passengerNumber === 2)!;
    expect(page.texts('.holder dd')).toEqual([unitDesignator]);
    expect(requests(/GetBarcode/).map(({ isCalledOff }) => isCalledOff)).toEqual([true, false]);
  });

  it("leads back to its own booking's list, also if the page showed another one's pass before", async () => {
    await start();
    await goToPass('family');
    const page = open(PrintBoardingComponent);
    // Takes the code from the second booking, since that is the one the way back has to name.
    const { code } = await goToPass('direct');
    page.all('app-page-header button')[0]!.click();
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/public/boarding-pass?pnr=${code}`));
  });

  // `opens` lists the expected calls with their arguments: one call with the partner's page for a
  // member, none for a guest, whose flow has `adClickable` off.
  it.each([
    { who: 'member', opens: [[appConfig.webPages.passPartner]] },
    { who: 'guest', opens: [] },
  ] as const)('of Crestline has no awards, and a banner as a $who has it', async ({ who, opens }) => {
    await start(who);
    // Replaced by a spy, so that the click opens no real browser.
    const browser = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockResolvedValue(true);
    await goToPass('crestline');
    const page = open(PrintBoardingComponent);
    await page.shows('app-pass');

    expect(page.texts('app-pass .awards, .details > :first-child dd')).toEqual(['Crestline', 'Crestline']);
    page.all('.banner')[0]!.click();
    expect(browser.mock.calls).toEqual(opens);
  });
});
