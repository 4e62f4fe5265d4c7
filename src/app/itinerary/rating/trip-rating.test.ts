/*
 * Plays the rating of a flight through as a traveller would, against a test airline: from a booked
 * trip to its rows, the choice of a flight, the form, the request and the thanks. Helpers find the
 * open sheets by their text and click or submit what is in them. The sheets come from the root
 * TripRatingFlow, whereas the last test renders the rating page and hands it a flight in the page
 * state. Sheets outlive a test in the document, so they are closed after it.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom } from 'rxjs';
import { useAirline, watchRequests } from '../../../testing/airline';
import { isOff } from '../../../testing/is-off';
import { memberWithTrips } from '../../../testing/member-trips';
import { wordsOf } from '../../../testing/words';
import { LiftStatusEnum } from '../../core/constants/enums';
import { Overlays } from '../../core/overlays/overlays.service';
import { PageStateService } from '../../core/page-state/page-state.service';
import { BookingLookup } from '../../travel/bookings/booking-lookup';
import { RatingFlightPageComponent } from './rating-flight-page.component';
import { RATING_HANDOVER, type RatedTrip, segmentRows } from './trip-rating';
import { TripRatingFlow } from './trip-rating-flow';

const airline = useAirline();

/** A return trip that is over, as a list keeps one whose code was typed in lower case. */
async function flownTrip() {
  const { recordLocator } = (await memberWithTrips()).flown;
  const { record } = await firstValueFrom(
    TestBed.inject(BookingLookup).find(recordLocator, { session: 'none', paths: 'b2c' }),
  );
  // The booking is found by its own code and only the entry gets the lower-case one, so the
  // upper-case PNR expected in the request shows that segmentRows converts it.
  return { recordLocator: recordLocator.toLowerCase(), requestBooking: record.bookingInfo };
}

const sheets = () => [...document.querySelectorAll('ion-modal')];
/**
 * Polls, because a sheet is loaded by a dynamic import and isn't in the document right after the
 * flow starts.
 */
const sheet = (title: string) => vi.waitUntil(() => sheets().find((one) => one.textContent.includes(title)));
const rows = (list: Element) => [...list.querySelectorAll<HTMLButtonElement>('app-flight-choice button')];
/**
 * Submits the form directly, so a disabled button can't hold back a second send; the form itself
 * has to.
 */
const send = (form: Element) => form.querySelector('form')!.dispatchEvent(new Event('submit'));

function tap(within: Element, words: string): void {
  [...within.querySelectorAll<HTMLElement>('button, ion-button')]
    .find((control) => wordsOf(control) === words || control.getAttribute('aria-label') === words)!
    .click();
  // Brings the DOM up to date with the click, so that the next lookup doesn't read the old state.
  TestBed.tick();
}

function giveStars(form: Element, stars: number): void {
  // Stars count from 1 and the radio buttons from 0: 3 stars click the one at index 2.
  form.querySelectorAll<HTMLElement>('[type=radio]')[stars - 1]!.click();
}

function canSend(form: Element): boolean {
  TestBed.tick();
  return !isOff(form.querySelector('ion-button'));
}

async function formOfFirstFlight(trip: RatedTrip) {
  // Not awaited, since the promise settles only after the sheets have been answered, which the
  // lines below do.
  void TestBed.inject(TripRatingFlow).ratingFlight(trip);
  const list = await sheet('Choose Your Trip');
  rows(list)[0]!.click();
  TestBed.tick();
  tap(list, 'Rate Now');
  return sheet('Rate Your Trip');
}

afterEach(async () => {
  // Closing is repeated at each poll, since a flow may still be about to open its next sheet when
  // the first call comes.
  await vi.waitUntil(() => {
    void TestBed.inject(Overlays).closeAll();
    return sheets().length === 0;
  });
});

it.each(Object.entries(LiftStatusEnum))(
  'takes a flight for flown only when boarded: %s',
  async (name, lift) => {
    const trip = await flownTrip();
    // Only the first passenger of the return flight is changed. The way there stays boarded, so
    // its row is true for each status.
    trip.requestBooking.booking.journeys[1]!.segments[0]!.paxSegments[0]!.liftStatus = lift;
    expect(segmentRows(trip).map(({ isFlown }) => isFlown)).toEqual([true, name === 'BOARDED']);
  },
);

it('offers no flight of an entry that carries no booking, and opens once for two taps', async () => {
  await memberWithTrips();
  const flow = TestBed.inject(TripRatingFlow);
  void flow.ratingFlight({ recordLocator: 'ABC123' });
  const list = await sheet('Choose Your Trip');
  // Can be awaited although the first sheet is still open: a second run ends at once instead of
  // waiting for the first.
  await flow.ratingFlight({ recordLocator: 'ABC123' });
  expect([sheets().length, rows(list).length, canSend(list)]).toEqual([1, 0, false]);
});

it('sends the stars as the score of each marked reason, once, and then offers only the other flight', async () => {
  const trip = await flownTrip();
  const { departureStation, arrivalStation, std, flightDesignator } =
    trip.requestBooking.booking.journeys[0]!.segments[0]!;
  const requests = watchRequests();
  const form = await formOfFirstFlight(trip);

  giveStars(form, 5);
  expect(canSend(form)).toBe(false);
  // "Unfriendly Staff" is tapped twice, which marks and unmarks it, so IsFriendly is expected to
  // be 0.
  for (const reason of ['Punctuality', 'Unfriendly Staff', 'Food and Beverages', 'Unfriendly Staff'])
    tap(form, reason);
  // The stars go from 5 to 3 after the reasons were marked. Each marked reason must then be sent
  // as 3, so a score can't be fixed at the moment of the tap.
  giveStars(form, 3);
  expect(canSend(form)).toBe(true);
  send(form);
  send(form);
  tap(await sheet('Thank You'), 'Close');

  // Comparing entries instead of objects also checks the order of the fields, which toEqual
  // ignores in objects.
  expect(requests(/InsertRateTrips/).map(({ body }) => Object.entries(body!))).toEqual([
    Object.entries({
      Arrival: arrivalStation,
      Departure: departureStation,
      Flightnumber: flightDesignator.carrierCode + flightDesignator.flightNumber,
      PNR: trip.recordLocator.toUpperCase(),
      Rute: `${departureStation} - ${arrivalStation}`,
      STD: std,
      Rate: 3,
      Remarks: '',
      IsAircraftQuality: 0,
      IsCheckin: 0,
      IsEasyTrx: 0,
      IsFnB: 3,
      IsFriendly: 0,
      IsPunctuality: 3,
      IsServiceQuality: 0,
      IsWebApps: 0,
    }),
  ]);
  await vi.waitUntil(() => sheets().length === 0);
  void TestBed.inject(TripRatingFlow).ratingFlight(trip);
  const list = await sheet('Choose Your Trip');
  await vi.waitFor(() => expect(rows(list).map(({ disabled }) => disabled)).toEqual([true, false]));
});

it('keeps the form after a failed send, and goes back to the flights when it is closed', async () => {
  airline().faults.add({ path: 'RateTrips', status: 500, times: 3 });
  const form = await formOfFirstFlight(await flownTrip());
  giveStars(form, 1);
  tap(form, 'Punctuality');
  send(form);
  expect(canSend(form)).toBe(false);
  // Once the send has failed, the form can be sent again without new input, and the marked reason
  // is still there.
  await vi.waitUntil(() => canSend(form));
  expect(wordsOf(form.querySelector('[aria-pressed=true]')!)).toBe('Punctuality');

  tap(form, 'Close');
  expect(canSend(await sheet('Choose Your Trip'))).toBe(false);
});

it('wants a remark on the page, where a blank will do, and thanks over the history', async () => {
  const [first] = segmentRows(await flownTrip());
  TestBed.inject(PageStateService).replace(RATING_HANDOVER, { schedule: first!.flight });
  const fixture = TestBed.createComponent(RatingFlightPageComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  giveStars(page, 2);
  tap(page, 'Check-in Method');
  // Stars and a reason are enough in the sheet, but not on the page.
  expect(canSend(page)).toBe(false);

  // The inner textarea appears only after ion-textarea has rendered, in its shadow root or in the
  // page itself.
  const remark = await vi.waitUntil(() =>
    (page.querySelector('ion-textarea')!.shadowRoot ?? page).querySelector('textarea'),
  );
  remark.value = ' ';
  remark.dispatchEvent(new Event('input', { bubbles: true }));
  expect(canSend(page)).toBe(true);
  send(page);
  await sheet('Thank You');
  expect(TestBed.inject(Router).url).toBe('/members/activity/history');
});
