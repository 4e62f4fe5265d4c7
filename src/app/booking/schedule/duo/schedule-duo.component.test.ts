/*
 * Drives the page of destinations within a budget through its buttons, as a member. `open` stores
 * two destinations, creates the page and taps its cards, so that each test begins with Surabaya
 * chosen. The tests then press the button for the next page and look at the route, the toast and
 * the stored hand-over: once with flights, once with no flight back, and once after a failed
 * request.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { of } from 'rxjs';
import { useAirline, watchRequests } from '../../../../testing/airline';
import { schedule } from '../../../../testing/journeys';
import { beOn, byBudget, toBali } from '../../../../testing/schedule-page';
import { BookingService } from '../../../api/booking.service';
import { PageStateService } from '../../../core/page-state/page-state.service';
import { I18nService } from '../../../core/texts/i18n.service';
import { emptySearch, type FlightSearchRequest } from '../../../travel/search/flight-search-request';
import { DESTINATIONS_HANDOVER, SCHEDULE_HANDOVER } from '../../../travel/search/search-handover';
import { memberRoad } from '../../road';
import { ScheduleDuoComponent } from './schedule-duo.component';

const airline = useAirline();
/**
 * Shared by both destinations, which differ in station and arrival. From 10:00 to 12:00 the card
 * says 2 hours, and to 11:30 it says 1 hour 30 minutes.
 */
const flight = { departureStation: 'CGK', std: '2027-03-01T10:00:00', price: 450_000 };

/** The list, with Surabaya tapped twice after Denpasar. */
async function open(changes: Partial<FlightSearchRequest> = {}) {
  const toast = await beOn(memberRoad);
  await TestBed.inject(I18nService).complete();
  const pageState = TestBed.inject(PageStateService);
  // Has to be stored before the component is created, because its store reads the hand-over once,
  // on construction.
  pageState.replace(DESTINATIONS_HANDOVER, {
    requestBooking: { ...emptySearch(), ...toBali, ...byBudget, ...changes },
    scheduleBooking: [
      { ...flight, arrivalStation: 'DPS', sta: '2027-03-01T12:00:00' },
      { ...flight, arrivalStation: 'SUB', sta: '2027-03-01T11:30:00' },
    ],
  });
  const fixture = TestBed.createComponent(ScheduleDuoComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const cards = [...page.querySelectorAll('label')];
  // Taps Denpasar, Surabaya and Surabaya again. The last tap would untick a plain checkbox, so the
  // ticks checked later show that the page puts it back.
  for (const card of [...cards, cards[1]!]) {
    card.click();
    await fixture.whenStable();
  }
  const next = () => page.querySelector<HTMLElement>('ion-footer ion-button')!.click();
  return { fixture, cards, next, toast, pageState, router: TestBed.inject(Router) };
}

it('opens the flights to the chosen destination, and the weather follows them', async () => {
  const { cards, next, pageState, router } = await open();
  expect(cards[0]!.textContent).toMatch(/CGK2 HOUR DPS.*Start From:.*450,000\s*Choose Trip:/s);
  expect(cards[1]!.textContent).toContain('1 HOUR 30 MINUTE');
  expect(cards.map((card) => card.querySelector('input')!.checked)).toEqual([false, true]);

  const sent = watchRequests();
  // The answer for CGK comes late and fails. The page must move on without it, and the departure's
  // weather stays unavailable.
  airline().faults.add({ path: 'code=CGK', delay: 1000, status: 500 });
  // Two presses in a row: the first sets the loading flag at once, so the second returns early and
  // just one session is requested.
  next();
  next();
  await vi.waitFor(() => expect(router.url).toBe(memberRoad.pages.schedule));
  expect(sent(/GetSessionId/)).toHaveLength(1);
  const { requestBooking, scheduleBooking, weatherData } = pageState.read(SCHEDULE_HANDOVER)!;
  expect(requestBooking).toMatchObject({ Arival: 'SUB', ArrDesc: expect.stringContaining('Surabaya') });
  expect(scheduleBooking.schedules[0]?.arrivalStation).toBe('SUB');

  // Looks at the same record again and again without reading the page state anew. That works
  // because the store fills the record in place.
  await vi.waitFor(() => expect(weatherData?.arrival).toMatchObject({ isAvail: true, region: 'Surabaya' }));
  expect(weatherData?.depart).toEqual({ isAvail: false });
});

it('stays when nothing flies back', async () => {
  const { next, toast, router } = await open({ Trip: 'RoundTrip', ReturnDate: '2027-03-05' });
  // A round trip answered with a single schedule, the way there. The message must therefore name
  // the return date, 5 March.
  const onlyThere = of({ schedules: [schedule()] });
  vi.spyOn(TestBed.inject(BookingService), 'GetAvailabilityWithBundling').mockReturnValue(onlyThere);
  next();
  await vi.waitFor(() =>
    expect(toast.mock.lastCall?.[0]).toContain('no return flights available at 05 Mar 2027'),
  );
  expect(router.url).toBe('/');
});

it('can be tried again after a failure', async () => {
  const { fixture, next, toast, router } = await open();
  // Nothing removes the fault before the second press, so the test relies on it failing one
  // request only.
  airline().faults.add({ path: 'GetAvailabilityWithBundling', status: 500 });
  next();
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('Please try again later.', { duration: 2000 }));
  // The store shows the message first and clears its loading flag after it. The wait lets the page
  // draw that before the button is pressed again.
  await fixture.whenStable();
  next();
  await vi.waitFor(() => expect(router.url).toBe(memberRoad.pages.schedule));
});
