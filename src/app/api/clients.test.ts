// The calls that no screen's test covers, against the local airline.
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { firstValueFrom as answerOf } from 'rxjs';
import type { AvailabilityRequest } from 'contract/availability';
import type { AddPassengerRequest } from 'contract/passengers';
import { useAirline } from '../../testing/airline';
import { provideCore } from '../core/provide-core';
import { AuthenticationService } from '../core/session/authentication.service';
import { CredentialsService } from '../core/session/credentials.service';
import { sampleContact, sampleInfant, samplePassenger, sampleSale } from './sample-requests';
import { AddOnService } from './add-on.service';
import { BookingFromRecordLocatorService } from './booking-from-record-locator.service';
import { BookingService } from './booking.service';
import { BundlingService } from './bundling.service';

/**
 * The fixed time lies before the travel dates in April 2027 that the searches use.
 */
const airline = useAirline({ now: '2027-03-01T02:00:00Z' });
/**
 * Has no infant count, since that differs: 0 in the search, 1 in `motherAndInfant`.
 */
const party = { Adult: 1, Child: 0, Elderly: 0 };

let booking: BookingService;
let addOns: AddOnService;
let records: BookingFromRecordLocatorService;
/**
 * The one session in which a test searches, sells, adds passengers and reads the booking. A
 * different signature in any of these steps would address another booking.
 */
let Signature: string;
let search: AvailabilityRequest;

beforeEach(async () => {
  localStorage.clear();
  sessionStorage.clear();
  TestBed.configureTestingModule({ providers: [provideCore(), provideRouter([])] });
  booking = TestBed.inject(BookingService);
  addOns = TestBed.inject(AddOnService);
  records = TestBed.inject(BookingFromRecordLocatorService);

  const { loginTestUser: username, loginTestPass: password } = airline().world.config;
  // The login has to finish before the session is requested: the answer is written into the
  // credentials of whoever is signed in, and throws without anybody.
  await answerOf(TestBed.inject(AuthenticationService).login({ username, password }));
  Signature = (await answerOf(booking.getSessionBooking())).sessionId;
  search = {
    ...party,
    Infant: 0,
    Departure: 'CGK',
    Arival: 'DPS',
    Date: '2027-04-10',
    ReturnDate: '2027-04-14',
    Trip: 'RoundTrip',
    DisplayCurrencyCode: 'IDR',
    IsFlightPlus: false,
    UseMileage: false,
    RequestType: 'Swivo',
    Signature,
  };
});

/** The first direct flight with seats, each way. */
async function roundTrip() {
  // There is one schedule for each direction, the way there first; callers rely on this order.
  const { schedules } = await answerOf(booking.GetAvailabilityWithBundlingB2c(search));
  return schedules.map(({ journeys }) => {
    // Requires a seat in the first fare, because that is the fare returned. If no flight
    // qualifies, destructuring `undefined` fails the test here.
    const { journeySellKey, segments } = journeys.find(
      ({ segments }) => segments.length === 1 && segments[0].fares[0]!.seatLeft,
    )!;
    return { journeySellKey, ...segments[0].fares[0]! };
  });
}

async function sellRoundTrip(sell: 'SellFlightsB2c' | 'SellFlightsDUO') {
  // Searched before the sale, so the `seatLeft` values returned are those from before any seat was
  // taken. The cancellation test compares against them.
  const flights = await roundTrip();
  const keys = flights.map(({ fareSellKey, journeySellKey }) => [fareSellKey, journeySellKey] as const);
  await answerOf(booking[sell](sampleSale({ ...party, Signature }, keys)));
  return flights;
}

/**
 * Reads the booking afresh on each call, and rejects once the session has no journeys left.
 */
const inSession = async () => (await answerOf(records.getBookingFromStateb2c(Signature))).bookingInfo.booking;

async function motherAndInfant(): Promise<AddPassengerRequest> {
  // The keys come from the session, so flights must have been sold in it before this is called.
  // They stand for the segments too, as `roundTrip` picks only flights of one segment.
  const keys = (await inSession()).journeys.map(({ journeySellKey }) => journeySellKey);
  return {
    ...party,
    Infant: 1,
    Trip: 'RoundTrip',
    Signature,
    AdultPassenger: [samplePassenger('MRS', 'Dewi')],
    ChildPassenger: [],
    ElderlyPassenger: [],
    InfantPassenger: [sampleInfant],
    PaxContact: sampleContact,
    JourneySellKey: keys.join('.'),
    SegmentSellKey: keys.join('^'),
    HashCode: sampleContact.Email,
    isSpam: false,
  };
}

// Both ways of selling must leave a booking in the session that the same later calls can fill and
// read.
it.each(['SellFlightsB2c', 'SellFlightsDUO'] as const)('books a round trip with %s', async (sell) => {
  await sellRoundTrip(sell);
  await answerOf(addOns.addPassengerb2c(await motherAndInfant()));

  expect((await inSession()).passengers[0]!.names[0]!.firstName).toBe('Dewi');
  const [details] = await answerOf(records.getstationdetailfromstateB2c(Signature));
  const origins = details!.journeyStationDetail.map(
    (journey) => journey.segmentStationDetail[0]!.departureCode,
  );
  // One origin for each journey, in travel order: out from CGK, back from DPS.
  expect(origins).toEqual(['CGK', 'DPS']);
});

it('cancels a journey with its fees, and gives its seat back once', async () => {
  const [there, back] = await sellRoundTrip('SellFlightsB2c');
  await answerOf(addOns.addPassengerb2c(await motherAndInfant()));
  const cancel = (JourneySellKey: string) => answerOf(booking.cancelJourney({ Signature, JourneySellKey }));
  // Searches again each time, so the numbers show what a new customer would find, not what the
  // session remembers.
  const seatsLeft = async () => (await roundTrip()).map(({ seatLeft }) => seatLeft);

  await cancel(there!.journeySellKey);
  // The repeat must fail, and must not release the seat a second time; the seat count below would
  // reveal that.
  await expect(cancel(there!.journeySellKey)).rejects.toMatchObject({ status: 400 });
  const { journeys, passengers } = await inSession();
  expect(journeys.map(({ journeySellKey }) => journeySellKey)).toEqual([back!.journeySellKey]);
  // The reference ends with the origin and destination of the flight. Only the fee of the way
  // back, DPS to CGK, may remain.
  expect(passengers[0]!.passengerFees.map(({ flightReference }) => flightReference.slice(-6))).toEqual([
    'DPSCGK',
  ]);
  // The adult takes one seat and the infant none. Had there been 9 and 7 seats before the sale,
  // this expects 9 and 6.
  expect(await seatsLeft()).toEqual([there!.seatLeft, back!.seatLeft - 1]);

  await cancel(back!.journeySellKey);
  // Cancelling the last journey leaves no booking to read, which is answered with a 400 and not
  // with an empty list.
  await expect(inSession()).rejects.toMatchObject({ status: 400 });
  expect(await seatsLeft()).toEqual([there!.seatLeft, back!.seatLeft]);
});

it('cancels no journey of a booking that is made', async () => {
  const lookup = { RecordLocator: airline().demo.booking('return').code, Signature };
  // Looks the finished booking up with the session's signature, and the cancellation below uses
  // the same one. The journey key is therefore real, and the 400 isn't due to an unknown key.
  const { journeys } = (await answerOf(records.getBookingByRecordLocator(lookup))).bookingInfo.booking;
  // Nothing is sent yet: the request starts when `answerOf` subscribes.
  const cancelling = booking.cancelJourney({ Signature, JourneySellKey: journeys[0]!.journeySellKey });
  await expect(answerOf(cancelling)).rejects.toMatchObject({ status: 400 });
});

it('lists just the destinations within a budget', async () => {
  // `Arival` is null because this search names no destination; the answer has an entry for each
  // one that fits.
  const within = (MaxBudget: number) =>
    answerOf(booking.GetDuoAvailabilityWithBundling({ ...search, Arival: null, MinBudget: 0, MaxBudget }));
  // A limit high enough to serve as the full list for comparison.
  const all = await within(100_000_000);
  const cheap = await within(900_000);
  // Together with the next check, this makes sure that the limit really divides the list.
  // Otherwise the comparison by filter could pass with nothing or everything in it.
  expect(cheap.length).toBeGreaterThan(0);
  expect(cheap.length).toBeLessThan(all.length);
  // The limit is inclusive, and the cheaper list keeps the order of the full one.
  expect(cheap).toEqual(all.filter(({ price }) => price <= 900_000));
});

it("reads the member's own account, and nobody else's", async () => {
  const { user_id: userId } = TestBed.inject(CredentialsService).credentials!;
  expect(await answerOf(addOns.userDetail({ userId }))).toMatchObject({ firstName: 'Sari' });
  // Another account that does exist, so the 403 means a denied read and not an unknown id.
  const other = airline().world.identity.accounts.find('budi@skyvale.test')!;
  await expect(answerOf(addOns.userDetail({ userId: other.id }))).rejects.toMatchObject({ status: 403 });
});

it('looks up a bundle, a pass and the free tests of a day', async () => {
  const bundle = TestBed.inject(BundlingService).getBundlingBySSR('BPX');
  expect(await answerOf(bundle)).toMatchObject({ bundlingName: 'Swivora' });
  expect(await answerOf(records.getPerkPass('PERK-KOPI'))).toMatchObject({ merchantName: 'Kopi Senja' });
  // A day without free tests is answered with the number 0, not with null or a failure.
  expect(await answerOf(addOns.getPCRQuota('2027-04-10'))).toBe(0);
});
