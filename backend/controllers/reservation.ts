import { Hono } from 'hono';
import { z } from 'zod';
import { type CorporateTicket, type MilesSummary, bookingLookupSchema } from '../../contract/reservation.ts';
import { json, query } from '../frame/validate.ts';
import { type Booking, milesOf } from '../reservations/booking.ts';
import { recordOf, stationDetailsOf } from '../reservations/record.ts';
import type { World } from '../world.ts';

export default function reservationController({ reservations }: World): Hono {
  const reservation = new Hono().basePath('/api');

  // Whoever looks a booking up by its code goes on to work on it.
  for (const call of ['GetBookingByRecordLocator', 'GetBookingByRecordLocatorForB2c'])
    reservation.post(`/booking/${call}`, json(bookingLookupSchema), (context) => {
      const { Signature, RecordLocator } = context.req.valid('json');
      const booking =
        Signature && RecordLocator
          ? reservations.load(Signature, RecordLocator)
          : find(Signature, RecordLocator);
      return context.json(recordOf(booking, reservations.now()));
    });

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
      const { Signature, RecordLocator } = context.req.valid('json');
      return context.json(stationDetailsOf(find(Signature, RecordLocator), reservations.now()));
    });

  reservation.post('/common/IsCorporateTicket', json(bookingLookupSchema), (context) => {
    const { Signature, RecordLocator } = context.req.valid('json');
    const { organisation, isByAgency } = find(Signature, RecordLocator);
    const isCorporate = organisation !== 'ZV' && !isByAgency;
    return context.json({ isCorporate } satisfies CorporateTicket);
  });

  reservation.get('/loyalty/GetMileagePaymentInfo', query(z.strictObject({ pnr: z.string() })), (context) => {
    const booking = reservations.find(context.req.valid('query').pnr);
    return context.json({
      redeemMiles: booking.miles?.prices.at(-1) ?? 0,
      redeemMilesTotal: milesOf(booking),
    } satisfies MilesSummary);
  });

  function find(signature: string, code: string | null | undefined): Booking {
    return code ? reservations.find(code) : reservations.current(signature);
  }

  return reservation;
}
