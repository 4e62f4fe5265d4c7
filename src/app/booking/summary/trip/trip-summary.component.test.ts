/*
 * Tests the trip summary page against a simulated airline, from the cards it shows to the pages it
 * leads to. open() does the common work: it sets up the providers, starts a session, sells the
 * sample trip into page state and renders the page. The tests then press buttons by their visible
 * names and check the address, the page state or the messages. Those on a reschedule also hold the
 * booking first, and cover what is due, nothing due, and failing requests.
 */
import { provideLocationMocks } from '@angular/common/testing';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline } from '../../../../testing/airline';
import { arrivesAt, openOtherSession, provideAnyPage, startSession } from '../../../../testing/visitor';
import { somethingBad } from '../../../core/overlays/messages';
import { Overlays } from '../../../core/overlays/overlays.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { provideCore } from '../../../core/provide-core';
import { I18nService } from '../../../core/texts/i18n.service';
import { SystemBrowser } from '../../../platform/system-browser';
import { BookingLookup } from '../../../travel/bookings/booking-lookup';
import { RESCHEDULE_STATE } from '../../../travel/flights/reschedule-state';
import { fromExtras, TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import { PAYMENT_HANDOVER } from '../../../travel/payment/payment-handover';
import { SampleTrip } from '../../../travel/sample-trip';
import { legViews } from '../../schedule/rules/legs';
import { type JourneyCard, journeyCards } from './journey-cards';
import { TripSummaryComponent } from './trip-summary.component';

const airline = useAirline();

afterEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

/**
 * The order matters: the sale needs a session, the hold needs the sale, and the page is created
 * only when its state is complete.
 */
async function open({ who = 'guest', isFromExtras = false, isReschedule = false } = {}) {
  // The parameter is present or absent as a whole, because the route's guard asks only whether it
  // is there.
  const paramMap = convertToParamMap(isFromExtras ? { [fromExtras]: true } : {});
  TestBed.configureTestingModule({
    providers: [
      provideCore(),
      provideAnyPage(),
      provideLocationMocks(),
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap } } },
    ],
  });
  await startSession(who === 'member' ? 'member' : 'guest');
  TestBed.inject(I18nService).init('en-US', ['en-US']);
  // Buttons are looked up by their English names, so the texts have to be loaded before the page
  // renders.
  await TestBed.inject(I18nService).complete();

  const pageState = TestBed.inject(PageStateService);
  const sold = await TestBed.inject(SampleTrip).sell();
  pageState.replace(TRIP_SUMMARY, sold);
  const pnr = isReschedule ? await TestBed.inject(SampleTrip).hold() : '';
  if (pnr) {
    // Merged, so that the sold flights stay beside the code of the held booking.
    pageState.merge(TRIP_SUMMARY, { rescheduled: pnr });
    // Comes after hold(), which needs the session that made the sale.
    await openOtherSession();
  }
  // What a look at any booking leaves behind.
  pageState.merge(RESCHEDULE_STATE, { pnr: 'SEEN01' });

  const fixture = TestBed.createComponent(TripSummaryComponent);
  const page = fixture.nativeElement as HTMLElement;
  await fixture.whenStable();
  // Prefers the aria-label to the text, so icon buttons are found too. Gives undefined when there
  // is no such button, which some tests expect.
  const control = (name: string) =>
    [...page.querySelectorAll<HTMLElement>('button, ion-button')].find(
      (one) => (one.getAttribute('aria-label') ?? one.textContent).trim() === name,
    );
  // Throws when the button is missing, so a wrong name fails at the press and not later.
  const tap = async (name: string) => {
    control(name)!.click();
    await fixture.whenStable();
  };
  return { fixture, page, control, tap, pageState, sold, pnr };
}

it.each([
  ['guest', 'Add Passenger Detail', '/public/contactcustomer'],
  ['member', 'Add Passenger Detail', '/members/book/contact'],
  ['guest', 'Back', '/public/bookcustomer'],
  ['member', 'Back', '/members/book'],
])('leads a %s by %s to %s', async (who, name, address) => {
  const { tap, pageState } = await open({ who });
  // Compared by identity after the move: leaving the page must not replace what is stored.
  const before = pageState.storage;
  await tap(name);
  await arrivesAt(address);
  expect(pageState.storage).toBe(before);
});

it('has no button for who comes from the extras', async () => {
  const { page } = await open({ isFromExtras: true });
  // One card for the way there and one for the way back.
  expect(page.querySelectorAll('app-sold-journey')).toHaveLength(2);
  expect(page.querySelector('ion-button')).toBeNull();
});

it('shows a booking that no search has led to just as it was sold', async () => {
  const { sold } = await open();
  // The open() above made no reschedule, so the trip is held here to get a code by which it can be
  // looked up.
  const code = await TestBed.inject(SampleTrip).hold();
  const { record, stations } = await firstValueFrom(
    TestBed.inject(BookingLookup).find(code, { session: 'fresh', paths: 'plain', beside: ['stations'] }),
  );
  // The journeys of the two sources differ in shape, so each is reduced to its allowance and the
  // views of its legs. The other fields of the card are compared as they are.
  const shown = ({ journey, ...card }: JourneyCard) => ({
    ...card,
    fba: journey.fba,
    legs: legViews(journey.segments),
  });

  const booked = journeyCards({ bookedTrip: { record, stations: stations[0]!.journeyStationDetail } });
  // The sold cards are the yardstick, and a booked card may have more fields than they do.
  expect(booked.map(shown)).toMatchObject(journeyCards(sold).map(shown));
});

it('calls no baggage free that was bought', async () => {
  await open();
  const { code } = airline().demo.booking('unpaidExtras');
  const { record } = await firstValueFrom(
    TestBed.inject(BookingLookup).find(code, { session: 'fresh', paths: 'plain' }),
  );
  // The stations do not matter here, so none are given and the ends show codes. The 20 is the free
  // allowance alone.
  expect(journeyCards({ bookedTrip: { record, stations: [] } })[0]!.journey.fba).toBe(20);
});

it('shows a journey leg by leg, and goes back to the list, but not to flights that were given up', async () => {
  // After a reschedule the list itself has no way back, which the last line relies on.
  const { page, tap, control } = await open({ isReschedule: true });
  // Replaced, so that the link's address can be checked without opening a browser.
  const browser = vi.spyOn(TestBed.inject(SystemBrowser), 'open').mockResolvedValue(true);
  const heading = () => page.querySelector('h1')?.textContent.trim();

  await tap('Flight details');
  expect(heading()).toBe('Flight Detail');
  expect(page.textContent).toContain('1 Stop');
  // The first card is the journey with a stop, and one stop means one transit between its legs.
  expect(page.textContent.match(/Transit for/g)).toHaveLength(1);
  await tap('View Vaccinated Travel Lines');
  expect(browser.mock.lastCall?.[0]).toMatch(/^https:.+\/skyvale-terkait-covid-19\/\?utm_source=inapps&/);

  // The details are left twice, once through the browser's history and once by the page's own
  // button; both must end at the list.
  history.back();
  await vi.waitFor(() => expect(heading()).toBe('Trip Summary'));
  await tap('Flight details');
  await tap('Back');
  expect(heading()).toBe('Trip Summary');
  expect(control('Back')).toBeUndefined();
});

describe('after a reschedule', () => {
  it('goes to pay what is due', async () => {
    const { tap, pageState, sold, pnr } = await open({ isReschedule: true });
    await tap('Next');
    await arrivesAt('/public-itinerary/payment');
    // The payment page gets the held booking's code together with the search and journey keys of
    // the sale. No segments of extra services are handed over, and there are station details for
    // both directions.
    expect(pageState.read(PAYMENT_HANDOVER)).toMatchObject({
      recordLocator: pnr,
      requestBooking: sold.requestBooking,
      dataSsr: { RecordLocator: pnr, Signature: sold.requestBooking.Signature, ssrSegments: [] },
      keySelected: sold.selectedFlight.map(({ journey }) => ({ journeykey: journey.journeySellKey })),
      journeyStationDetailItem: { length: 2 },
    });
    // The selection is gone from storage once the payment page has taken over.
    expect(pageState.storage).not.toHaveProperty('selectedFlight');
  });

  it('goes to the itinerary when nothing is due, and says so', async () => {
    const { tap, pnr } = await open({ isReschedule: true });
    const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
    // Paid at the airline while the page is already open, so the page can learn of it only by
    // asking again on Next.
    airline().world.reservations.pay(pnr, 'Bank transfer');
    await tap('Next');
    await arrivesAt(`/public-itinerary?pnr=${pnr}`);
    // The message may come after the change of page, hence the wait.
    await vi.waitFor(() =>
      expect(toast).toHaveBeenCalledWith('page.trip_summary.nothing_due', expect.anything()),
    );
  });

  it('goes to pay also while the names of the stations do not load', async () => {
    const { tap, pageState } = await open({ isReschedule: true });
    // Fails many times over, so that repeated requests do not get the names after all. Payment
    // must go on with an empty list.
    airline().faults.add({ path: 'GetStationDetails', status: 500, times: 9 });
    await tap('Next');
    await arrivesAt('/public-itinerary/payment');
    expect(pageState.read(PAYMENT_HANDOVER)!.journeyStationDetailItem).toEqual([]);
  });

  // Each of these requests is needed before paying, unlike the station names above: when one
  // fails, the page stays and says so.
  it.each(['GetBookingByRecordLocatorForB2c', 'IsCorporateTicket', 'GetMileagePaymentInfo'])(
    'says so when %s fails, and can be tried again',
    async (path) => {
      const { tap, control, pageState } = await open({ isReschedule: true });
      const toast = vi.spyOn(TestBed.inject(Overlays), 'toast').mockResolvedValue();
      airline().faults.add({ path, status: 500 });
      await tap('Next');
      await vi.waitFor(() => expect(toast).toHaveBeenCalledWith(somethingBad, expect.anything()));
      // A failed attempt must leave no half-made handover behind.
      expect(pageState.read(PAYMENT_HANDOVER)).toBeUndefined();

      // Waits for the button to be back before the second press, which then goes through.
      await vi.waitFor(() => expect(control('Next')).toBeDefined());
      await tap('Next');
      await arrivesAt('/public-itinerary/payment');
    },
  );
});
