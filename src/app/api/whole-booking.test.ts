/*
 * Sends tiny bookings through `wholeBooking` and checks the lists it fills in and the infants it
 * keeps or drops.
 */
import type { BookingRecord } from 'contract/reservation';
import type { Sent } from 'contract/sent';
import { wholeBooking } from './whole-booking';

/** The only passenger and the only flight of a booking, as the app reads them. */
function read(passenger: object, segment: object = {}) {
  const booking = {
    typeOfSale: {},
    passengers: [passenger],
    journeys: [{ segments: [{ fares: [], ...segment }] }],
  };
  // The double cast lets the fixture omit most fields. What `wholeBooking` reads without a
  // fallback must still be there: the type of sale, the passengers, the segments and their fares.
  const answer = { bookingInfo: { booking } } as unknown as Sent<BookingRecord>;
  const whole = wholeBooking(answer).bookingInfo.booking;
  return { passenger: whole.passengers[0]!, segment: whole.journeys[0]!.segments[0]! };
}

it('fills in the lists of a booking that arrives without', () => {
  const { passenger, segment } = read({ passengerFees: [{ feeNumber: 1 }] }, { paxSeats: null });
  expect(segment).toEqual({ fares: [], paxSSRs: [], paxSeats: [] });
  expect(passenger.passengerFees).toEqual([
    { feeNumber: 1, feeCode: '', ssrCode: '', flightReference: '', serviceCharges: [] },
  ]);
});

it.each([
  ['nothing', null, false],
  ['an empty record', {}, false],
  ['an empty list', [], false],
  ['a record without a name', { names: [], dob: null }, false],
  ['a name', { names: [{ firstName: 'Adik' }] }, true],
])('sees an infant in %s: %s', (_what, infant, isThere) => {
  // `in` asks whether the key exists. Comparing with `toEqual` wouldn't tell an absent `infant`
  // from one that is undefined.
  expect('infant' in read({ infant }).passenger).toBe(isThere);
});
