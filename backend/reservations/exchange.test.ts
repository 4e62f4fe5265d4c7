/*
 * Checks what a paid booking costs to change, either by a move to other flights or by an upgrade
 * on the same ones. `paidTrip` builds the booking and hands out helpers that send the change
 * requests, with defaults that a test can override in part. Expected amounts come from what the
 * searches listed, so a price on offer and the price charged can't drift apart. The later tests
 * cover refusals, which must leave the booking untouched, and the search that comes before an
 * upgrade.
 */
import { expect, test } from 'vitest';
import type { AvailableJourney, TripSsrPriceResponse } from '../../contract/availability.ts';
import type { ChangedBooking, RescheduleRequest, UpgradeJourneyRequest } from '../../contract/sale.ts';
import { airlineOnMonday, daysAhead, plainFare, traveller, withSeats } from '../testing/traveller.ts';
import { changeFee } from './exchange.ts';

const premiumCodes = ['KRV', 'SBD', 'LKRV', 'KV05', 'KRVM'];
const forUpgrade = { Class: 'CE', ProductClass: 'CE' };
const asSsr = (codes: string[]) => codes.map((SSR) => ({ SSR }));

/** One adult from Jakarta to Bali in a month, paid, with flowers for somebody and a lounge. */
async function paidTrip(
  fareOf = (journey: AvailableJourney) => plainFare(journey.segments[0].fares),
  PromoCode = '',
) {
  const airline = airlineOnMonday();
  const { reservations } = airline.world;
  const dewi = await traveller(airline);
  const find = async (days: number, route = 'CGK-DPS', more = {}) =>
    (await dewi.search(route, daysAhead(airline, days), { Adult: 1 }, more))[0]!;
  const journey = withSeats(await find(30, 'CGK-DPS', { PromoCode }), 1);
  const key = journey.journeySellKey;
  // The pair names the fare and the journey it belongs to, which lets `fareOf` choose something
  // other than the plain fare.
  await dewi.sell([journey], { Adult: 1 }, { PromoCode, BookingInfo: [fareOf(journey).fareSellKey, key] });
  await dewi.addPassengers();
  await dewi.sellExtras(
    [key],
    [
      { PassengerNumber: 0, SsrCode: 'SID2', FeeNote: 'For Mum' },
      { PassengerNumber: 0, SsrCode: 'LHX' },
    ],
  );
  const PNR = (await dewi.hold()).recordLocator;
  // Pays through the till, not straight into the reservations, so the ticket is mailed here. Tests
  // that count mails must reckon with this first one.
  airline.world.till.take(PNR, 'Bank transfer', 'http://navira.test');
  const { Signature } = dewi;

  // Looks up the journey to remove at the time of the call, so a test can move the same booking
  // several times. `changes` is spread last and wins over the defaults.
  const move = async (to: AvailableJourney, changes: Partial<RescheduleRequest> = {}) =>
    dewi.ask<ChangedBooking>('/api/booking/Reschedule', {
      ...{ Signature, PNR, JourneySellKeyAdd: to.journeySellKey },
      JourneySellKeyRemove: (await dewi.booking(PNR)).journeys[0]!.journeySellKey,
      FareSellKeyAdd: plainFare(to.segments[0].fares).fareSellKey,
      ListSegments: [{ PaxNumber: 0, SegmentFareKey: to.journeySellKey, SSR: asSsr(['SID2', 'LHX']) }],
      ...changes,
    } satisfies RescheduleRequest);
  // The journey of the booking as the upgrade search lists it, with the premium fares.
  const premium = (await find(30, 'CGK-DPS', forUpgrade)).journeys.find((one) => one.journeySellKey === key)!;
  // Removes and adds the same journey, since an upgrade changes the fare and not the flights. The
  // list of services includes an empty code and `JZN`, neither of which ends up on the booking,
  // and leaves out the lounge.
  const upgrade = (changes: Partial<UpgradeJourneyRequest> = {}) =>
    dewi.ask<ChangedBooking>('/api/booking/UpdateJourney', {
      ...{ Signature, PNR, JourneySellKeyRemove: key, JourneySellKeyAdd: key, DepSsr: 'CGK', ArvSsr: 'DPS' },
      FareSellKeyAdd: premium.segments[0].fares[0]!.fareSellKey,
      ListPax: [{ PaxNumber: '0', SSR: asSsr([...premiumCodes, '', 'JZN', 'SID2']) }],
      ...changes,
    } satisfies UpgradeJourneyRequest);
  // Joins code and note, as in "SID2For Mum", so one comparison shows that both survived.
  const services = async () =>
    (await dewi.booking(PNR)).journeys[0]!.segments[0]!.paxSSRs.map(({ ssrCode, note }) => ssrCode + note);
  const other = async (days: number, route?: string, more?: object) =>
    withSeats(await find(days, route, more), 1);
  return { airline, reservations, dewi, PNR, journey, premium, other, move, upgrade, services };
}

test('a reschedule costs the higher fare and a fee, each time, and keeps services as they were bought', async () => {
  const { reservations, PNR, journey, other, move, services } = await paidTrip();
  const [dearer, dearest] = [await other(10), await other(4)];

  const first = await move(dearer);
  expect(first.balanceDue).toBe(dearer.totalAmountWithTax - journey.totalAmountWithTax + changeFee);
  expect(await services()).toEqual(['SID2For Mum', 'LHX']);

  // Clears the balance, so the next amount belongs to the second move alone. It contains the fee
  // again.
  reservations.pay(PNR, 'Bank transfer');
  expect((await move(dearest)).balanceDue).toBe(
    dearest.totalAmountWithTax - dearer.totalAmountWithTax + changeFee,
  );
});

test.each([
  ['TERBANG10', ''],
  ['', 'TERBANG10'],
])('flights sold with "%s" move at the fare that a search with "%s" lists', async (sold, PromoCode) => {
  // `undefined` keeps the default fare. The expected amount is the same for both rows: the new
  // search sets the price, whatever code the flights were sold with.
  const { journey, other, move } = await paidTrip(undefined, sold);
  const dearer = await other(10, undefined, { PromoCode });
  expect((await move(dearer)).balanceDue).toBe(
    dearer.totalAmountWithTax - journey.totalAmountWithTax + changeFee,
  );
});

test('flowers are not carried over to a flight whose last ones others have bought', async () => {
  const { airline, reservations, other, move } = await paidTrip();
  const next = await other(31);
  const flowers = { traveller: 0, flight: next.journeySellKey, code: 'SID2', note: '' };
  // Writes five orders of flowers for the new flight into somebody else's booking, which uses up
  // its stock. The move would need a sixth.
  reservations.amend(airline.demo.booking('direct').code, ({ services }) =>
    services.push(...[1, 2, 3, 4, 5].map((number) => ({ ...flowers, number }))),
  );
  await expect(move(next)).rejects.toThrow('Flowers is sold out');
});

test('a paid seat is lost without a refund', async () => {
  const { reservations, dewi, PNR, journey, other, move } = await paidTrip();
  // Puts the seat and its fee of 80,000 straight into the books, and the payment below settles it.
  // A refund would lower the amount due after the move by that sum.
  reservations.amend(PNR, ({ seats, fees }) => {
    const place = { traveller: 0, flight: journey.journeySellKey };
    const charges = [{ chargeType: 6, chargeCode: 'SEAT', amount: 80_000 } as const];
    seats.push({ ...place, designator: '12A' });
    fees.push({ ...place, number: 9, code: 'SEAT', service: '', note: '', charges });
  });
  reservations.pay(PNR, 'Bank transfer');
  const dearer = await other(10);
  expect((await move(dearer)).balanceDue).toBe(
    dearer.totalAmountWithTax - journey.totalAmountWithTax + changeFee,
  );
  expect((await dewi.booking(PNR)).journeys[0]!.segments[0]!.paxSeats).toEqual([]);
});

test('a cheaper flight leaves nothing to pay and nothing to claim, and its ticket comes at once', async () => {
  // Starts from a bundle, which costs more than the plain fare of the later flight.
  const { airline, other, move } = await paidTrip(({ segments }) =>
    segments[0].fares.find((one) => one.bundlingCode)!,
  );
  const cheaper = await other(65);
  expect((await move(cheaper)).balanceDue).toBe(0);
  const { mails } = airline.world.mailbox;
  // One mail from the first payment and one from the move. Nothing is due after either, but the
  // flights differ, so the till has news to send.
  expect(mails).toHaveLength(2);
  expect(mails[1]!.text).toContain(cheaper.segments[0].std.slice(0, 10));
});

test('an upgrade costs what its search and its services have said, less what it replaces, once', async () => {
  const { airline, dewi, PNR, journey, premium, upgrade, services } = await paidTrip();
  const { tripAvailabilityWithSSRResponse } = await dewi.ask<TripSsrPriceResponse>(
    '/api/booking/GetTripAvailabilityWithSsr',
    {
      ...{ Departure: 'CGK', Arival: 'DPS', Adult: 1, Child: 0, Infant: 0, Elderly: 0, Trip: 'OneWay' },
      ...{ DisplayCurrencyCode: 'IDR', IsFlightPlus: false, UseMileage: false, RequestType: 'Swivo' },
      ...{ Date: daysAhead(airline, 30), ReturnDate: '', Signature: dewi.Signature },
      SsrCode: [...premiumCodes, 'LHX'],
    },
  );
  const prices = tripAvailabilityWithSSRResponse.ssrPriceList.map(
    (one) => one.priceVariationList[0].basePrice,
  );
  // Takes the last price off the list, which relies on the answer keeping the order of the
  // request. What remains are the prices of the premium services.
  const lounge = prices.pop()!;
  // The new fare and its services, less the old fare and the lounge, which the upgrade drops. The
  // flowers stay and cancel out.
  const due =
    prices.reduce((a, b) => a + b, premium.totalAmountWithTax) - journey.totalAmountWithTax - lounge;

  expect(premium.segments[0].fares.map(({ productClass }) => productClass)).toEqual(['CE']);
  expect((await upgrade()).balanceDue).toBe(due);
  // Sending the same upgrade again must not charge for it twice.
  expect((await upgrade()).balanceDue).toBe(due);
  expect(await services()).toEqual(['SID2For Mum', ...premiumCodes]);
  const { journeys, bookingHold } = await dewi.booking(PNR);
  expect(journeys[0]!.segments[0]!.fares[0]!.productClass).toBe('CE');
  // The booking was paid before, yet the new amount has a deadline of its own.
  expect(bookingHold).toBeDefined();
});

type Trip = Awaited<ReturnType<typeof paidTrip>>;
/**
 * Overrides the services of a move with a single one, on a segment of the test's choice.
 */
const carrying = (SegmentFareKey: string, code: string) => ({
  ListSegments: [{ PaxNumber: 0, SegmentFareKey, SSR: asSsr([code]) }],
});

// Each row has a part of the expected message and the change that provokes it. `next` is a valid
// journey on day 31, so one wrong detail causes each refusal.
test.each<[string, (trip: Trip, next: AvailableJourney) => Promise<unknown>]>([
  ['the flights that the booking has', ({ move, journey }) => move(journey)],
  ['must go CGK-DPS', async ({ move, other }) => move(await other(31, 'CGK-SUB'))],
  ['not on the booking', ({ move }, next) => move(next, { JourneySellKeyRemove: next.journeySellKey })],
  [
    'not on the new journeys',
    ({ move, journey }, next) => move(next, carrying(journey.journeySellKey, 'LHX')),
  ],
  ['no service "XB30"', ({ move }, next) => move(next, carrying(next.journeySellKey, 'XB30'))],
  ['keeps the flights', ({ upgrade }, next) => upgrade({ JourneySellKeyAdd: next.journeySellKey })],
  ['goes CGK-DPS', ({ upgrade }) => upgrade({ DepSsr: 'DPS', ArvSsr: 'CGK' })],
  ['every passenger once', ({ upgrade }) => upgrade({ ListPax: [{ PaxNumber: '1', SSR: [] }] })],
  [
    'no fare of the premium class',
    ({ upgrade, journey }) => upgrade({ FareSellKeyAdd: plainFare(journey.segments[0].fares).fareSellKey }),
  ],
  [
    'does not belong to flight',
    ({ upgrade }, next) => upgrade({ FareSellKeyAdd: next.segments[0].fares.at(-1)!.fareSellKey }),
  ],
])('refuses a change, and leaves the booking as it was: %s', async (reason, change) => {
  const trip = await paidTrip();
  // A deep copy, so a change made in place to the stored booking can't slip into both sides of the
  // comparison.
  const before = structuredClone(trip.reservations.find(trip.PNR));
  await expect(change(trip, await trip.other(31))).rejects.toThrow(reason);
  expect(trip.reservations.find(trip.PNR)).toEqual(before);
});

test('a journey stays as it is once somebody has checked in', async () => {
  const { reservations, PNR, journey, other, move, upgrade } = await paidTrip();
  // Checks the passenger in directly in the books, as the flight is still a month away.
  reservations.amend(PNR, ({ checkIns }) =>
    checkIns.push({ traveller: 0, flight: journey.journeySellKey, at: 0, sequence: 1 }),
  );
  await expect(move(await other(31))).rejects.toThrow('checked in');
  await expect(upgrade()).rejects.toThrow('checked in');
});

test('the search for an upgrade finds the way back of a trip that has begun, and says when it finds nothing', async () => {
  const airline = airlineOnMonday();
  const dewi = await traveller(airline);
  const search = (back: number) =>
    dewi.search('CGK-DPS', daysAhead(airline, -3), undefined, {
      ...forUpgrade,
      Trip: 'RoundTrip',
      ReturnDate: daysAhead(airline, back),
    });
  // The way out left three days ago and comes back without journeys, but it keeps its place, so
  // the way back is still second.
  expect((await search(20)).map((schedule) => 'journeys' in schedule)).toEqual([false, true]);
  // With both days in the past there is nothing to offer, and the search fails instead of
  // returning two empty schedules.
  await expect(search(-1)).rejects.toThrow('No Crestline seats are on sale for this trip.');
});
