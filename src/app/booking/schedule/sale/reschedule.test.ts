/*
 * Tests how booked flights are exchanged for others, first the plain rules and then the whole way
 * through the schedule page. The rule tests pass small hand-made objects to `tripAfter`,
 * `rescheduleRequest` and `changesNothing`. The page tests go through `openForChange`, which hands
 * a demo booking to the page, and its `answer`, which picks a flight and presses a button of the
 * modal. They then compare the page state, the address and the toast with what the simulated
 * airline holds. Faults, clock changes and amendments to that airline stand for what can go wrong
 * in between.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import type { Fault } from '../../../../../backend/frame/faults';
import type { BookedJourney, BookedPassenger, PassengerFee } from 'contract/reservation';
import { NavController } from '@ionic/angular/nav-controller';
import { firstValueFrom } from 'rxjs';
import { segmentKey } from '../../../../../backend/network/timetable';
import { keyOf } from '../../../../../backend/reservations/booking';
import { useAirline } from '../../../../testing/airline';
import { booked, firstFree, handedOver, openSchedule } from '../../../../testing/schedule-page';
import { BookingFromRecordLocatorService } from '../../../api/booking-from-record-locator.service';
import { CredentialsService } from '../../../core/session/credentials.service';
import { FLIGHT_SELECTION } from '../../../travel/flights/flight-selection';
import {
  RESCHEDULE_SEARCH,
  RESCHEDULE_STATE,
  type RescheduleFlightEntry,
  type RescheduleState,
} from '../../../travel/flights/reschedule-state';
import { TRIP_SUMMARY } from '../../../travel/flights/trip-summary-handover';
import { guestRoad } from '../../road';
import { changesNothing, rescheduleRequest, tripAfter } from './reschedule';
import type { ChosenJourney } from './sale';

const airline = useAirline();

/**
 * A ticked row without a journey. Tests spread it and override only what matters to them.
 */
const rowOfBooking: RescheduleFlightEntry = {
  ...{ depart: 'CGK', departName: 'Jakarta', arrival: 'DPS', arrivalName: 'Denpasar', fligtNumber: 'ZV100' },
  ...{ flyTime: '1h 50m ', stopCount: 'Direct', std: '2027-01-07T05:45:00', sta: '2027-01-07T08:35:00' },
  isChecked: true,
  journey: null,
};

// Ticked rows give way to the added flights, and unticked rows stay behind them.
it('knows the trip after a change, as far as it is chosen', () => {
  const [there, back] = [rowOfBooking, { ...rowOfBooking, std: '2027-01-09T05:45:00' }];
  const added = { std: '2027-01-08T05:45:00', sta: '2027-01-08T08:35:00' };
  expect(tripAfter([added], [there, { ...back, isChecked: false }])).toEqual([
    added,
    { ...back, isChecked: false },
  ]);
  expect(tripAfter([added], [there, back])).toEqual([added]);
  expect(tripAfter([added])).toEqual([added]);
});

/**
 * Flexible and regular share the product class "NR", so only the class of service, "H" or "W",
 * tells these two apart.
 */
const sold = {
  premium: { productClass: 'CE', classOfService: 'D' },
  flexible: { productClass: 'NR', classOfService: 'H' },
  regular: { productClass: 'NR', classOfService: 'W' },
};

const stops = ['CGK', 'SUB', 'DPS'];
/**
 * One fee per amount, each on the next flight of the route: the second amount belongs to "ZV101
 * SUBDPS". Three stops allow for two amounts at most.
 */
const feesFor = (ssrCode: string, ...amounts: number[]) =>
  amounts.map((amount, place) => {
    const flightReference = `ZV10${place} ${stops[place]}${stops[place + 1]}`;
    return { ssrCode, flightReference, serviceCharges: [{ amount }] } as PassengerFee;
  });

// Each string in `held` is what the passenger has on one old flight; each in `moved` is a new
// segment key with the codes sent for it. When two old flights become one, both lists go to
// segment 1, but a repeated code isn't always sent twice. XB10 costs 150,000 on both flights and
// is kept twice, while CB10 is free and SSD costs 49,000 on the first flight only, so these are
// kept once. With two new flights, CB10 stays on both. The package code BPX is dropped when the
// new package is REG.
it.each<[keyof typeof sold, held: string[], ssr: string, flights: number, moved: string[]]>([
  ['premium', ['KRV LHX1 MLNG', 'KRV LHX1 MLRD'], 'KRV', 1, ['1 KRV LHX1 MLNG', '1 MLRD']],
  ['premium', ['KRV', 'KRV XB10'], 'KRV', 2, ['1 KRV', '2 KRV XB10']],
  ['premium', ['KRV SBD'], 'KRV', 2, ['1 KRV SBD']],
  ['flexible', ['BPX', 'BPX XB10'], 'BPX', 1, ['1 BPX', '1 XB10']],
  ['flexible', ['BPX XB10'], 'REG', 1, ['1 XB10']],
  ['regular', ['BPB CEX', 'LHX1'], 'REG', 1, ['1 BPB CEX', '1 LHX1']],
  ['regular', ['CB10 XB10', 'CB10 XB10'], 'REG', 1, ['1 CB10 XB10', '1 XB10']],
  ['regular', ['CB10', 'CB10'], 'REG', 2, ['1 CB10', '2 CB10']],
  ['regular', ['SSD', 'SSD XB10'], 'REG', 1, ['1 SSD', '1 XB10']],
])('from a %s journey with %j to one in %s with %i flights go %j', (fare, held, ssr, flights, moved) => {
  // The first entry of `held` flies CGK to SUB, the second SUB to DPS, in line with the references
  // that `feesFor` builds.
  const segments = held.map((_, place) => ({
    ...{ departureStation: stops[place], arrivalStation: stops[place + 1] },
    fares: [sold[fare]],
  }));
  const journey = { journeySellKey: 'old', segments };
  const segment = Array.from({ length: flights }, (_, place) => ({ segmentSellKey: `${place + 1}` }));
  const { ListSegments } = rescheduleRequest({
    ...{ pnr: 'ABC123', signature: '' },
    removed: [{ ...rowOfBooking, journey: journey as BookedJourney }],
    added: [{ key: {}, flight: { segment }, offer: { ssr } } as unknown as ChosenJourney],
    services: held.map((codes) => ({
      journeyIndex: 0,
      ssrPaxes: [{ paxNumber: 0, ssrChoosen: codes.split(' ') }],
    })),
    passengers: [
      {
        passengerFees: [
          ...feesFor('CB10', 0, 0),
          ...feesFor('XB10', 150_000, 150_000),
          ...feesFor('SSD', 49_000, 0),
        ],
      } as BookedPassenger,
    ],
  });
  // Joining the codes in their given order makes the expectation cover that order too.
  const codesOf = ({ SSR }: (typeof ListSegments)[number]) => SSR.map((one) => one.SSR).join(' ');
  expect(ListSegments.map((one) => `${one.SegmentFareKey} ${codesOf(one)}`)).toEqual(moved);
});

/** The schedule page, opened to replace the first journey of a demo booking. */
async function openForChange() {
  const { store, search, pageState, look, toast } = await openSchedule(guestRoad, { Trip: 'OneWay' });
  const { code } = airline().demo.booking('return');
  const Signature = TestBed.inject(CredentialsService).signature;
  const record = TestBed.inject(BookingFromRecordLocatorService).getBookingByRecordLocatorB2C({
    RecordLocator: code,
    Signature,
  });
  const { journeys, passengers, bookingInfo } = (await firstValueFrom(record)).bookingInfo.booking;
  // Only the first journey is given up, so the second must survive the change. `modifiedDate` is
  // what the seller later compares with a fresh lookup, to notice changes made elsewhere.
  const reschedule: RescheduleState = {
    pnr: code,
    selectedToRemoveFlight: [{ ...rowOfBooking, journey: journeys[0]! }],
    segmentSsrsSelected: [{ journeyIndex: 0, ssrPaxes: [{ paxNumber: 0, ssrChoosen: ['XB10'] }] }],
    passengers,
    modifiedDate: bookingInfo.modifiedDate,
  };
  // The page is already open for an ordinary search, so the booking must be in the page state
  // before `enter` starts it again.
  pageState.replace(RESCHEDULE_STATE, reschedule);
  pageState.merge(RESCHEDULE_SEARCH, { reschedule });
  store.enter();
  await vi.waitFor(() => expect(search.isLoading()).toBe(false));
  // Picks the first free journey, then polls until a visible modal has buttons, since an empty
  // list counts as not ready. The label must match exactly, or the click throws.
  const answer = async (button: string) => {
    store.chooseJourney(firstFree(store));
    const buttons = await vi.waitUntil(() => {
      const shown = document.querySelectorAll<HTMLElement>('ion-modal:not(.overlay-hidden) ion-button');
      return shown.length && [...shown];
    });
    buttons.find(({ textContent }) => textContent === button)!.click();
  };
  return { store, pageState, code, journeys, answer, look, toast };
}

it('changes the flights of a booking, with what its passengers have on them', async () => {
  const { store, pageState, code, journeys, answer } = await openForChange();
  // Declining releases the chosen flight and records nothing, so the same page can be answered
  // again below.
  await answer('Batal');
  await vi.waitFor(() => expect(!!store.taken()).toBe(false));
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();

  await answer('Setuju');
  const { selectedFlight } = await vi.waitUntil(() => pageState.read(TRIP_SUMMARY));
  // The seller writes the airline's answer into the reschedule state before it goes on.
  expect(pageState.read(RESCHEDULE_STATE)?.rescheduleResponse?.recordLocator).toBe(code);
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(/^\/public\/trip-summary\?pnr=\w{6}$/));
  expect(pageState.peek(TRIP_SUMMARY).rescheduled).toBe(code);
  // The new journey takes the first place, and the untouched return follows it.
  const [moved, kept] = await booked();
  expect(selectedFlight.map(({ journey }) => journey.journeySellKey)).toEqual([moved?.journeySellKey]);
  // The passengers of a ticket can't be renamed.
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
  expect(moved?.segments[0]?.paxSSRs.map(({ ssrCode }) => ssrCode)).toContain('XB10');
  expect(kept?.journeySellKey).toBe(journeys[1]!.journeySellKey);
});

it('leads back to the booking when the flights were left open for a day', async () => {
  const { answer, code, toast } = await openForChange();
  // 25 hours, which outlasts the session. The booking itself is unchanged, so the toast must speak
  // of the session and not of a change made elsewhere.
  airline().world.clock.advance(25 * 3_600_000);
  await answer('Setuju');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/public-itinerary?pnr=${code}`));
  expect(toast.mock.lastCall?.[0]).toBe('The booking session has ended. Please search again.');
});

it('goes on when the flights were changed and only the answer was lost', async () => {
  const { answer, pageState } = await openForChange();
  // The airline carries out the change but answers 504. The seller then looks the booking up,
  // finds the new journeys in it and goes on as after a success.
  airline().faults.add({ path: 'Reschedule', losesAnswer: true, status: 504 });
  await answer('Setuju');
  const { selectedFlight } = await vi.waitUntil(() => pageState.read(TRIP_SUMMARY));
  expect((await booked())[0]?.journeySellKey).toBe(selectedFlight[0]!.journey.journeySellKey);
});

// The change can fail by an error status, by an answer without a body, or at a lookup of the
// booking. No case brings a reason from the airline, so the general message appears for two
// seconds.
it.each<Fault>([
  { path: 'Reschedule', status: 500 },
  { path: 'Reschedule', status: 200, body: null },
  { path: 'GetBookingByRecordLocatorForB2c', status: 500 },
])('says so after %j, and changes the flights at the next try', async (fault) => {
  const { store, pageState, answer, toast } = await openForChange();
  const leaves = vi.spyOn(TestBed.inject(NavController), 'navigateBack');
  airline().faults.add(fault);
  await answer('Setuju');
  await vi.waitFor(() => expect(toast).toHaveBeenCalledWith('Please try again later', { duration: 2000 }));
  expect(pageState.read(FLIGHT_SELECTION)).toBeUndefined();
  // The second try has to wait until the page has released the flight of the first.
  await vi.waitFor(() => expect(store.taken()).toBeUndefined());
  await answer('Setuju');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toMatch(/^\/public\/trip-summary/));
  // The session still runs, so a failure must not send the traveller away to the itinerary.
  expect(leaves).not.toHaveBeenCalled();
});

it('leads back to a booking that was changed elsewhere, and leaves what was bought there on it', async () => {
  const { answer, code, journeys, toast } = await openForChange();
  const { clock, reservations } = airline().world;
  // One minute passes so that the amendment below gets a modification time other than the one the
  // page remembers.
  clock.advance(60_000);
  // The extra service goes on the very flight that is to be replaced, where a change sent from the
  // old state would lose it.
  const flight = segmentKey(reservations.find(code).journeys[0]!.flights[0]!.flight);
  reservations.amend(code, ({ services }) => {
    services.push({ traveller: 0, flight, code: 'XB20', note: '', number: 99 });
  });
  await answer('Setuju');
  await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(`/public-itinerary?pnr=${code}`));
  expect(toast.mock.lastCall?.[0]).toBe('schedule.changed_elsewhere');
  const { services, journeys: flown } = reservations.find(code);
  expect(services).toContainEqual(expect.objectContaining({ code: 'XB20' }));
  // The old flight is still there too: the seller stops before it sends the change.
  expect(keyOf(flown[0]!)).toBe(journeys[0]!.journeySellKey);
});

it('says why the airline refuses a change', async () => {
  // This comes before the page opens, so the remembered modification time already includes it.
  // Amended later, the booking would count as changed elsewhere, and the refusal would never be
  // reached.
  airline().world.reservations.amend(airline().demo.booking('return').code, (booking) => {
    booking.miles = { programme: 'trailMiles', prices: [] };
  });
  const { answer, toast } = await openForChange();
  await answer('Setuju');
  await vi.waitFor(() =>
    expect(toast.mock.lastCall?.[0]).toBe('Flights paid with miles can not be changed.'),
  );
});

it('asks for another flight in place of the one that the booking has', async () => {
  const { store, journeys, toast } = await openForChange();
  const own = firstFree(store);
  // The reschedule state was given this same journey object, so the new key makes the offered
  // flight the one being replaced.
  journeys[0]!.journeySellKey = own.journey.journeySellKey;
  store.chooseJourney(own);
  expect(toast).toHaveBeenCalledExactlyOnceWith('schedule.same_flights', { duration: 5000 });
  expect(store.taken()).toBeUndefined();
});

// Nothing changes only if the added journeys match all the removed ones. Choosing just "there" for
// a trip of two is a change, because "back" would be gone.
it.each([
  [['there', 'back'], true],
  [['there', 'other'], false],
  [['there'], false],
])('of a trip there and back, %j leaves all as it is: %s', (keys, stays) => {
  const added = keys.map((journeykey) => ({ key: { journeykey } }) as ChosenJourney);
  const removed = ['there', 'back'].map((journeySellKey) => ({
    ...rowOfBooking,
    journey: { journeySellKey } as BookedJourney,
  }));
  expect(changesNothing(added, removed)).toBe(stays);
});

it('sells a new booking for any other search, however far a change had come', async () => {
  const { store, pageState, code, look } = await openForChange();
  // A copy, so that later changes to the booking can't alter what it is compared with.
  const before = structuredClone(airline().world.reservations.find(code));
  await look({ Trip: 'OneWay' });
  store.chooseJourney(firstFree(store));
  await handedOver();
  // One journey shows that this is the new one-way booking, since the demo booking has two.
  expect(await booked()).toHaveLength(1);
  expect(pageState.peek(TRIP_SUMMARY).rescheduled).toBeUndefined();
  expect(airline().world.reservations.find(code)).toEqual(before);
});
