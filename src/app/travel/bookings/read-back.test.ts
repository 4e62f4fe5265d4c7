/*
 * Checks what `madeBookingPayment` derives from a found booking for the payment pages. `payment`
 * fills in a booking with one journey, and each case overrides only what it is about.
 */
import { madeBookingPayment, type WholeBooking } from './read-back';

function payment({
  comments = [] as string[],
  organizationCode = 'ZV',
  isCorporate = false,
  isGuest = true,
  redeemMiles = 0,
}) {
  const flight = (flightNumber: string, equipmentType: string) => ({
    fares: [{ fareSellKey: `W${flightNumber}` }],
    flightDesignator: { carrierCode: 'ZV', flightNumber },
    legs: [{ legInfo: { equipmentType } }],
  });
  // Two flights with different numbers and aircraft show which one `buildKey` takes.
  const booking = {
    journeys: [{ journeySellKey: 'there', segments: [flight('683', '320'), flight('1200', 'ATR')] }],
    sourcePOS: { organizationCode },
    bookingComments: comments.map((commentText) => ({ commentText })),
  };
  return madeBookingPayment({
    request: { RecordLocator: 'ABC123', Signature: 'session' },
    record: { bookingInfo: { booking } },
    booking,
    isGuest,
    stations: null,
    ticket: { isCorporate },
    miles: { redeemMiles, redeemMilesTotal: redeemMiles * 2 },
  } as unknown as WholeBooking);
}

it('names a journey by its first flight', () => {
  expect(payment({}).keySelected).toEqual([
    { farekey: 'W683', journeykey: 'there', flightNo: 'ZV683', aircraftType: '320' },
  ]);
});

// The first comment with `#ISHIDEDETAIL` decides, by the text between its first and second colon:
// `True:by agent` counts as true, and a later `True` can't undo a `False`. Without a colon there
// is no value, so nothing is hidden. A summary of 0 miles becomes null in both fields, while 120
// miles put the same summary in both.
it.each([
  [{}, { allowSeePrice: true, hideDetailFare: false, mileageSummary: null, trailMilesSummary: null }],
  [{ organizationCode: 'AGENT' }, { allowSeePrice: false }],
  [{ organizationCode: 'AGENT', isGuest: false }, { allowSeePrice: true }],
  [{ organizationCode: 'NKS', isCorporate: true }, { allowSeePrice: true }],
  [{ comments: ['#UMROH', '#ISHIDEDETAIL:True:by agent'] }, { hideDetailFare: true }],
  [{ comments: ['#ISHIDEDETAIL:False', '#ISHIDEDETAIL:True'] }, { hideDetailFare: false }],
  [{ comments: ['#ISHIDEDETAIL'] }, { hideDetailFare: false }],
  [{ comments: ['#ISHIDEDETAIL:perhaps'] }, { hideDetailFare: false }],
  [
    { redeemMiles: 120 },
    { mileageSummary: { redeemMiles: 120 }, trailMilesSummary: { redeemMilesTotal: 240 } },
  ],
])('of a booking with %j hands over %j', (booking, expected) => {
  expect(payment(booking)).toMatchObject(expected);
});
