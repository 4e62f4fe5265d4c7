/*
 * Finds a booking and converts it for the itinerary with the current time. The booking comes from
 * `lookUp`, by a code or from the session, or else from the session alone or from `byCode` alone.
 * The calls look like plain reads, yet `lookUp` changes the session when it is given both a
 * session and a code, and later calls without a code depend on that.
 */
import { Hono } from 'hono';
import { z } from 'zod';
import {
  type BookingLookupRequest,
  type CorporateTicket,
  type MilesSummary,
  bookingLookupSchema,
} from '../../contract/reservation.ts';
import { refuse } from '../frame/refusal.ts';
import { json, query } from '../frame/validate.ts';
import { type Booking, milesOf } from '../reservations/booking.ts';
import { recordOf, stationDetailsOf } from '../reservations/record.ts';
import type { World } from '../world.ts';

/** The calls of the itinerary, which a link may open in a browser that has no session yet. */
const withoutSession = ['GetBookingByRecordLocatorForB2c', 'GetStationDetailsForB2C', 'IsCorporateTicket'];

export default function reservationController({ reservations }: World): Hono {
  const reservation = new Hono().basePath('/api');

  for (const call of ['GetBookingByRecordLocator', 'GetBookingByRecordLocatorForB2c'])
    reservation.post(`/booking/${call}`, json(bookingLookupSchema), (context) => {
      return context.json(recordOf(lookUp(call, context.req.valid('json')), reservations.now()));
    });

  // These ignore a `RecordLocator` in the request and answer from the booking that the session
  // works on.
  for (const call of ['GetBookingFromStateAll', 'GetBookingFromStateAllForB2c'])
    reservation.post(`/booking/${call}`, json(bookingLookupSchema), (context) => {
      const { Signature } = context.req.valid('json');
      return context.json(recordOf(reservations.current(Signature), reservations.now()));
    });

  for (const call of [
    'GetStationDetails',
    'GetStationDetailsForB2C',
    'GetStationDetailsFromState',
    'GetStationDetailsFromStateForB2C',
  ])
    reservation.post(`/booking/${call}`, json(bookingLookupSchema), (context) => {
      return context.json(stationDetailsOf(lookUp(call, context.req.valid('json')), reservations.now()));
    });

  reservation.post('/common/IsCorporateTicket', json(bookingLookupSchema), (context) => {
    const { organisation, isByAgency } = lookUp('IsCorporateTicket', context.req.valid('json'));
    // The organisation `ABC` with `isByAgency` false gives true; `ZV` gives false either way, and
    // so does a booking by an agency.
    const isCorporate = organisation !== 'ZV' && !isByAgency;
    return context.json({ isCorporate } satisfies CorporateTicket);
  });

  reservation.get('/loyalty/GetMileagePaymentInfo', query(z.strictObject({ pnr: z.string() })), (context) => {
    const booking = byCode(context.req.valid('query').pnr);
    // `redeemMiles` is the last of the booking's prices in miles: 5000 and 7000 give 7000. A
    // booking without miles, or with no prices, gives 0.
    return context.json({
      redeemMiles: booking.miles?.prices.at(-1) ?? 0,
      redeemMilesTotal: milesOf(booking),
    } satisfies MilesSummary);
  });

  /** Also loads a booking that is named by its code into the session, which then works on it. */
  function lookUp(call: string, { Signature, RecordLocator }: BookingLookupRequest): Booking {
    // A session that is given must pass the check, even in the calls that can do without one.
    if (Signature) reservations.check(Signature);
    else if (!withoutSession.includes(call)) refuse(400, 'Signature: must name a session');
    if (!RecordLocator) return reservations.current(Signature);
    const booking = byCode(RecordLocator);
    // Comes after the look-up, so that an unknown code leaves the session with the booking that it
    // had.
    if (Signature) reservations.load(Signature, booking.code);
    return booking;
  }

  /** Finds a booking. Every look-up refuses an unknown code with this text, by which screens recognise it. */
  function byCode(code: string): Booking {
    // Asks `has` first, so that the refusal carries this text and doesn't depend on `find`.
    if (!reservations.has(code)) refuse(400, 'NAV_GET_BOOKING_BY_RECORD_LOCATOR_FAILED');
    return reservations.find(code);
  }

  return reservation;
}
