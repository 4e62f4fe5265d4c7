/*
 * Checks how the choices of passengers become sale lines, and how a booking becomes the request
 * that changes its contact. Both tests use one handmade booking with a connecting journey and a
 * direct one, cast to the full type because it has only the fields that the builders read.
 */
import type { AvailableSsr } from 'contract/addons';
import type { Booking } from 'contract/reservation';
import { clock } from '../core/dates/clock';
import { buildKey, buildReqBooking } from '../travel/bookings/booked-search';
import { contactAndPax, rapidSegments, rapidTestsToSell } from './rapid-requests';

/**
 * The code is the only field of the offer that `rapidSegments` reads.
 */
const test = { ssrCode: 'RPD' } as AvailableSsr;

/** Three passengers without documents. The first flight is S1, and passenger 1 holds a test on it. */
const booking = (() => {
  const flight = (segmentSellKey: string, tested: number[] = []) => ({
    segmentSellKey,
    fares: [{ fareSellKey: 'F', productClass: 'NR' }],
    flightDesignator: { carrierCode: 'ZV', flightNumber: '1' },
    legs: [{ legInfo: { equipmentType: '320' } }],
    paxSegments: [0, 1, 2].map((passengerNumber) => ({ passengerNumber, baggageAllowanceWeight: 0 })),
    paxSSRs: tested.map((passengerNumber) => ({ passengerNumber, ssrCode: 'RPD', feeCode: 'RPD' })),
  });
  const name = { title: 'MR', firstName: 'Adi', lastName: 'Putra' };
  return {
    journeys: [
      { journeySellKey: 'A', segments: [flight('S1', [1]), flight('S2')] },
      { journeySellKey: 'B', segments: [flight('R1')] },
    ],
    passengers: [0, 1, 2].map((passengerNumber) => ({
      passengerNumber,
      names: [name],
      passengerFees: [],
      passengerInfo: {},
      passengerTypeInfo: { paxType: 'ADT' },
      passengerTravelDocuments: [],
      passengerAddresses: [],
    })),
    bookingContacts: [{ names: [name], emailAddress: 'adi@example.test', homePhone: '6281' }],
  } as unknown as Booking;
})();

/**
 * Shortens each sale line to its flight, followed by the passenger numbers, as in `['S1', 0, 2]`.
 */
const linesOf = (journeys: Parameters<typeof rapidTestsToSell>[0]) =>
  rapidTestsToSell(journeys).map(({ SegmentSellKey, sellByOtherSsrs }) => [
    SegmentSellKey,
    ...sellByOtherSsrs.map(({ PassengerNumber }) => PassengerNumber),
  ]);

it('sells each ticked test once, on the first flight of a journey that has it', () => {
  // All three are ticked, but passenger 1 already holds the test on S1. S2 gets no line, being the
  // second flight of its journey.
  const there = rapidSegments(booking, 0, test);
  const back = rapidSegments(booking, 1, test);
  back[0]!.passenggers[2]!.rapidTestSsr = null;
  expect(linesOf([there, back])).toEqual([
    ['S1', 0, 2],
    ['R1', 0, 1],
  ]);
  // Without an offer nobody is ticked, so the whole journey drops out instead of leaving an empty
  // line.
  expect(linesOf([rapidSegments(booking, 0, null), back])).toEqual([['R1', 0, 1]]);
});

it('names passengers without documents as the reservation system wants them', () => {
  // The made-up dates count from today, so the clock is fixed: 600 days after 2026-01-10 is
  // 2027-09-02.
  clock.set('2026-01-10T05:00:00Z');
  const requestBooking = buildReqBooking(booking, 'session');
  const lookup = { getBooking: booking, requestBooking, keySelected: buildKey(booking) };
  const request = contactAndPax(lookup, 'user');
  // Resetting before the expectations keeps the fixed time from leaking into other tests if one
  // fails.
  clock.reset();
  expect(request).toMatchObject({ JourneySellKey: 'A.B', SegmentSellKey: 'A^B', InfantPassenger: null });
  expect(request.AdultPassenger[0]).toMatchObject({
    PassportExpDate: '2027-09-02',
    PassportIssuedDate: '2027-09-02',
    FullAddress: 'rapid',
    TravelDocs: [{ DocNumber: null, DocType: null }],
  });
});
